// Pictures of the prize draws: wheel, scratch card, three cards, marquee grid and the invitation page.
import {
  coin,
  coins,
  confetti,
  customer,
  gift,
  phone,
  rays,
  redPacket,
  skyline,
  sparkle,
  team,
  ticket,
  trophy,
} from "../blocks.mjs";
import { glyph } from "../icon.mjs";
import { button, blockPicture, ribbonShape } from "../layouts.mjs";
import { sign } from "../logo.mjs";
import { portrait } from "../marks.mjs";
import { textBackground } from "../palette.mjs";
import { listing, panel } from "../panels.mjs";
import { circle, clipped, ellipse, line, path, picture, place, rect, words } from "../svg.mjs";

/** The background of a campaign page. */
const festiveBackground = (fill = "~sunset") =>
  picture(750, 1624, [
    rect(0, 0, 750, 1624, 0, textBackground(fill)),
    rays(375, 480, 1624, "white", 0.07, 14),
    skyline(750, 1624),
    confetti(750, 800, 30),
  ]);

/** A title in large letters. */
const lettering = (text, note) =>
  picture(600, 200, [
    words(text, 300, 80, 92, "goldLight", { weight: 700, stroke: "red", width: 12 }),
    note ? rect(120, 142, 360, 48, 24, "red") + words(note, 300, 166, 26, "white") : "",
  ]);

const bulbs = (count, radius, centre) =>
  Array.from({ length: count }, (_, i) => {
    const a = (i / count) * 2 * Math.PI;
    return circle(centre + radius * Math.cos(a), centre + radius * Math.sin(a), 8, i % 2 ? "white" : "gold");
  });

/** A label at the edge of the screen. */
const edgeTab = (text, fill = "~orange") =>
  picture(150, 60, [
    path("M30 0h120v60H30a30 30 0 0 1 0-60z", { fill: textBackground(fill) }),
    words(text, 84, 30, 24, "white"),
  ]);

const plate = (w, h, fill = "~red") =>
  picture(w, h, [rect(1, 1, w - 2, h - 2, h / 2, textBackground(fill), { stroke: "gold", width: 2 })]);

/** An animated gift that hops. */
const hopping = picture(200, 200, [
  ellipse(100, 184, 56, 8, "text", { opacity: 0.15 }),
  `<g>${place(gift(), 30, 36, 140)}<animateTransform attributeName="transform" type="translate" values="0 0;0 -22;0 0;0 -8;0 0" keyTimes="0;.25;.5;.65;.8" dur="1.4s" repeatCount="indefinite"/></g>`,
]);
const giving = picture(200, 200, [
  `<g>${rays(100, 100, 100, "gold", 0.35)}<animateTransform attributeName="transform" type="rotate" from="0 100 100" to="360 100 100" dur="9s" repeatCount="indefinite"/></g>`,
  place(gift({ box: "~orange" }), 40, 44, 120),
  `<g>${place(coin(), 76, 20, 48)}<animateTransform attributeName="transform" type="translate" values="0 18;0 -8;0 18" dur="1.6s" repeatCount="indefinite"/></g>`,
]);

const card = (inside, fill) =>
  picture(210, 290, [rect(3, 3, 204, 284, 20, fill, { stroke: "goldLight", width: 5 }), inside]);
const scratchCard = (fill, inside) =>
  picture(630, 330, [rect(0, 0, 630, 330, 26, "~gold"), rect(20, 20, 590, 290, 18, fill), inside]);

const bulbFrame = (size) => {
  const gaps = [...Array(11).keys()].map((i) => 18 + (i * (size - 36)) / 10);
  return gaps.map((at, i) =>
    [
      [at, 17],
      [at, size - 17],
      [17, at],
      [size - 17, at],
    ]
      .map(([x, y]) => circle(x, y, 7, i % 2 ? "white" : "gold"))
      .join(""),
  );
};

const inviteSteps = [
  ["share", "分享邀请码"],
  ["user-plus", "好友注册"],
  ["gift", "获得抽奖机会"],
];

