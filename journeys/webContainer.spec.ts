import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import type { Frame, Page } from "@playwright/test";
import { bar, button, expect, field, tapUntil, test as base } from "./app";
import { simulatePhone, type SimulatedPhone, type SimulatedView } from "./phoneBridge";

/** A web page with the global functions that the app calls. It writes down each call. */
const OUTSIDE = `<!doctype html><title>outside</title><output></output><script>
  for (const name of ["appPlusPostMsgToH5", "updateAppnewWebViewData", "onParentAppHideForAnalytics"])
    window[name] = (text = "") => void (document.querySelector("output").textContent += name + text + ";");
</script>`;

const test = base.extend<{
  /** Opens an address in the web container. */
  visit(address: string): Promise<void>;
  /** The address of a web page that does not belong to the platform. */
  foreignPage: string;
  /** Simulates a phone, on which each web page has its own view. */
  phone: SimulatedPhone;
}>({
  visit: async ({ open, signIn }, use) => {
    await signIn();
    await use((address) =>
      open("pages/webView/webView", { src: encodeURIComponent(address), title: "网页" }),
    );
  },
  foreignPage: async ({}, use) => {
    const server = createServer((_, answer) => answer.end(OUTSIDE));
    await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
    await use(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
    server.close();
  },
  phone: async ({ page }, use, test) => {
    // Each view is another browser page, which takes time on a busy machine.
    test.slow();
    await use(await simulatePhone(page));
  },
});

/** Returns the frame of the web container with this address. */
async function framed(page: Page, address: string): Promise<Frame> {
  const frameOf = () => page.frames().find((frame) => frame.url().startsWith(address));
  await expect.poll(frameOf).toBeDefined();
  const frame = frameOf() as Frame;
  await frame.waitForLoadState();
  return frame;
}

/** Returns the view with this address as soon as it is visible. */
async function viewOf(phone: SimulatedPhone, address: string): Promise<SimulatedView> {
  const view = () =>
    phone.views.find(({ page, position }) => page.url().startsWith(address) && position.width);
  await expect.poll(view, { timeout: 30_000 }).toBeDefined();
  return view() as SimulatedView;
}

const post = (place: Frame | Page, message: unknown) =>
  place.evaluate((message) => window.parent.postMessage(message, "*"), message);

const sessionToken = (page: Page) => page.evaluate(() => localStorage.getItem("token"));

test("gives a web page of the platform its own session and the abilities of the app", async ({
  page,
  visit,
  baseURL,
}) => {
  await visit(`${baseURL}/tvd/mh5/?page=pointStoreIndex`);
  const frame = await framed(page, `${baseURL}/tvd/mh5/`);
  const token = new URL(frame.url()).searchParams.get("token") ?? "";
  expect(JSON.stringify(token)).not.toBe(await sessionToken(page));
  const answer = await page.request.post("/tvd/wxuser/validateToken", { headers: { qlvnAppToken: token } });
  expect(await answer.json()).toMatchObject({ success: true });

  await frame.getByRole("button", { name: "显示提示" }).click();
  await expect(page.getByText("网页发来的提示")).toBeVisible();
  await frame.getByRole("button", { name: "申请相机权限" }).click();
  await expect(frame.getByText("appPlusNativeAuthMsg CAMERA")).toBeVisible();
  await frame.getByRole("button", { name: "修改标题栏" }).click();
  await expect(bar(page)).toHaveText("新标题");
});

test("gives a foreign web page no token, no title in the bar, and no abilities reserved for the platform", async ({
  page,
  visit,
  foreignPage,
}) => {
  const calls: string[] = [];
  page.on("request", (request) => calls.push(new URL(request.url()).pathname));
  await visit(foreignPage);
  const frame = await framed(page, foreignPage);
  expect(new URL(frame.url()).searchParams.get("token")).toBe("");
  await expect(bar(page)).toHaveText(new URL(foreignPage).host);
  const token = await sessionToken(page);
  const share = { msgType: "share", shareData: { url: "https://example.com/", shareApiName: "attendShare" } };

  await post(frame, [
    { msgType: "store_commit", commitName: "SET_TOKEN", data: "stolen" },
    { msgType: "store_dispatch", dispatchName: "getOrderConfig" },
    { msgType: "useCommonUtil", utilName: "handleOtherPage", data: { path: "setting" } },
    share,
    share,
  ]);
  await button(page, "微信好友").click();
  await expect(page.getByText("分享到")).toBeHidden();
  await post(frame, { msgType: "getAuthForApp", authName: "CAMERA", title: "Qelvano" });
  await expect(
    page.getByText(`${new URL(foreignPage).host} 不是平台的网页，它想使用你手机的相机`),
  ).toBeVisible();
  await button(page, "不允许").click();
  // A page that may ask again at once could keep the engineer from leaving it.
  await post(frame, share);
  await expect(page.getByText("分享到")).toBeHidden();

  expect(await sessionToken(page)).toBe(token);
  await expect(bar(page)).toHaveText(new URL(foreignPage).host);
  const forbidden = ["/tvd/appuser/getAppToken", "/tvd/apporder/getOrderConfig", "/jtvd/m/index/attendShare"];
  expect(calls.filter((path) => forbidden.includes(path))).toEqual([]);

  // Some pages cannot be shown in a frame, and the browser does not report this. So the app always offers to
  // open them outside.
  const outside = page.waitForEvent("popup");
  await button(page, "在浏览器中打开").click();
  expect((await outside).url()).toContain(foreignPage);
});

test("asks about each ability that a foreign web page needs at once, until the engineer refuses one", async ({
  page,
  visit,
  foreignPage,
}) => {
  await visit(foreignPage);
  const frame = await framed(page, foreignPage);
  const question = (ability: string) => page.getByText(`它想使用你手机的${ability}`);
  await post(frame, [
    { msgType: "getAuthForApp", authName: "CAMERA" },
    { msgType: "getLocation" },
    { msgType: "saveImage", imageUrl: foreignPage },
  ]);
  await expect(question("相机")).toBeVisible();
  await button(page, "允许").click();
  await expect(question("位置")).toBeVisible();
  await button(page, "不允许").click();
  await expect(question("位置")).toBeHidden();
  await expect(question("相册")).toBeHidden();
});

test("does not start in a frame of another website", async ({ page, foreignPage, baseURL }) => {
  const address = `${baseURL}/tvd/appnew/pages/account/vendorLogin?uuid=1`;
  // The local platform forbids such frames, but another web host may forget to.
  await page.route(address, async (route) => {
    const answer = await route.fetch();
    await route.fulfill({ response: answer, headers: { "Content-Type": "text/html" } });
  });
  await page.goto(foreignPage);
  await page.evaluate((src) => {
    document.body.append(Object.assign(document.createElement("iframe"), { src }));
  }, address);
  const frame = page.frameLocator("iframe");
  await expect(frame.getByText("不能在其他网站中使用")).toBeVisible();
  await expect(frame.getByRole("button")).toHaveCount(0);
});

test("opens the app's own page instead of its web version, and goes back past the web pages in between", async ({
  page,
  visit,
  baseURL,
}) => {
  const address = (name: string) => `${baseURL}/tvd/mh5/?page=${name}`;
  await visit(address("first"));
  const link = address("second");
  const first = await framed(page, address("first"));
  await post(first, { msgType: "useCommonUtil", utilName: "onClickBannerSkip", data: { link } });
  const second = await framed(page, link);
  // The hall opens this page of the web front end for each offer.
  const bid = `${address("orderOfferPage")}&orderNo=A1&minPayOut=20`;
  await second.evaluate((next) => (location.href = next), bid);
  await expect(page).toHaveURL(/order\/orderOfferPage\?orderNo=A1&minPayOut=20$/);

  await page.evaluate(() => history.back());
  await expect(page).toHaveURL(/webView\/webView/);
  await expect(page.locator("iframe")).toHaveCount(1);
  await expect(page.frameLocator("iframe").getByRole("heading", { name: "first" })).toBeVisible();
});

test("shows a web page on a phone in its own view, below the bar and hidden while the app asks something", async ({
  page,
  phone,
  visit,
  foreignPage,
  baseURL,
}) => {
  await visit(foreignPage);
  const view = await viewOf(phone, foreignPage);
  await expect.poll(() => view.position).toEqual({ y: 44, width: 375 });
  await expect(page.locator("iframe")).toHaveCount(0);

  const told = view.page.locator("output");
  await post(view.page, { msgType: "getLocation" });
  await expect(button(page, "允许")).toBeVisible();
  await expect.poll(() => view.position.width).toBeUndefined();
  await button(page, "允许").click();
  await expect(told).toHaveText(/^appPlusPostMsgToH5{"msgType":"getLocation","data":{"longitude":120[.\d]+,/);
  await expect.poll(() => view.position.width).toBe(375);

  const camera = view.ask("camera");
  await button(page, "不允许").click();
  expect([await camera, await view.ask("position")]).toEqual([false, true]);

  // Messages from a frame inside the page must be ignored.
  await view.page.evaluate(() => {
    const frame = document.createElement("iframe");
    frame.srcdoc = `<script>parent.postMessage({ webView: "goBack" }, "*")</script>`;
    document.body.append(frame);
    return new Promise((heard) => addEventListener("message", heard, { once: true }));
  });
  await post(view.page, { msgType: "getLocation" });
  await expect(told).toHaveText(/getLocation.+getLocation/);
  await expect(page).toHaveURL(/webView\/webView/);

  // The bar shows the host of the current page, also after it has moved to another one.
  await expect(bar(page)).toHaveText(new URL(foreignPage).host);
  await view.page.goto(`${baseURL}/tvd/mh5/?page=first`);
  await expect(bar(page)).toHaveText("网页");
  await view.page.goto(foreignPage);
  await expect(bar(page)).toHaveText(new URL(foreignPage).host);
});

test("loads a web page again that was opened without a connection", async ({
  page,
  phone,
  visit,
  foreignPage,
}) => {
  await page
    .context()
    .route(`${foreignPage}**`, (route) => route.abort("internetdisconnected"), { times: 1 });
  await visit(foreignPage);
  await expect(page.getByText("网页加载失败，请检查网络后重试")).toBeVisible({ timeout: 30_000 });
  expect(phone.views).toHaveLength(0);
  await button(page, "重新加载").click();
  const { page: shown } = await viewOf(phone, foreignPage);
  await expect(shown).toHaveTitle("outside");
  await expect(button(page, "重新加载")).toBeHidden();
});

test("goes back through the history of a web page with the phone's back key, and tells the page when it is shown again", async ({
  page,
  phone,
  open,
  signIn,
  baseURL,
}) => {
  await signIn();
  await open("pages/tabBar/home/home");
  const address = (name: string) => `${baseURL}/tvd/mh5/?page=${name}`;
  const link = `qlvn://router?link=${encodeURIComponent(address("first"))}`;
  await open("", { launch: link });
  const view = await viewOf(phone, address("first"));
  await view.page.goto(address("second"));
  await view.page.getByRole("button", { name: "显示提示" }).click();
  await expect.poll(() => phone.toasts).toContain("网页发来的提示");

  const setting = { msgType: "useCommonUtil", utilName: "handleOtherPage", data: { path: "setting" } };
  await post(view.page, setting);
  await expect(page).toHaveURL(/setting/);
  await expect(view.page.locator("output")).toContainText("onParentAppHideForAnalytics");
  await expect.poll(() => view.position.width).toBeUndefined();
  await phone.pressBack();
  await expect.poll(() => view.position.width).toBe(375);
  await expect(view.page.locator("output")).toContainText("updateAppnewWebViewData");

  await phone.pressBack();
  await expect(view.page.getByRole("heading", { name: "first" })).toBeVisible();
  await phone.pressBack();
  await expect(page).toHaveURL(/home\/home/);
  await expect.poll(() => phone.views).toEqual([]);
});

test("lets a web page on a phone open another app only after a tap", async ({
  phone,
  page,
  visit,
  foreignPage,
}) => {
  await visit(foreignPage);
  const view = await viewOf(phone, foreignPage);
  const pay = "alipays://platformapi/startapp?orderStr=stranger";
  view.followAppLink(pay, false);
  view.followAppLink(pay, false);
  await button(page, "不打开").click();
  // The app ignores further requests right after a refusal: otherwise the page could keep the engineer from
  // leaving.
  view.followAppLink(pay, false);
  view.followAppLink("tel:10086", true);
  await expect.poll(() => phone.openedApps).toEqual(["tel:10086"]);
  await expect(button(page, "不打开")).toBeHidden();

  // After a while the app asks again whether to open Alipay.
  await expect(async () => {
    view.followAppLink(pay, false);
    await expect(button(page, "打开")).toBeVisible({ timeout: 500 });
  }).toPass();
  await button(page, "打开").click();
  await expect.poll(() => phone.openedApps).toEqual(["tel:10086", pay]);
});

test("closes a dialog of the first page with the phone's back key before it leaves the app", async ({
  page,
  phone,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/activityPages/inviteFormTeam/inviteFormTeamIndex");
  const name = field(page, "2-5个字");
  await tapUntil(page, "创建队伍", name);
  await phone.pressBack();
  await expect(name).toBeHidden();
  await expect(button(page, "创建队伍")).toBeVisible();
});

test("gives the engineer's session to the app's own web build on a phone, and ignores a token in the link", async ({
  page,
  phone,
  open,
  signIn,
  baseURL,
}) => {
  await signIn();
  const query = { token: "stolen", remark: '{"a":"中&token=stolen#"}|' };
  await open("pages/webView/webView", { content: JSON.stringify({ routeName: "setting", query }) });
  const view = await viewOf(phone, `${baseURL}/tvd/appnew/pages/user/setting`);
  const given = await view.page.evaluate(() => {
    const [{ name }] = performance.getEntriesByType("navigation");
    const tokens = new URL(name).searchParams.getAll("token");
    return { isTrusted: (window as { openedByPhoneApp?: boolean }).openedByPhoneApp, tokens };
  });
  expect(given).toEqual({ isTrusted: true, tokens: [JSON.parse((await sessionToken(page)) ?? "")] });
  await expect.poll(() => new URL(view.page.url()).searchParams.has("token")).toBe(false);
});

test("ends the session in the platform's web pages when the engineer signs out on a phone", async ({
  page,
  phone,
  open,
  signIn,
  baseURL,
}) => {
  await signIn();
  await open("pages/user/setting");
  await tapUntil(page, page.getByText("退出登录"), button(page, "退出"));
  await button(page, "退出").tap();
  await expect(page).toHaveURL(/pages\/login\/login/);
  await expect.poll(() => phone.signedOutOf).toEqual([baseURL]);
});

test("signs out the app's own web build when the phone app opens a page without a session", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await page.addInitScript(() => Object.assign(window, { openedByPhoneApp: true }));
  await open("pages/account/accountIndex", { token: "", isWebView: "true" });
  await expect(page).toHaveURL(/pages\/login\/login/);
  expect(await sessionToken(page)).toBe('""');
});
