// The withdrawal password, which protects an engineer's money.
import { refuse } from "../../refusal";
import { redeemCode, sendCode } from "../codes";
import type { Engineer } from "../engineers";
import { minutesAfter, timeText } from "../times";
import type { World } from "../world";
import { payoutSetup } from "./payoutSetup";

const PASSWORD_HOLDS_MINUTES = 10;
const CODE_HOLDS_MINUTES = 10;
/**
 * Blocks withdrawals after the password was replaced, so that somebody who has got hold of the phone can't take the
 * money.
 */
const HOLD_AFTER_CHANGE_MINUTES = 48 * 60;

const isWithin = (world: World, minutes: number, since?: Date) =>
  since !== undefined && minutesAfter(since, minutes) > world.now();

export function checkPassword(world: World, engineer: Engineer, password: string) {
  if (!engineer.info.hasWithdrawPwd) refuse("请先设置提现密码");
  if (password !== payoutSetup(engineer).password) refuse("提现密码错误，请重新输入");
  payoutSetup(engineer).passedAt = world.now();
}

export const hasPassedPassword = (world: World, engineer: Engineer) =>
  isWithin(world, PASSWORD_HOLDS_MINUTES, payoutSetup(engineer).passedAt);

export const sendPasswordCode = (world: World, { mobile }: Engineer) =>
  sendCode(world, mobile, "withdrawPassword");

/** Checks the SMS code for a new password. The app sends the same code again each time before the keypad opens. */
export function takePasswordCode(world: World, engineer: Engineer, text: string) {
  const setup = payoutSetup(engineer);
  if (setup.code?.text === text && isWithin(world, CODE_HOLDS_MINUTES, setup.code.takenAt)) return;
  redeemCode(world, engineer.mobile, "withdrawPassword", text);
  setup.code = { text, takenAt: world.now() };
}

/** Sets the withdrawal password. Replacing an existing one requires an SMS code. */
export function setPassword(world: World, engineer: Engineer, password: string, again: string) {
  const setup = payoutSetup(engineer);
  if (!/^\d{6}$/.test(password)) refuse("提现密码须为6位数字");
  if (password !== again) refuse("两次输入的密码不一致");
  if (engineer.info.hasWithdrawPwd) {
    if (!isWithin(world, CODE_HOLDS_MINUTES, setup.code?.takenAt)) refuse("请先通过短信验证");
    // A new password blocks withdrawals for a while. Sending the same one again must not prolong that.
    if (password !== setup.password) setup.replacedAt = world.now();
  }
  setup.password = password;
  engineer.info.hasWithdrawPwd = 1;
}

export function refuseWhileHeld(world: World, engineer: Engineer) {
  const { replacedAt } = payoutSetup(engineer);
  if (!replacedAt || !isWithin(world, HOLD_AFTER_CHANGE_MINUTES, replacedAt)) return;
  const end = timeText(minutesAfter(replacedAt, HOLD_AFTER_CHANGE_MINUTES)).slice(0, 16);
  refuse(`您刚修改过提现密码，为保障资金安全，48小时内无法发起提现，请于${end}后再试`);
}
