// Automatic offers, which the platform makes for an engineer by the prices set for each service category.
import type { AutoOfferBody, AutoOfferCategory, AutoOfferConfig } from "@/apis/catalogue/autoOffers";
import type { Sent } from "../answer";
import { Refusal, refuse } from "../refusal";
import { offer, offerOf, offersLeftToday } from "./bidding";
import { CATEGORIES } from "./configuration";
import { serves, type Engineer } from "./engineers";
import { listIn } from "./lists";
import { isFree, type Order } from "./orders";
import { ordersIn } from "./ownOrders/lists";
import { slice } from "./slice";
import type { World } from "./world";

type Settings = Pick<AutoOfferConfig, "offerConfig" | "cityInfo"> & { offerAreas: Record<string, string[]> };

/** Service categories for which engineers can turn on automatic offers. */
const OFFERED_CATEGORIES = [1, 4, 5, 11];
const ORDERS_NEEDED = 5;

const settingsOf = slice<Engineer, Record<string, Settings>>(() => ({}));

const noSettings = (): Settings => ({
  offerConfig: { enable: 0, installPrice: 0, repairPrice: 0 },
  cityInfo: { city: "", cityCode: "" },
  offerAreas: {},
});

export const autoOfferCategories = (engineer: Engineer): AutoOfferCategory[] =>
  OFFERED_CATEGORIES.map((category) => ({
    category,
    categoryDesc: CATEGORIES[category] ?? "",
    enable: settingsOf(engineer)[category]?.offerConfig.enable ?? 0,
    hasCategory: serves(engineer, category) ? 1 : 0,
  }));

const conditionsOf = (world: World, engineer: Engineer): AutoOfferConfig["requiredCond"] => ({
  idAuth: engineer.info.idAuth === "1",
  depositCondPassed: Number(engineer.info.depositAmount) > 0,
  orderCountPassed: ["waitSettle", "paid"].flatMap((list) => ordersIn(world, engineer, list)).length,
});

export const autoOfferConfig = (world: World, engineer: Engineer, category: number): AutoOfferConfig => ({
  ...(settingsOf(engineer)[category] ?? noSettings()),
  requiredCond: conditionsOf(world, engineer),
});

export function saveAutoOffers(world: World, engineer: Engineer, body: Sent<AutoOfferBody>) {
  const category = Number(body.category);
  const { idAuth, depositCondPassed, orderCountPassed } = conditionsOf(world, engineer);
  if (!serves(engineer, category)) refuse("您的服务信息中没有该服务品类");
  if (!idAuth || !depositCondPassed || Number(orderCountPassed) < ORDERS_NEEDED) {
    refuse("您还未满足自动报价的开启条件");
  }
  const cityInfo = JSON.parse(body.cityInfo) as Settings["cityInfo"];
  const offerAreas: Settings["offerAreas"] = {};
  for (const area of listIn(body.offerAreas)) {
    const [district = "", street = ""] = area.split("|");
    (offerAreas[`${cityInfo.city}|${district}`] ??= []).push(street);
  }
  const [installPrice, repairPrice] = [body.installPrice, body.repairPrice].map(Number);
  if (!installPrice && !repairPrice) refuse("请填写单价");
  if (!Object.keys(offerAreas).length) refuse("请选择服务区域");
  settingsOf(engineer)[category] = {
    offerConfig: { enable: 1, installPrice, repairPrice },
    cityInfo,
    offerAreas,
  };
  offerAutomatically(world, engineer);
}

/** Turns automatic offers off for a category; its settings are kept for the next time. */
export function closeAutoOffers(engineer: Engineer, category: number) {
  const settings = settingsOf(engineer)[category];
  if (settings) settings.offerConfig.enable = 0;
}

/** Returns the engineer's price for an order, or 0 if they want no such jobs in its area. */
function priceFor({ category, type, customer }: Order, engineer: Engineer): number {
  const { offerConfig, offerAreas } = settingsOf(engineer)[category] ?? noSettings();
  // Compare only the district, because orders in the hall do not name the street.
  const isInArea = Object.keys(offerAreas).some((area) =>
    customer.district.endsWith(area.split("|").at(-1) ?? area),
  );
  const prices = [offerConfig.repairPrice, offerConfig.installPrice];
  return offerConfig.enable && isInArea ? Number(prices[type] ?? 0) : 0;
}

/** Makes offers for the orders in the hall until the engineer's offers for today are used up. */
export function offerAutomatically(world: World, engineer: Engineer) {
  for (const order of world.orders) {
    const price = priceFor(order, engineer);
    if (!price || order.kind !== "offer" || !isFree(order) || offerOf(order, engineer)) continue;
    if (!offersLeftToday(world, engineer)) return;
    try {
      offer(world, engineer, order.orderNo, price);
    } catch (reason) {
      // Skip this order: the engineer may not take orders now, or their price is too low.
      if (!(reason instanceof Refusal)) throw reason;
    }
  }
}