export default {
  // The wheel. The page draws the prizes inside the ring.

  luckyBgPng: picture(676, 676, [
    circle(338, 338, 302, "none", { stroke: "red", width: 68 }),
    circle(338, 338, 333, "none", { stroke: "gold", width: 8 }),
    circle(338, 338, 271, "none", { stroke: "goldDeep", width: 5 }),
    bulbs(24, 302, 338),
  ]),
  luckyActionPng: picture(150, 170, [
    path("M75 2l24 50H51z", { fill: "~gold" }),
    circle(75, 95, 70, "goldDeep"),
    circle(75, 93, 68, "~gold"),
    circle(75, 93, 54, "~sunset"),
  ]),
  luckyDrawIndexBgJpg: festiveBackground(),
  luckyDrawIndexBg2Png: panel(
    690,
    420,
    "",
    rect(14, 14, 662, 392, 18, "none", { stroke: "gold", width: 3, dash: "10 8" }),
    { fill: "goldPale" },
  ),
  luckyDrawIndexCountBgPng: plate(420, 72),
  luckyDrawIndexDateBgPng: plate(560, 60, "~orange"),
  luckyDrawIndexInviteBtnBgPng: button("邀请好友", 300, 92, { background: "~gold", ink: "red" }),
  almostLotteryRecordPng: edgeTab("中奖记录"),
  almostLotteryBottomPng: picture(560, 150, [
    path("M90 0h380l90 118q0 32-32 32H32Q0 150 0 118z", { fill: "~red" }),
    path("M90 0h380l14 20H76z", { fill: "text", opacity: 0.2 }),
    rect(0, 112, 560, 8, 4, "gold"),
  ]),
  hasPrizePng: blockPicture(trophy(), 240),
  giftGif: hopping,
  gift2Gif: giving,
  avatar3Png: portrait(customer({ shirt: "~green", cut: "short" }), "~cream"),

  // The scratch card

  guagua9Png: festiveBackground("~orange"),
  guagua8Png: lettering("刮刮乐", "刮出金额，还能翻倍"),
  guagua2Png: plate(560, 60, "~red"),
  guagua6Png: scratchCard(
    "~silver",
    [45, 135, 225].map((y, r) =>
      [100, 230, 360, 490]
        .map((x) => words("刮", x + (r % 2) * 40, y + 30, 40, "white", { opacity: 0.6 }))
        .join(""),
    ),
  ),
  guagua3Png: scratchCard("~cream", place(redPacket(), 500, 200, 100, { opacity: 0.35 })),
  guagua7Png: button("立即刮奖", 420, 104, { background: "~gold", ink: "red" }),
  guagua5Png: button("再刮一次", 420, 104, { background: "~red" }),
  guagua4Png: edgeTab("抽奖记录", "~red"),
  guagua10Png: panel(
    690,
    300,
    "活动说明",
    listing(
      66,
      128,
      ["有抽奖次数时即可刮奖", "刮出的金额乘以倍数，就是最终奖励", "中奖结果可在抽奖记录查看"],
      { background: "~orange" },
    ),
  ),

  // Three cards to turn over

  flipDraw2Png: festiveBackground("~theme"),
  flipDraw7Png: lettering("翻牌抽奖", "邀好友，多翻一次"),
  flipDraw3Png: card(
    place(sign({ background: "~gold", ink: "red", accent: "white" }), 55, 90, 100) +
      sparkle(40, 50, 22, "gold") +
      sparkle(170, 240, 22, "gold"),
    "~sunset",
  ),
  flipDraw4Png: card(place(redPacket(), 60, 176, 90), "~cream"),
  flipDraw5Png: edgeTab("抽奖记录", "~orange"),
  flipDraw6Png: edgeTab("邀请好友", "~red"),
  flipDraw1Png: plate(400, 70, "~orange"),
  flipDraw8Png: picture(690, 240, [
    ellipse(345, 210, 330, 26, "text", { opacity: 0.12 }),
    place(coins(), 30, 50, 160),
    place(gift(), 250, 10, 200),
    place(redPacket(), 500, 50, 150),
  ]),
  flipDraw9Png: blockPicture(ticket(), 160),
  flipDraw10Png: button("开心收下", 360, 92, { background: "~sunset" }),

  // The marquee grid

  offerOrderLimitActivity1Png: festiveBackground(),
  paomadengBgPng: picture(650, 650, [
    rect(0, 0, 650, 650, 34, "~redDark"),
    rect(34, 34, 582, 582, 22, "goldPale"),
    bulbFrame(650),
  ]),

  // Inviting friends to the draws

  inviteFriendsBgPng: festiveBackground("~orange"),
  inviteFriendsBg2Png: panel(690, 460, "我的邀请码", "", {}),
  inviteFriendsBg3Png: panel(690, 380, "怎么参加", "", {}),
  inviteFriendsTextPng: lettering("邀请好友", "多邀一位，多一次机会"),
  inviteRegisterPng: picture(
    620,
    220,
    inviteSteps.map(([art, text], i) => {
      const x = 104 + i * 206;
      const arrow = i ? line(`M${x - 118} 80h30M${x - 100} 69l12 11-12 11`, "orangeLight", 4) : "";
      return (
        arrow +
        circle(x, 80, 50, "orangePale") +
        glyph(art, x - 30, 50, 60, "orange") +
        words(text, x, 172, 28, "text")
      );
    }),
  ),
  inviteBtnPng: button("立即邀请", 560, 108, { background: "~gold", ink: "red" }),
  leafPng: picture(120, 120, [
    path("M14 106C6 50 40 14 106 14c4 62-30 98-92 92z", { fill: "~green" }),
    line("M14 106L78 42M46 76V48M60 62h24", "greenPale", 4),
  ]),

  // The engineer's own invitation poster

  inviteBgPng: picture(750, 620, [
    rect(0, 0, 750, 620, 0, "~sunsetDark"),
    rays(375, 380, 800, "white", 0.08),
    place(team(), 195, 200, 360),
    path("M0 570q375-70 750 0v50H0z", { fill: "white" }),
  ]),
  inviteBg2Png: panel(
    690,
    360,
    "",
    rect(14, 14, 662, 332, 18, "none", { stroke: "orangeLight", width: 3, dash: "10 8" }),
  ),
  inviteTextPng: lettering("邀请好友", "一起接单，一起赚钱"),
  inviteText2Png: picture(690, 84, ribbonShape("把邀请码告诉好友", 70, 8, 550, 58)),
  newActivityPng: picture(160, 64, [
    rect(2, 2, 156, 60, 30, "~redDark"),
    words("新活动", 80, 32, 32, "white"),
  ]),
  obtainEasilyPng: picture(320, 150, [
    place(phone(circle(50, 50, 16, "~orangeDark") + words("码", 50, 50, 18, "white")), 0, 5, 140),
    words("轻松领取", 226, 58, 34, "text"),
    words("分享即可", 226, 102, 26, "slate", { weight: 400 }),
  ]),
  earningsPng: blockPicture(coins(), 160),
  cashPng: blockPicture(redPacket(), 160),
  invite_btn_selectedPng: picture(
    210,
    110,
    [
      clipped(
        "c",
        0,
        0,
        210,
        110,
        14,
        rect(0, 0, 210, 110, 14, "orangePale", { stroke: "orange", width: 6 }),
        path("M210 64v46h-54z", { fill: "orange" }),
        line("M184 96l6 6 11-13", "white", 4),
      ),
    ],
    { stretch: true },
  ),
};
