import type { Profile } from "@/apis/catalogue/profile";
import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import { refuse } from "../refusal";
import { CATEGORIES, ORDER_TYPES, RADII } from "./configuration";
import type { Engineer } from "./engineers";
import { needsPortrait } from "./identity";
import { listIn } from "./lists";

export const serviceProfile = (engineer: Engineer): ServiceBaseInfo => ({
  configs: { categoryList: CATEGORIES, orderTypes: ORDER_TYPES, radiusList: RADII },
  baseInfo: { ...engineer.profile, needUploadHalfLengthPortrait: needsPortrait(engineer) ? 1 : 0 },
});

export const profileOf = ({ info, mobile, profile }: Engineer): Profile => ({
  name: info.name,
  mobile,
  idAuth: info.idAuth,
  urgentMobile: profile.urgentMobile,
  address: profile.address,
});

/** The popup saves one field at a time; lists come as JSON. */
export function saveProfileField({ profile }: Engineer, field: string, value: string) {
  if (field === "serviceCategoryList" || field === "serviceOrderTypes") profile[field] = listIn(value);
  else if (field === "serviceRadius") profile.serviceRadius = listIn(value)[0] ?? value;
  else if (field === "address") profile.address = value.replaceAll("|", "");
  else if (field === "urgentMobile") profile.urgentMobile = value;
  else if (field === "serviceCity" || field === "serviceDistrict") profile[field] = value;
  else refuse(`服务资料没有该字段：${field}`);
}
