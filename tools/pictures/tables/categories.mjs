// Pictures whose names end in a number from the servers: service categories, vehicles and medals.
import { house, shield, worker } from "../blocks.mjs";
import { categories } from "../household.mjs";
import { glyph } from "../icon.mjs";
import { circle, ellipse, line, path, picture, place, rect } from "../svg.mjs";

/**
 * Filled in three passes while the module loads: categories, vehicles, then medals. The names are
 * put together from numbers and states, so a name used twice would silently replace the earlier
 * picture.
 */
const pictures = {};

// The number in the name is the position in `categories` plus one, so inserting or moving an entry
// there gives other pictures to existing numbers; add new ones at the end.
categories.forEach(({ icon, hue, pale, background, art }, index) => {
  const number = index + 1;
  pictures[`orderDetailCate${number}Png`] = picture(160, 160, [
    rect(0, 0, 160, 160, 16, pale),
    place(art(), 30, 30, 100),
  ]);
  pictures[`verificationCate${number}Png`] = picture(96, 96, [
    circle(48, 48, 46, background),
    glyph(icon, 22, 22, 52, "white"),
  ]);
  // From number 14 on, a category has just the two pictures above.
  if (number <= 13) {
    pictures[`cate${number}Png`] = picture(96, 96, [
      rect(2, 2, 92, 92, 24, pale),
      glyph(icon, 20, 20, 56, hue),
    ]);
  }
});

/**
 * All wheels share y 84 and radius 11, so each vehicle stands at y 95. The join gives one string;
 * adding the bare array to the other shapes would put commas into the drawing.
 */
const wheels = (...xs) => xs.map((x) => circle(x, 84, 11, "text") + circle(x, 84, 5, "line")).join("");
/**
 * The key becomes the number in the name, as in `car1Png`.
 */
const vehicles = {
  // 1 to 6: car, van, off-road car, lorry, electric tricycle, motorcycle.
  1:
    path("M6 78V62q0-8 8-9l18-3 16-16q4-4 10-4h30q6 0 10 5l12 16 16 3q8 2 8 10v14z", { fill: "~theme" }) +
    path("M40 50l13-13q2-2 6-2h10v15zM74 35h13q4 0 6 3l8 12H74z", { fill: "primaryPale" }) +
    wheels(34, 106),
  2:
    path("M6 80V32q0-10 10-10h76q8 0 13 7l20 27q5 6 5 12v12z", { fill: "~orange" }) +
    path("M18 32h26v20H18zM50 32h26v20H50zM82 32h9q4 0 7 4l12 16H82z", { fill: "orangePale" }) +
    wheels(34, 106),
  3:
    path("M6 80V54q0-6 6-6h14l10-20q3-6 10-6h46q6 0 10 6l14 22 12 3q6 2 6 8v19z", { fill: "~green" }) +
    path("M34 46l8-16h20v16zM68 30h22q3 0 5 3l8 13H68z", { fill: "greenPale" }) +
    rect(0, 46, 8, 24, 4, "slate") +
    wheels(34, 106),
  4:
    rect(4, 14, 82, 62, 6, "~mist") +
    rect(4, 14, 82, 62, 6, "none", { stroke: "primary", width: 3 }) +
    path("M90 34h20q5 0 8 5l14 20v21H90z", { fill: "~theme" }) +
    path("M97 41h12l11 16H97z", { fill: "primaryPale" }) +
    rect(4, 74, 128, 6, 2, "slate") +
    wheels(32, 110),
  5:
    path("M6 44h64v32H6z", { fill: "~orange" }) +
    line("M6 44h64M70 76h26l8-40h-12M104 36l10 46", "slate", 6) +
    rect(74, 52, 22, 8, 4, "text") +
    wheels(28, 112),
  6:
    path("M30 60q14-16 34-12l18 6 14-4 6 14-24 14H52z", { fill: "~red" }) +
    rect(34, 44, 36, 9, 4, "text") +
    line("M96 50l14 32M96 50L88 32h14", "slate", 6) +
    wheels(30, 112),
};
for (const [kind, art] of Object.entries(vehicles)) {
  // The shadow covers y 90 to 102 and comes first, so the wheels, which end at 95, stand on it.
  pictures[`car${kind}Png`] = picture(140, 104, [ellipse(70, 96, 62, 6, "line"), art]);
}

/**
 * `art` holds a function, which `wallMedal` calls for each picture; the glyph is wrapped to fit
 * that.
 */
const medals = {
  cityService: { ribbon: "~theme", art: house },
  depositService: { ribbon: "~orange", art: shield },
  projectService: { ribbon: "~green", art: worker },
  telecomService: { ribbon: "~red", art: () => glyph("antenna-bars-5", 8, 8, 84, "primary", 3) },
};
/**
 * Metal and rim for each earned state. State 0 has no entry, and that absence is what marks a
 * medal as not earned.
 */
const metals = { 1: ["~gold", "goldDeep"], 2: ["~theme", "primaryDark"], 3: ["~sunset", "red"] };

function wallMedal({ ribbon, art }, state) {
  // A state without an entry falls back to silver with a grey rim.
  const [metal, rim] = metals[state] ?? ["~silver", "grey"];
  // `in` compares keys as text, so the number 1 finds the key "1", while 0 finds none.
  const earned = state in metals;
  // The metal lies 1 higher than its rim, so the rim shows 5 at the top and 7 at the bottom. An
  // unearned medal also gets silver ribbons and faded art.
  return picture(160, 160, [
    path("M42 6h32l14 50-34 10z", { fill: earned ? ribbon : "silver" }),
    path("M118 6H86L72 56l34 10z", { fill: earned ? ribbon : "silver", opacity: 0.8 }),
    circle(80, 96, 58, rim),
    circle(80, 95, 52, metal),
    circle(80, 95, 42, earned ? "white" : "paper"),
    place(art(), 54, 67, 54, { opacity: earned ? undefined : 0.35 }),
  ]);
}
// The state is part of the name. The servers send it as a number or as a boolean, so both names exist.
for (const [kind, look] of Object.entries(medals)) {
  // Together with the two lines below, this gives six names for each kind; false looks like 0 and
  // true like 1.
  for (const state of [0, 1, 2, 3]) pictures[`${kind}${state}Png`] = wallMedal(look, state);
  pictures[`${kind}falsePng`] = wallMedal(look, 0);
  pictures[`${kind}truePng`] = wallMedal(look, 1);
}

export default pictures;
