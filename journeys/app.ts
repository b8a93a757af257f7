import { randomUUID } from "node:crypto";
import { test as base, expect } from "@playwright/test";
import type { APIRequestContext, Browser, Locator, Page } from "@playwright/test";
import type { Wallet } from "@/apis/catalogue";
import type { Order } from "@/apis/records/order";

export { expect };

export const addressOf = (path: string, query: Record<string, string> = {}) =>
  `/tvd/appnew/${path}?${new URLSearchParams(query)}`;

export const PASSWORD = "123456";

/** The sample accounts of the local platform, by what they are there for. */
export const accounts = {
  complete: "13800000001",
  withoutProfile: "13800000002",
  barred: "13800000003",
  limited: "13800000004",
  provider: "13800000005",
  blacklisted: "13800000006",
  offline: "13800000007",
  unproved: "13800000008",
} as const;

/** Reads what the other side sees. */
export type See = <Seen>(what: string) => Promise<Seen>;

export const button = (place: Page | Locator, name: string) =>
  place.getByRole("button", { name, exact: true });

/** The title in the bar of the page on top. */
export const bar = (page: Page) => page.getByRole("heading", { level: 1 });

/** The page on top; those below it are still in the document. */
export const currentPage = (page: Page) => page.locator(".kit-page:not([inert])");

/** Leaves out what stands on the pages below. */
export const onCurrentPage = (page: Page, what: Locator) => what.and(page.locator(":not([inert] *)"));

/** An input by its placeholder. */
export const field = (page: Page, placeholder: string) =>
  onCurrentPage(page, page.getByPlaceholder(placeholder));

/** The app drops a tap that follows another one too soon, as a quick machine does; `way` may name a button. */
export const tapUntil = (page: Page, way: string | Locator, outcome: Locator) =>
  expect(async () => {
    const target = typeof way === "string" ? button(page, way).last() : way;
    // The button may have gone with the tap before, and a message does not stay for long.
    if (!(await outcome.isVisible())) await target.tap({ timeout: 1000 }).catch(() => {});
    await expect(outcome).toBeVisible({ timeout: 2000 });
  }).toPass();

/** Taps until the page with this title is on top. */
export const goTo = (page: Page, way: Locator, title: string) =>
  expect(async () => {
    if ((await bar(page).last().textContent()) !== title) await way.tap({ timeout: 1000 });
    await expect(bar(page).last()).toHaveText(title, { timeout: 2000 });
  }).toPass();

/** Agrees to the terms of a sign-in page; one that is just opening may miss the tap. */
export const agree = (page: Page) =>
  expect(() => page.getByRole("checkbox").check({ force: true, timeout: 1000 })).toPass();

interface Fixtures {
  /** Like a tap on the app's icon; or one page: `open("pages/order/orderDetail", { orderNo })`. */
  open(path?: string, query?: Record<string, string>): Promise<void>;
  /** The phone on which this engineer has signed in before; call it before `open`. */
  signIn(mobile?: string): Promise<void>;
  /** Merchant, customer and back office: `otherSide("expireSession")`. */
  otherSide(control: string, body?: object): Promise<void>;
  /** What the other side sees: `see("codes")`. */
  readPlatform: See;
  /** What the app sends to one operation from now on, as its form fields. */
  sentTo(operation: string): Record<string, string>[];
}

