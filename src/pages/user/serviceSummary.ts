import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import type { NameByCode } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { radiusKey } from "@/pages/common/forms/serviceProfile";

const namesOf = (keys: ServerList<NumberLike>, names?: NameByCode) =>
  listOf(keys).flatMap((key) => names?.[key] ?? []);

/** Returns the districts and streets of all areas, or the city if none is named. */
function areaNames(areas: ServerList<string>): string[] {
  const places = listOf(areas).map((area) => area.split("|"));
  const below = new Set(places.flatMap((names) => names.slice(2)).filter(Boolean));
  return below.size ? [...below] : (places.at(-1)?.slice(1, 2) ?? []);
}

/** Whether the engineer has made the service promise. If not, the servers may send an empty list. */
export const hasPromise = ({ careFreePromise }: ServiceBaseInfo["baseInfo"]) =>
  Boolean(careFreePromise) && !Array.isArray(careFreePromise);

/** Returns the service profile as texts to show. Each is empty if nothing is chosen. */
export function serviceSummary({ configs = {}, baseInfo = {} }: Partial<ServiceBaseInfo> = {}) {
  const { serviceCategoryList, serviceOrderTypes, serviceRadius, recruitAreas, contractCategoryDescArr } =
    baseInfo;
  const categories = namesOf(serviceCategoryList, configs.categoryList);
  return {
    categories: categories.map((name) => name.replace("智能", "")).join("、"),
    orderTypes: namesOf(serviceOrderTypes, configs.orderTypes).join("、"),
    radius: configs.radiusList?.[radiusKey(serviceRadius)] ?? "",
    areas: areaNames(recruitAreas).join("、"),
    contractCategories: listOf(contractCategoryDescArr).join("、"),
  };
}
