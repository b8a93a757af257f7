import { randomUUID } from "node:crypto";
import { test as base, expect } from "@playwright/test";
import type { APIRequestContext, Browser, Locator, Page, Request } from "@playwright/test";
import type { Wallet } from "@/apis/catalogue";
import type { Order } from "@/apis/records/order";

export { expect };

export const addressOf = (path: string, query: Record<string, string> = {}) =>
  `/tvd/appnew/${path}?${new URLSearchParams(query)}`;

export const PASSWORD = "123456";

/** The sample accounts of the local platform, named after the situation that each one is for. */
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

/** Reads records of the local platform by the name of their list, such as `orders`. */
export type ReadPlatform = <Seen>(what: string) => Promise<Seen>;

export const button = (place: Page | Locator, name: string) =>
  place.getByRole("button", { name, exact: true });

/** The title in the bar of the current page. */
export const bar = (page: Page) => page.getByRole("heading", { level: 1 });

/** The page on the screen. The pages below it are still in the document. */
export const currentPage = (page: Page) => page.locator(".kit-page:not([inert])");

/** Limits a locator to the current page. */
export const onCurrentPage = (page: Page, what: Locator) => what.and(page.locator(":not([inert] *)"));

/** An input of the current page, found by its placeholder. */
export const field = (page: Page, placeholder: string) =>
  onCurrentPage(page, page.getByPlaceholder(placeholder));

/**
 * Taps until `outcome` is visible, because the app ignores a second tap that follows too soon. `target` is a
 * button, or the name of one.
 */
export const tapUntil = (page: Page, target: string | Locator, outcome: Locator) =>
  expect(async () => {
    const element = typeof target === "string" ? button(page, target).last() : target;
    if (await outcome.isVisible()) return;
    // Look for the outcome during the tap too, because a message may disappear soon after it. Ignore a failed tap: the
    // last one may have removed the button.
    await Promise.all([
      expect(outcome).toBeVisible({ timeout: 3000 }),
      element.tap({ timeout: 1000 }).catch(() => {}),
    ]);
  }).toPass();

/**
 * Loads the app at an address. The browser's history follows a closed page a moment later, which may interrupt the
 * loading. Then this tries again.
 */
export async function visit(page: Page, address: string) {
  await page.goto(address).catch((failure: Error) => {
    if (!failure.message.includes("ERR_ABORTED")) throw failure;
    return page.goto(address);
  });
}

/** Taps until the current page has this title. */
export const goTo = (page: Page, target: Locator, title: string) =>
  expect(async () => {
    if ((await bar(page).last().textContent()) !== title) await target.tap({ timeout: 1000 });
    await expect(bar(page).last()).toHaveText(title, { timeout: 2000 });
  }).toPass();

/** Agrees to the terms on the current page. Repeats the tap, which is lost while the page is opening. */
export const agree = (page: Page) =>
  expect(() => page.getByRole("checkbox").check({ force: true, timeout: 1000 })).toPass();

/**
 * Waits until the app has processed the answer to a request. Await this before a step that needs what the app has
 * learned from the answer, and before you check that the answer changed nothing.
 */
export async function processed(request: Promise<Request>) {
  const answer = await (await request).response();
  await answer?.finished();
  await answer
    ?.frame()
    .page()
    // Safari has no `requestIdleCallback`.
    .evaluate(() => new Promise<void>((done) => (window.requestIdleCallback ?? setTimeout)(() => done())));
}

interface Fixtures {
  /** Opens the app as by its icon, or a single page: `open("pages/order/orderDetail", { orderNo })`. */
  open(path?: string, query?: Record<string, string>): Promise<void>;
  /** Opens the app and waits until it can receive notifications, which the control `sendPush` sends. */
  openForPushes(): Promise<void>;
  /**
   * Opens a page by its route key above the current one, as a tapped notification does. Opens the app first if that is
   * necessary.
   */
  openAbove(pageName: string, query?: Record<string, string>): Promise<void>;
  /** Signs this engineer in on the phone. Call it before `open`. */
  signIn(mobile?: string): Promise<void>;
  /** Acts as merchant, customer or back office: `otherSide("expireSession")`. */
  otherSide(control: string, body?: object): Promise<void>;
  /** Reads records of the local platform: `readPlatform("codes")`. */
  readPlatform: ReadPlatform;
  /**
   * Submits something with `submit`, and lets the request to `address` go on only after another page was opened above. Returns
   * the request.
   */
  answerBelow(address: RegExp, submit: () => Promise<unknown>): Promise<Request>;
  /** Returns a list to which the form fields of each later request to this operation are added. */
  sentTo(operation: string): Record<string, string>[];
}

/**
 * Gives each test its own world on the local platform, and a phone without animations. Fails if the Content Security
 * Policy has blocked something.
 */
