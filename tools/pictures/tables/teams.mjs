// Pictures of teams, service scores, recruitment and the parts shop.
import {
  book,
  clipboard,
  house,
  magnifier,
  megaphone,
  parcel,
  pin,
  skyline,
  sparkle,
  team,
  toolbox,
  truck,
  wallet,
  worker,
  wrench,
} from "../blocks.mjs";
import { discIcon, glyph } from "../icon.mjs";
import { buttonShape, emptyState, background, blockPicture } from "../layouts.mjs";
import { doneWith } from "../marks.mjs";
import { softTile } from "../panels.mjs";
import { textBackground } from "../palette.mjs";
import { circle, clipped, ellipse, line, picture, place, rect, words } from "../svg.mjs";

const teamCard = (fill, art, opacity) =>
  picture(
    690,
    200,
    [
      clipped(
        "c",
        0,
        0,
        690,
        200,
        20,
        rect(0, 0, 690, 200, 0, textBackground(fill)),
        circle(620, 30, 120, "white", { opacity: 0.12 }),
        place(art, 520, 44, 150, { opacity }),
      ),
    ],
    { stretch: true },
  );

const tile = (block, fill) => picture(160, 160, [rect(0, 0, 160, 160, 24, fill), place(block, 28, 28, 104)]);

const chart =
  rect(10, 12, 80, 76, 8, "white") +
  [
    [22, 30],
    [38, 46],
    [54, 24],
    [70, 38],
  ]
    .map(([x, h]) => rect(x, 76 - h, 10, h, 3, "primaryMist"))
    .join("") +
  line("M20 46l18-14 16 16 24-24", "orange", 4);

export default {
  teamBgPng: background(750, 420, "~theme", { extra: skyline(750, 420) }),
  myselfTeamPng: teamCard("~theme", team({ suit: "~red" })),
  otherTeamPng: teamCard("~green", team(), 0.85),
  teamBottomPicPng: picture(750, 260, [
    ellipse(375, 250, 420, 90, "primaryPale"),
    place(house(), 60, 70, 150),
    place(team(), 260, 0, 230),
    place(truck(), 530, 96, 140),
    sparkle(230, 50, 24, "gold"),
  ]),
  teamFunc01Png: softTile("user-plus", "primary", 96),
  teamFunc02Png: softTile("users-group", "green", 96),
  teamFunc03Png: softTile("calendar-pause", "orange", 96),
  teamSuccessGroupPng: doneWith(team()),
  teamSuccessMemberPng: doneWith(worker()),
  memberAddBtnPng: discIcon("check", "primary", "white", 3),
  memberDeleteBtnPng: discIcon("minus", "red", "white", 3),
  changeGroupPng: softTile("switch-horizontal", "primary"),
  groupManagePng: softTile("users-group", "primary"),
  inviteJoinPng: emptyState(team(), { w: 560, h: 380 }),
  servicePointBgPng: background(750, 520, "~theme", { extra: skyline(750, 520) }),
  pointIndexNoDataPng: emptyState(chart),
  pointDetailNoDataPng: emptyState(magnifier()),

  applyImmediatelyPng: picture(
    564,
    163,
    buttonShape("立即申请", 12, 16, 540, 128, { background: "~gold", ink: "red", size: 56 }),
  ),
  newServiceArea_bgPng: emptyState(pin(), { w: 420, h: 300 }),

  // Parts shop: header, ways to buy, other menu items and the shop's promises

  partsShoppingIndex1Png: picture(750, 360, [
    rect(0, 0, 750, 360, 0, "~themeDark"),
    skyline(750, 360),
    place(parcel(), 530, 60, 170),
    place(toolbox(), 440, 150, 110),
  ]),
  partsShoppingIndex2Png: blockPicture(parcel(), 160),
  partsShoppingIndex3Png: blockPicture(wrench("~gold"), 160),
  partsShoppingIndex4Png: tile(toolbox(), "orangePale"),
  partsShoppingIndex5Png: tile(clipboard({ mark: "tool" }), "primaryPale"),
  partsShoppingIndex6Png: tile(book(), "greenPale"),
  partsShoppingIndex7Png: tile(wallet(), "goldPale"),
  partsShoppingIndex8Png: blockPicture(megaphone(), 64),
  partsShoppingIndex9Png: picture(690, 120, [
    rect(0, 0, 690, 120, 16, "paper"),
    [
      ["package", "先备配件"],
      ["home", "再上门"],
      ["tool", "一次修好"],
    ].map(
      ([icon, text], i) =>
        glyph(icon, 56 + i * 222, 40, 40, "primary", 2) +
        words(text, 108 + i * 222, 60, 26, "slate", { anchor: "start", weight: 400 }),
    ),
  ]),
};
