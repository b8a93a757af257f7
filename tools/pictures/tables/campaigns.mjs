// Pictures of invitations, team coins, cash-back, partner recruitment, the campaign hub and growth value.
import {
  coin,
  coins,
  crown,
  doorLock,
  gift,
  glow,
  house,
  medal,
  megaphone,
  phone,
  rays,
  redPacket,
  shield,
  shop,
  skyline,
  team,
  ticket,
  trophy,
  worker,
} from "../blocks.mjs";
import { sofa } from "../household.mjs";
import { glyph } from "../icon.mjs";
import { button, background, heading, blockPicture, ribbonShape } from "../layouts.mjs";
import { name, sign } from "../logo.mjs";
import { doneWith, label } from "../marks.mjs";
import { textBackground } from "../palette.mjs";
import { panel } from "../panels.mjs";
import { circle, clipped, ellipse, path, picture, place, rect, words } from "../svg.mjs";

/** The header of a campaign page. Without a `title` the page shows its own text on it. */
const campaignHead = (h, title, note, blocks, { fill = "~theme", hill = "white", accent = "gold" } = {}) =>
  picture(750, h, [
    rect(0, 0, 750, h, 0, textBackground(fill)),
    rays(375, Math.min(h * 0.62, 500), h * 1.3, "white", 0.07, 14),
    skyline(750, hill ? h - 40 : h),
    title && [
      words(title, 375, 160, 76, "white", { weight: 700, fit: 660 }),
      rect(345, 214, 60, 8, 4, accent),
      words(note, 375, 262, 32, "white", { weight: 400, fit: 640 }),
    ],
    blocks.map(
      ([block, x, y, size]) =>
        (hill
          ? ""
          : ellipse(x + size / 2, y + size * 0.97, size * 0.42, size * 0.05, "text", { opacity: 0.16 })) +
        place(block, x, y, size),
    ),
    hill ? path(`M0 ${h - 50}q375-70 750 0v50H0z`, { fill: hill }) : "",
  ]);

/** A panel with three reasons or steps side by side, each with an icon. */
const trio = (title, entries, { accent = "primary", pale = "primaryPale", h = 320 } = {}) =>
  panel(
    690,
    h,
    title,
    entries.map(([art, text, note], i) => {
      // Column centres fall at 125, 345 and 565, so the middle one is the centre of the 690 wide
      // panel and both sides keep a margin of 125. A fourth entry would land at 785, outside the
      // panel. The icon is 58 wide and starts 29 left of x and 29 above 152, which centres it in
      // the disc. Text and note are fitted to 206 in columns 220 apart, so neighbours keep 14
      // between them. An entry without a note, as in the application steps, leaves that row blank
      // while the panel keeps its height.
      const x = 125 + i * 220;
      return (
        circle(x, 152, 48, pale) +
        glyph(art, x - 29, 123, 58, accent) +
        words(text, x, 232, 28, "text", { fit: 206 }) +
        (note ? words(note, x, 272, 22, "grey", { weight: 400, fit: 206 }) : "")
      );
    }),
    { accent },
  );

/** Three icons side by side, without text. */
const three = (icons, accent = "primary", pale = "primaryPale") =>
  picture(
    690,
    104,
    icons.map((art, i) => circle(115 + i * 230, 52, 50, pale) + glyph(art, 85 + i * 230, 22, 60, accent)),
  );

/**
 * The three pictures share one size and each column stands on the lower edge, so steps of
 * different height line up when the pictures are set side by side. The column's top is at 300 -
 * height: for 220 that is 80, the crown covers 28 to 78, just above it, and the number sits at
 * about 216. The crown needs 52 above the column, so a height over 248 would push it out of the
 * picture. The underscore in `place_` keeps the parameter from hiding the imported `place`, which
 * the crown needs.
 */
const podium = (place_, fill, height) =>
  picture(210, 300, [
    path(`M0 ${300 - height + 22}q0-22 22-22h166q22 0 22 22v${height - 22}H0z`, { fill }),
    words(String(place_), 105, 300 - height * 0.38, 84, "text", { weight: 700, opacity: 0.75 }),
    place(crown(), 80, 300 - height - 52, 50),
  ]);

/** The picture of a campaign in the campaign hub. */
const hubPicture = (title, note, block, fill) =>
  picture(690, 300, [
    clipped(
      "c",
      0,
      0,
      690,
      300,
      22,
      rect(0, 0, 690, 300, 0, textBackground(fill)),
      rays(540, 150, 600, "white", 0.08),
      glow(690, 300),
      place(block, 440, 50, 200),
    ),
    words(title, 44, 124, 60, "white", { anchor: "start" }),
    words(note, 44, 196, 28, "white", { anchor: "start", weight: 400, fit: 380 }),
  ]);

