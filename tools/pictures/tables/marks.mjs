// Close buttons, ticks, upload tiles, results, icons of payment services, labels and stamps.
import {
  bankCard,
  clipboard,
  customer,
  gift,
  idCard,
  page,
  phone,
  redPacket,
  team,
  worker,
} from "../blocks.mjs";
import { discIcon, glyph } from "../icon.mjs";
import { blockPicture } from "../layouts.mjs";
import * as marks from "../marks.mjs";
import { circle, line, path, picture, place, rect, words } from "../svg.mjs";

/**
 * Gives the drawing functions short names for the table below, while chosenRadio and portrait are
 * still reached through marks. The values are read at the moment this statement runs, so
 * ../marks.mjs has to be evaluated before; an import from there back to this table would upset
 * that order. A name that ../marks.mjs doesn't export gives undefined here and fails later, at the
 * first call in the table, whereas a named import would be refused while linking. Add a new helper
 * to this list or call it through marks.
 */
const {
  chosen,
  closeBare,
  closeOnCorner,
  closeOnMask,
  closeOnPicture,
  doneWith,
  label,
  payMark,
  result,
  stamp,
  textTile,
  uploadTile,
} = marks;

/**
 * The argument of phone is markup that it draws as part of the device, in the coordinates of a
 * 100-unit block. The disc is centred at 50, 50, and the glyph of 22 starts at 39 so that its
 * middle is 50 as well (39 + 11). The disc must come first, since the white glyph is painted on
 * top of it and would be hidden the other way round. Here icon is the name of a glyph, not the
 * function of that name used in other tables. The result is a block for doneWith, not a finished
 * picture.
 */
const smallPhone = (icon, background) =>
  phone(circle(50, 50, 17, background) + glyph(icon, 39, 39, 22, "white", 2.6));

/** An animated hourglass that keeps turning over. */
const waiting = picture(200, 200, [
  circle(100, 100, 92, "~sky"),
  `<g>${place(
    rect(22, 8, 56, 9, 4, "primary") +
      rect(22, 83, 56, 9, 4, "primary") +
      path("M28 17h44c0 18-8 24-16 33 8 9 16 15 16 33H28c0-18 8-24 16-33-8-9-16-15-16-33z", {
        fill: "white",
      }) +
      path("M36 30h28c-3 8-9 13-14 18-5-5-11-10-14-18zM34 83c2-10 10-13 16-17 6 4 14 7 16 17z", {
        fill: "~gold",
      }),
    50,
    50,
    100,
  )}<animateTransform attributeName="transform" type="rotate" values="0 100 100;0 100 100;180 100 100" keyTimes="0;.7;1" dur="2.4s" repeatCount="indefinite"/></g>`,
]);

/**
 * Equal drawings under several keys, such as the five from closeOnPicture, are separate entries
 * that can be changed one by one. statusSelectPng and timeSelectPng repeat the same corner and
 * tick and differ in colour, so reshape them together. wait2Gif holds SVG markup with its own
 * animation: with key times 0, .7 and 1 over 2.4 seconds, the glass rests for 1.68 seconds and
 * turns in the other 0.72. The pills of the floating buttons are drawn last to cover the foot of
 * the picture: in sevenDayFinishPng the gift ends at 116 and the pill starts at 108.
 */
