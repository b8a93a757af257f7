// The product's logo. Its letters are drawn as shapes, so that they look the same on every phone.
import { circle, group, line, path, place, rect } from "./svg.mjs";

/** The logo's symbol as a block: a Q with a tick as its tail. */
export const sign = ({ background = "~theme", ink = "white", accent = "gold" } = {}) =>
  rect(0, 0, 100, 100, 24, background) +
  path("M67 71A27 27 0 1 1 72 34", { fill: "none", stroke: ink, width: 12, cap: "round" }) +
  line("M47 50l12 13 25-29", accent, 11);

const letters = [
  [72, circle(36, -36, 30, "none") + '<path d="M46-20L68 2"/>'],
  [52, '<path d="M2-25h48a24 24 0 1 0-8 18"/>'],
  [4, '<path d="M2-76V-2"/>'],
  [46, '<path d="M1-49L23-3l22-46"/>'],
  [50, circle(25, -26, 23, "none") + '<path d="M49-49V-2"/>'],
  [46, '<path d="M2-49V-2M2-26a21 21 0 0 1 42 0V-2"/>'],
  [48, circle(24, -26, 23, "none")],
];
const gap = 19;

const nameWidth = (height) => ((letters.reduce((sum, [w]) => sum + w + gap, 0) - gap) * height) / 84;

/** The name "Qelvano" with its upper left corner at x, y. `height` is the height of the tallest letter. */
export function name(x, y, height, colour = "primary") {
  let at = 0;
  const row = letters.map(([w, shape]) => {
    const letter = `<g transform="translate(${at} 0)">${shape}</g>`;
    at += w + gap;
    return letter;
  });
  const scale = Math.round((height / 84) * 1000) / 1000;
  return group(
    {
      transform: `translate(${x} ${y + height * 0.95}) scale(${scale})`,
      fill: "none",
      stroke: colour,
      width: 11,
      cap: "round",
      join: "round",
    },
    ...row,
  );
}

/** Symbol and name side by side, as large as fits into a box of w × h. */
export function logo(w, h, colour = "primary", look) {
  const nameShare = 0.62;
  const ratio = 1.25 + nameWidth(nameShare);
  const height = Math.min(h * 0.9, (w * 0.95) / ratio);
  const left = (w - height * ratio) / 2;
  const top = (h - height) / 2;
  return (
    place(sign(look), left, top, height) +
    name(Math.round(left + height * 1.25), Math.round(top + height * 0.19), height * nameShare, colour)
  );
}
