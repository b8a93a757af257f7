import { colour, font, gradient, inks } from "./palette.mjs";

const num = (n) => String(Math.round(n * 100) / 100);

/** Returns the SVG value of a colour ("primary"), a gradient ("~theme") or a hexadecimal colour ("#FFB39A"). */
function paint(name) {
  if (name.startsWith("~")) {
    if (!gradient[name.slice(1)]) throw new Error(`No gradient named ${name}`);
    return `url(#${name.slice(1)})`;
  }
  if (!colour[name] && !/^(#|none$)/.test(name)) throw new Error(`No colour named ${name}`);
  return colour[name] ?? name;
}

const paints = new Set(["fill", "stroke"]);
const shortNames = {
  width: "stroke-width",
  cap: "stroke-linecap",
  join: "stroke-linejoin",
  dash: "stroke-dasharray",
};

function attributes(attrs, names = shortNames) {
  return Object.entries(attrs)
    .filter(([, value]) => value !== undefined && value !== false)
    .map(([key, value]) => {
      const text = typeof value === "number" ? num(value) : paints.has(key) ? paint(value) : value;
      return ` ${names[key] ?? key}="${text}"`;
    })
    .join("");
}

// Shapes. `look` can contain fill, stroke, width (of the line), cap, join, dash, opacity and transform.

export const path = (d, look = { fill: "white" }) => `<path d="${d}"${attributes(look)}/>`;
export const line = (d, stroke, width = 2, look = {}) =>
  path(d, { fill: "none", stroke, width, cap: "round", join: "round", ...look });
export const circle = (x, y, r, fill, look = {}) =>
  `<circle cx="${num(x)}" cy="${num(y)}" r="${num(r)}"${attributes({ fill, ...look })}/>`;
export const ellipse = (x, y, rx, ry, fill, look = {}) =>
  `<ellipse cx="${num(x)}" cy="${num(y)}" rx="${num(rx)}" ry="${num(ry)}"${attributes({ fill, ...look })}/>`;
export const rect = (x, y, w, h, r, fill, look = {}) =>
  `<rect x="${num(x)}" y="${num(y)}" width="${num(w)}" height="${num(h)}"` +
  `${r ? ` rx="${num(r)}"` : ""}${attributes({ fill, ...look })}/>`;

/**
 * One line of text, with its middle at the height `y`. Text wider than `fit` is drawn smaller. `anchor`: whether `x`
 * is the "middle", "start" or "end" of the line. With `stroke` and `width` the text gets an outline.
 */
export function words(
  text,
  x,
  y,
  size,
  fill,
  { weight = 600, anchor = "middle", fit, spacing, ...look } = {},
) {
  const shown = fit ? Math.min(size, (size * fit) / textWidth(text, size)) : size;
  const escaped = text.replace(/&/g, "&amp;").replace(/</g, "&lt;");
  const outline = look.stroke ? { "paint-order": "stroke", join: "round" } : {};
  return (
    `<text x="${num(x)}" y="${num(y + shown * 0.36)}" font-size="${num(shown)}"` +
    attributes({
      "font-weight": weight,
      "text-anchor": anchor === "start" ? undefined : anchor,
      "letter-spacing": spacing,
      fill: look.stroke ? fill : (inks[fill] ?? fill),
      ...outline,
      ...look,
    }) +
    `>${escaped}</text>`
  );
}

/** Estimates the width of a text: Chinese characters are as wide as high, others a little over half of that. */
export function textWidth(text, size) {
  return [...text].reduce((sum, char) => sum + (char > "\u2E7F" ? size : size * 0.58), 0);
}

/** Puts a block (see blocks.mjs) into a picture, with its upper left corner at x, y. */
export function place(block, x, y, size, look = {}) {
  const turn = look.turn ? ` rotate(${num(look.turn)} 50 50)` : "";
  const scale = size === 100 ? "" : ` scale(${num2(size / 100)})`;
  return `<g transform="translate(${num(x)} ${num(y)})${scale}${turn}"${attributes({ opacity: look.opacity })}>${block}</g>`;
}
const num2 = (n) => String(Math.round(n * 10000) / 10000);

export const group = (look, ...parts) => `<g${attributes(look)}>${parts.join("")}</g>`;

/** Clips drawings to a rounded rectangle. `id` must be unique in the picture. */
export function clipped(id, x, y, w, h, r, ...parts) {
  return `<clipPath id="${id}">${rect(x, y, w, h, r)}</clipPath><g clip-path="url(#${id})">${parts.join("")}</g>`;
}

/**
 * Returns a complete SVG picture, with the definitions of the gradients that its parts use. With `stretch` the picture
 * fills its box even if that distorts it, for backgrounds of any height.
 */
export function picture(width, height, parts, { stretch = false } = {}) {
  const body = [parts].flat(9).join("");
  const used = [...new Set([...body.matchAll(/url\(#(\w+)\)/g)].map((m) => m[1]))].filter(
    (id) => gradient[id],
  );
  const defs = used
    .map((id) => {
      const stops = gradient[id]
        .map((stop, i) => `<stop${i ? ' offset="1"' : ""} stop-color="${stop}"/>`)
        .join("");
      return `<linearGradient id="${id}" x2="${id === "paper" ? 0 : 0.7}" y2="1">${stops}</linearGradient>`;
    })
    .join("");
  const family = body.includes("<text") ? ` font-family="${font}"` : "";
  const ratio = stretch ? ' preserveAspectRatio="none"' : "";
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"` +
    `${ratio}${family}>${defs ? `<defs>${defs}</defs>` : ""}${body}</svg>\n`
  );
}
