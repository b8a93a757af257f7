/** Every colour that a picture may use. Change one here, run build.mjs, and the whole set follows. */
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
  // For words on a light ground, and for grounds of white words.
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

/** The light comes from the upper left, so each gradient starts there with its lighter colour. */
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

/** Coloured words stand on light grounds and are drawn in these colours, to be readable in the sun. */
export const inks = {
  primary: "primaryDark",
  red: "redDark",
  orange: "orangeDark",
  goldDeep: "goldDark",
  green: "greenDark",
  grey: "greyDark",
};

const grounds = {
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

/** The ground for words in `ink`: white ones need a darker one than things of the same colour. */
export const underWords = (ground, ink = "white") => (ink === "white" && grounds[ground]) || ground;

/** Outlined icons are drawn on a grid of 24 with this line. */
export const lineWeight = 1.8;

export const font = "'PingFang SC','Noto Sans SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif";
