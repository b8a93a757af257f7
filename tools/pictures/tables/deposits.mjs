// Pictures of deposits, membership and coupons.
import { clock, coins, crown, glow, idCard, pin, rays, shield, sparkle } from "../blocks.mjs";
import { glyph, icon } from "../icon.mjs";
import { emptyState, blockPicture } from "../layouts.mjs";
import { listing, softTile } from "../panels.mjs";
import { textBackground } from "../palette.mjs";
import { circle, clipped, line, path, picture, place, rect, words } from "../svg.mjs";

/**
 * Built once for `deposit_my_bgPng` and `paySupDeposit_bgPng`, which make the same `head` call and
 * so look alike. `head` centres its block at 84 percent of the width and sizes it by the height:
 * for 750 by 360 the shield is 194.4 wide, starts at 532.8, 72 and is centred on x 630. A wider
 * block or a narrower header brings it closer to the right edge, where 22.8 is left here.
 */
const goldShield = shield({ fill: "~gold", ink: "brown" });

/** The header of a page or card about a deposit, with a block at the right. */
const head = (w, h, art, { fill = "~theme", radius = 0, title, note } = {}) =>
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
        rays(w * 0.84, h * 0.5, w, "white", 0.06),
        glow(w, h),
        place(art, w * 0.84 - h * 0.27, h * 0.2, h * 0.54),
      ),
      title ? words(title, 44, h * 0.4, h * 0.17, "white", { anchor: "start" }) : "",
      note ? words(note, 44, h * 0.62, h * 0.085, "white", { anchor: "start", weight: 400 }) : "",
    ],
    { stretch: !title },
  );

/** The icon of a membership benefit: gold on a dark disc. */
const right = (shape) =>
  picture(112, 112, [
    circle(56, 56, 54, "~night"),
    circle(56, 56, 47, "none", { stroke: "gold", width: 1.5 }),
    glyph(shape, 26, 26, 60, "goldLight", 1.7),
  ]);

/**
 * None of the `head` calls here passes a title, so these headers carry no text and are all made
 * with `stretch` on; giving one a title would also turn that off. In `vipYearCardBgPng` the waves,
 * crown and sparkle are clipped to the rounded card, while the gold frame is drawn afterwards,
 * outside the clip and 2 in from the edge, so that it stays whole and on top. `vipSel_iconPng`
 * fills only the lower right half of its square, cut from the upper right to the lower left
 * corner, and the tick from 30, 41 over 37, 48 to 50, 33 has to stay within that half.
 */
export default {
  depositPng: emptyState(idCard(), { w: 420, h: 300 }),
  deposit_my_bgPng: head(750, 360, goldShield),
  deposit_pay_bgPng: head(750, 360, coins()),
  deposit_cache_bgPng: head(690, 260, clock(), { radius: 22 }),
  paySupDeposit_bgPng: head(750, 360, goldShield),
  paySupDeposit_rulePng: picture(690, 300, [
    rect(0, 0, 690, 300, 20, "white"),
    words("怎么追加", 36, 46, 34, "text", { anchor: "start" }),
    rect(36, 74, 60, 7, 3, "primary"),
    listing(52, 126, ["查看需要追加的金额", "选择付款方式并支付", "到账后在“我的保证金”查看"]),
  ]),
  deposit_icon1Png: softTile("shield-check", "primary"),
  icon_depositPng: icon("shield-check!", "goldDeep"),
  diamondPng: blockPicture(
    path("M28 14h44l22 26-44 50L6 40z", { fill: "~theme" }) +
      path("M28 14l22 26 22-26M6 40h88M50 40v50", {
        fill: "none",
        stroke: "white",
        width: 3,
        join: "round",
        opacity: 0.6,
      }),
    96,
  ),
  noAddressAreaPng: emptyState(pin()),
  myCardRecordPng: icon("history", "text"),
  rebateDepositTipPng: picture(690, 270, [
    rect(0, 0, 690, 270, 18, "orangePale"),
    glyph("alert-circle!", 32, 28, 40, "orange"),
    words("退还须知", 86, 48, 32, "orange", { anchor: "start" }),
    listing(52, 108, ["请如实填写退还原因", "提交后由平台审核", "进度可在“我的保证金”查看"]),
  ]),

  rightsCommissionPng: softTile("discount", "orange", 96),
  rightsGrabPng: softTile("bolt", "goldDeep", 96),
  rightsOfferPng: softTile("tag", "primary", 96),
  rightsOrderPng: softTile("clipboard-check", "green", 96),

  // The six benefits: finished orders, punctual service, withdrawals, offers, member day and birthday.
  vipRight1Png: right("clipboard-check"),
  vipRight2Png: right("clock-bolt"),
  vipRight3Png: right("cash-banknote"),
  vipRight4Png: right("infinity"),
  vipRight5Png: right("calendar-star"),
  vipRight6Png: right("cake"),
  vipYearCardBgPng: picture(690, 360, [
    clipped(
      "c",
      0,
      0,
      690,
      360,
      26,
      rect(0, 0, 690, 360, 0, "~night"),
      path("M0 260Q200 180 400 270T690 230V360H0z", { fill: "gold", opacity: 0.12 }),
      path("M0 300Q240 230 460 310T690 290V360H0z", { fill: "gold", opacity: 0.12 }),
      place(crown(), 520, 30, 130),
      sparkle(490, 60, 24, "goldLight"),
    ),
    rect(2, 2, 686, 356, 25, "none", { stroke: "gold", width: 2, opacity: 0.6 }),
  ]),
  vipSub_iconPng: icon("coin-yuan!", "gold"),
  vipSel_iconPng: picture(56, 56, [
    path("M56 0v40q0 16-16 16H0z", { fill: "~gold" }),
    line("M30 41l7 7 13-15", "brown", 4),
  ]),
  vipCenter_iconPng: blockPicture(crown(), 64),
};
