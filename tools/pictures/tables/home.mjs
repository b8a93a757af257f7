// Pictures of the home tab and its dialogs.
import {
  calendar,
  clipboard,
  confetti,
  crown,
  gift,
  glow,
  house,
  idCard,
  parcel,
  pin,
  rays,
  redPacket,
  shield,
  skyline,
  sparkle,
  ticket,
  worker,
  wrench,
} from "../blocks.mjs";
import { glyph, icon } from "../icon.mjs";
import { button, buttonShape, headingShape, blockPicture } from "../layouts.mjs";
import { sign } from "../logo.mjs";
import { closeOnPicture } from "../marks.mjs";
import { dialogTop, listing, softTile } from "../panels.mjs";
import { circle, clipped, ellipse, line, path, picture, place, rect, words } from "../svg.mjs";

/** One of the four large tiles. The page shows the number of orders at the lower left. */
const entrance = (title, block, background, ink) =>
  picture(336, 168, [
    clipped(
      "c",
      0,
      0,
      336,
      168,
      18,
      rect(0, 0, 336, 168, 0, background),
      circle(286, 120, 96, "white", { opacity: 0.55 }),
      place(block, 206, 46, 112),
    ),
    words(title, 26, 42, 32, ink, { anchor: "start" }),
  ]);

/**
 * Wraps glyph, which is given the upper left corner and not the middle, so a caller has to
 * subtract half the size itself. In goodEvalPng the cream disc is scaled from a 100-unit block to
 * 146 and moved down 2, which puts its centre at 73, 75. The star of size 96 at 25, 28 has its
 * centre at 73, 76 and so sits on the disc. If the size changes, x and y must move by half the
 * difference, or the star slides off centre.
 */
const star = (x, y, size) => glyph("star!", x, y, size, "~gold");

/**
 * Used twice in regGuideImgPng, once as the painted hill and once as the clip that keeps the rays
 * inside it, so one string holds both outlines together. The top edge runs from 190 at the sides
 * to 125 in the middle (halfway between 190 and the control point at 60), and the bottom edge
 * sinks from 560 to 610. The white sheet behind it repeats the same top curve in its own path.
 * Change both together, or white will show above the hill or the hill will stick out over the
 * sheet.
 */
const guideHill = "M0 560V190Q375 60 750 190v370Q375 660 0 560z";

/** A dialog that sends the engineer to the exam on a brand's rules. */
const brandExam = (exam, orders) =>
  picture(627, 663, [
    rect(0, 0, 627, 663, 32, "white"),
    path("M0 290V32Q0 0 32 0h563q32 0 32 32v258Q313 370 0 290z", { fill: "~themeDark" }),
    rays(313, 190, 300, "white", 0.08),
    words(exam, 313, 66, 48, "white"),
    place(clipboard(), 218, 108, 190),
    words("品牌方要求先了解服务规则", 313, 412, 32, "text"),
    words(`通过考试后即可承接${orders}订单`, 313, 466, 28, "slate", { weight: 400 }),
    buttonShape("去考试", 113, 536, 400, 84, { background: "~theme" }),
  ]);

/**
 * Both listing calls in the table get this same object, so a new value here changes the guide for
 * newcomers and the deposit notice at once. Check both for room: the guide has two lines starting
 * at 690 of 1000, below a hill that ends at 610, while the notice has three lines starting at 470
 * of 820, below a coloured top whose curve reaches down to 370. The notice has the longer list and
 * the longer lines, so it is the first to run out of space when size or gap grows.
 */
const bigTicks = { ticks: true, gap: 62, size: 29, background: "~orange", ink: "text" };

/**
 * The values are finished drawings, made while the module loads, so an error in one entry stops
 * the import of the whole table. Within a picture later items cover earlier ones: in
 * homeQianDaoPng the calendar ends at 100 and the pill starts at 96, so the pill hides its lower
 * edge. Text is centred on its point unless anchor is "start"; the label at 68, 118 is the middle
 * of both the 136-wide picture and the pill from 96 to 140. A key written twice would silently
 * keep the later picture.
 */
