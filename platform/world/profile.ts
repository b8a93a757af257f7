import type { Profile } from "@/apis/catalogue/profile";
import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import { refuse } from "../refusal";
import { CATEGORIES, ORDER_TYPES, RADII } from "./configuration";
import type { Engineer } from "./engineers";
import { growthOf } from "./growth";
import { needsPortrait, papersOf } from "./identity";
import { listIn } from "./lists";
import { slice } from "./slice";
import { files } from "./storage";
import type { World } from "./world";

export const serviceProfile = (engineer: Engineer): ServiceBaseInfo => ({
  configs: { categoryList: CATEGORIES, orderTypes: ORDER_TYPES, radiusList: RADII },
  baseInfo: { ...engineer.profile, needUploadHalfLengthPortrait: needsPortrait(engineer) ? 1 : 0 },
});

/** The key of the picture that he has chosen; until then his portrait stands for it. */
const chosenAvatar = slice<Engineer, { key: string }>(() => ({ key: "" }));

function avatarOf(engineer: Engineer): string {
  const { portrait } = papersOf(engineer);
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
    address: profile.address,
  };
}

export function changeUrgentMobile(engineer: Engineer, urgentMobile: string) {
  if (!/^1[3-9]\d{9}$/.test(urgentMobile)) refuse("手机号格式不正确");
  if (urgentMobile === engineer.mobile) refuse("紧急联系人不能是您本人");
  engineer.profile.urgentMobile = urgentMobile;
}

/** The popup saves one field at a time; lists come as JSON. */
export function saveProfileField({ profile }: Engineer, field: string, value: string) {
  if (field === "serviceCategoryList" || field === "serviceOrderTypes") profile[field] = listIn(value);
  else if (field === "serviceRadius") profile.serviceRadius = listIn(value)[0] ?? value;
  else if (field === "address") profile.address = value.replaceAll("|", "");
  else if (field === "urgentMobile") profile.urgentMobile = value;
  else if (field === "serviceCity" || field === "serviceDistrict") profile[field] = value;
  else refuse(`服务资料没有该字段：${field}`);
}
