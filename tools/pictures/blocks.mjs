// Blocks: drawings that are part of many pictures. Each is SVG text in a box of 100 × 100; `place(block, x, y, size)`
// puts it into a picture.
import { glyph } from "./icon.mjs";
import { circle, ellipse, group, line, path, rect, words } from "./svg.mjs";

// People

const face = (y) =>
  circle(43, y, 1.9, "hair") +
  circle(57, y, 1.9, "hair") +
  line(`M44 ${y + 7}q6 5 12 0`, "hair", 2) +
  circle(38, y + 5, 2.6, "#FFB39A") +
  circle(62, y + 5, 2.6, "#FFB39A");

const head = ellipse(50, 45, 19, 21, "skin") + circle(31, 47, 4, "skin") + circle(69, 47, 4, "skin");
const neck = path("M42 60h16v11q-8 8-16 0z", { fill: "skinShade" });
const shoulders = (fill) => path("M8 100c0-22 14-31 34-32q8 7 16 0c20 1 34 10 34 32z", { fill });

const raised = {
  wrench: () => circle(87, 62, 6, "skin") + glyph("tool!", 74, 30, 28, "~steel"),
  thumb: () => glyph("thumb-up!", 73, 38, 28, "skin"),
  phone: () =>
    circle(87, 62, 6, "skin") + rect(81, 38, 13, 24, 3, "text") + rect(83, 41, 9, 16, 1, "primaryMist"),
};

/** An engineer with a helmet. `hand`: "wrench" and "phone" are held up, "thumb" is a thumbs-up. */
export function worker({ suit = "~theme", helmet = "~gold", rim = "goldDeep", hand } = {}) {
  const arm = hand ? line("M86 94Q92 80 87 66", suit.replace("~theme", "primary"), 13) : "";
  return (
    arm +
    (hand ? raised[hand]() : "") +
    shoulders(suit) +
    path("M27 71l6-2v31h-8zM73 71l-6-2v31h8z", { fill: "gold", opacity: 0.9 }) +
    neck +
    head +
    face(48) +
    path("M26 37c0-17 10-28 24-28s24 11 24 28z", { fill: helmet }) +
    path("M46 8h8q2 0 2 2v21H44V10q0-2 2-2z", { fill: "goldLight" }) +
    rect(21, 34, 58, 7, 3.5, rim)
  );
}

const hair = {
  long: [
    "M27 72C20 40 26 14 50 14s30 26 23 58z",
    "M30 43c2-14 10-20 20-20s18 6 20 20c-10-1-18-5-23-12-3 6-9 11-17 12z",
  ],
  short: ["", "M29 46c-3-22 8-32 22-32s23 9 20 32c-3-8-6-12-10-15-9 3-20 3-26 1-3 4-5 8-6 14z"],
};

/** A person without a helmet, such as a customer or clerk. */
export const customer = ({ shirt = "~orange", cut = "long" } = {}) =>
  path(hair[cut][0], { fill: "hair" }) +
  shoulders(shirt) +
  neck +
  head +
  face(48) +
  path(hair[cut][1], { fill: "hair" });

/** Three engineers side by side. On a background in the theme colour give the middle one another `suit`. */
export const team = ({ suit } = {}) =>
  group({ transform: "translate(-2 22) scale(.62)" }, worker({ suit: "~green" })) +
  group({ transform: "translate(40 22) scale(.62)" }, worker({ suit: "~orange" })) +
  group({ transform: "translate(13 22) scale(.78)" }, worker({ suit }));

// Buildings, tools and goods

export const house = ({ roof = "~orange" } = {}) =>
  rect(66, 16, 10, 20, 2, "orange") +
  path("M18 46h64v42q0 4-4 4H22q-4 0-4-4z", { fill: "~mist" }) +
  path("M50 10L6 48q-2 4 3 4h82q5 0 3-4z", { fill: roof }) +
  path("M42 92V70q0-8 8-8t8 8v22z", { fill: "~theme" }) +
  circle(54, 79, 1.6, "gold") +
  rect(25, 60, 11, 12, 2, "goldLight") +
  rect(64, 60, 11, 12, 2, "goldLight");

