import { randomInt, randomUUID } from "node:crypto";
import { Refusal, refuse } from "../refusal";
import { slice } from "./slice";
import type { World } from "./world";

const LIFETIME_MS = 5 * 60_000;
const WRONG_TRIES = 5;

interface Captcha {
  key: string;
  question: string;
  answer: string;
}

interface SmsCode {
  mobile: string;
  /** What the code was sent for; it is not valid for anything else. */
  action: string;
  code: string;
  sentAt: number;
  wrongTries: number;
}

interface Codes {
  captchas: Captcha[];
  /** SMS codes that were neither used nor replaced by a newer one, newest first. */
  sms: SmsCode[];
}

export const codes = slice<World, Codes>(() => ({ captchas: [], sms: [] }));

export function newCaptcha(world: World): Captcha {
  const [first, second] = [randomInt(2, 10), randomInt(1, 10)];
  const captcha = { key: randomUUID(), question: `${first} + ${second} = ?`, answer: String(first + second) };
  codes(world).captchas = [captcha, ...codes(world).captchas].slice(0, 20);
  return captcha;
}

/** Checks the answer to a picture captcha. Each picture can be tried once. */
export function solveCaptcha(world: World, key = "", answer = "") {
  const captcha = codes(world).captchas.find((one) => one.key === key);
  codes(world).captchas = codes(world).captchas.filter((one) => one !== captcha);
  if (captcha?.answer !== answer.trim()) refuse("图形验证码错误，请重新输入");
}

export function sendCode(world: World, mobile: string, action: string) {
  const code = String(randomInt(100_000, 1_000_000));
  const sent = { mobile, action, code, sentAt: world.now().getTime(), wrongTries: 0 };
  codes(world).sms = [
    sent,
    ...codes(world).sms.filter((old) => old.mobile !== mobile || old.action !== action),
  ];
}

/** Like `redeemCode`, but returns false for a wrong code instead of refusing. */
export function isRightCode(...given: Parameters<typeof redeemCode>): boolean {
  try {
    redeemCode(...given);
    return true;
  } catch (reason) {
    if (reason instanceof Refusal) return false;
    throw reason;
  }
}

/** Checks an SMS code and uses it up. Codes are valid for five minutes and five attempts. */
export function redeemCode(world: World, mobile: string, action: string, code: string) {
  const sent = codes(world).sms.find((one) => one.mobile === mobile && one.action === action);
  if (!sent || world.now().getTime() - sent.sentAt > LIFETIME_MS) refuse("验证码已失效，请重新获取");
  if (sent.code !== code) {
    sent.wrongTries += 1;
    if (sent.wrongTries >= WRONG_TRIES) forget(world, sent);
    refuse("验证码错误，请重新输入");
  }
  forget(world, sent);
}

function forget(world: World, sent: SmsCode) {
  codes(world).sms = codes(world).sms.filter((one) => one !== sent);
}
