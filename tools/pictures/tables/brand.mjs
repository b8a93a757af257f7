// Pictures with the product's logo: start screens, sign-in, the WeChat account and updates.
import { doorLock, house, phone, rays, skyline, sparkle, toolbox, truck, worker } from "../blocks.mjs";
import { glyph } from "../icon.mjs";
import { buttonShape } from "../layouts.mjs";
import { logo, sign } from "../logo.mjs";
import { circle, ellipse, line, path, picture, place, rect, words } from "../svg.mjs";

/**
 * Widths, font sizes and block sizes follow w, while heights are anchored to h, so one drawing
 * serves both screen ratios. At 750 by 1334 the title sits at y 213 and the house's box ends at
 * 0.8h, about 1067; at 1624 these become 260 and 1299, and only the gap between text and scene
 * grows. Order is depth: the white ground comes after the house and worker and covers whatever
 * reaches below its curve, and the truck and toolbox come after the ground so that they stand in
 * front of it. The sparkles keep fixed sizes.
 */
const startPicture = (w, h) =>
  picture(w, h, [
    rect(0, 0, w, h, 0, "~sky"),
    rays(w / 2, h * 0.6, h * 1.2, "white", 0.5, 14),
    skyline(w, h * 0.86, "primary", 0.1),
    words("师傅接单，安心到家", w / 2, h * 0.16, w * 0.082, "text", { weight: 700 }),
    words("安装 · 维修 · 测量，一站式服务", w / 2, h * 0.16 + w * 0.095, w * 0.04, "slate", { weight: 400 }),
    place(house(), w * 0.04, h * 0.8 - w * 0.42, w * 0.42),
    place(worker({ hand: "wrench" }), w * 0.2, h * 0.78 - w * 0.56, w * 0.6),
    path(`M0 ${h * 0.8}Q${w / 2} ${h * 0.73} ${w} ${h * 0.8}V${h}H0z`, { fill: "white" }),
    place(truck(), w * 0.62, h * 0.795 - w * 0.24, w * 0.34),
    place(toolbox(), w * 0.1, h * 0.8 - w * 0.15, w * 0.2),
    sparkle(w * 0.14, h * 0.36, 40, "gold"),
    sparkle(w * 0.86, h * 0.42, 28, "orange"),
  ]);

/** One numbered instruction. */
const step = (number, text, x, y, ink = "text") =>
  circle(x + 18, y, 18, "~themeDark") +
  words(String(number), x + 18, y, 22, "white") +
  words(text, x + 50, y, 26, ink, { anchor: "start", weight: 400 });

/**
 * A pill 64 high whose radius of 32 is half its height, so the ends are full half circles. The
 * icon is 36 high with 14 above and below, and the text at y + 32 shares its middle. Only the
 * outline follows w; the text is not fitted to it, so a longer text needs a larger w. For x 86, y
 * 104 and w 430 the field covers 86 to 516 and 104 to 168, which leaves it between the discs of
 * step 1, ending at 78, and step 2, starting at 204.
 */
const searchField = (x, y, w, text) =>
  rect(x, y, w, 64, 32, "white", { stroke: "wechat", width: 3 }) +
  glyph("search", x + 18, y + 14, 36, "wechat") +
  words(text, x + 68, y + 32, 30, "text", { anchor: "start" });

/** A curved arrow to the menu in the upper right corner. */
const arrowUp = (x, y, w, h, colour = "white") =>
  line(
    `M${x} ${y + h}C${x + w * 0.1} ${y + h * 0.45} ${x + w * 0.5} ${y + h * 0.25} ${x + w} ${y}`,
    colour,
    6,
    { dash: "14 12" },
  ) + line(`M${x + w - 38} ${y - 4}l38 4-16 36`, colour, 6);

/**
 * Each picture is built when this module is loaded, and later shapes cover earlier ones. In
 * `qlvnTvdJpg` the square strip at y 140 therefore hides the rounded lower corners of the green
 * header, and in `goQlvnWxGuide2Png` the parts within the phone use its own coordinates, centred
 * on 50, before `place` sizes the whole to 300. The share hints leave the area behind their arrows
 * empty, so the default white arrow needs a dark page; `safariPng` has a pale ground and passes
 * its own colour. For `wxShareHint1Png` the arrow runs from 300, 200 up to its tip at 500, 30.
 */