export const doorLock = () =>
  rect(30, 6, 36, 88, 12, "~night") +
  rect(35, 12, 26, 34, 7, "primary") +
  [0, 1, 2]
    .map((row) => [0, 1, 2].map((col) => circle(41 + col * 7, 20 + row * 9, 2, "white")).join(""))
    .join("") +
  rect(40, 58, 44, 11, 5.5, "~silver") +
  circle(48, 63.5, 9, "silver") +
  circle(48, 63.5, 4, "white") +
  circle(48, 84, 3.4, "gold");

export const wrench = (fill = "~steel") =>
  path("M64 8c-13 2-21 14-17 27L12 70c-9 9 5 24 14 15l35-35c13 4 26-5 27-18l-2-9-14 13-11-3-3-11 13-13z", {
    fill,
  }) + circle(21, 78, 4, "white");

export const toolbox = () =>
  line("M36 34v-9q0-7 7-7h14q7 0 7 7v9", "slate", 7) +
  rect(8, 33, 84, 52, 9, "~orange") +
  path("M8 52h84v8H8z", { fill: "red", opacity: 0.35 }) +
  rect(25, 48, 12, 17, 3, "goldLight") +
  rect(63, 48, 12, 17, 3, "goldLight");

export const truck = ({ cab = "~orange" } = {}) =>
  rect(4, 26, 56, 46, 6, "~theme") +
  path("M62 38h17q4 0 6 3l10 16q1 2 1 4v11H62z", { fill: cab }) +
  path("M69 44h9l8 13H69z", { fill: "primaryPale" }) +
  [24, 76].map((x) => circle(x, 74, 10, "text") + circle(x, 74, 4.5, "line")).join("");

export const parcel = () =>
  path("M50 8l40 19-40 19-40-19z", { fill: "goldLight" }) +
  path("M10 27l40 19v46L10 73z", { fill: "gold" }) +
  path("M90 27L50 46v46l40-19z", { fill: "goldDeep" }) +
  path("M29 18l40 19v13l8-4V33L37 14z", { fill: "white", opacity: 0.75 });

export const shop = () =>
  rect(14, 40, 72, 50, 4, "~mist") +
  rect(22, 56, 26, 34, 3, "~theme") +
  rect(56, 56, 22, 18, 3, "primaryMist") +
  path("M14 14h72l8 26H6z", { fill: "orange" }) +
  [0, 1, 2, 3, 4].map((i) => circle(14.8 + i * 17.6, 40, 8.8, i % 2 ? "white" : "orange")).join("") +
  path("M28 14h14l-2 26H23zM58 14h14l5 26H60z", { fill: "white" });

// Paper, cards and devices

const textLines = (x, y, widths, colour = "primaryMist") =>
  widths.map((w, i) => rect(x, y + i * 12, w, 5, 2.5, colour)).join("");

export const page = ({ mark } = {}) =>
  path("M20 8h42l20 20v58q0 6-6 6H20q-6 0-6-6V14q0-6 6-6z", { fill: "~mist" }) +
  path("M62 8l20 20H68q-6 0-6-6z", { fill: "primaryMist" }) +
  textLines(26, 36, [40, 44, 28]) +
  (mark ? circle(74, 78, 18, "~theme") + glyph(mark, 62, 66, 24, "white", 2.4) : "");

export const clipboard = ({ mark = "check" } = {}) =>
  rect(14, 14, 72, 80, 9, "~theme") +
  rect(21, 22, 58, 65, 4, "white") +
  rect(33, 7, 34, 16, 6, "~gold") +
  [36, 52, 68]
    .map(
      (y, i) =>
        circle(31, y + 2, 4, i < 2 ? "green" : "silver") + rect(40, y, 30 - i * 5, 5, 2.5, "primaryMist"),
    )
    .join("") +
  (mark ? circle(78, 80, 17, "~orange") + glyph(mark, 67, 69, 22, "white", 2.6) : "");

