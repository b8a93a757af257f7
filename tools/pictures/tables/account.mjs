// Pictures of the wallet, identity checks, profile, settings, message centre and user tab.
import {
  chat,
  clock,
  coin,
  coins,
  crown,
  customer,
  glow,
  idCard,
  medal,
  pin,
  rays,
  shield,
  shop,
  skyline,
  ticket,
  wallet,
  worker,
} from "../blocks.mjs";
import { glyph } from "../icon.mjs";
import { buttonShape, emptyState, blockPicture } from "../layouts.mjs";
import { stamp } from "../marks.mjs";
import { entryStrip, phoneScreen, softTile } from "../panels.mjs";
import { textBackground } from "../palette.mjs";
import { circle, clipped, line, path, picture, place, rect, words } from "../svg.mjs";

/** The background of a card about money, with a faint block at the right. */
const moneyCard = (w, h, art, fill = "~theme", radius = 24) =>
  picture(
    w,
    h,
    [
      clipped(
        "c",
        0,
        0,
        w,
        h,
        radius,
        rect(0, 0, w, h, 0, textBackground(fill)),
        glow(w, h),
        path(`M0 ${h * 0.8}Q${w * 0.3} ${h * 0.62} ${w * 0.6} ${h * 0.82}T${w} ${h * 0.74}V${h}H0z`, {
          fill: "white",
          opacity: 0.08,
        }),
        place(art, w - h * 0.38 - 24, h * 0.07, h * 0.32, { opacity: 0.9 }),
      ),
    ],
    { stretch: true },
  );

/**
 * Draws bars that stand for lines of print, one for each width in `lengths`. `gap` runs from one
 * upper edge to the next, so the default of 26 leaves 16 free between bars that are 10 high:
 * rows(28, 74, [110, 84, 120, 96]) puts them at 74, 100, 126 and 152. The result is joined into
 * one string because callers add further shapes to it with +, which would put commas between the
 * items of an array.
 */
const rows = (x, y, lengths, fill = "primaryMist", gap = 26) =>
  lengths.map((w, i) => rect(x, y + i * gap, w, 10, 5, fill)).join("");

/** An example of a document, such as one side of an identity card. */
const document = (title, inside, { fill = "~sky", edge = "primary", w = 320, h = 204 } = {}) =>
  picture(w, h, [
    rect(3, 3, w - 6, h - 6, 16, fill, { stroke: edge, width: 3 }),
    words(title, w / 2, 34, 22, edge),
    inside,
  ]);

/**
 * The disc and the glyph share the middle 160, 118. The 160 is half the default width of
 * document(), so the mark is centred only in a document of that width. Callers add it last, so
 * that it covers the bars and not the other way round.
 */
const cameraMark = circle(160, 118, 32, "~theme") + glyph("camera", 142, 100, 36, "white", 2);

/**
 * A tile with an example of a wrong photo; `x` and `y` are its upper left corner. `art` is markup
 * in the tile's own coordinates, from 0 to 140, and so is any clipping inside it. The badge comes
 * after the art to stay visible on top. The caption's middle is at 170, below the tile, so the
 * whole needs more than 140 in height: placed at 640, its caption is at 810.
 */
const fault = (x, y, text, art) =>
  `<g transform="translate(${x} ${y})">${rect(0, 0, 140, 140, 16, "paper")}${art}${circle(122, 122, 18, "~red")}${line("M115 115l14 14M129 115l-14 14", "white", 4)}${words(text, 70, 170, 24, "slate", { weight: 400 })}</g>`;

/** An example of a portrait photo. */
const portraitGuide = (title, block) =>
  picture(694, 874, [
    rect(0, 0, 694, 874, 24, "white"),
    words(title, 347, 62, 38, "text"),
    rect(177, 110, 340, 420, 20, "~sky"),
    place(block, 177, 190, 340),
    path("M197 170v-40h40M457 130h40v40M197 470v40h40M457 510h40v-40", {
      fill: "none",
      stroke: "green",
      width: 6,
      cap: "round",
    }),
    circle(517, 530, 30, "white"),
    circle(517, 530, 26, "~green"),
    line("M504 531l9 9 17-18", "white", 5),
    words("正面免冠，露出肩膀，光线充足", 347, 590, 28, "green"),
    fault(60, 640, "戴帽子", place(worker(), 20, 26, 100)),
    fault(277, 640, "太模糊", place(block, 20, 26, 100, { opacity: 0.25 })),
    fault(494, 640, "只拍一半", clipped("half", 0, 0, 140, 140, 16, place(block, 74, 26, 100))),
  ]);

/**
 * One figure for all portrait examples, so that the right photo and the blurred and cropped ones
 * show the same person. It is a block without a background, which each picture places at its own
 * size.
 */
