import { expect, test } from "vitest";
import { decoyAmount, inviteeState } from "./cards";

test.each([
  [0, 0.5],
  [0.5, 15.25],
  [0.9999999, 30],
])("at chance %s a card beside the drawn one shows %s", (chance, amount) => {
  expect(decoyAmount(chance)).toBe(amount);
});

test.each([
  ["has earned a draw, whatever else is missing", { canLottery: 1, idAuth: "未认证" }, "得一次抽奖"],
  ["is not checked yet", { canLottery: 0, idAuth: "未认证", isCareFreeService: "开启" }, "待实名认证"],
  [
    "does not take orders yet",
    { canLottery: "0", idAuth: "已认证", isCareFreeService: "关闭" },
    "待开启抢单",
  ],
  ["has done both without a draw", { canLottery: false, idAuth: "已认证", isCareFreeService: "开启" }, ""],
])("an invitee who %s", (_, invitee, state) => {
  expect(inviteeState(invitee)).toBe(state);
});