export default {
  logoPng: picture(200, 200, place(sign(), 10, 10, 180)),
  smallQlvnPng: picture(48, 48, place(sign(), 0, 0, 48)),
  qlvnPng: picture(342, 100, logo(342, 100)),
  qlvnLogo335Png: picture(335, 100, logo(335, 100)),
  welcome2_2Png: picture(342, 100, logo(342, 100)),
  welcome2_1Png: startPicture(750, 1334),
  welcomePng: startPicture(750, 1624),

  loginBgPng: picture(750, 420, [
    rect(0, 0, 750, 420, 0, "~sky"),
    rays(375, 420, 620, "white", 0.45, 12),
    skyline(750, 380, "primary", 0.1),
    path("M0 360q375-90 750 0v60H0z", { fill: "white" }),
    sparkle(110, 120, 30, "gold"),
    sparkle(640, 90, 22, "orange"),
  ]),

  // How to find the official WeChat account. Replace this by a picture with its QR code (see `finished`).
  qlvnTvdJpg: picture(600, 600, [
    rect(0, 0, 600, 600, 28, "white"),
    rect(0, 0, 600, 170, 28, "wechatDark"),
    rect(0, 140, 600, 30, 0, "wechatDark"),
    glyph("brand-wechat", 60, 45, 80, "white"),
    words("微信公众号", 350, 85, 48, "white"),
    place(sign(), 220, 210, 160),
    searchField(100, 410, 400, "Qelvano"),
    words("打开微信“搜一搜”，关注公众号", 300, 530, 28, "slate", { weight: 400 }),
  ]),
  goQlvnWxGuidePng: picture(600, 360, [
    rect(0, 0, 600, 360, 20, "primaryPale"),
    step(1, "打开微信，点右上角搜索", 36, 60),
    searchField(86, 104, 430, "Qelvano"),
    step(2, "选择公众号“Qelvano”", 36, 222),
    step(3, "点“关注公众号”", 36, 296),
  ]),
  goQlvnWxGuide2Png: picture(600, 360, [
    rect(0, 0, 600, 360, 20, "primaryPale"),
    place(
      phone(
        place(sign(), 38, 22, 24) +
          rect(33, 54, 34, 10, 5, "wechat") +
          rect(33, 70, 34, 4, 2, "primaryMist") +
          rect(33, 78, 24, 4, 2, "primaryMist"),
      ),
      20,
      30,
      300,
    ),
    words("进入公众号", 440, 110, 34, "text"),
    words("点“关注公众号”", 440, 164, 28, "slate", { weight: 400 }),
    words("再回来检测绑定", 440, 208, 28, "slate", { weight: 400 }),
    buttonShape("关注公众号", 330, 256, 220, 64, { background: "wechat" }),
  ]),

  updateAppBgPng: picture(580, 300, [
    path("M0 60q0-28 28-28h524q28 0 28 28v240H0z", { fill: "~themeDark" }),
    circle(34.8, 294, 102, "white", { opacity: 0.08 }),
    words("发现新版本", 40, 120, 52, "white", { anchor: "start" }),
    words("更快接单，更稳好用", 40, 176, 26, "white", { anchor: "start", weight: 400 }),
    path("M470 18c36 34 46 76 40 122l22 30v36l-36-16h-52l-36 16v-36l22-30c-6-46 4-88 40-122z", {
      fill: "~mist",
    }),
    circle(470, 100, 20, "primary"),
    circle(470, 100, 12, "primaryMist"),
    path("M452 194h36l-18 58z", { fill: "~gold" }),
    path("M0 276q290-50 580 0v24H0z", { fill: "white" }),
  ]),

  // Shown on the dark mask, pointing to the menu in the upper right corner.
  wxShareHint1Png: picture(538, 461, [
    arrowUp(300, 30, 200, 170),
    rect(10, 226, 500, 210, 24, "white"),
    step(1, "点击右上角的“···”", 44, 292),
    step(2, "选择“发送给朋友”", 44, 368),
  ]),
  wxShareHint2Png: picture(247, 81, [
    rect(3, 3, 241, 75, 38, "none", { stroke: "white", width: 3 }),
    words("我知道了", 123, 40, 32, "white"),
  ]),
  wxShareGuide1Png: picture(222, 202, arrowUp(16, 20, 186, 170)),
  wxShareGuide2Png: picture(556, 440, [
    rect(4, 4, 548, 432, 28, "white"),
    words("分享到朋友圈", 278, 64, 38, "text"),
    step(1, "点击右上角的“···”", 60, 146),
    step(2, "点“分享到朋友圈”", 60, 216),
    rect(60, 272, 436, 130, 18, "paper"),
    circle(136, 337, 40, "wechat"),
    glyph("aperture", 112, 313, 48, "white"),
    words("分享到朋友圈", 200, 337, 30, "text", { anchor: "start" }),
  ]),
  safariPng: picture(750, 200, [
    rect(0, 0, 750, 200, 0, "primaryPale"),
    glyph("world", 40, 52, 96, "primary"),
    words("请点右上角“···”", 170, 74, 34, "text", { anchor: "start" }),
    words("选择“在浏览器打开”", 170, 128, 34, "primary", { anchor: "start" }),
    arrowUp(590, 24, 116, 120, "primary"),
  ]),
  getQlvnBgPng: picture(656, 420, [
    ellipse(328, 230, 310, 180, "primaryPale"),
    place(house(), 30, 130, 230),
    place(doorLock(), 470, 150, 180),
    place(worker({ hand: "phone" }), 160, 40, 340),
    ellipse(328, 386, 250, 14, "primaryMist"),
    place(sign(), 60, 40, 70),
    sparkle(540, 80, 30, "gold"),
  ]),
};