const man = customer({ shirt: "~theme", cut: "short" });

/**
 * A label 40 high with half-round ends. The text starts at 40, right of the glyph, and may take w
 * - 50, which leaves 10 at the right end. With a width of 112 that is 62, enough for three Chinese
 * characters at size 20, which need 60; longer text is drawn smaller. `ink` also decides the
 * background: white text turns "~theme" into "~themeDark", while brown text leaves "~gold" as it
 * is.
 */
const pill = (text, w, fill, art, ink = "white") =>
  picture(w, 40, [
    rect(0, 0, w, 40, 20, textBackground(fill, ink)),
    glyph(art, 8, 7, 26, ink, 2.2),
    words(text, 40, 20, 20, ink, { anchor: "start", fit: w - 50 }),
  ]);

/**
 * `x` and `y` are the middle of the dot, and the text is centred on the same height. No `fit` is
 * given, so long text is not made smaller and can run past the edge of the picture.
 */
const step = (x, y, text) =>
  circle(x, y, 9, "~orange") + words(text, x + 26, y, 27, "slate", { anchor: "start", weight: 400 });

/**
 * A speech bubble whose tip points up, near the right end. The body begins at 28 to leave room for
 * the tip, whose base lies at 30, so the two overlap and no gap shows. The block is a square of h
 * - 60, and the text starts at x = h, so the height also sets the room for the text: at 520 × 150
 * the block spans 22 to 112, the text starts at 150, and `fit` is 346, which keeps 24 free at the
 * right.
 */
const guide = (w, h, title, note, block) =>
  picture(w, h, [
    path(`M20 28h${w - 40}q20 0 20 20v${h - 68}q0 20-20 20H20q-20 0-20-20V48q0-20 20-20z`, {
      fill: "~themeDark",
    }),
    path(`M${w - 110} 30l24-28 24 28z`, { fill: "primaryDeep" }),
    place(block, 22, 44, h - 60),
    words(title, h, h * 0.44, 32, "white", { anchor: "start", fit: w - h - 24 }),
    words(note, h, h * 0.7, 24, "white", { anchor: "start", weight: 400, fit: w - h - 24 }),
  ]);

/**
 * Fixes the size for all banners of the user tab and takes the block after the texts, unlike
 * entryStrip(). The ink stays white, so entryStrip() darkens fills that have a darker variant:
 * "~orange" becomes "~orangeDark", but "~night" has none and stays. At this size the title starts
 * at 159 and has about 338 in width before it shrinks.
 */
const userBanner = (title, note, button, block, fill) =>
  entryStrip(690, 150, block, title, note, button, { background: fill, buttonInk: "primary" });

/**
 * A face in a box of 100 × 100, symmetrical about x = 50. The `T` in the mouth mirrors the control
 * point of the curve before it, so the left half follows the right one without numbers of its own.
 * The cheeks come last and cover the corners of the mouth.
 */
const smile =
  circle(50, 50, 44, "~gold") +
  circle(35, 42, 5, "brown") +
  circle(65, 42, 5, "brown") +
  path("M28 56h44q-4 22-22 22T28 56z", { fill: "white" }) +
  circle(24, 56, 6, "orangeLight") +
  circle(76, 56, 6, "orangeLight");

/** A heading with steps below it, from left to right. */
const steps = (title, entries) =>
  picture(690, 260, [
    rect(2, 2, 686, 256, 18, "white", { stroke: "line", width: 2 }),
    words(title, 345, 44, 32, "text"),
    entries.map(([art, text], i) => {
      // The middle of the column: 125, 345 and 565, so the second lies under the title. A fourth
      // entry would be at 785, outside the width of 690.
      const x = 125 + i * 220;
      // The arrow belongs to the gap before a column, so the first has none. For the second column
      // it runs from 219 to 251, in the middle of the space between the discs, which end at 169
      // and begin at 301. The empty string matters because the value is joined with + below.
      const arrow = i ? line(`M${x - 126} 130h32M${x - 106} 118l12 12-12 12`, "silver", 4) : "";
      return (
        arrow +
        circle(x, 130, 44, "primaryPale") +
        glyph(art, x - 26, 104, 52, "primary") +
        words(text, x, 210, 26, "slate", { weight: 400 })
      );
    }),
  ]);

/**
 * Finished SVG pictures by name; the endings Png and Jpg are only part of the names. Everything is
 * drawn while the module loads, so the helpers above must be defined first, and an unknown colour
 * or gradient name stops the import with an error from paint(). Ids for clipped() need to differ
 * only within one picture, which is why "c" occurs in several. Backgrounds made with `stretch` are
 * distorted to fill their box, so shapes in them may look wider or flatter than drawn here.
 */
