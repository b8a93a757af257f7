// Small pictures with variants: close buttons, ticks, upload tiles, labels, stamps and results.
import { sparkle } from "./blocks.mjs";
import { glyph } from "./icon.mjs";
import { textBackground } from "./palette.mjs";
import { circle, line, picture, place, rect, textWidth, words } from "./svg.mjs";

const cross = (x, y, arm, colour, width) =>
  line(
    `M${x - arm} ${y - arm}l${2 * arm} ${2 * arm}M${x + arm} ${y - arm}l${-2 * arm} ${2 * arm}`,
    colour,
    width,
  );

/** A plain cross, for white backgrounds. */
export const closeBare = (colour = "grey") => picture(48, 48, cross(24, 24, 10, colour, 4));
/** A cross on a dark, transparent disc, for use on pictures. */
export const closeOnPicture = () =>
  picture(56, 56, [circle(28, 28, 26, "text", { opacity: 0.45 }), cross(28, 28, 8.5, "white", 4)]);
/** A cross in a ring, for use below a dialog on the dark mask. */
export const closeOnMask = () =>
  picture(72, 72, [
    circle(36, 36, 32, "text", { opacity: 0.25, stroke: "white", width: 3 }),
    cross(36, 36, 11, "white", 4),
  ]);
/** A cross on a white disc, for the corner of a card. */
export const closeOnCorner = () =>
  picture(56, 56, [circle(28, 28, 26, "white"), cross(28, 28, 8, "slate", 4)]);

/** The tick of a chosen option. */
export const chosen = (background = "primary") =>
  picture(40, 40, [circle(20, 20, 19, background), line("M12 20.5l5.5 5.5 11-11", "white", 3.6)]);

export const chosenRadio = (background = "primary") =>
  picture(40, 40, [
    circle(20, 20, 17.5, "white", { stroke: background, width: 3 }),
    circle(20, 20, 10, background),
  ]);

/** An empty tile on which the engineer taps to add a photo, video or signature. */
export function uploadTile(icon, caption, { w = 216, h = 216, ink = "grey", background = "paper" } = {}) {
  const side = Math.min(w, h) * (caption ? 0.34 : 0.44);
  const top = caption ? h * 0.24 : (h - side) / 2;
  return picture(w, h, [
    rect(2, 2, w - 4, h - 4, 14, background, { stroke: "silver", width: 2, dash: "8 7" }),
    glyph(icon, Math.round((w - side) / 2), Math.round(top), side, ink, 1.5),
    caption
      ? words(caption, w / 2, h * 0.74, Math.min(26, h * 0.13), ink, { weight: 400, fit: w * 0.84 })
      : "",
  ]);
}

/** A small label. By default it is as wide as its text. */
export function label(
  text,
  { h = 40, background = "~orange", ink = "white", icon, square = false, edge, w } = {},
) {
  const size = h * 0.56;
  const lead = icon ? h * 0.82 : h * 0.34;
  const width = w ?? Math.round(lead + textWidth(text, size) + h * 0.4);
  const line_ = edge ? { stroke: edge, width: 2 } : {};
  return picture(width, h, [
    rect(1, 1, width - 2, h - 2, square ? h * 0.16 : h / 2, textBackground(background, ink), line_),
    icon ? glyph(icon, Math.round(h * 0.2), Math.round(h * 0.19), h * 0.62, ink, 2.2) : "",
    words(text, lead, h / 2, size, ink, { anchor: "start" }),
  ]);
}

/** A rubber stamp, slightly rotated. */
export const stamp = (text, colour = "grey", size = 160) =>
  picture(
    size,
    size,
    place(
      circle(50, 50, 45, "white", { stroke: colour, width: 4, "fill-opacity": 0.85 }) +
        circle(50, 50, 38, "none", { stroke: colour, width: 1.5, dash: "3 3" }) +
        rect(4, 36, 92, 28, 4, "white", { stroke: colour, width: 3 }) +
        words(text, 50, 50, 20, colour, { weight: 700, fit: 84 }),
      size * 0.06,
      size * 0.06,
      size * 0.88,
      { turn: -16 },
    ),
  );

const scatter =
  sparkle(90, 14, 14, "gold") +
  sparkle(9, 72, 11, "orange") +
  [
    [10, 22, "orange"],
    [93, 66, "greenLight"],
    [24, 6, "primaryLight"],
    [78, 94, "gold"],
  ]
    .map(([x, y, fill]) => circle(x, y, 2.8, fill))
    .join("") +
  line("M3 44l5 4M62 3l1 6M96 42l-5 3M30 95l3-5", "primaryLight", 2.6);

/** The result of an action: a large disc with a tick, cross or clock. */
export function result(kind = "good", { size = 200, festive = false, background } = {}) {
  const fill = background ?? { good: "~green", blue: "~theme", bad: "~red", wait: "~gold" }[kind];
  const mark =
    {
      bad: "M38 38l24 24M62 38L38 62",
      wait: "M50 32v20l13 9",
    }[kind] ?? "M33 51l12 12 23-25";
  return picture(
    size,
    size,
    place(
      circle(50, 50, 47, fill, { opacity: 0.16 }) +
        circle(50, 50, 36, fill) +
        line(mark, "white", 7.5) +
        (festive ? scatter : ""),
      0,
      0,
      size,
    ),
  );
}

/** The result of an action: a block with a small tick or cross. */
export const doneWith = (block, { size = 240, good = true } = {}) =>
  picture(
    size,
    size,
    place(
      circle(50, 50, 46, "~sky") +
        sparkle(90, 16, 12, "gold") +
        sparkle(8, 26, 9, "orange") +
        place(block, 22, 20, 58) +
        circle(76, 76, 14, "white") +
        circle(76, 76, 12, good ? "~green" : "~red") +
        line(good ? "M70.5 76l4 4 7.5-8" : "M72 72l8 8M80 72l-8 8", "white", 3),
      0,
      0,
      size,
    ),
  );

/** A round portrait. */
export const portrait = (person, background = "~sky", size = 160) => {
  const r = size / 2;
  return picture(size, size, [
    circle(r, r, r, background),
    `<clipPath id="p">${circle(r, r, r, "white")}</clipPath><g clip-path="url(#p)">${place(person, size * 0.12, size * 0.2, size * 0.76)}</g>`,
  ]);
};

/** The icon of a payment service. */
export const payMark = (icon, background, size = 72) =>
  picture(size, size, [
    rect(0, 0, size, size, size * 0.22, background),
    glyph(icon, size * 0.12, size * 0.12, size * 0.76, "white", 2),
  ]);

export const textTile = (text, background, { size = 72, ink = "white" } = {}) =>
  picture(size, size, [
    rect(0, 0, size, size, size * 0.22, textBackground(background, ink)),
    words(text, size / 2, size / 2, size * 0.42, ink, { fit: size * 0.8, weight: 700 }),
  ]);