export default {
  index_offer3Png: entrance("立即报价", ticket({ fill: "~theme" }), "~sky", "text"),
  index_grab3Png: entrance("一口价", redPacket(), "~peach", "text"),
  index_exclusive3Png: entrance("专属订单", crown(), "~cream", "text"),
  index_normal3Png: entrance("待办事项", clipboard(), "~mint", "text"),

  online_iconPng: icon("circle-check!", "green"),
  offline_iconPng: icon("coffee", "grey"),
  home_noticePng: icon("speakerphone", "orange"),
  home_noticeBluePng: icon("speakerphone", "primary"),
  rightsPng: blockPicture(crown(), 56),
  warning3Png: icon("urgent", "red"),
  home_rebatePng: picture(96, 96, [
    circle(48, 48, 46, "~sunsetDark"),
    circle(48, 48, 39, "none", { stroke: "goldLight", width: 2, dash: "4 4" }),
    words("返佣", 48, 48, 32, "goldLight"),
  ]),
  home_invitePng: softTile("user-plus", "orange", 96),
  home_partPng: softTile("packages", "goldDeep", 96),
  home_schoolPng: softTile("school", "primary", 96),
  home_deposit2Png: softTile("shield-check", "green", 96),
  homeQianDaoPng: picture(136, 144, [
    place(calendar({ day: "签" }), 18, 0, 100),
    rect(4, 96, 128, 44, 22, "~orangeDark"),
    words("每日签到", 68, 118, 25, "white"),
  ]),

  homeBannerDefaultPng: picture(690, 300, [
    clipped(
      "c",
      0,
      0,
      690,
      300,
      20,
      rect(0, 0, 690, 300, 0, "~themeDark"),
      rays(540, 170, 620, "white", 0.08),
      skyline(690, 300),
      glow(690, 300),
      place(house(), 566, 150, 130),
      place(worker({ suit: "~orange", hand: "wrench" }), 370, 64, 250),
    ),
    words("好师傅，接好单", 40, 112, 50, "white", { anchor: "start" }),
    words("按时上门，用心服务", 40, 178, 28, "white", { anchor: "start", weight: 400 }),
    rect(40, 222, 64, 8, 4, "gold"),
  ]),
  home_idAuth_emptyPng: picture(690, 440, [
    rect(0, 0, 690, 440, 20, "white"),
    ellipse(345, 150, 220, 110, "primaryPale"),
    place(idCard(), 250, 46, 190),
    circle(436, 206, 32, "white"),
    circle(436, 206, 27, "~theme"),
    glyph("scan", 420, 190, 32, "white", 2.4),
    words("完成实名认证，开始接单", 345, 300, 34, "text"),
    buttonShape("去认证", 215, 344, 260, 72, { background: "~theme" }),
  ]),

  // Campaign strips

  sixEighteenHintImgPng: picture(150, 150, [
    place(gift(), 20, 0, 110),
    rect(2, 102, 146, 46, 23, "~sunsetDark"),
    words("去抽奖", 75, 125, 28, "white"),
  ]),
  sixEighteenLineBgPng: picture(
    690,
    110,
    [
      clipped(
        "c",
        0,
        0,
        690,
        110,
        16,
        rect(0, 0, 690, 110, 0, "~peach"),
        path("M0 110Q345 40 690 110z", { fill: "orangeLight", opacity: 0.2 }),
        confetti(690, 110, 16, 3),
      ),
    ],
    { stretch: true },
  ),
  double11PrizeHintBgPng: picture(
    690,
    130,
    [
      clipped(
        "c",
        0,
        0,
        690,
        130,
        16,
        rect(0, 0, 690, 130, 0, "~sunsetDark"),
        rays(600, 65, 500, "white", 0.08),
        place(redPacket("11"), 580, 16, 96),
      ),
    ],
    { stretch: true },
  ),

  // Newcomers

  activityNewPeopleDialog1Png: picture(496, 92, [
    headingShape("新师傅欢迎礼", 248, 46, 50, "goldLight", "goldLight"),
  ]),
  activityNewPeopleDialog2Png: picture(556, 402, [
    place(gift(), 188, 14, 180),
    sparkle(150, 60, 30, "gold"),
    sparkle(408, 90, 24, "orange"),
    [
      ["id", "完成入驻"],
      ["tool", "完成首单"],
      ["gift", "领取奖励"],
    ].map(([art, text], i) => {
      // Gives centres at 98, 278 and 458, with 278 being the middle of the 556-wide picture. The
      // glyph of 48 starts 24 to the left and at 246, which centres it on the disc at height 270.
      // Each step after the first also draws the arrow that leads to it. For the second, the shaft
      // runs from 176 to 200, in the middle of the gap between the discs (138 to 238), and the
      // head ends at 200 too. The first step has index 0, which counts as false, so it gets no
      // arrow. A different spacing needs new arrow offsets.
      const x = 98 + i * 180;
      return (
        circle(x, 270, 40, "orangePale") +
        glyph(art, x - 24, 246, 48, "orange") +
        words(text, x, 344, 28, "text") +
        (i ? line(`M${x - 102} 270h24M${x - 86} 262l8 8-8 8`, "orangeLight", 4) : "")
      );
    }),
  ]),
  activityNewPeopleDialog3Png: button("我知道了", 312, 93, { background: "~gold", ink: "red" }),
  regGuideImgPng: picture(750, 1000, [
    path("M0 1000V190Q375 60 750 190v810z", { fill: "white" }),
    path(guideHill, { fill: "~themeDark" }),
    `<clipPath id="hill">${path(guideHill, {})}</clipPath><g clip-path="url(#hill)">${rays(375, 420, 700, "white", 0.08)}</g>`,
    words("欢迎加入Qelvano", 375, 230, 54, "white"),
    place(worker({ suit: "~orange", hand: "thumb" }), 215, 276, 320),
    listing(190, 690, ["填写服务品类和区域", "完成认证，开始接单"], bigTicks),
  ]),
  workerPng: blockPicture(worker({ hand: "thumb" }), 220),
  idPng: blockPicture(idCard(), 240),
  close1Png: closeOnPicture(),

  // Notices

  goodEvalPng: picture(146, 150, [place(circle(50, 50, 48, "~cream"), 0, 2, 146), star(25, 28, 96)]),
  newHintPng: picture(326, 202, [
    ellipse(163, 110, 158, 88, "primaryPale"),
    place(parcel(), 92, 22, 142),
    place(wrench(), 226, 96, 70),
    rect(40, 40, 72, 44, 22, "~redDark"),
    words("上新", 76, 62, 25, "white"),
  ]),
  miniProgramJpg: picture(344, 344, [
    rect(0, 0, 344, 344, 20, "white"),
    rect(2, 2, 340, 340, 20, "none", { stroke: "line", width: 3 }),
    place(sign(), 112, 34, 120),
    words("微信搜索小程序", 172, 196, 28, "slate", { weight: 400 }),
    rect(52, 228, 240, 60, 30, "white", { stroke: "wechat", width: 3 }),
    glyph("search", 68, 242, 32, "wechat"),
    words("Qelvano", 112, 258, 28, "text", { anchor: "start" }),
  ]),
  serviceAreaPng: picture(440, 260, [
    path("M20 60l120-36 160 36 120-36v176l-120 36-160-36-120 36z", { fill: "~sky" }),
    path("M140 24v176M300 60v176", { fill: "none", stroke: "white", width: 4 }),
    line("M60 160q60-70 130-20t180-70", "orange", 5, { dash: "12 10" }),
    place(pin(), 60, 50, 84),
    place(pin({ fill: "~orange" }), 300, 12, 100),
    place(pin({ fill: "~green" }), 180, 80, 76),
  ]),
  serviceWeekDataDialog_bgPng: dialogTop(630, 240, calendar(), { title: "服务质量周报", wave: "" }),
  depositNotify20240520Png: picture(630, 820, [
    rect(0, 0, 630, 820, 32, "white"),
    path("M0 330V32Q0 0 32 0h566q32 0 32 32v298Q315 410 0 330z", { fill: "~orangeDark" }),
    words("保证金缴纳通知", 315, 80, 50, "white"),
    place(shield({ fill: "~gold", ink: "brown" }), 215, 124, 200),
    listing(
      86,
      470,
      ["缴纳保证金，服务更受信任", "不再接单时可申请退还", "缴纳进度可在“我的保证金”查看"],
      bigTicks,
    ),
  ]),
  tmallRuleTestPng: brandExam("天猫规则考试", "天猫"),
  jdRuleTestPng: brandExam("京东京造考试", "京东京造"),
  payDepositGuideBtnPng: button("去缴纳保证金", 460, 92, { background: "~orange" }),
};
