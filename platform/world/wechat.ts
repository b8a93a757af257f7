import { randomUUID } from "node:crypto";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import type { World } from "./world";

/** The stand-in for WeChat: who is signed in there is told by the codes it hands to the app. */
interface Wechat {
  /** Sign-in codes to WeChat accounts. */
  codes: Map<string, string>;
  /** Tickets for registration to the WeChat accounts they will bind. */
  toBind: Map<string, string>;
  /** Ids of the engineers whom the platform's account may write to. */
  readers: Set<number>;
}

export const wechat = slice<World, Wechat>(() => ({
  codes: new Map(),
  toBind: new Map(),
  readers: new Set(),
}));

/** The WeChat account with which an engineer may sign in. */
export const wechatOf = slice((engineer: Engineer): { account?: string } =>
  engineer.id === 10001 ? { account: "chen" } : {},
);

export function newWechatCode(world: World, account: string): string {
  const code = randomUUID();
  wechat(world).codes.set(code, account);
  return code;
}

/** A code is good once. */
export function accountBehind(world: World, code: string): string {
  const account = wechat(world).codes.get(code) ?? refuse("微信授权已失效，请重新授权");
  wechat(world).codes.delete(code);
  return account;
}

/** A ticket by which a WeChat account is known until an engineer is bound to it. */
export function ticketFor(world: World, account: string): { uuid: string } {
  const uuid = randomUUID();
  wechat(world).toBind.set(uuid, account);
  return { uuid };
}

export const accountToBind = (world: World, uuid: string): string =>
  wechat(world).toBind.get(uuid) ?? refuse("微信授权已失效，请重新授权");
