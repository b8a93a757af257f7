// Pictures of completion forms, parts and lock repairs.
import { doorLock, parcel, wrench } from "../blocks.mjs";

import { headingShape } from "../layouts.mjs";

import { phoneScreen, sample } from "../panels.mjs";
import { circle, line, picture, place, rect, words } from "../svg.mjs";

/**
 * Draws one fixed pattern of 16 bars, whatever text stands near it. The numbers are left edges on
 * a scale of 94, stretched to w; each third bar, counted from the first, is wide and the others
 * are thin. For w 68 a wide bar measures 3.74 and a thin one 2.04. The last bar starts at 65.1 and
 * ends at about 68.9, slightly past w, so leave a little room at the right.
 */
const barcode = (x, y, w, h) =>
  [0, 7, 11, 19, 24, 28, 36, 43, 47, 55, 60, 68, 73, 80, 86, 90]
    .map((at, i) => rect(x + (at * w) / 94, y, i % 3 ? w * 0.03 : w * 0.055, h, 0, "text"))
    .join("");

/**
 * Drawn in block coordinates, from 34 to 76 across and 4 to 96 down, so `place` can size it for
 * the measuring guide and the repair pictures alike. The two grey bolts start at 66, exactly where
 * the case ends, and must move with its width.
 */
const lockBody = () =>
  rect(34, 4, 32, 92, 5, "~silver") +
  rect(44, 14, 12, 18, 3, "slate") +
  circle(50, 46, 6, "slate") +
  rect(46, 62, 8, 18, 3, "slate") +
  rect(66, 30, 10, 16, 2, "grey") +
  rect(66, 56, 10, 10, 2, "grey");

/** A broken lock, for the example of a repair video. */
const brokenLock = () =>
  doorLock() +
  line("M69 53l-6 9 8 3-6 10", "red", 3) +
  circle(64, 63, 25, "none", { stroke: "red", width: 3 });

/**
 * The plate covers 6 to 94, and the bars start at 16 with a width of 68, which leaves about 10 on
 * either side. The number below is centred on 50, the middle of both.
 */
const labelPlate = () =>
  rect(6, 22, 88, 56, 6, "white") +
  barcode(16, 32, 68, 22) +
  words("SN 2024 0618", 50, 66, 10, "text", { weight: 400 });

/**
 * The label is added after the parcel so that it lies on top. Its bars keep 3 to the left, right
 * and upper edges, so the label and the bars have to be moved together.
 */
const fullBox = () => parcel() + rect(52, 58, 30, 18, 2, "white") + barcode(55, 61, 24, 10);

/** How to measure the thickness of a door, and the width and height of a lock's plate. */
const doorMeasure = picture(690, 980, [
  rect(0, 0, 690, 980, 20, "white"),
  headingShape("门锁测量示例", 345, 60, 38),
  [
    [
      "① 门厚：用卷尺量门扇侧面",
      120,
      rect(250, 190, 70, 220, 4, "~bronze") +
        line("M250 440h70M250 428v24M320 428v24", "red", 5) +
        words("门厚", 285, 474, 28, "red"),
    ],
    [
      "② 导向片：量宽度和高度",
      540,
      rect(270, 610, 46, 230, 6, "~silver") +
        circle(293, 700, 12, "slate") +
        line("M270 866h46M270 854v24M316 854v24M346 610v230M334 610h24M334 840h24", "red", 5) +
        words("宽", 293, 898, 28, "red") +
        words("高", 384, 725, 28, "red"),
    ],
  ].map(
    ([text, y, art]) =>
      rect(30, y, 630, 390, 16, "paper") + words(text, 60, y + 36, 28, "text", { anchor: "start" }) + art,
  ),
  place(lockBody(), 450, 210, 190),
  place(doorLock(), 450, 640, 190),
]);