export const test = base.extend<Fixtures>({
  context: async ({ context, baseURL }, use) => {
    await context.addCookies([{ name: "world", value: randomUUID(), url: baseURL ?? "" }]);
    // Set this for the context, because `restart` opens a new page.
    await context.addInitScript(leaveNotificationsOpen);
    await use(context);
  },
  page: async ({ page }, use) => {
    await page.addInitScript(keepAppLinksClosed);
    // Before each tap, wait until the app reacts to taps again: tapping earlier would scroll a swipeable
    // list to its next tab.
    await page.addLocatorHandler(page.locator("#app[style*='pointer-events: none']"), async () => {});
    const refused: string[] = [];
    page.on("console", (message) => {
      if (message.text().includes("Content Security Policy")) refused.push(message.text());
    });
    await use(page);
    expect(refused).toEqual([]);
  },
  open: async ({ page }, use) => {
    await use((path = "", query = {}) => visit(page, addressOf(path, query)));
  },
  openForPushes: async ({ page, open }, use) => {
    await use(async () => {
      const isListening = page.waitForResponse(/other-side\/api\/push/);
      await open();
      await isListening;
      await expect(page.locator(".launch")).toHaveCount(0);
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
  openAbove: async ({ page, openForPushes, otherSide }, use) => {
    const pages = page.locator(".kit-page");
    await use(async (pageName, query = {}) => {
      if (!page.url().includes("/tvd/appnew/")) await openForPushes();
      const before = await pages.count();
      await otherSide("sendPush", { pageName, query });
      await expect(pages).toHaveCount(before + 1);
    });
  },
  answerBelow: async ({ page, openAbove }, use) => {
    await use(async (address, submit) => {
      let goOn = () => {};
      const mayGoOn = new Promise<void>((resolve) => (goOn = resolve));
      await page.route(address, (route) => mayGoOn.then(() => route.fallback()), { times: 1 });
      const sent = page.waitForRequest(address);
      await submit();
      const request = await sent;
      await openAbove("myDeposit");
      goOn();
      return request;
    });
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

/** Stops links to other apps: the browser would ask whether to open them, and take no taps until then. */
function keepAppLinksClosed() {
  window.addEventListener("click", (event) => {
    const isAppLink =
      event.target instanceof HTMLAnchorElement && !/^(https?|blob|data):/.test(event.target.href);
    if (isAppLink) event.preventDefault();
  });
}

/**
 * Leaves the permission for notifications undecided. A browser without windows refuses it, and the app would
 * then ask the engineer to allow notifications.
 */
export function leaveNotificationsOpen() {
  Object.defineProperty(Notification, "permission", { configurable: true, get: () => "default" });
}

async function logIn(page: Page, mobile: string): Promise<string> {
  const form = { mobile, password: PASSWORD, loginType: "password" };
  return (await call(page.request, "wxuser/login", form)).loginInfo.token;
}

export async function rememberSession(page: Page, mobile: string) {
  const token = await logIn(page, mobile);
  const kept = {
    token,
    login: true,
    appCommonConfig: await call(page.request, "apporder/getAppCommonConfig", {}, token),
    orderConfig: await call(page.request, "apporder/getOrderConfig", {}, token),
  };
  await page.addInitScript((kept) => {
    // Set the session only on the first load, so that later changes by the app are kept.
    if (localStorage.getItem("token") !== null) return;
    for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, JSON.stringify(value));
  }, kept);
}

/** Opens another phone in the same world, signed in as `mobile` or not signed in. */
export async function phoneOf(browser: Browser, page: Page, mobile?: string): Promise<Page> {
  const context = await browser.newContext();
  await context.addCookies(await page.context().cookies());
  await context.addInitScript(leaveNotificationsOpen);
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

/** Closes the app and opens it again; what the phone has stored stays. */
export async function restart(page: Page, address = page.url()): Promise<Page> {
  const next = await page.context().newPage();
  await page.close();
  await next.goto(address);
  return next;
}

/**
 * Stores a write-off on the phone for the present visit of an order, as the completion page does before the customer accepts
 * the work. Call it before the app opens the page for the acceptance.
 */
export async function rememberWriteOff(
  page: Page,
  orderNo: string,
  body: { orderNo: string; servicePics: string },
) {
  const token = await logIn(page, accounts.complete);
  const { orderDetail } = await call(page.request, "apporder/orderDetail", { orderNo }, token);
  const visit = JSON.stringify([orderDetail.appointTime]);
  const store = (forms: object) => localStorage.setItem("willSubmitVerificationData", JSON.stringify(forms));
  const forms = { [body.orderNo]: { body, visit, filledAt: Date.now() } };
  if (page.url() === "about:blank") await page.addInitScript(store, forms);
  else await page.evaluate(store, forms);
}

/** Simulates that the engineer returns to the app from another one. */
export const returnToApp = (page: Page) =>
  page.evaluate(() => {
    for (const visibilityState of ["hidden", "visible"]) {
      Object.defineProperty(document, "visibilityState", { configurable: true, value: visibilityState });
      document.dispatchEvent(new Event("visibilitychange"));
    }
  });

/** Returns the wallet of the account `complete` on the platform. */
export const wallet = async (readPlatform: ReadPlatform) =>
  (await readPlatform<Record<string, Wallet>>("wallets"))[accounts.complete];

/** Returns the order as the engineer's order list shows it. */
export async function listed(page: Page, orderNo: string) {
  const qlvnAppToken = await page.evaluate(() => JSON.parse(localStorage.getItem("token") ?? '""'));
  const form = { page: "1", pageSize: "10", orderNo };
  const answer = await page.request.post("/tvd/apporder/orderList", { form, headers: { qlvnAppToken } });
  const [row] = (await answer.json()).data;
  return row as Order;
}
