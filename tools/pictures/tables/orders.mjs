// Pictures of the order hall, order details, calls, appointments and the order tab.
import {
  bell,
  calendar,
  chat,
  clipboard,
  coins,
  customer,
  doorLock,
  gift,
  magnifier,
  page,
  parcel,
  phone,
  rays,
  redPacket,
  shield,
  skyline,
  sparkle,
  ticket,
  truck,
  worker,
  wrench,
} from "../blocks.mjs";
import { glyph, icon } from "../icon.mjs";
import { button, buttonShape, emptyState, background, blockPicture } from "../layouts.mjs";
import { name, sign } from "../logo.mjs";
import { label } from "../marks.mjs";
import { textBackground } from "../palette.mjs";
import { dialogTop, entryStrip, phoneScreen, sample, softTile } from "../panels.mjs";
import { circle, clipped, ellipse, group, line, path, picture, place, rect, words } from "../svg.mjs";

/** The background of a card in the card package. */
const cardFace = (fill, art) =>
  picture(628, 168, [
    clipped(
      "c",
      0,
      0,
      628,
      168,
      16,
      rect(0, 0, 628, 168, 0, textBackground(fill)),
      path("M360 168Q430 40 628 60V168z", { fill: "white", opacity: 0.1 }),
      path("M460 168Q520 90 628 110V168z", { fill: "white", opacity: 0.1 }),
      group({ opacity: 0.18 }, glyph(art, 488, 14, 140, "white", 1.2)),
    ),
  ]);

/** The background of one step in a campaign's progress bar. */
const progress = (first, done) =>
  picture(
    210,
    96,
    [
      path(first ? "M12 0h172l24 48-24 48H12Q0 96 0 84V12Q0 0 12 0z" : "M0 0h184l24 48-24 48H0l24-48z", {
        fill: done ? "~orange" : "paper",
      }),
    ],
    { stretch: true },
  );

/**
 * Draws one numbered row around y, the centre of the disc, with the title 18 above and the note 24
 * below. It returns joined markup and has to be used inside a picture, after the white sheet that
 * lies behind it. The sheet runs from 166 to 616, and rows at 250, 390 and 530 keep steps of 140
 * within it. Both texts start at 130, 20 to the right of the disc, and grow towards the sheet's
 * edge at 600. That leaves 470, or about 14 full-width characters for a title of size 32.
 */
const rule = (y, number, title, note) =>
  circle(84, y, 26, "~orangeDark") +
  words(String(number), 84, y, 30, "white") +
  words(title, 130, y - 18, 32, "text", { anchor: "start" }) +
  words(note, 130, y + 24, 26, "orange", { anchor: "start", weight: 400 });

/**
 * Fixes the size at 300 by 340 so that the wrong example and the two right ones match when shown
 * together, however many rows they have. A row is a list of glyph, label, value and colour, and is
 * passed on untouched, so the order inside it matters. The mark, "good" or "bad", is given
 * separately and doesn't follow from the row colours: a new example has to set both, as
 * errorCallRecordPng does with red rows and "bad". The result is a whole picture and goes into the
 * table directly.
 */
const callLog = (title, rows, mark) => phoneScreen(300, 340, title, rows, { mark });

/**
 * The radius of 34 is half the height, which makes the ends round, and the text is centred at x +
 * 120, y + 34. The shape has no fill, so the white panel of finishedWorkPng has to be drawn before
 * it. There the four chips stand at 60 and 324 across and at 1448 and 1540 down, which leaves gaps
 * of 24 both ways (60 + 240 + 24 = 324, 1448 + 68 + 24 = 1540). A change of width or height means
 * moving the second column or row as well. The right column ends at 564, leaving the rest of the
 * panel free.
 */
const chip = (text, x, y) =>
  rect(x, y, 240, 68, 34, "none", { stroke: "primaryMist", width: 3 }) +
  words(text, x + 120, y + 34, 32, "primary", { weight: 400 });

/**
 * The path starts at the tip, 36, 86, rises on the left, goes round the head in an arc of radius
 * 32 and comes down as a mirror image. The head's centre is 36, 34, which the white disc and the
 * text share, so the coloured ring is 10 wide on each side. Moving one of the three means moving
 * the others. The text should be a single character: the disc is 44 wide, and two full-width
 * characters of size 24 would need 48. The body and the text take separate colours, for example
 * "~theme" and "primary".
 */
