// Password, mobile number and WeChat account of an engineer, and closing the account.
import type { ChangeAllowance } from "@/apis/catalogue";
import { toCents } from "@/common/money";
import { refuse } from "../refusal";
import { isRightCode, redeemCode, sendCode } from "./codes";
import { engineerByMobile, type Engineer } from "./engineers";
import { submitCheck } from "./identity";
import { walletOf } from "./money/wallet";
import { validWithdrawals } from "./money/withdrawals";
import { ordersOf } from "./ownOrders/lists";
import { closeSessionsOf } from "./sessions";
import { slice } from "./slice";
import { minutesAfter } from "./times";
import { wechatOf } from "./wechat";
import type { World } from "./world";

const DAY = 24 * 60;
const DAYS_BETWEEN_CHANGES = 30;
const QR_HOLDS_MINUTES = 10;

interface Security {
  mobileChangedAt?: Date;
  wechatChangedAt?: Date;
  /** Wrong codes that the engineer may still enter when confirming their mobile number. */
  confirmationsLeft: number;
  /** A change of the WeChat account: opened with an SMS code, done when the new WeChat account has confirmed it. */
  wechatChange?: { vcode: string; openedAt: Date; isDone: boolean };
}

export const securityOf = slice<Engineer, Security>(() => ({ confirmationsLeft: 3 }));

function allowance(world: World, lastChange?: Date): ChangeAllowance & { waitDays: number } {
  const end = lastChange && minutesAfter(lastChange, DAYS_BETWEEN_CHANGES * DAY);
  const waitDays = end ? Math.max(0, Math.ceil((end.getTime() - world.now().getTime()) / (DAY * 60_000))) : 0;
  return { changeFlag: waitDays ? 0 : 1, waitDays };
}

// Password

export function changePassword(world: World, engineer: Engineer, oldPwd: string, newPwd: string) {
  if (engineer.info.hasPwd && engineer.password !== oldPwd) refuse("旧密码错误，请重新输入");
  engineer.password = newPwd;
  engineer.info.hasPwd = 1;
  closeSessionsOf(world, engineer);
}

// Mobile number

function refuseUnlessFree(world: World, engineer: Engineer, mobile: string) {
  if (!/^1[3-9]\d{9}$/.test(mobile)) refuse("手机号格式不正确");
  const owner = engineerByMobile(world, mobile);
  if (owner === engineer) refuse("新手机号与当前手机号相同");
  if (owner) refuse("该手机号已绑定其他账号");
}

export const mobileAllowance = (world: World, engineer: Engineer) =>
  allowance(world, securityOf(engineer).mobileChangedAt);

export function sendCodeToNewMobile(world: World, engineer: Engineer, mobile: string) {
  refuseUnlessFree(world, engineer, mobile);
  sendCode(world, mobile, "changeMobile");
}

export function changeMobile(world: World, engineer: Engineer, mobile: string, vcode: string) {
  const { waitDays } = mobileAllowance(world, engineer);
  if (waitDays) refuse(`${waitDays}天后才能再次更换手机号`);
  refuseUnlessFree(world, engineer, mobile);
  redeemCode(world, mobile, "changeMobile", vcode);
  engineer.mobile = mobile;
  securityOf(engineer).mobileChangedAt = world.now();
}

export const confirmationInfo = (engineer: Engineer) => ({
  mobile: engineer.mobile,
  leftCount: securityOf(engineer).confirmationsLeft,
});

export function confirmMobile(world: World, engineer: Engineer, code: string) {
  const security = securityOf(engineer);
  if (!security.confirmationsLeft) refuse("验证次数已用完");
  const result = isRightCode(world, engineer.mobile, "confirmMobile", code);
  if (!result) security.confirmationsLeft -= 1;
  return { result, leftCount: security.confirmationsLeft };
}

// WeChat

export const wechatAllowance = (world: World, engineer: Engineer) => ({
  ...allowance(world, securityOf(engineer).wechatChangedAt),
  engineerMobile: engineer.mobile,
});

/** Opens a change of the WeChat account. If the answer was lost, the app can send the same `vcode` again. */
export function openWechatChange(world: World, engineer: Engineer, vcode: string) {
  const security = securityOf(engineer);
  if (security.wechatChange?.vcode !== vcode) redeemCode(world, engineer.mobile, "changeWx", vcode);
  security.wechatChange = { vcode, openedAt: world.now(), isDone: false };
}

/**
 * Returns the page that the QR code opens after the WeChat sign-in. "newcomer" is a WeChat account that no engineer
 * uses yet.
 */
export const wechatChangeLink = ({ mobile }: Engineer, vcode: string) =>
  `/tvd/appnew/pages/user/changeWechat?${new URLSearchParams({ mobile, vcode, wxOpenId: "newcomer" })}`;

export function confirmWechatChange(world: World, mobile: string, vcode: string, account: string) {
  const engineer = engineerByMobile(world, mobile) ?? refuse("没有找到该账号");
  const { wechatChange } = securityOf(engineer);
  const isOpen = wechatChange && minutesAfter(wechatChange.openedAt, QR_HOLDS_MINUTES) > world.now();
  if (!isOpen || wechatChange.vcode !== vcode) return refuse("二维码已失效，请重新获取");
  if (world.engineers.some((one) => one !== engineer && wechatOf(one).account === account))
    refuse("该微信已绑定其他账号");
  wechatOf(engineer).account = account;
  wechatChange.isDone = true;
  securityOf(engineer).wechatChangedAt = world.now();
}

// Name and account

/** Requests a new name and identity card number. Both change when the back office has approved them. */
export const changePerson = (world: World, engineer: Engineer, name: string, idCardNo: string) =>
  submitCheck(world, engineer, "realName", { pictures: [], texts: [name, idCardNo] });

/** Closes the account and ends its sessions, except for `token`: that phone signs out by itself. */
export function closeAccount(world: World, engineer: Engineer, token: string, deletesPersonalData: boolean) {
  if (ordersOf(world, engineer).some(({ job }) => !["paid", "cancelled"].includes(job.stage)))
    refuse("您还有未完成的订单，请完成后再申请");
  if (toCents(walletOf(world, engineer).totalBalance) > 0) refuse("您的账户还有余额，请提现后再申请");
  if (validWithdrawals(engineer).some(({ state }) => state !== "已打款"))
    refuse("您有一笔提现还在处理中，请到账后再申请");
  if (Number(engineer.info.depositAmount) > 0) refuse("您的保证金还没有退还，请退还后再申请");
  engineer.barred = "该账号已注销，无法登录";
  if (deletesPersonalData) {
    engineer.info.name = "已注销";
    Object.assign(engineer.profile, { address: "", urgentMobile: "" });
  }
  closeSessionsOf(world, engineer, token);
}