/**
 * Takes its blocks as separate arguments and sets them in a row, 90 wide and 110 apart. Two blocks
 * fill the fixed width exactly: the first covers 0 to 90, the second 110 to 200, with a gap of 20.
 * A third would start at 220 and fall outside the picture, so more blocks need a wider picture as
 * well.
 */
const partner = (...art) =>
  picture(
    200,
    90,
    art.map((block, i) => place(block, i * 110, 0, 90)),
  );

/**
 * Built once and used for both `dravoshopCoinPng` at 64 and `inviteFormTeam_coin1Png` at 48, so
 * the two sizes show the same coin and a change here reaches both. `inviteFormTeam_coin2Png` does
 * not use it: that one shows the pile from `coins()`.
 */
const teamCoin = coin("B");

/**
 * The headers come in two kinds. With an empty title `campaignHead` draws no title, bar or note,
 * and with an empty hill it gives each block its own shadow in place of the white curve: the team
 * at 470, 70 with size 250 gets one centred at 595, 312.5. The recruitment headers have a title
 * and keep the hill, whose edges lie at h - 50, or 670 for a height of 720. The furniture pictures
 * pass orange as accent along with its pale tone, because `trio` falls back to the primary pair.
 * The frames in the 690 by 420 panels keep 12 to each edge.
 */