const pinMark = (fill, ink, text) =>
  picture(72, 88, [
    path("M36 86C18 62 4 52 4 34a32 32 0 0 1 64 0c0 18-14 28-32 52z", { fill }),
    circle(36, 34, 22, "white"),
    words(text, 36, 34, 24, ink, { weight: 700 }),
  ]);

/**
 * Draws an exclamation mark on the middle line of a 100-unit block: a bar from y down to y + h,
 * and a dot 15 below its end. The dot is a stroke just 0.1 long, so its visible size comes from
 * the width and the line ends, not from its length. For alert(26, 28, 10) the bar runs from 26 to
 * 54 and the dot is at 69. The distance of 15 is fixed, so a width near that would make bar and
 * dot run together. The mark is white and must follow a filled shape.
 */
const alert = (y, h, w) => line(`M50 ${y}v${h}M50 ${y + h + 15}v.1`, "white", w);
/**
 * A warning triangle with rounded corners in a 100-unit block, from the top at 8 to the base at
 * 90. The bar starts at 36, where the sides are already about 42 apart, and the dot at 75 stays
 * clear of the base. It returns a block, which blockPicture then sizes. In waring3dPng the shadow
 * is drawn first, from 88 to 98, so the triangle covers its upper edge and the rest shows below.
 * cConfirm1Png in tables/marks.mjs writes out the same outline and mark with another fill; change
 * it too if they are to stay alike.
 */
const triangle = (fill) =>
  path("M50 8q5 0 8 5l37 66q5 10-6 11H11Q0 89 5 79l37-66q3-5 8-5z", { fill }) + alert(36, 24, 9);

/**
 * The disc of radius 46 leaves a margin of 2 in the 96-unit square, and the glyph of 52 starts at
 * 22, which puts its middle at 48 (22 + 26). Its corners are about 37 from the centre, so even a
 * glyph that fills its box stays on the disc. Inside this function background is a colour and
 * hides the imported function of the same name, which therefore can't be called here. Severe and
 * plain timeouts are both "~red" and differ by glyph alone, so keep those two shapes distinct.
 */
const urgent = (glyphName, background) =>
  picture(96, 96, [circle(48, 48, 46, background), glyph(glyphName, 22, 22, 52, "white", 2)]);

/**
 * Some numbers depend on each other. spring2026CardTopPng is 80 high but clips to 120, so the
 * lower rounded corners fall outside and the bottom edge stays straight. In fivestarPng the x
 * values are star centres, moved left by 38, half of 76, and the second list gives the heights of
 * an arc, so both lists need the same length. In finishedWorkPng the labels stand at 220, 540 and
 * 860, and the dividers at 380 and 700 lie halfway between. The badges of signAndExamine put a
 * white disc of 18 under one of 16, which leaves a ring of 2 against the parcel.
 */