export const calendar = ({ day = "" } = {}) =>
  rect(10, 16, 80, 76, 10, "white") +
  path("M10 40V26q0-10 10-10h60q10 0 10 10v14z", { fill: "~theme" }) +
  rect(27, 7, 8, 18, 4, "gold") +
  rect(65, 7, 8, 18, 4, "gold") +
  (day
    ? words(day, 50, 66, 34, "primary")
    : [0, 1, 2]
        .map((r) =>
          [0, 1, 2, 3]
            .map((i) =>
              rect(20 + i * 16, 48 + r * 14, 10, 8, 2.5, r === 1 && i === 2 ? "orange" : "primaryMist"),
            )
            .join(""),
        )
        .join(""));

export const phone = (inside = "") =>
  rect(24, 3, 52, 94, 10, "~night") +
  rect(28, 8, 44, 84, 7, "~mist") +
  rect(42, 10, 16, 4, 2, "text") +
  inside;

export const bankCard = ({ fill = "~theme" } = {}) =>
  rect(4, 20, 92, 60, 9, fill) +
  rect(4, 33, 92, 11, 0, "text", { opacity: 0.35 }) +
  rect(14, 54, 16, 12, 3, "goldLight") +
  textLines(56, 60, [30], "white");

export const idCard = () =>
  rect(4, 18, 92, 64, 9, "~mist") +
  rect(4, 18, 92, 64, 9, "none", { stroke: "primary", width: 3 }) +
  textLines(14, 32, [36, 30, 36]) +
  rect(60, 30, 26, 38, 4, "primaryMist") +
  circle(73, 43, 7, "primary") +
  path("M62 66q0-12 11-12t11 12z", { fill: "primary" });

export const book = () =>
  path("M50 26Q30 12 6 18v62q24-6 44 8 20-14 44-8V18Q70 12 50 26z", { fill: "~theme" }) +
  path("M50 28Q32 16 12 20v54q20-4 38 8 18-12 38-8V20Q68 16 50 28z", { fill: "white" }) +
  line("M50 28v54M20 34q11-1 21 5M20 46q11-1 21 5M80 34q-11-1-21 5M80 46q-11-1-21 5", "primaryMist", 3.5);

export const cap = () =>
  path("M24 48v22q26 18 52 0V48z", { fill: "primaryDark" }) +
  path("M50 18L2 42l48 24 48-24z", { fill: "~theme" }) +
  line("M50 42l36 8v20", "gold", 3.5) +
  circle(86, 74, 5, "gold");

export const magnifier = () =>
  line("M66 66l24 24", "orange", 12) +
  circle(42, 42, 32, "white", { stroke: "primary", width: 8 }) +
  line("M24 40q3-14 16-17", "primaryMist", 5);

// Money and prizes

export const coin = (mark = "¥") =>
  circle(50, 50, 44, "goldDeep") +
  circle(48, 48, 43, "~gold") +
  circle(48, 48, 33, "none", { stroke: "goldDeep", width: 3 }) +
  words(mark, 48, 48, 46, "brown", { weight: 700 });

export const coins = () =>
  [0, 1, 2]
    .map((i) => ellipse(28, 84 - i * 13, 24, 9, "goldDeep") + ellipse(28, 80 - i * 13, 24, 9, "~gold"))
    .join("") +
  [0, 1, 2, 3, 4]
    .map((i) => ellipse(72, 88 - i * 13, 24, 9, "goldDeep") + ellipse(72, 84 - i * 13, 24, 9, "~gold"))
    .join("") +
  group({ transform: "translate(26 0) scale(.42)" }, coin());

export const gift = ({ box = "~red", ribbon = "~gold" } = {}) =>
  path("M50 30C34 28 22 20 28 11c7-9 19 5 22 19 3-14 15-28 22-19 6 9-6 17-22 19z", {
    fill: "none",
    stroke: "gold",
    width: 6,
    join: "round",
  }) +
  rect(14, 46, 72, 46, 6, box) +
  rect(8, 30, 84, 19, 6, box) +
  rect(8, 45, 84, 5, 0, "text", { opacity: 0.12 }) +
  rect(43, 30, 14, 62, 0, ribbon);

