import { randomUUID } from "node:crypto";
import { refuse } from "../refusal";
import type { World } from "./world";

/** The stand-in for WeChat: who is signed in there is told by the codes it hands to the app. */
export interface Wechat {
  /** Sign-in codes to WeChat accounts. */
  codes: Map<string, string>;
  /** Tickets for registration to the WeChat accounts they will bind. */
  toBind: Map<string, string>;
  /** Ids of the engineers whom the platform's account may write to. */
  readers: Set<number>;
}

export const createWechat = (): Wechat => ({ codes: new Map(), toBind: new Map(), readers: new Set() });

export function newWechatCode(world: World, account: string): string {
  const code = randomUUID();
  world.wechat.codes.set(code, account);
  return code;
}

/** A code is good once. */
export function accountBehind(world: World, code: string): string {
  const account = world.wechat.codes.get(code) ?? refuse("微信授权已失效，请重新授权");
  world.wechat.codes.delete(code);
  return account;
}

export const accountToBind = (world: World, uuid: string): string =>
  world.wechat.toBind.get(uuid) ?? refuse("微信授权已失效，请重新授权");
