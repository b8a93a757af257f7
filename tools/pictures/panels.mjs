// Larger layouts that several features share: headers of dialogs, example photos, phone screens and menu icons.
import { glow, rays, sparkle } from "./blocks.mjs";
import { glyph } from "./icon.mjs";
import { buttonShape, headingShape } from "./layouts.mjs";
import { textBackground } from "./palette.mjs";
import { circle, line, path, picture, place, rect, words } from "./svg.mjs";

/** The header of a dialog, with round upper corners. The page shows its text below it. */
export const dialogTop = (
  w,
  h,
  block,
  { background = "~theme", title, note, round = 28, wave = "white", ink = "white" } = {},
) => {
  const side = h * 0.78;
  const left = title ? w - side - w * 0.05 : (w - side) / 2;
  return picture(w, h, [
    path(`M0 ${h}V${round}Q0 0 ${round} 0H${w - round}Q${w} 0 ${w} ${round}V${h}z`, {
      fill: textBackground(background, ink),
    }),
    rays(left + side / 2, h * 0.5, w * 0.7, "white", 0.1),
    glow(w, h),
    sparkle(left - 16, h * 0.26, 26, "goldLight"),
    place(block, left, h * 0.1, side),
    title
      ? words(title, w * 0.07, note ? h * 0.36 : h * 0.46, h * 0.17, ink, {
          anchor: "start",
          fit: w - side - w * 0.15,
        })
      : "",
    note
      ? words(note, w * 0.07, h * 0.58, h * 0.095, ink, {
          anchor: "start",
          weight: 400,
          fit: w - side - w * 0.15,
        })
      : "",
    wave ? path(`M0 ${h - 18}Q${w / 2} ${h - 52} ${w} ${h - 18}V${h}H0z`, { fill: wave }) : "",
  ]);
};

/**
 * An example photo: a block between the corners of a viewfinder, with a caption. `good`: a right (true) or wrong
 * (false) example; without it neither.
 */
export function sample(
  w,
  h,
  block,
  caption,
  { good, background = "~sky", side = Math.min(w, h) * 0.62 } = {},
) {
  const a = w * 0.08;
  const b = h * 0.09;
  const arm = Math.min(w, h) * 0.11;
  const foot = Math.max(34, h * 0.16);
  const corners =
    `M${a} ${b + arm}V${b}h${arm}M${w - a - arm} ${b}h${arm}v${arm}` +
    `M${a} ${h - foot - b - arm}v${arm}h${arm}M${w - a - arm} ${h - foot - b}h${arm}v${-arm}`;
  const tone = good === undefined ? "primary" : good ? "green" : "red";
  return picture(w, h, [
    rect(0, 0, w, h, 14, background),
    place(block, (w - side) / 2, (h - foot - side) / 2, side),
    line(
      corners.replace(/\d+\.\d+/g, (n) => String(Math.round(n))),
      tone,
      4,
    ),
    path(`M0 ${h - foot}H${w}V${h - 14}q0 14-14 14H14q-14 0-14-14z`, { fill: textBackground(tone) }),
    good === undefined
      ? ""
      : glyph(
          good ? "circle-check" : "circle-x",
          Math.round(w * 0.07),
          Math.round(h - foot * 0.83),
          foot * 0.66,
          "white",
          2.2,
        ),
    words(caption, w / 2 + (good === undefined ? 0 : w * 0.05), h - foot / 2, foot * 0.5, "white", {
      fit: w * 0.72,
    }),
  ]);
}

/** A phone's screen with a list. Rows are [icon, text, value, colour]. */
export function phoneScreen(w, h, title, rows, { mark, background = "white", bar = "primary" } = {}) {
  const top = h * 0.13;
  const step = Math.min(h * 0.15, (h - top - h * 0.06) / rows.length);
  return picture(w, h, [
    rect(2, 2, w - 4, h - 4, 24, background, { stroke: "silver", width: 3 }),
    path(`M3 ${top}V27Q3 3 27 3H${w - 27}Q${w - 3} 3 ${w - 3} 27V${top}z`, { fill: textBackground(bar) }),
    words(title, w / 2, top * 0.54, top * 0.42, "white"),
    rows.map(([icon, text, value, tone = "slate"], i) => {
      const y = top + step * (i + 0.5) + h * 0.01;
      return (
        glyph(icon, Math.round(w * 0.06), Math.round(y - step * 0.22), step * 0.44, tone, 2) +
        words(text, w * 0.2, y, step * 0.28, "text", { anchor: "start", weight: 400, fit: w * 0.46 }) +
        (value ? words(value, w * 0.94, y, step * 0.26, tone, { anchor: "end", fit: w * 0.3 }) : "") +
        line(`M${Math.round(w * 0.06)} ${Math.round(y + step / 2)}H${Math.round(w * 0.94)}`, "line", 1.5)
      );
    }),
    mark
      ? glyph(
          mark === "good" ? "circle-check!" : "circle-x!",
          w - 92,
          h - 92,
          84,
          mark === "good" ? "green" : "red",
        )
      : "",
  ]);
}

/** A menu icon: an outlined icon on a pale tile of the same colour. */
export const softTile = (icon, hue = "primary", size = 72) => {
  const pale = {
    primary: "primaryPale",
    orange: "orangePale",
    red: "redPale",
    green: "greenPale",
    goldDeep: "goldPale",
    slate: "paper",
  }[hue];
  return picture(size, size, [
    rect(0, 0, size, size, size * 0.28, pale),
    glyph(icon, size * 0.19, size * 0.19, size * 0.62, hue, 1.9),
  ]);
};

/** A banner that opens a campaign or feature, with a drawn button at the right. */
export const entryStrip = (
  w,
  h,
  block,
  title,
  note,
  button,
  { background = "~theme", ink = "white", buttonBackground = "white", buttonInk = "primary" } = {},
) =>
  picture(w, h, [
    rect(0, 0, w, h, h * 0.14, textBackground(background, ink)),
    glow(w, h),
    place(block, h * 0.12, h * 0.1, h * 0.8),
    words(title, h * 1.06, note ? h * 0.36 : h * 0.5, h * 0.25, ink, {
      anchor: "start",
      fit: w - h * 1.1 - w * 0.27,
    }),
    note
      ? words(note, h * 1.06, h * 0.68, h * 0.17, ink, {
          anchor: "start",
          weight: 400,
          fit: w - h * 1.1 - w * 0.27,
        })
      : "",
    button
      ? buttonShape(button, w * 0.755, h * 0.28, w * 0.21, h * 0.44, {
          background: buttonBackground,
          ink: buttonInk,
        })
      : "",
  ]);

/** A list of texts, each after its number or a tick. */
export const listing = (
  x,
  y,
  texts,
  { gap = 56, size = 26, background = "~theme", ink = "slate", ticks = false } = {},
) => {
  const r = size * 0.64;
  return texts.map((text, i) => {
    const at = y + i * gap;
    const mark = ticks
      ? line(`M${x - 7} ${at}l5 5 9-10`, "white", 3.4)
      : words(String(i + 1), x, at, size * 0.8, "white");
    return (
      circle(x, at, r, textBackground(background)) +
      mark +
      words(text, x + size * 1.24, at, size, ink, { anchor: "start", weight: 400 })
    );
  });
};

/** A white panel with a heading, for pages that consist of pictures. */
export const panel = (w, h, title, inside, { accent = "orange", fill = "white" } = {}) =>
  picture(w, h, [
    rect(0, 0, w, h, 24, fill),
    title ? headingShape(title, w / 2, 50, 36, "text", accent) : "",
    inside,
  ]);
