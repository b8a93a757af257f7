import type { AutoOfferBody, AutoOfferConfig } from "@/apis/catalogue/autoOffers";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import type { Question } from "@/pages/common/forms/formCheck";

/** The kinds of order for which offers are made, by the field that holds their unit price. */
export const serviceTypes = { installPrice: "安装", repairPrice: "维修" };
export type PriceField = keyof typeof serviceTypes;

const priceFields = Object.keys(serviceTypes) as PriceField[];

export interface Area {
  district: string;
  streets: string[];
}

/** The city and its areas. `code` identifies the city, so that a stored draft never mixes the areas of two cities. */
interface ServedCity {
  code: string;
  /** Province and city, such as "浙江省|杭州市". */
  city: string;
  areas: Area[];
}

export interface AutoOfferForm {
  types: PriceField[];
  prices: Record<PriceField, string>;
  served: ServedCity;
}

interface PriceLimits extends Record<PriceField, number> {
  hint: string;
}

/** The highest unit prices in yuan, by category. In other categories the app accepts any price from 1 yuan. */
const limits: Record<string, PriceLimits | undefined> = {
  1: { installPrice: 70, repairPrice: 60, hint: "*门锁安装单价不得超过70元，维修单价不得超过60元" },
  11: { installPrice: 60, repairPrice: 60, hint: "*浴霸自动报价最高不得超过60" },
};
const LOWEST_PRICE = 1;

export const priceHint = (category: NumberLike) => limits[category]?.hint;

/** Returns the price fields of the ticked order types, in the order of the form. */
export const tickedTypes = ({ types }: AutoOfferForm) => priceFields.filter((field) => types.includes(field));

function priceProblem(price: string, most = Infinity): string | undefined {
  const yuan = Number(price);
  if (yuan < LOWEST_PRICE) return `单价不能低于${LOWEST_PRICE}`;
  if (yuan > most) return `单价不能高于${most}`;
  return Number.isInteger(yuan) ? undefined : "单价必须为整数";
}

export function questionsOf(category: NumberLike, form: AutoOfferForm): Question[] {
  const priceQuestion = (field: PriceField): Question => {
    const wrong = priceProblem(form.prices[field], limits[category]?.[field]);
    return {
      name: field,
      answer: form.prices[field],
      missing: `请输入${serviceTypes[field]}单价`,
      wrong: wrong && serviceTypes[field] + wrong,
    };
  };
  return [
    { name: "types", answer: form.types, missing: "请选择服务类型" },
    ...tickedTypes(form).map(priceQuestion),
    { name: "city", answer: form.served.city, missing: "请选择服务城市" },
    { name: "areas", answer: form.served.areas, missing: "请选择服务区域" },
  ];
}

export const isOn = ({ offerConfig }: Partial<AutoOfferConfig>) => Boolean(offerConfig?.enable);

/** Fills the form with the settings that the servers have. */
export function formOf({ offerConfig, cityInfo, offerAreas }: Partial<AutoOfferConfig>): AutoOfferForm {
  const priceOf = (field: PriceField) =>
    Number(offerConfig?.[field]) > 0 ? String(offerConfig?.[field]) : "";
  const prices = { installPrice: priceOf("installPrice"), repairPrice: priceOf("repairPrice") };
  const types = priceFields.filter((field) => prices[field]);
  return {
    types,
    prices,
    served: {
      code: cityInfo?.city ? String(cityInfo.cityCode) : "",
      city: cityInfo?.city ?? "",
      areas: Object.entries((cityInfo?.city && offerAreas) || {}).map(([names, streets]) => ({
        district: names.split("|")[2] ?? "",
        streets: listOf(streets),
      })),
    },
  };
}

/** A district without streets is sent as a street of the same name. */
const streetsIn = ({ district, streets }: Area) => (streets.length ? streets : [district]);

export function bodyOf(category: NumberLike, form: AutoOfferForm): AutoOfferBody {
  const { served } = form;
  const priceOf = (field: PriceField) => (form.types.includes(field) ? Number(form.prices[field]) : "");
  return {
    category,
    installPrice: priceOf("installPrice"),
    repairPrice: priceOf("repairPrice"),
    enable: 1,
    cityInfo: JSON.stringify({ city: served.city, cityCode: served.code }),
    offerAreas: JSON.stringify(
      served.areas.flatMap((area) => streetsIn(area).map((street) => `${area.district}|${street}`)),
    ),
  };
}

/** Returns whether both bodies mean the same settings. Servers may return the areas in another order. */
export function isSameBody(one: AutoOfferBody, other: AutoOfferBody): boolean {
  const textOf = ({ offerAreas, ...others }: AutoOfferBody) =>
    JSON.stringify([others, (JSON.parse(offerAreas) as string[]).toSorted()]);
  return textOf(one) === textOf(other);
}