export default {
  // Wallet

  walletBgPng: moneyCard(690, 420, wallet({ fill: "~orange", shade: "red" })),
  balanceBgPng: moneyCard(690, 280, coins()),
  activeIncomeBgPng: picture(750, 360, [
    rect(0, 0, 750, 360, 0, "redDark"),
    rays(600, 180, 700, "white", 0.08),
    place(coins(), 510, 90, 180),
    glow(750, 360),
  ]),
  billPng: softTile("file-invoice", "primary"),
  taxPng: softTile("receipt-tax", "orange"),
  walletCase1Png: softTile("list-details", "primary"),
  walletCase2Png: softTile("cash-banknote", "green"),
  walletCase3Png: softTile("calendar-dollar", "goldDeep"),
  walletCase4Png: softTile("credit-card", "primary"),
  walletCase5Png: softTile("crown", "goldDeep"),
  walletCase6Png: softTile("shield-check", "green"),
  walletCase7Png: softTile("file-alert", "red"),
  sureBillCardPng: stamp("已确认", "primary"),
  finishBillCardPng: stamp("已结款", "green"),
  rebackBillCardPng: stamp("已驳回", "red"),

  // Identity and qualification

  idUpPng: document(
    "身份证人像面",
    rect(214, 62, 82, 104, 8, "primaryMist") +
      circle(255, 98, 18, "primary") +
      path("M224 156q0-34 31-34t31 34z", { fill: "primary" }) +
      rows(28, 74, [110, 84, 120, 96]) +
      cameraMark,
  ),
  idDownPng: document(
    "身份证国徽面",
    circle(70, 96, 34, "red", { opacity: 0.85 }) +
      glyph("star!", 50, 74, 40, "goldLight") +
      rows(200, 80, [92, 70]) +
      rows(200, 150, [92]) +
      cameraMark,
    { fill: "~peach", edge: "orange" },
  ),
  carFrontPng: document(
    "行驶证主页",
    rows(28, 76, [150, 120, 150, 100]) +
      circle(262, 132, 32, "none", { stroke: "red", width: 4 }) +
      glyph("star!", 246, 116, 32, "red"),
    { fill: "~cream", edge: "goldDeep" },
  ),
  carBehindPng: document(
    "行驶证副页",
    rows(28, 76, [262, 220, 262]) + glyph("barcode", 200, 138, 54, "text"),
    { fill: "~cream", edge: "goldDeep" },
  ),
  personFrontIconPng: picture(320, 204, [
    rect(3, 3, 314, 198, 16, "~sky", { stroke: "primary", width: 3, dash: "10 8" }),
    place(man, 100, 34, 120),
    circle(216, 160, 26, "~theme"),
    glyph("camera", 201, 145, 30, "white", 2),
  ]),
  personFrontImg_1Png: portraitGuide("请上传本人半身照", man),
  personFrontImg_2Png: picture(320, 400, [rect(0, 0, 320, 400, 20, "~sky"), place(man, 0, 80, 320)]),
  businessPng: emptyState(shop(), { w: 420, h: 300 }),
  businessBgPng: picture(
    690,
    180,
    [clipped("c", 0, 0, 690, 180, 20, rect(0, 0, 690, 180, 0, "~sky"), place(shop(), 520, 26, 140))],
    { stretch: true },
  ),
  dodAuthScreenshotJpg: phoneScreen(
    360,
    640,
    "我的",
    [
      ["user-circle", "姓名", "已实名", "green"],
      ["phone", "手机号", "已绑定", "green"],
      ["shield-check", "认证状态", "已通过", "green"],
      ["tools", "服务类目", "已开通", "green"],
    ],
    { mark: "good", bar: "~red" },
  ),
  ostlBgPng: picture(750, 400, [
    rect(0, 0, 750, 400, 0, "~themeDark"),
    skyline(750, 400),
    circle(560, 220, 150, "white", { opacity: 0.12 }),
    circle(560, 220, 96, "white", { opacity: 0.16 }),
    place(pin(), 490, 110, 140),
    words("接单范围", 50, 190, 58, "white", { anchor: "start" }),
    words("选好范围，附近订单优先推荐", 50, 258, 27, "white", { anchor: "start", weight: 400 }),
  ]),

  // Settings

  clockPng: blockPicture(clock(), 120),
  warningPng: blockPicture(shield({ fill: "~red", mark: "alert-triangle" }), 160),
  warning2Png: blockPicture(shield({ fill: "~orange", mark: "lock" }), 160),
  table1Png: steps("怎么邀请", [
    ["share", "分享邀请码"],
    ["user-plus", "好友注册"],
    ["tool", "好友接单完工"],
  ]),
  table2Png: steps("怎么领取", [
    ["circle-check", "平台核对"],
    ["coin-yuan", "奖励到账"],
    ["wallet", "钱包提现"],
  ]),

  // Message centre

  noMessagePng: emptyState(chat()),
  messageCase1Png: picture(96, 96, [
    circle(48, 48, 46, "~theme"),
    glyph("clipboard-list", 22, 22, 52, "white"),
  ]),
  messageCase2Png: picture(96, 96, [circle(48, 48, 46, "~red"), glyph("gavel", 22, 22, 52, "white")]),
  messageCase3Png: picture(96, 96, [
    circle(48, 48, 46, "~orange"),
    glyph("speakerphone", 22, 22, 52, "white"),
  ]),
  messageCase4Png: picture(96, 96, [circle(48, 48, 46, "~green"), glyph("headset", 22, 22, 52, "white")]),
  messageCase5Png: picture(96, 96, [
    circle(48, 48, 46, "~bronze"),
    glyph("message-dots", 22, 22, 52, "white"),
  ]),
  questionFeePng: softTile("coin-yuan", "goldDeep"),
  questionOrderPng: softTile("clipboard-list", "primary"),
  questionUserPng: softTile("user-circle", "green"),
  questionRulePng: softTile("book", "orange"),
  questionAnswerPng: softTile("alert-triangle", "red"),

  // User tab

  user_walletPng: blockPicture(wallet(), 96),
  user_pointPng: blockPicture(coin("积"), 96),
  user_protectIconPng: pill("保证金", 112, "~gold", "shield-check", "brown"),
  user_vipIconPng: pill("年卡会员", 132, "~night", "crown", "goldLight"),
  user_contractEngineerIconPng: pill("合约师傅", 132, "~theme", "file-certificate"),
  user_banner_areaServicerPng: userBanner(
    "您的区域经理",
    "有问题，随时找我",
    "去联系",
    customer({ shirt: "~orange" }),
    "~theme",
  ),
  user_banner_openVipPng: userBanner("开通年卡会员", "多报价，享会员补贴", "去开通", crown(), "~night"),
  user_banner_openDepositPng: userBanner(
    "缴纳保证金",
    "接更多订单，客户更放心",
    "去缴纳",
    shield({ fill: "~gold", ink: "brown" }),
    "~orange",
  ),
  user_banner_practicePng: userBanner("安装实操视频", "跟着老师傅，一步步学", "去学习", worker(), "~green"),
  medalIconPng: blockPicture(medal(), 80),
  vipPng: picture(120, 48, [
    rect(0, 0, 120, 48, 24, "~night"),
    glyph("crown!", 12, 9, 30, "gold"),
    words("VIP", 76, 24, 26, "goldLight", { weight: 700 }),
  ]),
  deposit_user_cardPng: moneyCard(690, 180, shield({ fill: "~gold", ink: "brown" }), "~night", 20),
  growthValueBgV2Png: moneyCard(690, 300, medal({ ribbon: "~orange" }), "~theme", 24),
  goodFacePng: blockPicture(smile, 200),
  userInfoGuidePng: guide(520, 150, "完善个人信息", "点这里，让客户更了解您", idCard()),
  userAutoOfferGuidePng: guide(520, 150, "开启自动报价", "有合适的订单，自动帮您报", ticket()),
  changeProfileGuidePng: picture(520, 260, [
    rect(0, 0, 520, 260, 20, "primaryPale"),
    `<g transform="translate(70 30)">${circle(70, 70, 70, "line")}${glyph("user", 30, 30, 80, "silver")}${circle(122, 122, 20, "~red")}${line("M114 114l16 16M130 114l-16 16", "white", 4)}</g>`,
    line("M236 100h44M266 84l16 16-16 16", "primary", 6),
    `<g transform="translate(310 30)">${circle(70, 70, 70, "~sky")}${place(worker(), 20, 22, 100)}${circle(122, 122, 20, "~green")}${line("M112 122l7 7 13-14", "white", 4)}</g>`,
    words("默认头像", 140, 222, 26, "grey", { weight: 400 }),
    words("本人工作照", 380, 222, 26, "green"),
  ]),
  personFrontImgDialogPng: picture(626, 662, [
    rect(0, 0, 626, 662, 32, "white"),
    path("M0 250V32Q0 0 32 0h562q32 0 32 32v218Q313 330 0 250z", { fill: "~theme" }),
    circle(313, 180, 126, "white"),
    circle(313, 180, 116, "~sky"),
    clipped("p", 197, 64, 232, 232, 116, place(man, 213, 96, 200)),
    words("完成人像核验", 313, 366, 44, "text"),
    step(140, 430, "上传一张本人半身照"),
    step(140, 480, "通过后可继续接单"),
    buttonShape("立即认证", 73, 546, 480, 84, { background: "~theme" }),
  ]),
};