/** Each test plays in a world of its own, on a phone without animations. */
export const test = base.extend<Fixtures>({
  context: async ({ context, baseURL }, use) => {
    await context.addCookies([{ name: "world", value: randomUUID(), url: baseURL ?? "" }]);
    await use(context);
  },
  page: async ({ page }, use) => {
    await page.emulateMedia({ reducedMotion: "reduce" });
    await page.addInitScript(keepAppLinksClosed);
    await page.addInitScript(leaveNotificationsOpen);
    // Tapped while the app rests, a list that can be swiped would be scrolled to its next tab.
    await page.addLocatorHandler(page.locator("#app[style*='pointer-events: none']"), async () => {});
    const refused: string[] = [];
    page.on("console", (message) => {
      if (message.text().includes("Content Security Policy")) refused.push(message.text());
    });
    await use(page);
    expect(refused).toEqual([]);
  },
  open: async ({ page }, use) => {
    await use(async (path = "", query = {}) => {
      await page.goto(addressOf(path, query));
    });
  },
  signIn: async ({ page }, use) => {
    await use((mobile = accounts.complete) => rememberSession(page, mobile));
  },
  otherSide: async ({ page }, use) => {
    await use(async (control, body = {}) => {
      const answer = await page.request.post(`/other-side/api/${control}`, { data: body });
      expect(answer.ok(), await answer.text()).toBe(true);
    });
  },
  readPlatform: async ({ page }, use) => {
    await use(async (what) => (await page.request.get(`/other-side/api/${what}`)).json());
  },
  sentTo: async ({ page }, use) => {
    await use((operation) => {
      const sent: Record<string, string>[] = [];
      page.on("request", (request) => {
        if (!request.url().endsWith(`/${operation}`)) return;
        sent.push(Object.fromEntries(new URLSearchParams(request.postData() ?? "")));
      });
      return sent;
    });
  },
});

/** The browser would ask whether another app may open, and take no taps until somebody answers. */
function keepAppLinksClosed() {
  window.addEventListener("click", (event) => {
    const isAppLink =
      event.target instanceof HTMLAnchorElement && !/^(https?|blob|data):/.test(event.target.href);
    if (isAppLink) event.preventDefault();
  });
}

/** A browser without windows refuses them by itself, and the app would ask the engineer to allow them. */
export function leaveNotificationsOpen() {
  Object.defineProperty(Notification, "permission", { configurable: true, get: () => "default" });
}

export async function rememberSession(page: Page, mobile: string) {
  const form = { mobile, password: PASSWORD, loginType: "password" };
  const { token } = (await call(page.request, "wxuser/login", form)).loginInfo;
  const kept = {
    token,
    login: true,
    appCommonConfig: await call(page.request, "apporder/getAppCommonConfig", {}, token),
    orderConfig: await call(page.request, "apporder/getOrderConfig", {}, token),
  };
  await page.addInitScript((kept) => {
    // Only the first time: what the app changes afterwards stays.
    if (localStorage.getItem("token") !== null) return;
    for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, JSON.stringify(value));
  }, kept);
}

/** The phone of somebody else in the same world; without a number nobody has signed in on it yet. */
export async function phoneOf(browser: Browser, page: Page, mobile?: string): Promise<Page> {
  const context = await browser.newContext();
  await context.addCookies(await page.context().cookies());
  const other = await context.newPage();
  if (mobile) await rememberSession(other, mobile);
  return other;
}

async function call(request: APIRequestContext, operation: string, form: Record<string, string>, token = "") {
  const answer = await request.post(`/tvd/${operation}`, { form, headers: { qlvnAppToken: token } });
  const { success, data, msg } = await answer.json();
  expect(success, msg).toBe(true);
  return data;
}

/** The app is gone from one moment to the next; what the phone keeps stays. */
export async function restart(page: Page, address = page.url()): Promise<Page> {
  const next = await page.context().newPage();
  await page.close();
  await next.goto(address);
  return next;
}

/** What the engineer's wallet holds. */
export const wallet = async (readPlatform: See) =>
  (await readPlatform<Record<string, Wallet>>("wallets"))[accounts.complete];

/** How an order stands in the engineer's lists. */
export async function listed(page: Page, orderNo: string) {
  const qlvnAppToken = await page.evaluate(() => JSON.parse(localStorage.getItem("token") ?? '""'));
  const form = { page: "1", pageSize: "10", orderNo };
  const answer = await page.request.post("/tvd/apporder/orderList", { form, headers: { qlvnAppToken } });
  const [row] = (await answer.json()).data;
  return row as Order;
}