/**
 * In `finishCheckBgPng` the white square covers 195 to 507 across and 184 to 496 down, centred on
 * 351 like the texts. The page relies on that spot for its code, so a change here needs the same
 * change there. The nine keypad dots of `ysFacePng` lie at 42, 50 and 58 across and 20, 30 and 40
 * down, inside the screen drawn before them.
 */
export default {
  // Completion

  doorLockMeasureHintPng: doorMeasure,
  // The page shows the QR code on the white square.
  finishCheckBgPng: picture(702, 886, [
    rect(0, 0, 702, 886, 24, "~themeDark"),
    words("请客户扫码验收", 351, 74, 46, "white"),
    words("扫码确认完工，服务有保障", 351, 134, 26, "white", { weight: 400 }),
    rect(195, 184, 312, 312, 24, "white"),
    words("点击二维码可放大", 351, 534, 24, "white", { weight: 400 }),
    rect(51, 580, 600, 254, 24, "white"),
    ["用微信扫一扫", "核对服务内容", "确认验收"].map((step, index) => {
      // The rows fall at 636, 707 and 778, which leaves 56 above the first and below the last in
      // the white panel from 580 to 834. A fourth row would need a taller panel or a smaller step.
      const y = 636 + index * 71;
      return (
        circle(111, y, 22, "primary") +
        words(String(index + 1), 111, y, 26, "white") +
        words(step, 156, y, 30, "text", { anchor: "start", weight: 400 })
      );
    }),
  ]),
  goodReviewExamPng: phoneScreen(
    560,
    720,
    "评价",
    [
      ["star!", "商品质量", "五星", "goldDeep"],
      ["star!", "安装服务", "五星", "goldDeep"],
      ["photo", "附上完工照片", "", "primary"],
      ["message-2", "师傅准时，装得好", "", "slate"],
    ],
    { mark: "good", bar: "~orange" },
  ),
  goodReviewExam_jduePng: phoneScreen(
    560,
    720,
    "服务评价",
    [
      ["star!", "师傅服务", "非常满意", "goldDeep"],
      ["star!", "准时上门", "五星", "goldDeep"],
      ["message-2", "写下安装感受", "", "slate"],
      ["circle-check", "提交评价", "", "green"],
    ],
    { mark: "good", bar: "~red" },
  ),
  pddServiceCodePng: phoneScreen(
    560,
    720,
    "订单详情",
    [
      ["package", "待安装", "", "orange"],
      ["qrcode", "服务码", "8 6 2 0 1 9", "red"],
      ["user", "安装师傅", "已上门", "slate"],
      ["message-2", "联系商家", "", "slate"],
    ],
    { mark: "good", bar: "~red" },
  ),
  verification_titlePng: picture(420, 64, headingShape("订单核销", 210, 32, 38)),

  // Parts and lock repairs

  repairVideoExamplePng: sample(480, 360, brokenLock(), "维修前：拍清故障的地方", { good: true }),
  examplePng: sample(412, 284, wrench(), "配件使用示例"),
  ys1Jpg: sample(480, 360, labelPlate(), "产品标签上的SN码", { good: true }),
  ys2Jpg: sample(480, 360, lockBody(), "锁体侧面的SN码", { good: true }),
  ys3Jpg: sample(480, 360, fullBox(), "包装盒上的SN码", { good: true }),
  ysFacePng: picture(160, 160, [
    rect(0, 0, 160, 160, 16, "primaryPale"),
    place(
      rect(30, 4, 40, 92, 10, "~night") +
        rect(36, 12, 28, 40, 5, "primary") +
        [0, 1, 2]
          .map((r) => [0, 1, 2].map((c) => circle(42 + c * 8, 20 + r * 10, 2.4, "white")).join(""))
          .join("") +
        circle(50, 72, 9, "silver") +
        circle(50, 72, 5, "primaryMist"),
      25,
      20,
      120,
    ),
  ]),
  ysLockPng: picture(160, 160, [rect(0, 0, 160, 160, 16, "primaryPale"), place(lockBody(), 22, 20, 120)]),
};
