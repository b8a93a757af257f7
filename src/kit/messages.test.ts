import { expect, test } from "vitest";
import {
  hideLoading,
  maskTitle,
  messages,
  showLoading,
  showToast,
  withLoadingMask,
  withLoadingSign,
} from "./messages";
import { navigation, startPages } from "./pages/stack";

test("an action hides the toast that was shown before it, but not one that is shown while it runs", async () => {
  showToast("库存不足");
  const step = withLoadingMask("兑换中", async () => showToast("该商品已兑完"));
  expect(messages.toast).toBe("该商品已兑完");
  await step;
  expect(messages.toast).toBe("该商品已兑完");

  await withLoadingMask("兑换中", async () => {});
  expect(messages.toast).toBe("");
});

test("shows the mask of a query only on its own page, and that of an action on all", async () => {
  const tabs = ["home", "messages"].map((path) => ({ path, icon: "", selectedIcon: "", text: "" }));
  const pages = tabs.map(({ path }) => ({ path, title: "" }));
  startPages({ pages, tabs, loader: () => async () => ({ default: {} }) }, "/");
  const titles = async (show: typeof withLoadingMask) => {
    navigation.switchTab({ url: "/messages" });
    let finish = () => {};
    const work = show("获取中", () => new Promise<void>((resolve) => (finish = resolve)));
    const seen = ["/home", "/messages"].map((url) => (navigation.switchTab({ url }), maskTitle()));
    finish();
    await work;
    return [...seen, maskTitle()];
  };
  expect(await titles(withLoadingSign)).toEqual([undefined, "获取中", undefined]);
  expect(await titles(withLoadingMask)).toEqual(["获取中", "获取中", undefined]);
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
