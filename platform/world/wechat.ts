import { randomUUID } from "node:crypto";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import type { World } from "./world";

/** A simulated WeChat. Its codes identify the WeChat account that is signed in on the phone. */
interface Wechat {
  /** WeChat accounts by sign-in code. */
  codes: Map<string, string>;
  /** WeChat accounts by registration ticket. Registering with the ticket binds the account to the new engineer. */
  toBind: Map<string, string>;
  /** Ids of the engineers to whom the platform's WeChat account may write. */
  readers: Set<number>;
}

export const wechat = slice<World, Wechat>(() => ({
  codes: new Map(),
  toBind: new Map(),
  readers: new Set(),
}));

/** The WeChat account with which an engineer can sign in. */
export const wechatOf = slice((engineer: Engineer): { account?: string } =>
  engineer.id === 10001 ? { account: "chen" } : {},
);

export function newWechatCode(world: World, account: string): string {
  const code = randomUUID();
  wechat(world).codes.set(code, account);
  return code;
}

/** Returns the WeChat account for a sign-in code. Each code works once. */
export function accountBehind(world: World, code: string): string {
  const account = wechat(world).codes.get(code) ?? refuse("微信授权已失效，请重新授权");
  wechat(world).codes.delete(code);
  return account;
}

/** Returns a ticket that identifies a WeChat account until an engineer is bound to it. */
export function ticketFor(world: World, account: string): { uuid: string } {
  const uuid = randomUUID();
  wechat(world).toBind.set(uuid, account);
  return { uuid };
}

export const accountToBind = (world: World, uuid: string): string =>
  wechat(world).toBind.get(uuid) ?? refuse("微信授权已失效，请重新授权");