export const redPacket = (mark = "¥") =>
  rect(16, 4, 68, 92, 9, "~red") +
  path("M16 34V13q0-9 9-9h50q9 0 9 9v21Q50 58 16 34z", { fill: "redLight" }) +
  circle(50, 46, 15, "goldDeep") +
  circle(50, 45, 14, "~gold") +
  words(mark, 50, 45, 17, "red", { weight: 700 });

export const ticket = ({ fill = "~orange", mark = "¥" } = {}) =>
  path("M10 22h80q6 0 6 6v12a10 10 0 0 0 0 20v12q0 6-6 6H10q-6 0-6-6V60a10 10 0 0 0 0-20V28q0-6 6-6z", {
    fill,
  }) +
  line("M66 28v44", "white", 3, { dash: "4 6" }) +
  words(mark, 38, 50, 34, "white", { weight: 700 });

export const wallet = ({ fill = "~theme", shade = "primaryDark" } = {}) =>
  rect(18, 14, 60, 40, 5, "~green", { transform: "rotate(-8 48 34)" }) +
  rect(6, 28, 84, 60, 11, fill) +
  path("M6 40q0-12 11-12h66v6H17q-8 0-8 6z", { fill: shade, opacity: 0.35 }) +
  rect(62, 48, 34, 22, 10, "goldLight") +
  circle(74, 59, 5, "goldDeep");

export const trophy = () =>
  line("M26 22H10q0 26 20 28M74 22h16q0 26-20 28", "goldDeep", 6) +
  path("M24 10h52v24q0 26-26 28-26-2-26-28z", { fill: "~gold" }) +
  path("M44 60h12v14H44z", { fill: "goldDeep" }) +
  rect(28, 74, 44, 14, 5, "~theme") +
  glyph("star!", 37, 20, 26, "white");

export const crown = () =>
  path("M10 26l22 20 18-32 18 32 22-20-8 50H18z", { fill: "~gold" }) +
  rect(18, 78, 64, 9, 4, "goldDeep") +
  [
    [10, 24],
    [50, 12],
    [90, 24],
  ]
    .map(([x, y]) => circle(x, y, 6, "orange"))
    .join("");

/** A medal with a ribbon. `mark` is the name of an icon, or up to three characters. */
export const medal = ({
  metal = "~gold",
  rim = "goldDeep",
  ribbon = "~theme",
  mark = "star!",
  ink = "white",
} = {}) =>
  path("M26 4h20l10 34-22 8z", { fill: ribbon }) +
  path("M74 4H54L44 38l22 8z", { fill: ribbon, opacity: 0.8 }) +
  circle(50, 64, 32, rim) +
  circle(50, 63, 28, metal) +
  circle(50, 63, 22, "none", { stroke: "white", width: 2, opacity: 0.7 }) +
  (mark.length <= 3
    ? words(mark, 50, 63, 24, ink, { fit: 36, weight: 700 })
    : glyph(mark, 35, 48, 30, ink, 2.2));

export const shield = ({ fill = "~theme", mark = "check", ink = "white" } = {}) =>
  path("M50 5l38 13v30c0 26-16 40-38 48C28 88 12 74 12 48V18z", { fill }) +
  path("M50 5v91C28 88 12 74 12 48V18z", { fill: "white", opacity: 0.16 }) +
  glyph(mark, 27, 24, 46, ink, 2.6);

export const megaphone = () =>
  path("M24 60l8 28q2 5 8 4t5-7l-7-23z", { fill: "goldDeep" }) +
  path("M10 40h26L78 14v66L36 62H10q-6 0-6-6V46q0-6 6-6z", { fill: "~orange" }) +
  ellipse(79, 47, 8, 33, "goldLight") +
  line("M92 34l6-3M93 47h6M92 60l6 3", "orange", 3);

