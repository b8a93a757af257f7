// The service categories 1 to 14, in the order of their numbers on the servers. Each has an icon, colours and a block
// (see blocks.mjs).
import { doorLock, house } from "./blocks.mjs";
import { circle, ellipse, line, path, rect } from "./svg.mjs";

/**
 * Later shapes cover earlier ones, so the rail comes last and hides the top edge of the cloth at y
 * = 14. The two curtains mirror each other about x = 50: the gap runs from 44 to 56 at the top and
 * widens to 16 to 84 at the bottom.
 */
const curtains = () =>
  rect(18, 16, 64, 66, 3, "~sky") +
  line("M50 18v62M20 48h60", "white", 4) +
  path("M10 14h34c0 34-12 56-28 70H10zM90 14H56c0 34 12 56 28 70h6z", { fill: "~orange" }) +
  line("M22 16v48M32 16v34M78 16v48M68 16v34", "red", 2, { opacity: 0.35 }) +
  rect(4, 8, 92, 8, 4, "goldDeep") +
  circle(4, 12, 4, "gold") +
  circle(96, 12, 4, "gold");

/**
 * The arms end at y = 50, where the rod starts, and the clothes begin at its lower edge, 50 + 6 =
 * 56. Moving the rod means moving both.
 */
const dryer = () =>
  rect(12, 8, 76, 14, 6, "~steel") +
  line("M26 22l12 14-12 14M74 22L62 36l12 14", "silver", 4) +
  rect(6, 50, 88, 6, 3, "slate") +
  path("M20 56l8 6 8-6 12 10-6 8-4-3v23H18V71l-4 3-6-8z", { fill: "~theme" }) +
  path("M58 56h30v34H76V68h-6v22H58z", { fill: "~orange" });

/**
 * The shade starts at y = 26, two units above the end of the cord, so no gap shows. The bulb is
 * painted after the shade and overlaps its lower edge at y = 60.
 */
const lamp = () =>
  line("M50 0v28", "slate", 3) +
  path("M50 26c-22 0-34 16-36 34h72c-2-18-14-34-36-34z", { fill: "~gold" }) +
  circle(50, 62, 11, "goldLight") +
  line("M50 80v12M28 76l-7 10M72 76l7 10", "gold", 4);

/**
 * The tub is drawn twice with the same path, first filled and then outlined, so change both
 * together. The bubbles are joined into one string, because adding the array itself would put
 * commas between the shapes.
 */
const bath = () =>
  line("M20 50V22q0-10 10-10t10 10", "grey", 6) +
  path("M6 50h88v10q0 24-24 24H30Q6 84 6 60z", { fill: "~mist" }) +
  path("M6 50h88v10q0 24-24 24H30Q6 84 6 60z", { fill: "none", stroke: "primary", width: 4 }) +
  line("M28 85l-4 8M72 85l4 8", "primary", 5) +
  [
    [52, 42, 9],
    [66, 36, 7],
    [76, 44, 6],
  ]
    .map(([x, y, r]) => circle(x, y, r, "primaryMist"))
    .join("");

/**
 * The order gives the depth: back, seat, then one path for both arms and the front, which covers
 * the seat below y = 66. Called without arguments, as for the category, it takes the default
 * colours.
 */
export const sofa = ({ back = "~orange", seat = "orangeLight", arms = "orange" } = {}) =>
  path("M18 46V32q0-14 14-14h36q14 0 14 14v14z", { fill: back }) +
  rect(22, 45, 56, 25, 6, seat) +
  path("M6 52q0-10 10-10t10 10v14h48V52q0-10 10-10t10 10v22q0 8-8 8H14q-8 0-8-8z", { fill: arms }) +
  line("M20 84v8M80 84v8", "brown", 6);

/**
 * The water is a half disc of radius 20 around (50, 60). Its lowest point, 80, just meets the
 * inner edge of the door ring: 58 + 25 - 3 = 80.
 */
const washer = () =>
  rect(16, 6, 68, 88, 9, "~sky") +
  rect(16, 6, 68, 20, 9, "primary") +
  circle(28, 16, 4, "white") +
  rect(50, 13, 24, 6, 3, "primaryMist") +
  circle(50, 58, 25, "white", { stroke: "primary", width: 6 }) +
  path("M30 60q10-8 20 0t20 0a20 20 0 0 1-40 0z", { fill: "primaryLight" });

const wallpaper = () =>
  path("M22 20h52v64q0 8-8 8H22z", { fill: "~green" }) +
  [
    [36, 44],
    [58, 44],
    [47, 60],
    [36, 76],
    [58, 76],
  ]
    .map(([x, y]) => circle(x, y, 4.5, "white"))
    .join("") +
  rect(14, 8, 74, 18, 9, "greenLight") +
  circle(79, 17, 5, "white");

