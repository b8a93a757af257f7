// Face checks, which engineers do in another app. The platform starts them here and asks for the result afterwards.
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { changeLimits } from "./limits";
import { slice } from "./slice";
import type { World } from "./world";

interface FaceCheck {
  registerNo: string;
  engineerId: number;
  /** False until the other app has recognised the engineer's face. */
  isSelf: boolean;
}

const faceChecks = slice<World, FaceCheck[]>(() => []);

export function startFaceCheck(world: World, engineer: Engineer): FaceCheck {
  const check = { registerNo: `F${1001 + faceChecks(world).length}`, engineerId: engineer.id, isSelf: false };
  faceChecks(world).push(check);
  return check;
}

export const linkOf = ({ registerNo }: FaceCheck) =>
  `alipays://platformapi/startapp?appId=stand-in&registerNo=${registerNo}`;

/**
 * Saves the result of the face check that was opened with this link, and returns the check; undefined for other
 * links.
 */
export function showFace(world: World, link: string, isSelf: boolean) {
  const check = faceChecks(world).find((one) => link.endsWith(`registerNo=${one.registerNo}`));
  if (check) check.isSelf = isSelf;
  return check;
}

/** Returns whether the face check passed; if so, later orders need none. */
export function resultOf(world: World, engineer: Engineer, registerNo: string): boolean {
  const check = faceChecks(world).find(
    (one) => one.registerNo === registerNo && one.engineerId === engineer.id,
  );
  if (!check) return refuse("没有找到该认证");
  if (check.isSelf) changeLimits(world, engineer, { needAlipayEbppVerify: 0 });
  return check.isSelf;
}
