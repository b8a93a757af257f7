import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import type { NameByCode } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { radiusKey } from "@/pages/common/forms/serviceProfile";

const namesOf = (keys: ServerList<NumberLike>, names?: NameByCode) =>
  listOf(keys).flatMap((key) => names?.[key] ?? []);

/** The districts or streets of all areas; where none is named, the city. */
function areaNames(areas: ServerList<string>): string[] {
  const places = listOf(areas).map((area) => area.split("|"));
  const below = new Set(places.flatMap((names) => names.slice(2)).filter(Boolean));
  return below.size ? [...below] : (places.at(-1)?.slice(1, 2) ?? []);
}

/** An empty list stands for no promise. */
export const hasPromise = ({ careFreePromise }: ServiceBaseInfo["baseInfo"]) =>
  Boolean(careFreePromise) && !Array.isArray(careFreePromise);

/** The service profile in words, each empty where nothing is chosen. */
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
