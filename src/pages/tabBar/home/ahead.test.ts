import { expect, test, vi } from "vitest";
import { $store } from "@/store";
import { countOrders, countOrdersAhead } from "./ahead";

const ask = vi.hoisted(() => vi.fn());
vi.mock("@/apis", () => ({ $apis: { indexOrderStatisticsApi: ask } }));

test.each<[string, meanwhile: () => unknown, takes: number]>([
  ["at once", () => {}, 1],
  ["when another page has asked already", countOrders, 2],
  ["as another engineer", () => $store.commit("SET_TOKEN", "HERS"), 2],
  ["much later", () => vi.setSystemTime(Date.now() + 60_000), 2],
])("home opened %s shows what the start has asked for, if that still holds", async (_, meanwhile, takes) => {
  vi.useFakeTimers();
  $store.commit("SET_TOKEN", "HIS");
  ask.mockReset();
  for (const count of [1, 2]) ask.mockResolvedValueOnce({ data: { grabOrdersCount: count } });
  countOrdersAhead();
  await meanwhile();
  expect(await countOrders()).toEqual({ grabOrdersCount: takes });
  vi.useRealTimers();
});

test("what the start has asked for in vain is asked for again", async () => {
  ask.mockReset().mockRejectedValueOnce(new Error("no line")).mockResolvedValueOnce({ data: {} });
  countOrdersAhead();
  expect(await countOrders()).toEqual({});
});
