// Pictures that consist of one icon in one colour. "name!" is the filled variant of an icon.
import { discIcon, icon } from "../icon.mjs";

/**
 * Each value is the argument list for icon, spread in that order by the export below: shape,
 * colour and, in two rows, a number. Rows without the number leave it to the default of icon, so
 * it must stay last and can't be skipped over. The key is the name under which the picture is
 * exported, and the look comes from the value alone: foldPng points down and foldArrowPng points
 * up. Some rows are equal on purpose of their keys, such as editPng and edit3Png; they are
 * separate entries, so changing the colour of one leaves the other as it was.
 */
const plain = {
  // Arrows and folds

  arrowPng: ["chevron-down", "grey"],
  arrowDownPng: ["chevron-down", "text"],
  dropdownPng: ["caret-down!", "grey"],
  dropdown2Png: ["chevron-down", "primary"],
  morePng: ["chevron-right", "grey"],
  engineerRightPng: ["chevron-right", "primary"],
  icon_rightPng: ["chevron-right", "orange"],
  settingMorePng: ["chevron-right", "silver"],
  share1Png: ["arrow-right", "orange"],
  goBackPng: ["arrow-left", "text"],
  left1Png: ["arrow-left", "white"],
  goRegPng: ["arrow-right", "primary"],
  calendarLeftPng: ["chevron-left", "primary"],
  calendarRightPng: ["chevron-right", "primary"],
  calendarNextPng: ["chevron-right", "slate"],
  foldPng: ["chevrons-down", "primary"],
  foldArrowPng: ["chevrons-up", "primary"],
  fold2Png: ["chevron-compact-up", "grey", 2.6],
  icon_openPng: ["chevron-down", "primary"],
  icon_upPng: ["chevron-up", "primary"],

  // People

  customerPng: ["user", "grey"],
  customerIconPng: ["user-heart", "primary"],
  personPng: ["user", "primary"],
  engineer2Png: ["user-cog", "primary"],
  engineer3Png: ["user-cog", "grey"],
  engineer4Png: ["helmet", "grey"],
  helmetPng: ["helmet", "primary"],
  touristPng: ["user-question", "primary"],
  changeIdentityPng: ["replace-user", "primary"],
  roleChangePng: ["switch-horizontal", "primary"],
  orderReservation_userPng: ["user!", "primary"],

  // Places and routes

  gpsPng: ["map-pin!", "primary"],
  gps2Png: ["map-pin", "primary"],
  gps4Png: ["map-pin", "grey"],
  gps5Png: ["current-location", "primary"],
  locationPng: ["map-pin!", "orange"],
  addressPng: ["map-pin!", "primary"],
  orderReservation_addressPng: ["map-pin!", "orange"],
  navigationIconPng: ["navigation!", "primary"],
  iconAreaPng: ["map-2", "primary"],
  iconArea3Png: ["map-pins", "primary"],
  iconCityPng: ["building-community", "primary"],
  iconCountyPng: ["building-estate", "primary"],
  iconAddressPng: ["home", "primary"],
  iconAddress2Png: ["home-heart", "primary"],
  iconRangePng: ["radar-2", "primary"],
  iconRange2Png: ["current-location", "primary"],
  iconRange3Png: ["map-search", "primary"],

  // Calls and messages

  phonePng: ["phone!", "primary"],
  phone2Png: ["phone!", "white"],
  wxWhitePng: ["brand-wechat", "white"],
  callPng: ["phone-call", "primary"],
  call2Png: ["phone-call!", "green"],
  smsPng: ["message-2", "primary"],
  lianxikefuPng: ["headset", "primary"],
  orderReservation_serviceCallPng: ["headset", "primary"],
  technologySupportPng: ["tools", "primary"],
  liuyan_iconPng: ["message-circle", "primary"],
  iconMobilePng: ["device-mobile", "primary"],
  iconMobile2Png: ["phone", "primary"],
  regPhonePng: ["device-mobile", "grey"],
  regPwdPng: ["lock", "grey"],
  regCodePng: ["shield-check", "grey"],
  regInvitePng: ["ticket", "grey"],

  // Time

  time1Png: ["calendar-time", "grey"],
  time2Png: ["clock", "grey"],
  time3Png: ["clock", "primary"],
  clock2Png: ["alarm", "primary"],
  calendarLightPng: ["calendar", "silver"],
  calendar3Png: ["calendar-event", "primary"],
  deadlinePng: ["hourglass", "orange"],
  deadline2Png: ["hourglass-high", "grey"],
  orderReservation_timePng: ["clock!", "primary"],

  // Goods and money

  cash3Png: ["coin-yuan", "orange"],
  pricePng: ["coin-yuan", "primary"],
  price2Png: ["coin-yuan", "grey"],
  icon_moneyPng: ["coin-yuan!", "gold"],
  diamond2Png: ["diamond!", "primary"],
  offerPng: ["tag", "grey"],
  curtain2Png: ["curtains", "grey"],
  lockPng: ["door-lock", "grey"],
  platformPng: ["building-store", "grey"],
  expressPng: ["truck-delivery", "primary"],
  measurePng: ["ruler-measure", "primary"],
  writeoffPng: ["clipboard-check", "grey"],
  haswriteoffPng: ["clipboard-check", "green"],
  remotePng: ["road", "primary"],
  payIconPng: ["qrcode", "primary"],

  // Orders

  orderHistoryPng: ["list-details", "primary"],
  reshipPng: ["package", "primary"],
  praisePicturesPng: ["photo-heart", "primary"],
  warrantyPng: ["shield-check", "primary"],
  repairReportPng: ["clipboard-text", "primary"],
  lockBodyPng: ["door-lock", "primary"],
  tutorialPng: ["book-2", "primary"],

  // Notices

  hintPng: ["info-circle", "grey"],
  icon_infoPng: ["info-circle", "primary"],
  icon_info3Png: ["info-circle", "orange"],
  tipPng: ["bulb", "orange"],
  cueMarkPng: ["alert-circle!", "red"],
  attentionPng: ["alert-circle!", "orange"],
  attention2Png: ["alert-triangle", "orange"],
  warning4Png: ["alert-triangle!", "orange"],
  reminder2Png: ["bell", "orange"],
  moreQuestionPng: ["help-circle", "grey"],
  questionMarkPng: ["help-circle", "primary"],
  bellPng: ["bell-ringing", "orange"],

  // Actions

  search2Png: ["search", "grey"],
  search4Png: ["search", "text"],
  showPswdPng: ["eye", "grey"],
  hidePswdPng: ["eye-closed", "grey"],
  user_wallet_openPng: ["eye", "grey"],
  user_wallet_hidePng: ["eye-closed", "grey"],
  walletOpenPng: ["eye", "white"],
  walletClosePng: ["eye-closed", "white"],
  editPng: ["edit", "primary"],
  edit2Png: ["pencil", "grey"],
  edit3Png: ["edit", "primary"],
  editPenPng: ["pencil", "primary"],
  iconDeletePng: ["trash", "red"],
  del2Png: ["trash", "grey"],
  del3Png: ["circle-minus!", "red"],
  del4Png: ["circle-minus", "red"],
  deletePng: ["backspace", "text"],
  reloadPng: ["refresh", "grey"],
  icon_freshPng: ["refresh", "primary"],
  scanPng: ["scan", "primary"],
  downloadMarkPng: ["download", "primary"],
  fingerMarkPng: ["hand-finger", "orange"],
  circulationMarkPng: ["repeat", "primary"],
  overviewPng: ["layout-dashboard", "primary"],
  albumPng: ["photo-plus", "silver", 1.5],
  selectPicPng: ["photo-plus", "primary"],
  icon_suggestPng: ["thumb-up", "orange"],
  icon_suggestPricePng: ["bulb", "primary"],
  icon_starPng: ["star!", "gold"],
  settingPng: ["settings", "text"],
  setting2Png: ["settings", "primary"],
  authPng: ["shield-check", "text"],
  messageClearPng: ["clear-all", "text"],
  checkboxPng: ["square", "silver"],
  addPng: ["circle-plus", "primary"],
  add2Png: ["plus", "primary"],

  // Rows of the service profile

  iconCatePng: ["category", "primary"],
  iconCate2Png: ["category-2", "primary"],
  iconCate3Png: ["apps", "primary"],
  iconCate4Png: ["tools", "primary"],
  iconCate5Png: ["list-check", "primary"],
  iconTypePng: ["tool", "primary"],
  iconType2Png: ["hammer", "primary"],
  iconModePng: ["adjustments", "primary"],
  iconCarAuthPng: ["car", "primary"],
  iconCatesVarifyPng: ["certificate", "primary"],
  iconContractCategoryPng: ["file-certificate", "primary"],
  iconHetongPng: ["contract", "primary"],
  iconProtocolPng: ["file-text", "primary"],
  guanPng: ["rosette-discount-check!", "primary"],

  // Wallet

  feedbackIconPng: ["message-report", "primary"],
  recordPng: ["history", "primary"],
  lookBillPng: ["file-search", "primary"],
  settlementPng: ["receipt-yuan", "primary"],
};

