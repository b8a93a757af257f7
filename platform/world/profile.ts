import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import { refuse } from "../refusal";
import { CATEGORIES, ORDER_TYPES, RADII } from "./configuration";
import type { Engineer } from "./engineers";
import { listIn } from "./lists";

export const serviceProfile = ({ profile }: Engineer): ServiceBaseInfo => ({
  configs: { categoryList: CATEGORIES, orderTypes: ORDER_TYPES, radiusList: RADII },
  baseInfo: profile,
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
