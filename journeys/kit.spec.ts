import { expect, test, type Page } from "@playwright/test";
import { visit } from "./app";
import { serveTrial } from "./trial";

const address = serveTrial("kit");

type Kit = typeof import("@/kit/pages");
declare const kit: Kit;
declare const log: string[];
declare const repairPage: () => void;
declare const setOddRecord: (isOdd: boolean) => void;

const stack = (page: Page) =>
  page.evaluate(() =>
    kit
      .getCurrentPages()
      .map((open) => open.route.slice(6))
      .join(" "),
  );
const takeLog = (page: Page) => page.evaluate(() => log.splice(0));
const top = (page: Page, name: string) => expect(page.locator(`[data-page="${name}"]`).last()).toBeVisible();

async function start(page: Page, ...open: string[]) {
  await visit(page, address());
  await top(page, "start");
  for (const name of open) {
    await page.evaluate((url) => kit.navigation.navigateTo({ url }), `/pages/${name}`);
    await top(page, name.split("?")[0] ?? "");
  }
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 50)));
  await takeLog(page);
}

test("runs the hooks of an opened page in the order load, mounted, show, ready, after hiding the page below", async ({
  page,
}) => {
  await start(page);
  await page.evaluate(() => kit.navigation.navigateTo({ url: "/pages/a?x=1" }));
  await top(page, "a");
  await expect.poll(() => page.evaluate(() => log.length)).toBe(5);
  expect(await takeLog(page)).toEqual(["start hide", 'a load {"x":"1"}', "a mounted", "a show", "a ready"]);
});

test("keeps the right page stack after each navigation, and runs each page's hooks once", async ({
  page,
}) => {
  const cases: [open: string[], act: () => void, stack: string, calls: string[]][] = [
    [
      ["a", "b"],
      () => kit.navigation.navigateBack({ delta: 2 }),
      "start",
      ["b unload", "a unload", "start show"],
    ],
    [
      ["a", "b"],
      () => kit.navigation.navigateBack({ delta: 9 }),
      "start",
      ["b unload", "a unload", "start show"],
    ],
    [
      ["a"],
      () => kit.navigation.redirectTo({ url: "/pages/a?n=2" }),
      "start a",
      ["a unload", 'a load {"n":"2"}', "a mounted", "a show", "a ready"],
    ],
    [
      ["a"],
      () => kit.navigation.reLaunch({ url: "/pages/home" }),
      "home",
      ["a unload", "start unload", "home load {}", "home mounted", "home show", "home ready"],
    ],
    [["a"], () => kit.notifyCover(true), "start a", ["a hide"]],
  ];
  for (const [open, act, left, calls] of cases) {
    await start(page, ...open);
    await page.evaluate(act);
    await expect.poll(() => stack(page)).toBe(left);
    await expect.poll(() => page.evaluate(() => [...log])).toEqual(calls);
  }
});

test("a closed page that is still on the screen takes the taps, not the next page below it", async ({
  page,
}) => {
  await start(page);
  await page.evaluate(() => {
    Object.assign(kit.getCurrentPages()[0], { staysUntil: performance.now() + 2000 });
    kit.navigation.reLaunch({ url: "/pages/a" });
  });
  const tapped = () =>
    page.evaluate(() => document.elementFromPoint(100, 300)?.getAttribute("data-page") ?? "nothing");
  await expect.poll(tapped).not.toBe("nothing");
  expect(await tapped()).toBe("start");
  await expect.poll(tapped).toBe("a");
});

test("keeps tab pages alive until a relaunch", async ({ page }) => {
  await start(page);
  await page.evaluate(() => kit.navigation.switchTab({ url: "/pages/home" }));
  await top(page, "home");
  await page.evaluate(() => kit.navigation.switchTab({ url: "/pages/me" }));
  await top(page, "me");
  await takeLog(page);
  await page.evaluate(() => kit.navigation.switchTab({ url: "/pages/home" }));
  await top(page, "home");
  expect(await takeLog(page)).toEqual(["me hide", "home show"]);
});

test("passes parameters to a page unchanged, also after a reload", async ({ page }) => {
  const query = { text: 'a&b=c#d%20?"中文"', json: JSON.stringify({ a: [1, "&"] }), none: "" };
  await start(page);
  await page.evaluate((query) => kit.navigation.navigateTo({ url: "/pages/a", query }), query);
  await top(page, "a");
  await page.waitForURL(/pages\/a/);
  await page.reload();
  await top(page, "a");
  expect(await page.evaluate(() => kit.getCurrentPages().map((open) => open.options))).toEqual([query]);
});