/** Icons on a white disc, which can be seen both on the theme colour and on white cards. */
const onWhiteDisc = {
  gps3Png: "map-pin",
  setting3Png: "settings",
  knowMorePng: "question-mark",
  searchPng: "search",
  navigationPng: "route",
  downloadPng: "download",
};

/** White icons on a filled disc, for controls and states. */
const discs = {
  navigation2Png: ["navigation!", "~theme"],
  phone3Png: ["phone!", "~green"],
  addBtnPng: ["plus", "~theme"],
  deleteBtnPng: ["minus", "~red"],
  close11Png: ["minus", "~red"],
  share2Png: ["share", "~theme"],
  videoBtnPng: ["player-play!", "~theme"],
  videoPlayBtnPng: ["player-play!", "text"],
  liuyan_firm_iconPng: ["building-store", "~orange"],
  liuyan_servicer_iconPng: ["headset", "~theme"],
  installCoursePng: ["book", "~theme"],
  point1Png: ["star!", "~gold"],
  chinaTelIconPng: ["antenna-bars-5", "~theme"],
  useRecordPng: ["history", "~theme"],
  usePartPng: ["tool", "~orange"],
  orderPartPng: ["package", "~green"],
};

/**
 * Turns the three tables into one object of finished drawings. Each row becomes a pair of name and
 * picture, and fromEntries joins the pairs again. So fold2Png becomes icon("chevron-compact-up",
 * "grey", 2.6), searchPng becomes discIcon("search", "white", "primary"), and phone3Png becomes
 * discIcon("phone!", "~green") with the third argument left to its default. A new picture needs
 * just a row in the table that fits its style. Names must differ across the tables too: on a clash
 * the later spread wins without an error, so a disc would replace a plain icon.
 */
export default {
  ...Object.fromEntries(Object.entries(plain).map(([name, look]) => [name, icon(...look)])),
  ...Object.fromEntries(
    Object.entries(onWhiteDisc).map(([name, shape]) => [name, discIcon(shape, "white", "primary")]),
  ),
  ...Object.fromEntries(Object.entries(discs).map(([name, look]) => [name, discIcon(...look)])),
};

/** Icons of the tab bar. That of the current tab is filled in the theme colour. */
export const tabs = {
  home: icon("home", "slate"),
  "home-on": icon("home!", "primary"),
  order: icon("clipboard-list", "slate"),
  "order-on": icon("clipboard-list!", "primary"),
  message: icon("message", "slate"),
  "message-on": icon("message!", "primary"),
  user: icon("user", "slate"),
  "user-on": icon("user!", "primary"),
};
