/*
 * Checks the amounts on the cards that were not chosen and the order in which an invitation's
 * state is decided.
 */
import { expect, test } from "vitest";
import { decoyAmount, inviteeState } from "./cards";

// The chance is passed in to make the result predictable: 0.5 gives floor(1475.5) = 1475, plus 50
// is 1525 cents, or 15.25 yuan. The last row shows that 30 is reached although the chance stays
// below 1.
test.each([
  [0, 0.5],
  [0.5, 15.25],
  [0.9999999, 30],
])("with the random number %s, a card that was not chosen shows %s yuan", (chance, amount) => {
  expect(decoyAmount(chance)).toBe(amount);
});

test.each([
  ["has earned a draw, whatever else is missing", { canLottery: 1, idAuth: "未认证" }, "得一次抽奖"],
  [
    "has not passed the real-name check",
    { canLottery: 0, idAuth: "未认证", isCareFreeService: "开启" },
    "待实名认证",
  ],
  ["does not take orders yet", { canLottery: 0, idAuth: "已认证", isCareFreeService: "关闭" }, "待开启抢单"],
  [
    "has done both but earned no draw",
    { canLottery: false, idAuth: "已认证", isCareFreeService: "开启" },
    "",
  ],
])("shows the state of an invited engineer who %s", (_, invitee, state) => {
  expect(inviteeState(invitee)).toBe(state);
});
