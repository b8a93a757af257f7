/** All colours of the pictures. To change one, edit it here and run build.mjs. */
export const colour = {
  primary: "#4666FD",
  primaryLight: "#8B80FE",
  primaryDeep: "#4944FE",
  primaryDark: "#2E33B8",
  primaryPale: "#EEF1FF",
  primaryMist: "#CDD6FF",
  red: "#E51818",
  redLight: "#FF6A5C",
  redPale: "#FFEBE8",
  orange: "#FC6A3C",
  orangeLight: "#FF9A62",
  orangePale: "#FFF1EA",
  gold: "#FFC24A",
  goldLight: "#FFE39A",
  goldDeep: "#E08A1A",
  goldPale: "#FFF7E0",
  brown: "#7A4208",
  green: "#18B37A",
  greenLight: "#5FD9A6",
  greenPale: "#E4F8F0",
  text: "#303133",
  slate: "#606266",
  grey: "#909399",
  silver: "#C0C4CC",
  line: "#E4E7ED",
  paper: "#F5F6FA",
  white: "#FFFFFF",
  skin: "#FFD2B3",
  skinShade: "#F2B48D",
  hair: "#3B3A4F",
  // Darker colours, for text on light backgrounds and for backgrounds of white text.
  redDark: "#B30F0F",
  orangeDark: "#B93A0C",
  goldDark: "#945400",
  greenDark: "#0B6B49",
  greyDark: "#62666F",
  wechatDark: "#078041",
  alipay: "#1677FF",
  wechat: "#07C160",
};

const c = colour;

/** Gradients by name. Each runs from the upper left to the lower right, and begins with its lighter colour. */
export const gradient = {
  theme: [c.primaryLight, c.primaryDeep],
  sky: [c.primaryPale, c.primaryMist],
  mist: [c.white, c.primaryPale],
  red: [c.redLight, c.red],
  orange: [c.orangeLight, c.orange],
  sunset: [c.orange, c.red],
  gold: [c.goldLight, c.gold],
  bronze: [c.gold, c.goldDeep],
  cream: [c.white, c.goldPale],
  peach: [c.white, c.orangePale],
  green: [c.greenLight, c.green],
  mint: [c.white, c.greenPale],
  silver: [c.line, c.silver],
  steel: [c.silver, c.grey],
  night: ["#4B4F6B", c.text],
  paper: [c.white, c.paper],
  themeDark: ["#6054F0", "#433DF0"],
  redDark: ["#D42A1E", "#BE1212"],
  orangeDark: ["#C93E14", "#BC360C"],
  sunsetDark: ["#C93C16", "#BE1A14"],
  greenDark: ["#0F7652", c.greenDark],
};

/** Darker colours for text, by the colour that a drawing asks for, so that it can be read in the sun. */
export const inks = {
  primary: "primaryDark",
  red: "redDark",
  orange: "orangeDark",
  goldDeep: "goldDark",
  green: "greenDark",
  grey: "greyDark",
};

/** Darker variants of backgrounds, for white text. */
const darkBackgrounds = {
  red: "redDark",
  orange: "orangeDark",
  green: "greenDark",
  wechat: "wechatDark",
  "~theme": "~themeDark",
  "~red": "~redDark",
  "~orange": "~orangeDark",
  "~sunset": "~sunsetDark",
  "~green": "~greenDark",
};

/** Returns the background for text in the colour `ink`: a darker one if the text is white, so that it can be read. */
export const textBackground = (background, ink = "white") =>
  (ink === "white" && darkBackgrounds[background]) || background;

/** Line width of outlined icons, in a box of 24 × 24. */
export const lineWeight = 1.8;

export const font = "'PingFang SC','Noto Sans SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif";
