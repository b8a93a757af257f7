// Layouts that many pictures share. They differ in text, colours and block. `ink` is the colour of the text.
import { confetti, glow, rays, skyline, sparkle } from "./blocks.mjs";
import { textBackground } from "./palette.mjs";
import { circle, ellipse, line, path, picture, place, rect, textWidth, words } from "./svg.mjs";

/** A button with rounded ends. `size` is the font size. */
export const buttonShape = (
  text,
  x,
  y,
  w,
  h,
  { background = "~orange", ink = "white", size = h * 0.4, edge } = {},
) =>
  rect(x, y + h * 0.06, w, h * 0.94, h * 0.47, "text", { opacity: 0.12 }) +
  rect(x, y, w, h * 0.94, h * 0.47, textBackground(background, ink), edge ? { stroke: edge, width: 2 } : {}) +
  words(text, x + w / 2, y + h * 0.47, size, ink, { fit: w - h * 0.7 });

export const button = (text, w, h, look) => picture(w, h, buttonShape(text, 1, 1, w - 2, h - 2, look));

/** A ribbon with text and folded ends, for headings of dialogs and cards. */
export function ribbonShape(
  text,
  x,
  y,
  w,
  h,
  { background = "~orange", tail = "red", ink = "white", size = h * 0.46 } = {},
) {
  const t = h * 0.5;
  return (
    path(`M${x} ${y + h * 0.24}h${t * 1.6}v${h}H${x}l${t * 0.6} ${-h / 2}z`, { fill: tail }) +
    path(`M${x + w} ${y + h * 0.24}h${-t * 1.6}v${h}h${t * 1.6}l${-t * 0.6} ${-h / 2}z`, { fill: tail }) +
    rect(x + t, y, w - 2 * t, h, h * 0.14, textBackground(background, ink)) +
    words(text, x + w / 2, y + h / 2, size, ink, { fit: w - 3.4 * t })
  );
}

/** The heading of a section: text between two dots and short lines. */
export function headingShape(text, x, y, size, colour = "text", accent = "primary") {
  const half = textWidth(text, size) / 2 + size * 0.6;
  const side = (dir) =>
    circle(x + dir * half, y, size * 0.12, accent) +
    line(`M${x + dir * (half + size * 0.4)} ${y}h${dir * size * 1.1}`, accent, size * 0.1);
  return side(-1) + side(1) + words(text, x, y, size, colour);
}
export const heading = (text, w, h, { size = h * 0.6, colour, accent } = {}) =>
  picture(w, h, headingShape(text, w / 2, h / 2, size, colour, accent));

/** A wide banner: title, note and button at the left, a block at the right. Note, button and block are optional. */
export function banner(
  w,
  h,
  { title, note, block, background = "~theme", ink = "white", button: label, radius = 0 },
) {
  const size = Math.min(h * 0.24, (w * 0.56) / Math.max(textWidth(title, 1), 4));
  const lines = [title, note, label].filter(Boolean).length;
  const top = lines === 3 ? h * 0.26 : lines === 2 ? h * 0.38 : h * 0.5;
  return picture(w, h, [
    rect(0, 0, w, h, radius, textBackground(background, ink)),
    glow(w, h),
    block
      ? rays(w * 0.8, h * 0.5, h * 0.62, "white", 0.1) + place(block, w * 0.8 - h * 0.39, h * 0.11, h * 0.78)
      : "",
    words(title, w * 0.06, top, size, ink, { anchor: "start" }),
    note
      ? words(note, w * 0.06, top + h * 0.25, size * 0.58, ink, {
          anchor: "start",
          weight: 400,
          fit: w * 0.56,
          opacity: 0.9,
        })
      : "",
    label
      ? buttonShape(label, w * 0.06, h * 0.66, textWidth(label, h * 0.12) + h * 0.26, h * 0.24, {
          background: "white",
          ink: "primary",
          size: h * 0.12,
        })
      : "",
  ]);
}

/** A tall picture for a campaign page: a large title at the top, a block in the middle, free space below. */
export function poster(
  w,
  h,
  { title, note, block, background = "~theme", ink = "white", festive = true, city = true, blockTop = 0.34 },
) {
  const size = Math.min(w * 0.13, (w * 0.88) / textWidth(title, 1));
  const side = Math.min(w * 0.56, h * 0.42);
  return picture(w, h, [
    rect(0, 0, w, h, 0, textBackground(background, ink)),
    rays(w / 2, h * blockTop + side / 2, Math.max(w, h), "white", 0.07, 14),
    city ? skyline(w, h) : "",
    festive ? confetti(w, h * 0.7, Math.round(w / 26)) : "",
    words(title, w / 2, h * 0.13, size, ink, { weight: 700 }),
    note ? words(note, w / 2, h * 0.13 + size * 1.05, size * 0.42, ink, { weight: 400, fit: w * 0.86 }) : "",
    block
      ? ellipse(w / 2, h * blockTop + side * 0.98, side * 0.46, side * 0.07, "text", { opacity: 0.16 }) +
        place(block, (w - side) / 2, h * blockTop, side)
      : "",
  ]);
}

/** A picture for empty lists. The page shows the text below it, unless `text` is given. */
export const emptyState = (block, { w = 320, h = 240, text } = {}) =>
  picture(w, h, [
    ellipse(w / 2, h * 0.55, w * 0.42, h * 0.36, "primaryPale"),
    circle(w * 0.12, h * 0.3, 6, "primaryMist"),
    circle(w * 0.9, h * 0.62, 8, "orangePale"),
    sparkle(w * 0.84, h * 0.2, 20, "gold"),
    sparkle(w * 0.17, h * 0.7, 14, "primaryMist"),
    ellipse(w / 2, h * 0.84, w * 0.27, h * 0.045, "primaryMist"),
    place(block, w / 2 - h * 0.32, h * 0.2, h * 0.64),
    text ? words(text, w / 2, h * 0.94, h * 0.08, "grey", { weight: 400 }) : "",
  ]);

/** The background of a card or page header. It can be stretched to any height. */
export const background = (w, h, fill = "~theme", { radius = 0, extra = "", stretch = true } = {}) =>
  picture(w, h, [rect(0, 0, w, h, radius, textBackground(fill)), glow(w, h), extra], { stretch });

/** A picture with only one block, for menus. */
export const blockPicture = (block, size = 120) =>
  picture(size, size, place(block, size * 0.03, size * 0.03, size * 0.94));