const purifier = () =>
  rect(22, 6, 56, 88, 12, "~mist") +
  rect(22, 6, 56, 88, 12, "none", { stroke: "primary", width: 4 }) +
  path("M50 22c12 15 18 22 18 31a18 18 0 0 1-36 0c0-9 6-16 18-31z", { fill: "~theme" }) +
  rect(36, 80, 28, 5, 2.5, "primaryMist");

/**
 * The flame is made of relative curves that lead back to its start at (50, 22). A changed offset
 * must be balanced by another, or the closing line becomes visible.
 */
const heater = () =>
  rect(20, 6, 60, 70, 14, "~silver") +
  path("M50 22c3 10 15 14 15 27a15 15 0 0 1-30 0c0-6 4-9 6-13 2 3 3 4 5 5 0-8 0-13 4-19z", {
    fill: "~orange",
  }) +
  line("M36 77v17", "red", 6) +
  line("M64 77v17", "primary", 6);

const camera = () =>
  rect(6, 8, 12, 46, 5, "slate") +
  line("M16 34l26 6", "slate", 7) +
  path("M34 22l50 8q8 1 7 9l-3 19q-1 8-9 7l-50-8z", { fill: "~night" }) +
  ellipse(84, 48, 11, 18, "primaryMist") +
  circle(85, 48, 7, "primary") +
  line("M54 76q14 12 30 6M48 86q20 14 44 4", "orange", 4);

/**
 * The three air streams are one curve repeated every 24 units. In each, `t` mirrors the first
 * bend, which gives the S shape.
 */
const airCon = () =>
  rect(4, 16, 92, 38, 9, "~mist") +
  rect(4, 16, 92, 38, 9, "none", { stroke: "primary", width: 4 }) +
  rect(16, 40, 68, 5, 2.5, "primary") +
  circle(80, 28, 3, "green") +
  line("M26 64q-8 8 0 14t0 14M50 64q-8 8 0 14t0 14M74 64q-8 8 0 14t0 14", "primaryLight", 5);

const charger = () =>
  rect(16, 8, 44, 86, 9, "~green") +
  rect(24, 18, 28, 20, 4, "white") +
  path("M41 46L28 66h9l-3 16 14-21h-9z", { fill: "goldLight" }) +
  line("M60 62h8q8 0 8 8v6q0 7 7 7t7-7V44L78 30", "slate", 5);

/**
 * The position is the category's number, so a new entry in the middle would renumber those after
 * it. The course covers use index + 1: the third entry becomes `category3`, which the video about
 * the clothes dryer refers to by that name. `art` holds the function itself, which is called
 * without arguments when a picture is made.
 */
export const categories = [
  {
    name: "智能锁",
    icon: "door-lock",
    hue: "primary",
    pale: "primaryPale",
    background: "~theme",
    art: doorLock,
  },
  { name: "窗帘", icon: "curtains", hue: "orange", pale: "orangePale", background: "~orange", art: curtains },
  { name: "晾衣机", icon: "hanger", hue: "green", pale: "greenPale", background: "~green", art: dryer },
  { name: "灯具", icon: "lamp-2", hue: "goldDeep", pale: "goldPale", background: "~bronze", art: lamp },
  { name: "卫浴", icon: "bath", hue: "primary", pale: "primaryPale", background: "~theme", art: bath },
  { name: "家具", icon: "armchair", hue: "orange", pale: "orangePale", background: "~orange", art: sofa },
  {
    name: "家电",
    icon: "wash-machine",
    hue: "primary",
    pale: "primaryPale",
    background: "~theme",
    art: washer,
  },
  { name: "墙纸", icon: "wallpaper", hue: "green", pale: "greenPale", background: "~green", art: wallpaper },
  {
    name: "净水器",
    icon: "droplet",
    hue: "primary",
    pale: "primaryPale",
    background: "~theme",
    art: purifier,
  },
  { name: "热水器", icon: "flame", hue: "red", pale: "redPale", background: "~red", art: heater },
  { name: "监控", icon: "device-cctv", hue: "slate", pale: "paper", background: "~night", art: camera },
  {
    name: "空调",
    icon: "air-conditioning",
    hue: "primary",
    pale: "primaryPale",
    background: "~theme",
    art: airCon,
  },
  { name: "全屋", icon: "home-cog", hue: "orange", pale: "orangePale", background: "~orange", art: house },
  {
    name: "充电桩",
    icon: "charging-pile",
    hue: "green",
    pale: "greenPale",
    background: "~green",
    art: charger,
  },
];
