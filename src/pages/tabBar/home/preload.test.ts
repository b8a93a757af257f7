import { expect, test, vi } from "vitest";
import { $store } from "@/store";
import { countOrders, preloadOrderCounts } from "./preload";

const ask = vi.hoisted(() => vi.fn());
vi.mock("@/apis", () => ({ $apis: { indexOrderStatisticsApi: ask } }));

test.each<[string, meanwhile: () => unknown, takes: number]>([
  ["at once", () => {}, 1],
  ["after another page has used them", countOrders, 2],
  ["as another engineer", () => $store.commit("SET_TOKEN", "OTHER"), 2],
  ["much later", () => vi.setSystemTime(Date.now() + 60_000), 2],
])(
  "home, opened %s, shows the counts that the start has requested if they are still valid",
  async (_, meanwhile, takes) => {
    vi.useFakeTimers();
    $store.commit("SET_TOKEN", "FIRST");
    ask.mockReset();
    for (const count of [1, 2]) ask.mockResolvedValueOnce({ data: { grabOrdersCount: count } });
    preloadOrderCounts();
    await meanwhile();
    expect(await countOrders()).toEqual({ grabOrdersCount: takes });
    vi.useRealTimers();
  },
);

test("requests the counts again if the start's request has failed", async () => {
  ask.mockReset().mockRejectedValueOnce(new Error("no network")).mockResolvedValueOnce({ data: {} });
  preloadOrderCounts();
  expect(await countOrders()).toEqual({});
});
