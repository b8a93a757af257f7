import { randomUUID } from "node:crypto";
import { test as base, expect, type APIRequestContext, type Locator, type Page } from "@playwright/test";
import type { Order } from "@/apis/records/order";

export { expect };

const APP_PATH = "/tvd/appnew/";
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
} as const;

/** Reads what the other side sees. */
export type See = <Seen>(what: string) => Promise<Seen>;

export const button = (place: Page | Locator, name: string) =>
  place.getByRole("button", { name, exact: true });

/** The title in the bar of the page on top. */
export const bar = (page: Page) => page.getByRole("heading", { level: 1 });

/** An input by its placeholder; pages below the one on top are still in the document and do not count. */
export const field = (page: Page, placeholder: string) =>
  page.getByPlaceholder(placeholder).and(page.locator(":not([inert] *)"));

/** The app drops a tap that follows another one too soon, as a quick machine does. */
export const tapUntil = (page: Page, name: string, outcome: Locator) =>
  expect(async () => {
    // The button may have gone with the tap before, and a message does not stay for long.
    if (!(await outcome.isVisible()))
      await button(page, name)
        .last()
        .tap({ timeout: 1000 })
        .catch(() => {});
    await expect(outcome).toBeVisible({ timeout: 2000 });
  }).toPass();

/** Agrees to the terms of a sign-in page; one that is just opening may miss the tap. */
export const agree = (page: Page) =>
  expect(() => page.getByRole("checkbox").check({ force: true, timeout: 1000 })).toPass();

const TINY = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>');
const photoFile = (name: string) => ({ name: `${name}.svg`, mimeType: "image/svg+xml", buffer: TINY });

/** Hands photos to the chooser that `choose` opens. */
export async function handPhotos(page: Page, names: string[], choose: () => Promise<void>) {
  const picker = page.waitForEvent("filechooser");
  await choose();
  await (await picker).setFiles(names.map(photoFile));
}

/** Adds photos from the album to the picture grid in `place`. */
export async function addPhotos(page: Page, place: Page | Locator = page, names = ["photo"]) {
  await button(place, "添加照片").tap();
  await handPhotos(page, names, () => button(page, "从相册选择").last().tap());
}

/** The customer signs on the screen. */
export async function sign(page: Page) {
  const pad = page.getByLabel("手写签名区");
  await button(page, "客户签名").tap();
  // The pad takes no strokes while it slides in.
  await expect(async () => {
    if (await pad.isVisible()) {
      const { x, y } = (await pad.boundingBox({ timeout: 1000 })) ?? { x: 0, y: 0 };
      await page.mouse.move(x + 60, y + 60);
      await page.mouse.down();
      await page.mouse.move(x + 160, y + 120, { steps: 5 });
      await page.mouse.up();
      await button(page, "完成").tap({ timeout: 1000 });
    }
    await expect(button(page, "查看客户签名")).toBeVisible({ timeout: 3000 });
  }).toPass();
}

interface Fixtures {
  /** Like a tap on the app's icon; or one page: `open("pages/order/orderDetail", { orderNo })`. */
  open(path?: string, query?: Record<string, string>): Promise<void>;
  /** The phone on which this engineer has signed in before; call it before `open`. */
  signIn(mobile?: string): Promise<void>;
  /** Merchant, customer and back office: `otherSide("expireSession")`. */
  otherSide(control: string, body?: object): Promise<void>;
  /** What the other side sees: `see("codes")`. */
  see: See;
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
    await use(page);
  },
  open: async ({ page }, use) => {
    await use(async (path = "", query = {}) => {
      await page.goto(`${APP_PATH}${path}?${new URLSearchParams(query)}`);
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
  see: async ({ page }, use) => {
    await use(async (what) => (await page.request.get(`/other-side/api/${what}`)).json());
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

async function call(request: APIRequestContext, operation: string, form: Record<string, string>, token = "") {
  const answer = await request.post(`/tvd/${operation}`, { form, headers: { qlvnAppToken: token } });
  const { success, data, msg } = await answer.json();
  expect(success, msg).toBe(true);
  return data;
}

/** How an order stands in the engineer's lists. */
export async function listed(page: Page, orderNo: string) {
  const qlvnAppToken = await page.evaluate(() => JSON.parse(localStorage.getItem("token") ?? '""'));
  const form = { page: "1", pageSize: "10", orderNo };
  const answer = await page.request.post("/tvd/apporder/orderList", { form, headers: { qlvnAppToken } });
  const [row] = (await answer.json()).data;
  return row as Order;
}
