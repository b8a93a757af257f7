// Pictures of school and exams.
import {
  book,
  calendar,
  cap,
  clipboard,
  coins,
  doorLock,
  glow,
  magnifier,
  page,
  phone,
  rays,
  shield,
  toolbox,
  trophy,
  worker,
} from "../blocks.mjs";
import { glyph, icon } from "../icon.mjs";
import { emptyState, blockPicture } from "../layouts.mjs";
import { sign } from "../logo.mjs";
import { label, stamp } from "../marks.mjs";
import { softTile } from "../panels.mjs";
import { textBackground } from "../palette.mjs";
import { circle, clipped, path, picture, place, rect, words } from "../svg.mjs";

const playing = phone(circle(50, 50, 17, "~orange") + path("M45 42l13 8-13 8z", { fill: "white" }));
const trouble =
  page() +
  path("M70 56l26 42H44z", { fill: "~orange", stroke: "white", width: 3, join: "round" }) +
  rect(67.5, 70, 5, 14, 2, "white") +
  circle(70, 90, 2.6, "white");

/** Block and colours of each subject. Each subject has several pictures: a tile, a row and a page header. */
const subjects = {
  App: {
    art: phone(glyph("hand-finger", 36, 36, 30, "primary", 2)),
    fill: "~theme",
    pale: "primaryPale",
  },
  Service: {
    art: shield({ fill: "~gold", ink: "brown" }),
    fill: "~green",
    pale: "goldPale",
  },
  Video: { art: playing, fill: "~orange", pale: "orangePale" },
  Abnormal: { art: trouble, fill: "~sunset", pale: "redPale" },
};

const row = ({ art, pale }) => picture(160, 160, [rect(0, 0, 160, 160, 20, pale), place(art, 28, 28, 104)]);
/** The header of a subject's page. The page shows its title below the block. */
const subjectHead = ({ art, fill }) =>
  picture(750, 300, [
    rect(0, 0, 750, 300, 0, fill),
    rays(375, 120, 620, "white", 0.08),
    glow(750, 300),
    place(art, 295, 30, 160),
  ]);

const tile = (block, pale) => picture(144, 144, [rect(0, 0, 144, 144, 32, pale), place(block, 24, 24, 96)]);

/** The top of an exam's card. There are three colours, so that neighbouring cards differ. */
const examBand = (fill, art) =>
  picture(
    690,
    150,
    [
      clipped(
        "c",
        0,
        0,
        690,
        190,
        20,
        rect(0, 0, 690, 190, 0, textBackground(fill)),
        glow(690, 150),
        place(art, 560, 22, 106, { opacity: 0.85 }),
      ),
    ],
    { stretch: true },
  );

/** One of two tabs, with a slanted edge between them. */
const tab = (left) =>
  picture(
    375,
    88,
    path(left ? "M0 88V24Q0 0 24 0h270q18 0 26 16l55 72z" : "M375 88V24Q375 0 351 0H81Q63 0 55 16L0 88z", {
      fill: "white",
    }),
    { stretch: true },
  );

export default {
  newPeopleClassPng: tile(cap(), "primaryPale"),
  ruleCenterPng: tile(book(), "greenPale"),
  classroom_newPng: tile(toolbox(), "orangePale"),
  testCenter_newPng: tile(clipboard({ mark: "pencil" }), "goldPale"),

  courseIcon1Png: blockPicture(subjects.App.art, 96),
  courseIcon2Png: blockPicture(subjects.Service.art, 96),
  courseIcon3Png: blockPicture(subjects.Video.art, 96),
  courseIcon4Png: blockPicture(subjects.Abnormal.art, 96),
  ...Object.fromEntries(
    Object.entries(subjects).flatMap(([key, subject]) => [
      [`course${key}Png`, row(subject)],
      [`courseBg${key}Png`, subjectHead(subject)],
    ]),
  ),

  classOperationPng: softTile("device-mobile", "primary"),
  classStandardPng: softTile("rosette-discount-check", "green"),
  classExceptionPng: softTile("alert-triangle", "red"),
  classCategoryPng: softTile("category", "orange"),
  classBrandPng: softTile("building-store", "goldDeep"),

  dravoRuleNew_feePng: tile(coins(), "goldPale"),
  dravoRuleNew_optPng: tile(worker({ hand: "wrench" }), "primaryPale"),
  dravoRuleNew_rewardPng: tile(trophy(), "orangePale"),
  dravoRuleNew_abnormalPng: tile(trouble, "redPale"),
  dravoRuleNew_appOptPng: tile(subjects.App.art, "greenPale"),
  feeRulePng: softTile("coin-yuan", "goldDeep", 96),
  systemRulePng: softTile("gavel", "primary", 96),

  like1Png: icon("thumb-up!", "primary"),
  unlike1Png: icon("thumb-up", "grey"),
  like2Png: icon("heart!", "red"),
  unlike2Png: icon("heart", "grey"),
  newClassIconPng: picture(88, 44, [
    path("M0 16Q0 0 16 0h72L76 44H0z", { fill: "~sunsetDark" }),
    words("NEW", 40, 22, 24, "white", { weight: 700 }),
  ]),
  newClassIcon2Png: label("新", { background: "~sunset", square: true }),
  installCourse_title_side_iconPng: picture(16, 40, rect(2, 2, 10, 36, 5, "~theme")),
  noDataPng: emptyState(magnifier()),
  school_live_iconPng: icon("broadcast", "red"),
  school_recommend_iconPng: icon("flame!", "orange"),
  special_tab_leftPng: tab(true),
  special_tab_rightPng: tab(false),
  wxLoginQlvnPng: picture(96, 96, place(sign(), 2, 2, 92)),
  yellowNotifyPng: icon("speakerphone", "goldDeep"),

  // Exams

  classBaseExamPng: emptyState(clipboard({ mark: "pencil" }), { w: 420, h: 300 }),
  clock3Png: icon("clock-exclamation", "orange"),
  passedPng: stamp("已通过", "green"),
  notPassedPng: stamp("未通过", "red"),
  schoolCenterPassPng: stamp("已通过", "green"),
  schoolCenter1Png: examBand("~theme", book()),
  schoolCenter2Png: examBand("~orange", doorLock()),
  schoolCenter3Png: examBand("~green", calendar()),
  textCenterAttentionsBgPng: picture(690, 640, [
    rect(0, 0, 690, 640, 22, "white"),
    path("M0 110V22Q0 0 22 0h646q22 0 22 22v88Q345 150 0 110z", { fill: "primaryPale" }),
    place(clipboard({ mark: "" }), 560, 18, 92, { opacity: 0.5 }),
  ]),
};
