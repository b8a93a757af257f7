/** Face checks in another app: started here, done there, and asked for here afterwards. */
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { changeLimits } from "./limits";
import { slice } from "./slice";
import type { World } from "./world";

interface FaceCheck {
  registerNo: string;
  engineerId: number;
  /** Until the engineer has shown his face, nobody has been seen. */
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

/** The other app has been opened with this link. */
export function showFace(world: World, link: string, isSelf: boolean) {
  const check = faceChecks(world).find((one) => link.endsWith(`registerNo=${one.registerNo}`));
  if (check) check.isSelf = isSelf;
  return check;
}

/** Once he has been recognised, his next orders ask for no check. */
export function resultOf(world: World, engineer: Engineer, registerNo: string): boolean {
  const check = faceChecks(world).find(
    (one) => one.registerNo === registerNo && one.engineerId === engineer.id,
  );
  if (!check) return refuse("没有找到该认证");
  if (check.isSelf) changeLimits(world, engineer, { needAlipayEbppVerify: 0 });
  return check.isSelf;
}
