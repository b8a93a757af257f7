/*
 * Builds the profile page of an engineer and changes its avatar and emergency number. The avatar
 * key lives in a slice beside the engineer, while the number is written into the engineer's own
 * profile. Both changes check their input first, so a refused one leaves the old value.
 */
import type { Profile } from "@/apis/catalogue/profile";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { growthOf } from "./growth";
import { papersOf } from "./identity";
import { slice } from "./slice";
import { files } from "./storage";
import type { World } from "./world";

/** Storage key of the avatar that the engineer has chosen. Until then, the approved portrait is shown. */
const chosenAvatar = slice<Engineer, { key: string }>(() => ({ key: "" }));

function avatarOf(engineer: Engineer): string {
  const { portrait } = papersOf(engineer);
  // An empty key falls through to the first picture of a passed portrait, then to "", which
  // `profileOf` passes on without asking for a file address.
  return chosenAvatar(engineer).key || (portrait?.state === "passed" && portrait.pictures[0]) || "";
}

export function changeAvatar(world: World, engineer: Engineer, key: string) {
  if (!files(world).has(key)) refuse("头像没有上传成功，请重新上传");
  chosenAvatar(engineer).key = key;
}

export function profileOf(engineer: Engineer, fileAddress: (key: string) => string): Profile {
  const { info, mobile, profile } = engineer;
  const avatar = avatarOf(engineer);
  return {
    name: info.name,
    mobile,
    avatarUrl: avatar && fileAddress(avatar),
    starLevelName: growthOf(engineer).levelName,
    idAuth: info.idAuth,
    urgentMobile: profile.urgentMobile,
    address: profile.address.replaceAll("|", ""),
  };
}

export function changeUrgentMobile(engineer: Engineer, urgentMobile: string) {
  // The anchors demand exactly eleven digits, so spaces or a country code are refused.
  if (!/^1[3-9]\d{9}$/.test(urgentMobile)) refuse("手机号格式不正确");
  if (urgentMobile === engineer.mobile) refuse("紧急联系人不能是您本人");
  engineer.profile.urgentMobile = urgentMobile;
}
