import { expect, test } from "vitest";
import { hideLoading, maskTitle, messages, showLoading, showToast, withLoadingMask } from "./messages";

test("an action hides the toast that was shown before it, but not one that is shown while it runs", async () => {
  showToast("库存不足");
  const step = withLoadingMask("兑换中", async () => showToast("该商品已兑完"));
  expect(messages.toast).toBe("该商品已兑完");
  await step;
  expect(messages.toast).toBe("该商品已兑完");

  await withLoadingMask("兑换中", async () => {});
  expect(messages.toast).toBe("");
});

test.each([
  ["shows the title of the current request", undefined, "获取中"],
  ["keeps the title of the action during its queries", { keepsTitle: true }, "报名中"],
])("%s", async (_, options, title) => {
  await withLoadingMask(
    "报名中",
    async () => {
      showLoading("获取中", false);
      expect(maskTitle()).toBe(title);
      hideLoading();
      expect(maskTitle()).toBe("报名中");
    },
    options,
  );
});
