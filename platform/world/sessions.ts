import { randomUUID } from "node:crypto";
import { LOGIN_EXPIRED, NOT_REGISTERED } from "@/apis/errorCodes";
import { refuse } from "../refusal";
import { engineerById, type Engineer } from "./engineers";
import type { World } from "./world";

export function openSession(world: World, engineer: Engineer): string {
  const token = randomUUID();
  world.sessions.set(token, engineer.id);
  return token;
}

export const findEngineer = (world: World, token: string) => engineerById(world, world.sessions.get(token));

/** Refuses with the code that sends the app to sign-in, or to registration when the account is gone. */
export function engineerBehind(world: World, token: string): Engineer {
  if (!world.sessions.has(token)) refuse("登录已过期，请重新登录", LOGIN_EXPIRED);
  return findEngineer(world, token) ?? refuse("您还未注册，请先注册", NOT_REGISTERED);
}

export function closeSession(world: World, token: string) {
  world.sessions.delete(token);
}

/** Signs an engineer out on all his phones, or on all but the one with this token. */
export function closeSessionsOf(world: World, engineer: Engineer, except?: string) {
  for (const [token, id] of world.sessions) {
    if (id === engineer.id && token !== except) world.sessions.delete(token);
  }
}
