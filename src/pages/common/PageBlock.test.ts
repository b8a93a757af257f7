import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { h, nextTick, ref } from "vue";
import PageBlock from "./PageBlock.vue";

const odd = () => {
  throw new TypeError("odd record");
};
const OddPart = { setup: odd, render: () => "" };

test.each([
  ["the page's slot throws an error", odd],
  ["a component in it throws an error during setup", () => h(OddPart)],
])(
  "a block reports that it is incomplete, and the rest of the page is shown, when %s",
  async (_, drawOddRecord) => {
    const isOdd = ref(false);
    const report = vi.fn();
    const draw = () => (isOdd.value ? drawOddRecord() : "fee");
    const page = mount(() => [h(PageBlock, draw), h(PageBlock, () => "address")], {
      global: { config: { errorHandler: report } },
    });
    isOdd.value = true;
    await nextTick();
    expect(page.text()).toMatch(/没能完整显示.*address/);
    expect(report).toHaveBeenCalled();

    isOdd.value = false;
    await page.get("button").trigger("click");
    expect(page.text()).toBe("feeaddress");
  },
);

test("a block counts as complete after a tap in it has failed", async () => {
  const report = vi.fn();
  const page = mount(() => h(PageBlock, () => h("b", { onClick: odd }, "fee")), {
    global: { config: { errorHandler: report } },
  });
  await page.get("b").trigger("click");
  expect(report).toHaveBeenCalledOnce();
  expect(page.text()).toBe("fee");
});
