import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import type { Frame, Page } from "@playwright/test";
import { bar, expect, test as base } from "./app";

const test = base.extend<{
  /** Opens an address in the web container and gives the page inside it. */
  visit(address: string): Promise<Frame>;
  /** A web page of somebody else's. */
  outsider: string;
}>({
  visit: async ({ page, open, signIn }, use) => {
    await signIn();
    await use(async (address) => {
      await open("pages/webView/webView", { src: encodeURIComponent(address), title: "网页" });
      return shownPage(page, address);
    });
  },
  outsider: async ({}, use) => {
    const server = createServer((_, answer) => answer.end("<!doctype html><title>outside</title>"));
    await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
    await use(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
    server.close();
  },
});

async function shownPage(page: Page, address: string): Promise<Frame> {
  const frameOf = () => page.frames().find((frame) => frame.url().startsWith(address));
  await expect.poll(frameOf).toBeDefined();
  const frame = frameOf() as Frame;
  await frame.waitForLoadState();
  return frame;
}

const post = (frame: Frame, message: unknown) =>
  frame.evaluate((message) => window.parent.postMessage(message, "*"), message);

const sessionToken = (page: Page) => page.evaluate(() => localStorage.getItem("token"));

test("a page of the platform gets a session of its own and may use the app", async ({
  page,
  visit,
  baseURL,
}) => {
  const frame = await visit(`${baseURL}/tvd/mh5/?page=pointStoreIndex`);
  const token = new URL(frame.url()).searchParams.get("token") ?? "";
  expect(JSON.stringify(token)).not.toBe(await sessionToken(page));
  const answer = await page.request.post("/tvd/wxuser/validateToken", { headers: { qlvnAppToken: token } });
  expect(await answer.json()).toMatchObject({ success: true });

  await frame.getByRole("button", { name: "显示提示" }).click();
  await expect(page.getByText("网页发来的提示")).toBeVisible();
  await frame.getByRole("button", { name: "申请相机权限" }).click();
  await expect(frame.getByText("appPlusNativeAuthMsg CAMERA")).toBeVisible();
});

test("a page of another origin gets no token, and what only the platform may do does nothing", async ({
  page,
  visit,
  outsider,
}) => {
  const calls: string[] = [];
  page.on("request", (request) => calls.push(new URL(request.url()).pathname));
  await page.addInitScript(() => {
    localStorage.setItem("phone.position", JSON.stringify({ longitude: 120.1, latitude: 30.2 }));
    // Stands for the phone's sharing, where something was shared.
    Object.assign(navigator, { canShare: () => true, share: async () => {} });
  });
  const frame = await visit(outsider);
  expect(new URL(frame.url()).searchParams.get("token")).toBe("");
  const token = await sessionToken(page);

  await post(frame, [
    { msgType: "store_commit", commitName: "SET_TOKEN", data: "stolen" },
    { msgType: "store_dispatch", dispatchName: "getOrderConfig" },
    { msgType: "useCommonUtil", utilName: "handleOtherPage", data: { path: "setting" } },
    { msgType: "share", shareData: { url: "https://example.com/", shareApiName: "attendShare" } },
    { msgType: "unknown", title: "已处理" },
  ]);
  await expect(bar(page)).toHaveText("已处理");

  // Anybody may ask for the position; its answer also shows that everything before it has ended.
  const heard = frame.evaluate(
    () => new Promise((resolve) => addEventListener("message", ({ data }) => resolve(data), { once: true })),
  );
  await post(frame, { msgType: "getLocation", title: "已处理" });
  const position = { msgType: "getLocation", data: { longitude: 120.1, latitude: 30.2 } };
  expect(await heard).toEqual({ callFunction: "appPlusPostMsgToH5", text: JSON.stringify(position) });

  expect(await sessionToken(page)).toBe(token);
  await expect(bar(page)).toHaveText("已处理");
  const forbidden = ["/tvd/appuser/getAppToken", "/tvd/apporder/getOrderConfig", "/jtvd/m/index/attendShare"];
  expect(calls.filter((path) => forbidden.includes(path))).toEqual([]);
});

test("a web page hands over to the app's own, and the way back leads past everything it had opened", async ({
  page,
  visit,
  baseURL,
}) => {
  const address = (name: string) => `${baseURL}/tvd/mh5/?page=${name}`;
  const first = await visit(address("first"));
  const link = address("second");
  await post(first, { msgType: "useCommonUtil", utilName: "onClickBannerSkip", data: { link } });
  const second = await shownPage(page, link);
  // The hall sends every bid to this page of the web front end.
  const bid = `${address("orderOfferPage")}&orderNo=A1&minPayOut=20`;
  await second.evaluate((next) => (location.href = next), bid);
  await expect(page).toHaveURL(/order\/orderOfferPage\?orderNo=A1&minPayOut=20$/);

  await page.evaluate(() => history.back());
  await expect(page).toHaveURL(/webView\/webView/);
  await expect(page.locator("iframe")).toHaveCount(1);
  await expect(page.frameLocator("iframe").getByRole("heading", { name: "first" })).toBeVisible();
});
