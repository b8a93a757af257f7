// Sign-in to the platform's desktop front end: the engineer scans its QR code with the app.
import { randomUUID } from "node:crypto";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { minutesAfter } from "./times";
import type { World } from "./world";

const MINUTES_GOOD = 5;

/** A computer that shows a QR code and waits for the sign-in. */
interface Desktop {
  uuid: string;
  at: Date;
  /** Mobile number of the engineer who has scanned the code. */
  signedInAs?: string;
}

/** All computers that have shown a QR code, newest first. */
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