export default {
  // Invitation dividends

  inviteIndex2025_bgPng: campaignHead(440, "", "", [[team(), 470, 70, 250]], { fill: "red", hill: "" }),
  inviteIndex2025_btn_engineerPng: button("邀请师傅", 320, 100, { background: "~gold", ink: "red" }),
  inviteIndex2025_btn_firmPng: button("邀请商家", 320, 100, { background: "~orange" }),
  inviteIndex2025_descPng: three(["share", "clipboard-check", "coin-yuan"], "orange", "orangePale"),
  inviteIndex2025_getSuccessPng: doneWith(crown()),
  inviteIndex2025_moneyPng: blockPicture(coins(), 140),
  inviteIndex2025_rankPng: heading("分红排行榜", 440, 64, { size: 38, accent: "orange" }),
  inviteIndex2025_rulePng: picture(60, 150, [
    path("M60 0H26Q0 0 0 26v98q0 26 26 26h34z", { fill: "~orangeDark" }),
    ["规", "则"].map((c, i) => words(c, 32, 50 + i * 42, 30, "white")),
  ]),
  inviteRecordEngineerPng: blockPicture(worker(), 120),
  inviteRecordFirmPng: blockPicture(shop(), 120),
  withdrawDepositBgPng: background(750, 360, "red", { extra: place(coins(), 510, 90, 180) }),
  getPricePng: blockPicture(redPacket(), 240),

  // The page that an invitation opens

  invite_titlePng: campaignHead(480, "", "", [[worker({ suit: "~orange", hand: "thumb" }), 490, 60, 240]], {
    hill: "",
  }),
  invite_acceptInvitePng: button("接受邀请", 560, 100, { background: "~theme" }),
  invite_btn_withdrawPng: button("去提现", 220, 76, { background: "~gold", ink: "red" }),
  invite_engineer_reasonPng: three(["clipboard-list", "coin-yuan", "school"]),
  invite_firm_reasonPng: three(["map-2", "tools", "headset"]),
  invite_firm_banner1Png: partner(doorLock(), shield()),
  invite_firm_banner2Png: partner(sofa(), house()),
  invite_firm_banner3Png: partner(shop(), phone()),
  invite_qlvn_logoPng: picture(300, 300, [
    rect(0, 0, 300, 300, 0, "white"),
    place(sign(), 75, 40, 150),
    name(39, 214, 44),
  ]),

  // Team coins

  dravoshopCoinPng: blockPicture(teamCoin, 64),
  inviteFormTeam_bgPng: campaignHead(440, "", "", [[team({ suit: "~red" }), 470, 90, 240]], { hill: "" }),
  inviteFormTeam_addPng: picture(120, 120, [
    circle(60, 60, 57, "primaryPale", { stroke: "primary", width: 3, dash: "10 8" }),
    glyph("plus", 30, 30, 60, "primary", 2),
  ]),
  inviteFormTeam_coin1Png: blockPicture(teamCoin, 48),
  inviteFormTeam_coin2Png: blockPicture(coins(), 96),
  inviteFormTeam_ruleTitlePng: heading("活动规则", 400, 60, { size: 36 }),
  inviteFormTeam_topTitlePng: heading("队伍排行榜", 440, 60, { size: 36, accent: "gold" }),
  inviteFormTeam_teamMasterPng: label("队长", { icon: "star", background: "~orange", h: 32 }),
  inviteFormTeam_teamNamePng: picture(
    420,
    84,
    ribbonShape("", 6, 6, 408, 58, { background: "~gold", tail: "goldDeep" }),
  ),
  inviteFormTeam_top1Png: podium(1, "~gold", 220),
  inviteFormTeam_top2Png: podium(2, "~steel", 180),
  inviteFormTeam_top3Png: podium(3, "~orange", 150),

  // Cash-back for a limited time

  limitTimeActivity1Png: campaignHead(440, "", "", [[redPacket(), 500, 100, 210]], {
    fill: "~sunset",
    hill: "",
  }),
  limitTimeActivity2Png: panel(
    690,
    420,
    "",
    rect(12, 12, 666, 396, 18, "none", { stroke: "gold", width: 3 }),
    { fill: "goldPale" },
  ),
  limitTimeActivity3Png: picture(560, 100, ribbonShape("现金奖励，达标即领", 10, 10, 540, 66)),

  // Partner recruitment: header, advantages, steps, button

  doorLockRecruit1Png: campaignHead(720, "智能锁合作商招募", "深耕一片区域，做当地的好服务", [
    [doorLock(), 300, 320, 300],
    [worker({ suit: "~orange", hand: "wrench" }), 90, 350, 280],
  ]),
  doorLockRecruit2Png: trio("合作优势", [
    ["map-pin-check", "区域合作", "按街道选择"],
    ["clipboard-list", "智能锁订单", "就近派单"],
    ["headset", "技术支持", "有问题随时问"],
  ]),
  doorLockRecruit3Png: trio("申请步骤", [
    ["map-2", "选择区域"],
    ["send", "提交申请"],
    ["circle-check", "等待审核"],
  ]),
  doorLockRecruit4Png: button("立即申请", 600, 110, { background: "~theme" }),
  furnitureActivity1Png: campaignHead(
    720,
    "家具服务商招募",
    "会装家具，就来这里接单",
    [
      [sofa({ back: "~theme", seat: "primaryLight", arms: "primary" }), 380, 380, 270],
      [worker({ suit: "~green", hand: "wrench" }), 90, 350, 280],
    ],
    { fill: "~orange" },
  ),
  furnitureActivity2Png: trio(
    "合作优势",
    [
      ["map-pin-check", "区域合作", "按区县选择"],
      ["armchair", "家具订单", "就近派单"],
      ["headset", "技术支持", "有问题随时问"],
    ],
    { accent: "orange", pale: "orangePale" },
  ),
  furnitureActivity3Png: trio(
    "申请步骤",
    [
      ["map-2", "选择区域"],
      ["send", "提交申请"],
      ["circle-check", "等待审核"],
    ],
    { accent: "orange", pale: "orangePale" },
  ),
  furnitureActivity4Png: heading("选择服务区域", 460, 64, { size: 38, accent: "orange" }),
  furnitureActivity5Png: button("立即申请", 600, 110, { background: "~orange" }),
  applyBtnPng: button("立即报名", 600, 110, { background: "~gold", ink: "red" }),
  bgBoxPng: panel(690, 420, "", rect(12, 12, 666, 396, 18, "none", { stroke: "primaryMist", width: 3 })),

  // The campaign hub

  newYearPng: picture(750, 300, [
    rect(0, 0, 750, 300, 0, "~sunsetDark"),
    rays(600, 170, 700, "white", 0.08),
    skyline(750, 300),
    place(megaphone(), 540, 60, 150),
  ]),
  givePricePng: hubPicture("报价抽奖", "报价一次，抽奖一次", gift({ box: "~theme" }), "~sunset"),
  moneyCountPng: hubPicture(
    "保证金九折",
    "活动期间缴纳更省",
    shield({ fill: "~gold", ink: "brown" }),
    "~theme",
  ),
  inviteActivityPng: hubPicture("邀请分红", "好友完成订单，您拿1%分红", team(), "~orange"),
  jiajumianyongPng: hubPicture("家具免佣", "带“免佣”标记的订单不抽佣", sofa(), "~green"),

  // Growth value

  growthValueBgPng: background(750, 420, "~theme", { extra: skyline(750, 420) }),
  growthValueIcon1Png: blockPicture(trophy(), 96),
  growthValueIcon2Png: blockPicture(ticket(), 96),
  badgePng: blockPicture(medal({ ribbon: "~orange" }), 120),
};
