import { colour, font, gradient, inks } from "./palette.mjs";

const num = (n) => String(Math.round(n * 100) / 100);

/** A colour by name, a gradient by name with "~" in front ("~theme"), or a colour's hexadecimal text. */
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

/** Shapes. `look` takes fill, stroke, width (of the line), cap, join, dash, opacity, transform. */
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
 * One line of words. `y` is the middle of the line. `fit` is the room in x: longer words are drawn smaller.
 * `look` also takes weight (default 600), anchor ("middle", "start", "end"), spacing and an outline (stroke, width).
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

/** Chinese characters are as wide as high, others a little over half of that. */
export function textWidth(text, size) {
  return [...text].reduce((sum, char) => sum + (char > "\u2E7F" ? size : size * 0.58), 0);
}

/** Puts a building block, drawn in a box of 100 × 100, with its upper left corner at x, y. */
export function place(block, x, y, size, look = {}) {
  const turn = look.turn ? ` rotate(${num(look.turn)} 50 50)` : "";
  const scale = size === 100 ? "" : ` scale(${num2(size / 100)})`;
  return `<g transform="translate(${num(x)} ${num(y)})${scale}${turn}"${attributes({ opacity: look.opacity })}>${block}</g>`;
}
const num2 = (n) => String(Math.round(n * 10000) / 10000);

export const group = (look, ...parts) => `<g${attributes(look)}>${parts.join("")}</g>`;

/** Shows only what lies within a rounded rectangle. */
export function clipped(id, x, y, w, h, r, ...parts) {
  return `<clipPath id="${id}">${rect(x, y, w, h, r)}</clipPath><g clip-path="url(#${id})">${parts.join("")}</g>`;
}

/**
 * The finished picture. `stretch` is for backgrounds that take any height: they fill their box unevenly.
 * Gradients named in the body are defined here, so blocks just use them.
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