test("calls fail and opens nothing for an unknown page", async ({ page }) => {
  await start(page, "a");
  const message = await page.evaluate(
    () =>
      new Promise((fail) =>
        kit.navigation.navigateTo({ url: "/pages/nowhere", fail: (failure) => fail(failure.errMsg) }),
      ),
  );
  expect(message).toContain("pages/nowhere");
  expect(await stack(page)).toBe("start a");
});

test("follows the browser's back and forward buttons, and can go back after a reload", async ({ page }) => {
  await start(page, "a", "b");
  await page.goBack();
  await top(page, "a");
  expect(await stack(page)).toBe("start a");
  await page.goForward();
  await top(page, "b");
  expect(await stack(page)).toBe("start a b");
  await page.reload();
  await top(page, "b");
  await page.goBack();
  await top(page, "a");
  expect(await stack(page)).toBe("a");
});

test("stays on the page to which the engineer returns right after going back", async ({ page }) => {
  await start(page, "a", "b");
  await page.evaluate(async () => {
    const arrived = () => new Promise((resolve) => addEventListener("popstate", resolve, { once: true }));
    for (const step of [-1, 1]) {
      history.go(step);
      await arrived();
    }
  });
  await top(page, "b");
  // The browser's history follows once the page is visible.
  await page.waitForTimeout(300);
  expect(await stack(page)).toBe("start a b");
  await expect(page).toHaveURL(/pages\/b$/);
  await page.goBack();
  await expect.poll(() => stack(page)).toBe("start a");
});

test("lets a page refuse going back once, by the app's button and the browser's", async ({ page }) => {
  const ways: (() => Promise<unknown>)[] = [
    () => page.evaluate(() => kit.navigation.navigateBack()),
    () => page.evaluate(() => history.back()),
  ];
  for (const way of ways) {
    await start(page, "a", "guard");
    await way();
    await page.waitForTimeout(200);
    expect(await stack(page)).toBe("start a guard");
    await expect(page).toHaveURL(/guard/);
    await way();
    await expect.poll(() => stack(page)).toBe("start a");
    // The browser's history follows a moment later and would interrupt the next `goto`.
    await expect(page).toHaveURL(/pages\/a$/);
  }
});

test("asks the first page before the browser leaves the app", async ({ page }) => {
  await page.goto("about:blank");
  await page.goto(`${address()}/pages/guard`);
  await top(page, "guard");
  await page.goBack();
  await top(page, "guard");
  await page.reload();
  await top(page, "guard");
  await page.goBack();
  await top(page, "guard");
  await page.goBack();
  await expect(page).toHaveURL("about:blank");
});

test("restores the scroll position, and reports the bottom once", async ({ page }) => {
  await start(page, "a");
  const scroller = page.locator(".kit-page__scroller").last();
  await scroller.evaluate((element) => element.scrollTo(0, 900));
  await page.evaluate(() => kit.navigation.navigateTo({ url: "/pages/b" }));
  await top(page, "b");
  await page.evaluate(() => kit.navigation.navigateBack());
  await top(page, "a");
  expect(await scroller.evaluate((element) => element.scrollTop)).toBe(900);
  await takeLog(page);
  await scroller.evaluate((element) => element.scrollTo(0, 99999));
  await expect.poll(() => takeLog(page)).toEqual(["a bottom"]);
});

test("offers a retry for a page that fails to open, and keeps the pages below", async ({ page }) => {
  await start(page, "a");
  await page.evaluate(() => kit.navigation.navigateTo({ url: "/pages/broken" }));
  const retry = page.getByRole("button", { name: "重试" });
  await expect(retry).toBeVisible();
  expect(await stack(page)).toBe("start a broken");
  await page.evaluate(() => repairPage());
  await retry.click();
  await top(page, "broken");
  await page.evaluate(() => kit.navigation.navigateBack());
  await top(page, "a");
});

test("offers to open a page again that can no longer be rendered", async ({ page }) => {
  await start(page, "a", "fragile");
  await page.evaluate(() => setOddRecord(true));
  await expect(page.getByRole("alert")).toContainText("页面出错了");
  await page.evaluate(() => setOddRecord(false));
  await page.getByRole("button", { name: "重试" }).click();
  await top(page, "fragile");
  await expect
    .poll(() => page.evaluate(() => [...log]))
    .toEqual(["fragile hide", "fragile load {}", "fragile mounted", "fragile show", "fragile ready"]);
});

test("hides and shows the current page when the app goes to the background and returns", async ({ page }) => {
  await start(page, "a");
  const turn = (state: string) =>
    page.evaluate((state) => {
      Object.defineProperty(document, "visibilityState", { value: state, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  await turn("hidden");
  await turn("visible");
  expect(await takeLog(page)).toEqual(["a hide", "a show"]);
});
