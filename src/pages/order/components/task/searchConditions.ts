import type { HallSearch, HallSearchConfig } from "@/apis/catalogue/hall";
import type { NumberLike } from "@/apis/types";
import { invertObject } from "@/common/utils/records";

export type ConditionKey = "category" | "area" | "sort";
export type Choices = Record<ConditionKey, NumberLike[]>;

export interface Condition {
  key: ConditionKey;
  name: string;
  options: { label: string; value: NumberLike }[];
  /** Whether only one option of this filter can be chosen at a time. */
  isSingle?: boolean;
}

const optionsOf = (values: Record<string, NumberLike> = {}) =>
  Object.entries(values).map(([label, value]) => ({ label, value }));

/** Returns the categories by id. If a category has several names, the last one is shown. */
const categoriesOf = (values: Record<string, NumberLike> = {}) =>
  Object.entries(invertObject(values)).map(([value, label]) => ({ label, value }));

export function conditionsOf(config: HallSearchConfig, keys: readonly ConditionKey[]): Condition[] {
  const all: Condition[] = [
    { key: "category", name: "服务品类", options: categoriesOf(config.serviceCategoryList) },
    { key: "area", name: "服务区域", options: optionsOf(config.serviceAreaList) },
    { key: "sort", name: "排序", options: optionsOf(config.orderByList), isSingle: true },
  ];
  return all.filter(({ key }) => keys.includes(key));
}

/** Returns the chosen option's name, or the filter's name if several are chosen; empty if none is. */
export function summaryOf({ name, options }: Condition, chosen: NumberLike[]): string {
  if (chosen.length > 1) return name;
  return options.find(({ value }) => value === chosen[0])?.label ?? "";
}

export function choose({ isSingle }: Condition, chosen: NumberLike[], value: NumberLike): NumberLike[] {
  if (isSingle) return [value];
  return chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value];
}

/** Converts the choices for the servers: categories as texts and areas as configured, both as JSON. */
export const searchFields = ({ category, area, sort }: Choices, offersAgain: boolean): HallSearch => ({
  serviceCategoryList: JSON.stringify(category),
  serviceAreaList: JSON.stringify(area),
  orderByField: sort,
  ...(offersAgain && { reOffer: 1 }),
});

export const nothingChosen = searchFields({ category: [], area: [], sort: [] }, false);
