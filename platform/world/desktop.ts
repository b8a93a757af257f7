/** The platform's desktop front end, which an engineer lets in with his phone. */
import { randomUUID } from "node:crypto";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { minutesAfter } from "./times";
import type { World } from "./world";

const MINUTES_GOOD = 5;

/** A computer that shows a code and waits. */
interface Desktop {
  uuid: string;
  at: Date;
  /** Who has let it in, by his number. */
  signedInAs?: string;
}

/** The newest first. */
export const desktops = slice<World, Desktop[]>(() => []);

export function openDesktop(world: World): Desktop {
  const desktop = { uuid: randomUUID(), at: world.now() };
  desktops(world).unshift(desktop);
  return desktop;
}

export function letDesktopIn(world: World, { mobile }: Engineer, uuid?: string) {
  const desktop = desktops(world).find((one) => one.uuid === uuid);
  if (!desktop || desktop.signedInAs || minutesAfter(desktop.at, MINUTES_GOOD) < world.now())
    refuse("二维码已失效，请刷新后重新扫码");
  desktop.signedInAs = mobile;
}
