/** The product's sign and its name in letters of our own, so that they look alike on every phone. */
import { circle, group, line, path, place, rect } from "./svg.mjs";

/** The sign in a box of 100 × 100: a Q whose tail is a tick. */
export const sign = ({ ground = "~theme", ink = "white", accent = "gold" } = {}) =>
  rect(0, 0, 100, 100, 24, ground) +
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

/** The name "Qelvano"; `height` is that of its tallest letter, x and y its upper left corner. */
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

/** Sign and name side by side, as large as a box of w × h allows. */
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
