import type { HallSearch, HallSearchConfig } from "@/apis/catalogue/hall";
import type { NumberLike } from "@/apis/types";
import { invertObject } from "@/common/utils/records";

export type ConditionKey = "category" | "area" | "sort";
export type Choices = Record<ConditionKey, NumberLike[]>;

export interface Condition {
  key: ConditionKey;
  name: string;
  options: { label: string; value: NumberLike }[];
  /** Only one option at a time. */
  isSingle?: boolean;
}

const optionsOf = (values: Record<string, NumberLike> = {}) =>
  Object.entries(values).map(([label, value]) => ({ label, value }));

/** Several names may stand for one category; the last one shows. */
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

/** What the bar says of the chosen options; nothing when there are none. */
export function summaryOf({ name, options }: Condition, chosen: NumberLike[]): string {
  if (chosen.length > 1) return name;
  return options.find(({ value }) => value === chosen[0])?.label ?? "";
}

export function choose({ isSingle }: Condition, chosen: NumberLike[], value: NumberLike): NumberLike[] {
  if (isSingle) return [value];
  return chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value];
}

/** The servers read categories as texts and areas as their configuration has them, both as JSON. */
export const searchFields = ({ category, area, sort }: Choices, offersAgain: boolean): HallSearch => ({
  serviceCategoryList: JSON.stringify(category),
  serviceAreaList: JSON.stringify(area),
  orderByField: sort,
  ...(offersAgain && { reOffer: 1 }),
});

export const nothingChosen = searchFields({ category: [], area: [], sort: [] }, false);