export default {
  seeMorePng: picture(22, 36, line("M5 5l12 13L5 31", "silver", 4)),
  placeholderPng: picture(216, 216, [
    rect(0, 0, 216, 216, 14, "paper"),
    place(sign({ background: "silver", accent: "white" }), 68, 68, 80, { opacity: 0.35 }),
  ]),
  noOrderPng: emptyState(clipboard({ mark: "" })),
  noOfferOrderPng: emptyState(ticket({ fill: "~theme" })),
  noBillListPng: emptyState(page({ mark: "coin-yuan" })),
  noKuaidiInfoPng: emptyState(truck()),
  waring3dPng: blockPicture(ellipse(50, 93, 36, 5, "text", { opacity: 0.15 }) + triangle("~bronze"), 200),
  warningHint_l1Png: blockPicture(circle(50, 50, 46, "~theme") + alert(26, 28, 10), 160),
  warningHint_l2Png: blockPicture(triangle("~bronze"), 160),
  warningHint_l3Png: blockPicture(
    path("M31 4h38l27 27v38L69 96H31L4 69V31z", { fill: "~red" }) + alert(26, 28, 10),
    160,
  ),
  warningIconPng: blockPicture(triangle("~orange"), 120),

  // Campaigns in the hall and on orders

  activity2025061802_rulePng: picture(630, 760, [
    rect(0, 0, 630, 760, 32, "~sunsetDark"),
    place(gift(), 450, 18, 140),
    words("接单福利规则", 44, 86, 52, "white", { anchor: "start" }),
    rect(30, 166, 570, 450, 24, "white"),
    rule(250, 1, "30分钟内报价", "获得参与活动资格"),
    rule(390, 2, "2小时内预约", "可得1%现金奖励"),
    rule(530, 3, "准时上门签到", "可得1%现金奖励"),
    buttonShape("查看活动详情", 145, 650, 340, 78, { background: "~gold", ink: "brown" }),
  ]),
  activity2025061802_giftPng: blockPicture(gift(), 64),
  activity2025061802_progress1_noPng: progress(true, false),
  activity2025061802_progress1_finishPng: progress(true, true),
  activity2025061802_progress2_noPng: progress(false, false),
  activity2025061802_progress2_finishPng: progress(false, true),
  activity2025double1101_12Png: picture(160, 160, [
    place(redPacket("11"), 26, 0, 108),
    rect(4, 108, 152, 46, 23, "~sunsetDark"),
    words("报价返现", 80, 131, 28, "white"),
  ]),
  juneActivity_taskOfferPng: entryStrip(690, 120, coins(), "报价有奖", "30分钟内报价，完工返现", "去报价", {
    background: "~sunset",
    buttonInk: "red",
  }),
  offerOrderLimitActivity2Png: entryStrip(690, 120, gift(), "报价抽好礼", "完成报价即可抽奖", "去抽奖", {
    background: "~orange",
    buttonInk: "orange",
  }),
  tmallNewYearTip_cardPng: label("春节加价奖励", { icon: "confetti", background: "~sunset", square: true }),
  tmallNewYearTip_detailPng: entryStrip(
    690,
    112,
    redPacket("春"),
    "春节服务有奖",
    "节日接单，看看有哪些奖励",
    "看活动",
    { background: "~sunset", buttonInk: "red" },
  ),
  tmall10PrizePng: picture(144, 120, [
    place(redPacket(), 34, 0, 76),
    rect(2, 72, 140, 44, 22, "~sunsetDark", { stroke: "white", width: 2 }),
    words("准时奖10元", 72, 94, 23, "white"),
  ]),
  doubleEleven2024_11Png: entryStrip(
    690,
    112,
    gift({ box: "~theme" }),
    "福利大放送",
    "旺季接单，福利等你来",
    "去看看",
    { background: "~sunset", buttonInk: "red" },
  ),
  lockPriorityService_entrancePng: entryStrip(
    690,
    112,
    doorLock(),
    "智能锁优先服务",
    "开通后优先派单",
    "去设置",
  ),
  spring2026CardTopPng: picture(
    690,
    80,
    [
      clipped(
        "c",
        0,
        0,
        690,
        120,
        16,
        rect(0, 0, 690, 120, 0, "~peach"),
        path("M470 0h220v80H530z", { fill: "~orange", opacity: 0.22 }),
        place(redPacket("春"), 610, 8, 64),
        sparkle(580, 30, 22, "gold"),
      ),
    ],
    { stretch: true },
  ),
  spring2026CardBgPng: picture(
    690,
    300,
    [
      rect(0, 0, 690, 300, 0, "white"),
      path("M0 300Q345 230 690 300z", { fill: "orangePale" }),
      circle(650, 250, 60, "orangePale"),
    ],
    { stretch: true },
  ),
  contractEngineerGuidePng: dialogTop(630, 360, worker({ suit: "~orange", hand: "thumb" }), {
    title: "成为合约师傅",
    note: "专属订单，优先派单",
    background: "~theme",
  }),

  // Template for sharing a finished order. `finishedWork.ts` adds photo, name, figures and QR code.
  finishedWorkPng: picture(1080, 1640, [
    rect(0, 0, 1080, 1640, 0, "~themeDark"),
    rays(540, 640, 1300, "white", 0.07, 16),
    place(sign({ background: "white", ink: "primary" }), 60, 56, 76),
    name(160, 72, 44, "white"),
    words("又完成一单！", 60, 236, 104, "white", { anchor: "start", weight: 700 }),
    sparkle(930, 190, 70, "gold"),
    sparkle(840, 120, 36, "goldLight"),
    rect(60, 330, 960, 640, 40, "white"),
    rect(80, 350, 920, 600, 28, "~sky"),
    place(sign(), 430, 540, 220),
    rect(60, 1090, 960, 200, 32, "white"),
    ["加入平台", "完成订单", "收获好评"].map((label, i) =>
      words(label, 220 + i * 320, 1136, 32, "grey", { weight: 400 }),
    ),
    line("M380 1130v120M700 1130v120", "line", 3),
    rect(0, 1330, 1080, 310, 0, "white"),
    words("扫码加入，一起接单", 60, 1392, 42, "text", { anchor: "start" }),
    chip("海量订单", 60, 1448),
    chip("收入保障", 324, 1448),
    chip("就近派单", 60, 1540),
    chip("结算准时", 324, 1540),
  ]),

  // Card package

  myCardSmallOrangePng: cardFace("~orange", "ticket"),
  myCardSmallBluePng: cardFace("~theme", "eye"),
  myCardSmallBlackPng: cardFace("~night", "crown"),
  myCardLogoPng: picture(96, 96, [circle(48, 48, 46, "white", { opacity: 0.22 }), place(sign(), 20, 20, 56)]),
  myCardTimePng: icon("clock", "white"),

  // Headers and backgrounds of dialogs

  acceptHintBgPng: dialogTop(542, 240, clipboard({ mark: "pencil" })),
  orderNotifyBgPng: dialogTop(630, 220, bell(), { background: "~theme" }),
  emptyRunPng: dialogTop(630, 260, truck(), { background: "~orange" }),
  callRecordPng: dialogTop(630, 260, phone(glyph("phone-off", 33, 34, 34, "orange", 2.4)), {
    background: "~theme",
  }),
  fivestarPng: picture(630, 800, [
    rect(0, 0, 630, 800, 28, "~cream"),
    path("M0 200V28Q0 0 28 0h574q28 0 28 28v172Q315 290 0 200z", { fill: "~orange" }),
    [135, 225, 315, 405, 495].map((x, i) => glyph("star!", x - 38, [98, 74, 62, 74, 98][i], 76, "goldLight")),
  ]),
  reworkBgPng: picture(630, 760, [
    rect(0, 0, 630, 760, 28, "white"),
    path("M0 210V28Q0 0 28 0h574q28 0 28 28v182Q315 270 0 210z", { fill: "~theme" }),
    circle(560, 30, 110, "white", { opacity: 0.1 }),
  ]),
  reworkBtnPng: button("联系技术支持", 420, 88, { background: "~theme" }),
  reworkIcon1Png: blockPicture(chat({ fill: "~orange" }), 80),
  reworkIcon3Png: blockPicture(wrench("~gold"), 80),
  reworkIcon4Png: blockPicture(sparkle(50, 50, 90, "gold"), 48),
  technologyPeoplePng: blockPicture(
    customer({ shirt: "~orange" }) +
      path("M28 48a22 24 0 0 1 44 0", { fill: "none", stroke: "text", width: 4 }) +
      rect(24, 44, 8, 14, 4, "text") +
      rect(68, 44, 8, 14, 4, "text") +
      line("M70 57q-2 8-12 8", "text", 2.5),
    200,
  ),
  technologyTipPng: picture(300, 88, [
    path("M20 4h260q16 0 16 16v32q0 16-16 16H70L50 84V68H20Q4 68 4 52V20Q4 4 20 4z", { fill: "white" }),
    words("技术难题，随时问我", 150, 36, 27, "primary"),
  ]),
  serviceExplainPng: picture(750, 1180, [
    path("M0 1180V60Q0 20 40 20h670q40 0 40 40v1120z", { fill: "white" }),
    path("M0 250V60Q0 20 40 20h670q40 0 40 40v190Q375 330 0 250z", { fill: "~sky" }),
    place(doorLock(), 560, 60, 150),
    place(shield(), 40, 70, 130),
  ]),
  errorCallRecordPng: callLog(
    "通话记录",
    [
      ["phone-x", "客户", "未接通", "red"],
      ["phone-x", "客户", "0秒", "red"],
    ],
    "bad",
  ),
  correctCallRecordPng: callLog(
    "通话记录",
    [
      ["phone-outgoing", "客户", "今天 10:30", "green"],
      ["clock", "通话时长", "1分26秒", "green"],
    ],
    "good",
  ),
  correctCallRecord2Png: callLog(
    "通话详情",
    [
      ["phone", "客户号码", "完整显示", "green"],
      ["calendar", "拨打时间", "完整显示", "green"],
      ["clock", "通话时长", "完整显示", "green"],
    ],
    "good",
  ),

  // Appointment and door sign-in

  orderReservation_icon1Png: picture(64, 64, [
    circle(32, 32, 31, "~theme"),
    glyph("player-pause!", 14, 14, 36, "white"),
  ]),
  orderReservation_icon2Png: picture(64, 64, [
    circle(32, 32, 31, "~orange"),
    glyph("calendar-repeat", 13, 13, 38, "white", 2),
  ]),
  doorlockHintImageJpg: sample(600, 400, doorLock(), "拍清整扇门和门锁", { good: true }),
  // The drawn button must be at the place of the page's transparent one: 222 × 64, 596 from the top.
  tmallAsAppointDialogPng: picture(630, 708, [
    rect(0, 0, 630, 708, 32, "~sunsetDark"),
    place(calendar({ day: "准" }), 215, 60, 200),
    words("天猫订单准时约", 315, 312, 48, "white"),
    rect(40, 360, 550, 204, 22, "white"),
    words("按客户期望时间上门安装", 315, 420, 34, "text"),
    words("可得10元现金奖励", 315, 482, 38, "red"),
    words("天猫审核通过后发放到活动收入", 315, 532, 22, "grey", { weight: 400 }),
    buttonShape("查看详情", 204, 596, 222, 64, { background: "~gold", ink: "brown" }),
  ]),
  tmallLogisticsAppointHintPng: dialogTop(630, 300, truck(), {
    title: "先看物流再预约",
    note: "货到后2小时内联系客户",
  }),
  signAndExamine1Png: blockPicture(
    parcel() +
      circle(78, 78, 18, "white") +
      circle(78, 78, 16, "~green") +
      line("M70 78l6 6 11-12", "white", 4),
    160,
  ),
  signAndExamine0Png: blockPicture(
    parcel() +
      line("M14 40l14 12-10 10 16 14", "white", 4) +
      circle(78, 78, 18, "white") +
      circle(78, 78, 16, "~red") +
      line("M78 69v10M78 86v.1", "white", 5),
    160,
  ),

  // Tiles of the order tab, from first to last

  order_case1Png: softTile("clock-exclamation", "red"),
  order_case2Png: softTile("alarm", "orange"),
  order_case3Png: softTile("bell-ringing", "goldDeep"),
  order_case4Png: softTile("file-dollar", "primary"),
  order_case5Png: softTile("clipboard-list", "primary"),
  order_case6Png: softTile("truck-return", "green"),
  order_case7Png: softTile("receipt-refund", "orange"),
  order_case9Png: softTile("coin-yuan", "goldDeep"),
  order_case10Png: softTile("message-report", "red"),

  // Orders that need attention, by urgency

  severeTimeoutPng: urgent("flame", "~red"),
  timeoutPng: urgent("clock-exclamation", "~red"),
  comingTimeoutPng: urgent("alarm", "~orange"),
  mayTimeoutPng: urgent("hourglass", "~bronze"),
  returnPng: urgent("arrow-back-up", "~theme"),
  reminderPng: urgent("bell-ringing", "~orange"),
  evaluatePng: urgent("mood-sad", "~night"),
  verifyPng: urgent("clipboard-x", "~theme"),

  serviceWeekData_bgPng: background(750, 560, "~theme", { extra: skyline(750, 560) }),
  serviceWeekData_icon_1Png: softTile("calendar-check", "primary"),
  serviceWeekData_icon_2Png: softTile("map-pin-check", "green"),
  serviceWeekData_icon_3Png: softTile("alert-triangle", "orange"),
  serviceWeekData_icon_4Png: softTile("replace-user", "goldDeep"),
  serviceWeekData_icon_upPng: icon("arrow-up", "red", 2.6),
  serviceWeekData_icon_downPng: icon("arrow-down", "green", 2.6),
  autoOfferCondition_bgPng: picture(750, 420, [
    rect(0, 0, 750, 420, 0, "~themeDark"),
    words("自动报价", 50, 150, 60, "white", { anchor: "start" }),
    words("满足条件即可开通，接单快人一步", 50, 222, 28, "white", { anchor: "start", weight: 400 }),
    place(magnifier(), 520, 130, 180),
  ]),
  mapStartPng: pinMark("~green", "green", "起"),
  mapThroughPng: pinMark("~theme", "primary", "经"),
  mapEndPng: pinMark("~red", "red", "终"),
};
