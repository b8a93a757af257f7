import { expect, test } from "vitest";
import { withLoadingMask, messages, showToast } from "./messages";

test("an action hides the toast that was shown before it, but not one that is shown while it runs", async () => {
  showToast("库存不足");
  const step = withLoadingMask("兑换中", async () => showToast("该商品已兑完"));
  expect(messages.toast).toBe("该商品已兑完");
  await step;
  expect(messages.toast).toBe("该商品已兑完");

  await withLoadingMask("兑换中", async () => {});
  expect(messages.toast).toBe("");
});