export const bell = ({ fill = "~gold" } = {}) =>
  circle(50, 84, 9, "goldDeep") +
  circle(50, 13, 6, "goldDeep") +
  path("M50 14c-20 0-28 14-28 32 0 16-6 20-12 28v6h80v-6c-6-8-12-12-12-28 0-18-8-32-28-32z", { fill });

export const clock = ({ ring = "primary" } = {}) =>
  circle(50, 50, 42, "white", { stroke: ring, width: 9 }) + line("M50 26v25l16 10", "orange", 7);

export const pin = ({ fill = "~theme", mark } = {}) =>
  ellipse(50, 92, 20, 5, "text", { opacity: 0.15 }) +
  path("M50 92C28 66 16 54 16 38a34 34 0 0 1 68 0c0 16-12 28-34 54z", { fill }) +
  circle(50, 38, 17, "white") +
  (mark ? glyph(mark, 38, 26, 24, "primary", 2.2) : circle(50, 38, 8, "orange"));

export const chat = ({ fill = "~theme" } = {}) =>
  path("M14 12h72q10 0 10 10v42q0 10-10 10H44L24 92V74H14Q4 74 4 64V22q0-10 10-10z", { fill }) +
  [30, 50, 70].map((x) => circle(x, 43, 6, "white")).join("");

// Decorations for a picture of any width and height

/** Sun rays around a point. */
export function rays(x, y, radius, fill = "white", opacity = 0.14, count = 12) {
  const step = Math.PI / count;
  const at = (a) => `${Math.round(x + radius * Math.cos(a))} ${Math.round(y + radius * Math.sin(a))}`;
  const d = Array.from(
    { length: count },
    (_, i) => `M${x} ${y}L${at(2 * i * step)} ${at((2 * i + 1) * step)}z`,
  ).join("");
  return path(d, { fill, opacity });
}

/** Two pale discs, for the backgrounds of cards and pages. */
export const glow = (w, h, fill = "white") =>
  circle(w * 0.9, h * 0.08, Math.min(w, h) * 0.42, fill, { opacity: 0.12 }) +
  circle(w * 0.06, h * 0.98, Math.min(w, h) * 0.34, fill, { opacity: 0.08 });

/** A row of houses along the lower edge. */
export function skyline(w, h, fill = "white", opacity = 0.16) {
  const heights = [34, 58, 44, 76, 50, 66, 38, 82, 54, 42, 70, 48];
  const step = w / heights.length;
  const peak = Math.min(h * 0.34, w * 0.26);
  const top = heights
    .map((t) => `V${Math.round(h - (t / 82) * peak)}h${Math.round(step * 10) / 10}`)
    .join("");
  return path(`M0 ${h}${top}V${h}z`, { fill, opacity });
}

/** Confetti. The same seed always gives the same positions, so that a rebuild changes nothing. */
export function confetti(w, h, count = 24, seed = 7) {
  const colours = ["gold", "orangeLight", "greenLight", "white", "primaryMist"];
  let state = seed;
  const next = () => (state = (state * 16807) % 2147483647) / 2147483647;
  return Array.from({ length: count }, (_, i) => {
    const x = Math.round(next() * w);
    const y = Math.round(next() * h);
    const size = 5 + Math.round(next() * 6);
    const fill = colours[i % colours.length];
    return i % 3
      ? rect(x, y, size * 1.6, size * 0.7, 1, fill, {
          transform: `rotate(${Math.round(next() * 180)} ${x} ${y})`,
        })
      : circle(x, y, size / 2, fill);
  }).join("");
}

export const sparkle = (x, y, size, fill = "white") => {
  const s = size / 2;
  const q = size / 9;
  return path(
    `M${x} ${y - s}L${x + q} ${y - q}L${x + s} ${y}L${x + q} ${y + q}L${x} ${y + s}L${x - q} ${y + q}L${x - s} ${y}L${x - q} ${y - q}z`,
    { fill },
  );
};
