import type { LoginAnswer, RegisterBody, SmsCodeBody } from "@/apis/catalogue/session";
import { refuse } from "../refusal";
import { redeemCode, sendCode, solveCaptcha } from "./codes";
import { engineerByMobile, newEngineer, type Engineer } from "./engineers";
import { invitationOf, isInviteCode, noteInvitation } from "./invitations";
import { openSession } from "./sessions";
import { slice } from "./slice";
import { accountBehind, accountToBind, ticketFor, wechatOf } from "./wechat";
import type { World } from "./world";

const WRONG_PASSWORDS = 5;
const LOCKED_MINUTES = 10;

/** Times of failed sign-ins, by mobile number. */
const wrongPasswords = slice<World, Map<string, number[]>>(() => new Map());

const registered = (world: World, mobile: string) =>
  engineerByMobile(world, mobile) ?? refuse("该手机号尚未注册，请先注册");

function letIn(world: World, engineer: Engineer): LoginAnswer {
  if (engineer.barred) refuse(engineer.barred);
  return { loginInfo: { status: 1, token: openSession(world, engineer) } };
}

export function signInByPassword(world: World, mobile: string, password: string): LoginAnswer {
  const engineer = registered(world, mobile);
  const now = world.now().getTime();
  const recent = (wrongPasswords(world).get(mobile) ?? []).filter((at) => now - at < LOCKED_MINUTES * 60_000);
  if (recent.length >= WRONG_PASSWORDS) refuse(`密码错误次数过多，请${LOCKED_MINUTES}分钟后再试或找回密码`);
  if (engineer.password !== password) {
    wrongPasswords(world).set(mobile, [...recent, now]);
    refuse("手机号或密码错误");
  }
  wrongPasswords(world).delete(mobile);
  return letIn(world, engineer);
}

export function signInByCode(world: World, mobile: string, code: string): LoginAnswer {
  const engineer = registered(world, mobile);
  redeemCode(world, mobile, "login", code);
  return letIn(world, engineer);
}

/** Signs in with a WeChat account. If no engineer is bound to it, returns a ticket for registration instead. */
export function signInByWechat(world: World, code: string): LoginAnswer {
  const account = accountBehind(world, code);
  const engineer = world.engineers.find((one) => wechatOf(one).account === account);
  return engineer ? letIn(world, engineer) : ticketFor(world, account);
}

export function requestCode(world: World, { mobile, action, captchaKey, captchaVal }: SmsCodeBody) {
  solveCaptcha(world, captchaKey, captchaVal);
  if (action === "register") refuseIfTaken(world, mobile);
  else registered(world, mobile);
  sendCode(world, mobile, action);
}

function refuseIfTaken(world: World, mobile: string) {
  if (engineerByMobile(world, mobile)) refuse("该手机号已注册，请直接登录");
}

export function register(world: World, { mobile, password, vCode, uuid, ...rest }: RegisterBody) {
  refuseIfTaken(world, mobile);
  // Refuse only a code that the engineer typed, because it can be corrected. Wrong codes of invitation pages are
  // ignored.
  if (rest.inviteCode && !isInviteCode(world, rest.inviteCode)) refuse("邀请码不存在，请核对后重新输入");
  const wechatAccount = uuid ? accountToBind(world, uuid) : undefined;
  redeemCode(world, mobile, "register", vCode);
  const id = Math.max(...world.engineers.map((engineer) => engineer.id)) + 1;
  const { bindCode, appointeeCode, registerCode, inviteCode = registerCode, inviteRegisterAppointee } = rest;
  const codes = Object.entries({ bindCode, appointeeCode, inviteCode, inviteRegisterAppointee });
  const engineer = newEngineer(id, mobile, password);
  wechatOf(engineer).account = wechatAccount;
  for (const [name, code] of codes) if (code) invitationOf(engineer)[name] = code;
  if (inviteCode && isInviteCode(world, inviteCode)) {
    engineer.info.canBindInviteCode = 2;
    noteInvitation(world, engineer, inviteCode);
  }
  world.engineers.push(engineer);
  // Registering on an invitation page also signs the engineer in.
  return registerCode === undefined ? {} : letIn(world, engineer);
}

export function resetPassword(world: World, mobile: string, password: string, code: string) {
  const engineer = registered(world, mobile);
  redeemCode(world, mobile, "resetPassword", code);
  engineer.password = password;
  wrongPasswords(world).delete(mobile);
}
