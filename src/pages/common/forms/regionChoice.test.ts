import { expect, test, vi } from "vitest";
import { useRegionLists } from "./regionChoice";

/** Answers that the servers have not sent yet, by the code that was asked for. */
const waiting = vi.hoisted(() => new Map<string, (fullname?: string) => void>());
const showFailure = vi.hoisted(() => vi.fn());
vi.mock("@/common/showFailure", () => ({ showFailure }));
vi.mock("@/apis", () => ({
  $apis: {
    getDistrictInfo: ({ districtId }: { districtId: string }) =>
      new Promise((resolve, reject) =>
        waiting.set(districtId, (fullname) =>
          fullname ? resolve({ data: { result: [{ id: 1, fullname }] } }) : reject(new Error("lost")),
        ),
      ),
  },
}));

test.each<[string, (regions: ReturnType<typeof useRegionLists>) => unknown, string | undefined]>([
  ["a late answer for another province", ({ load }) => load("city", "上海"), "上海市"],
  ["a late answer after the level was emptied", ({ empty }) => empty("city"), undefined],
])("ignores %s, and its failure", async (_case, chooseOther, shown) => {
  for (const late of ["杭州市", undefined]) {
    const regions = useRegionLists();
    const first = regions.load("city", "浙江");
    const second = chooseOther(regions);
    waiting.get("上海")?.("上海市");
    await second;
    waiting.get("浙江")?.(late);
    await first;
    expect(regions.lists.value.city?.[0].fullname).toBe(shown);
    expect(regions.retry.value).toBeUndefined();
  }
  expect(showFailure).not.toHaveBeenCalled();
});