export default {
  closePng: closeOnMask(),
  close2Png: closeOnCorner(),
  close3Png: closeBare("text"),
  close4Png: closeBare("grey"),
  close5Png: closeBare("slate"),
  close7Png: closeOnPicture(),
  close8Png: closeOnPicture(),
  close9Png: closeOnPicture(),
  close10Png: closeOnPicture(),
  cConfirmPng: closeOnPicture(),

  selectedPng: chosen("primary"),
  selectBluePng: chosen("primary"),
  selectRedPng: chosen("red"),
  icon_choosedPng: chosen("orange"),
  imgSelectPng: chosen("green"),
  radioButtonPng: marks.chosenRadio("primary"),
  statusSelectPng: picture(48, 48, [
    path("M48 0v36q0 12-12 12H0z", { fill: "primary" }),
    line("M25 35l6 6 11-13", "white", 3.4),
  ]),
  timeSelectPng: picture(48, 48, [
    path("M48 0v36q0 12-12 12H0z", { fill: "orange" }),
    line("M25 35l6 6 11-13", "white", 3.4),
  ]),
  todoListSelPng: picture(60, 16, line("M6 4q24 14 48 0", "primary", 6)),

  uploadAPng: uploadTile("camera-plus"),
  uploadPicPng: uploadTile("camera", "上传照片"),
  upload2Png: picture(120, 96, [
    rect(6, 14, 78, 68, 14, "~theme"),
    path("M90 40l24-14v44L90 56z", { fill: "primaryLight" }),
    glyph("plus", 25, 28, 40, "white", 3),
  ]),
  uploadVideoPng: uploadTile("video-plus"),
  remoteUploadPng: uploadTile("map-2", "上传距离截图"),
  addSignaturePng: uploadTile("signature", "", { ink: "primary", background: "primaryPale" }),

  clockSuccessPng: result("good"),
  payErrorPng: result("bad"),
  successPng: result("blue", { festive: true }),
  success2Png: result("good", { festive: true }),
  success3Png: doneWith(idCard()),
  success4Png: doneWith(clipboard({ mark: "" })),
  success5Png: doneWith(worker({ hand: "thumb" })),
  success6Png: result("good", { background: "~orange", festive: true }),
  submitSuccessPng: doneWith(page()),
  bindSuccessPng: doneWith(bankCard()),
  uploadSuccessPng: doneWith(smallPhone("photo", "~theme")),
  uploadErrorPng: doneWith(smallPhone("photo", "~orange"), { good: false }),
  tickPng: result("blue"),
  whiteSuccessPng: picture(64, 64, [circle(32, 32, 30, "white"), line("M20 33l9 9 16-18", "primary", 5)]),
  cConfirm1Png: blockPicture(
    path("M50 8q5 0 8 5l37 66q5 10-6 11H11Q0 89 5 79l37-66q3-5 8-5z", { fill: "~sunset" }) +
      line("M50 36v24M50 75v.1", "white", 9),
    200,
  ),
  wait2Gif: waiting,

  payAliPng: payMark("brand-alipay", "alipay"),
  alipay2Png: payMark("brand-alipay", "alipay", 48),
  alipayIconPng: payMark("brand-alipay", "alipay", 64),
  alipayMiddlePng: payMark("brand-alipay", "alipay", 218),
  payWechatPng: payMark("brand-wechat", "wechat"),
  wxpayPng: payMark("brand-wechat", "wechat", 48),
  wxIconPng: discIcon("brand-wechat", "wechat"),
  wx2Png: discIcon("brand-wechat", "white", "wechat"),
  payBalancePng: payMark("wallet", "~orange"),
  payCardPng: payMark("building-bank", "~theme"),
  payCard2Png: payMark("credit-card", "~theme"),
  cardIconPng: payMark("credit-card", "~theme", 64),
  wxSharePng: picture(96, 96, [
    circle(48, 48, 46, "wechat"),
    glyph("brand-wechat", 18, 18, 60, "white", 1.8),
  ]),
  wxLineSharePng: picture(96, 96, [
    circle(48, 48, 46, "white", { stroke: "wechat", width: 3 }),
    glyph("aperture", 18, 18, 60, "wechat", 1.8),
  ]),

  tmallCatPng: textTile("天猫", "red"),
  zaduzPicPng: textTile("新版", "~orange"),
  pddIconPng: textTile("拼", "~sunset"),

  asAppointTipPng: label("准时装", { icon: "clock-check", background: "~theme", square: true }),
  noAsAppointTipPng: label("次日装", { icon: "truck-delivery", background: "~green", square: true }),
  ostrelPng: label("Ostrel", { background: "primaryPale", ink: "primary", edge: "primary", square: true }),
  ostrel2Png: label("Ostrel", { background: "~theme", square: true }),
  exclusive_iconPng: label("专属", { icon: "crown", background: "~gold", ink: "brown" }),
  acceptAllPng: label("全部接单", { icon: "checks", background: "~theme", h: 56 }),
  depositFlagPng: label("保证金", { icon: "shield-check", background: "~gold", ink: "brown", square: true }),
  groupLeaderPng: label("组长", { icon: "star", background: "~orange" }),
  carAuthSuccessPng: stamp("已认证", "green"),
  applyAgreePng: stamp("已同意", "green"),
  applyRejectPng: stamp("已拒绝", "red"),
  applyWaitPng: stamp("审核中", "orange"),
  expiredPng: stamp("已过期", "grey"),
  font_jiangPng: picture(48, 48, [
    rect(2, 2, 44, 44, 10, "~redDark"),
    words("奖", 24, 24, 28, "goldLight", { weight: 700 }),
  ]),
  praiseBtnPng: label("好评攻略", { icon: "thumb-up", background: "~orange", h: 56 }),
  hongbaoPng: blockPicture(redPacket(), 64),
  hongbao2Png: blockPicture(redPacket("奖"), 96),
  hongbao3Png: blockPicture(redPacket("¥"), 80),

  // Portraits of people and roles

  engineerPng: marks.portrait(worker()),
  dispatchPng: marks.portrait(worker({ suit: "~green", hand: "phone" }), "~mist"),
  groupPng: marks.portrait(team(), "~cream"),
  servicePng: marks.portrait(worker({ suit: "~orange", helmet: "~mist", rim: "primaryMist" }), "~peach"),
  headPortraitPng: marks.portrait(customer({ shirt: "~theme" })),
  smallClass1Png: marks.portrait(worker(), "~cream", 176),
  smallClass2Png: marks.portrait(customer({ shirt: "~theme" }), "~peach", 176),
  smallClass3Png: discIcon("bulb", "~gold"),
  avatarPng: marks.portrait(worker(), "~sky"),
  avatar2Png: marks.portrait(worker({ suit: "~green" }), "~cream"),

  // Small buttons that float above a page, mostly with text.

  sevenDayFinishPng: picture(216, 176, [
    place(gift(), 50, 0, 116),
    rect(2, 108, 212, 66, 33, "~sunsetDark"),
    words("首单奖励", 108, 141, 46, "white"),
  ]),
  pictureFinishActivity202412IconPng: picture(248, 248, [
    place(
      rect(6, 18, 88, 68, 10, "~theme") +
        circle(50, 52, 23, "white") +
        circle(50, 52, 16, "primary") +
        rect(34, 8, 32, 14, 5, "primaryLight") +
        circle(82, 30, 4, "gold"),
      39,
      2,
      170,
    ),
    rect(2, 168, 244, 76, 38, "~themeDark"),
    words("晒图有礼", 124, 206, 53, "white"),
  ]),
  inviteNewPeople202407IconPng: picture(216, 176, [
    place(team(), 44, -14, 128),
    rect(2, 108, 212, 66, 33, "~orangeDark"),
    words("邀新有奖", 108, 141, 46, "white"),
  ]),
};
