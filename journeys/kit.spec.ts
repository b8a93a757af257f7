import { expect, test, type Page } from "@playwright/test";
import { serveTrial } from "./trial";

const address = serveTrial("kit");

type Kit = typeof import("@/kit/pages");
declare const kit: Kit;
declare const log: string[];
declare const mend: () => void;
declare const spoil: (spoilt: boolean) => void;

const stack = (page: Page) =>
  page.evaluate(() =>
    kit
      .getCurrentPages()
      .map((open) => open.route.slice(6))
      .join(" "),
  );
const heard = (page: Page) => page.evaluate(() => log.splice(0));
const top = (page: Page, name: string) => expect(page.locator(`[data-page="${name}"]`).last()).toBeVisible();

async function start(page: Page, ...open: string[]) {
  await page.goto(address());
  await top(page, "start");
  for (const name of open) {
    await page.evaluate((url) => kit.navigation.navigateTo({ url }), `/pages/${name}`);
    await top(page, name.split("?")[0] ?? "");
  }
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 50)));
  await heard(page);
}

test("a page opens in the order load, mounted, show, ready, and the one below hides first", async ({
  page,
}) => {
  await start(page);
  await page.evaluate(() => kit.navigation.navigateTo({ url: "/pages/a?x=1" }));
  await top(page, "a");
  await expect.poll(() => page.evaluate(() => log.length)).toBe(5);
  expect(await heard(page)).toEqual(["start hide", 'a load {"x":"1"}', "a mounted", "a show", "a ready"]);
});

test("page operations leave the right stack and tell each page once", async ({ page }) => {
  const cases: [open: string[], act: () => void, stack: string, heard: string[]][] = [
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
  for (const [open, act, left, told] of cases) {
    await start(page, ...open);
    await page.evaluate(act);
    await expect.poll(() => stack(page)).toBe(left);
    await expect.poll(() => page.evaluate(() => [...log])).toEqual(told);
  }
});

test("tab pages stay alive until a relaunch", async ({ page }) => {
  await start(page);
  await page.evaluate(() => kit.navigation.switchTab({ url: "/pages/home" }));
  await top(page, "home");
  await page.evaluate(() => kit.navigation.switchTab({ url: "/pages/me" }));
  await top(page, "me");
  await heard(page);
  await page.evaluate(() => kit.navigation.switchTab({ url: "/pages/home" }));
  await top(page, "home");
  expect(await heard(page)).toEqual(["me hide", "home show"]);
});

test("values arrive whole, also after a reload", async ({ page }) => {
  const query = { text: 'a&b=c#d%20?"中文"', json: JSON.stringify({ a: [1, "&"] }), none: "" };
  await start(page);
  await page.evaluate((query) => kit.navigation.navigateTo({ url: "/pages/a", query }), query);
  await top(page, "a");
  await page.waitForURL(/pages\/a/);
  await page.reload();
  await top(page, "a");
  expect(await page.evaluate(() => kit.getCurrentPages().map((open) => open.options))).toEqual([query]);
});

test("an unknown page calls fail and opens nothing", async ({ page }) => {
  await start(page, "a");
  const told = await page.evaluate(
    () =>
      new Promise((fail) =>
        kit.navigation.navigateTo({ url: "/pages/nowhere", fail: (failure) => fail(failure.errMsg) }),
      ),
  );
  expect(told).toContain("pages/nowhere");
  expect(await stack(page)).toBe("start a");
});

test("the browser's back and forward walk through the pages, and a reloaded page still has its way back", async ({
  page,
}) => {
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

test("a guard keeps the page once on every way back", async ({ page }) => {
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
  }
});

test("the way back out of the app asks the lowest page first", async ({ page }) => {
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

test("scroll places survive, and the bottom is told once", async ({ page }) => {
  await start(page, "a");
  const scroller = page.locator(".kit-page__scroller").last();
  await scroller.evaluate((element) => element.scrollTo(0, 900));
  await page.evaluate(() => kit.navigation.navigateTo({ url: "/pages/b" }));
  await top(page, "b");
  await page.evaluate(() => kit.navigation.navigateBack());
  await top(page, "a");
  expect(await scroller.evaluate((element) => element.scrollTop)).toBe(900);
  await heard(page);
  await scroller.evaluate((element) => element.scrollTo(0, 99999));
  await expect.poll(() => heard(page)).toEqual(["a bottom"]);
});

test("a page that cannot open offers a retry and leaves the others standing", async ({ page }) => {
  await start(page, "a");
  await page.evaluate(() => kit.navigation.navigateTo({ url: "/pages/broken" }));
  const retry = page.getByRole("button", { name: "重试" });
  await expect(retry).toBeVisible();
  expect(await stack(page)).toBe("start a broken");
  await page.evaluate(() => mend());
  await retry.click();
  await top(page, "broken");
  await page.evaluate(() => kit.navigation.navigateBack());
  await top(page, "a");
});

test("a page of which nothing can be drawn any more says so, and opens anew", async ({ page }) => {
  await start(page, "a", "fragile");
  await page.evaluate(() => spoil(true));
  await expect(page.getByRole("alert")).toContainText("页面出错了");
  await page.evaluate(() => spoil(false));
  await page.getByRole("button", { name: "重试" }).click();
  await top(page, "fragile");
  await expect
    .poll(() => page.evaluate(() => [...log]))
    .toEqual(["fragile hide", "fragile load {}", "fragile mounted", "fragile show", "fragile ready"]);
});

test("hide and show follow the app into the background", async ({ page }) => {
  await start(page, "a");
  const turn = (state: string) =>
    page.evaluate((state) => {
      Object.defineProperty(document, "visibilityState", { value: state, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  await turn("hidden");
  await turn("visible");
  expect(await heard(page)).toEqual(["a hide", "a show"]);
});
