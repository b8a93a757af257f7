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

/** Returns the engineer of a session. Refuses with the error code that opens the sign-in or registration page. */
export function engineerBehind(world: World, token: string): Engineer {
  if (!world.sessions.has(token)) refuse("登录已过期，请重新登录", LOGIN_EXPIRED);
  return findEngineer(world, token) ?? refuse("您还未注册，请先注册", NOT_REGISTERED);
}

export function closeSession(world: World, token: string) {
  world.sessions.delete(token);
}

/** Ends an engineer's sessions on all phones, except for the one with the token `except`. */
export function closeSessionsOf(world: World, engineer: Engineer, except?: string) {
  for (const [token, id] of world.sessions) {
    if (id === engineer.id && token !== except) world.sessions.delete(token);
  }
}
