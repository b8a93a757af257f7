import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import type { Frame, Page } from "@playwright/test";
import { bar, button, expect, field, tapUntil, test as base } from "./app";
import { playPhone, type PlayedPhone, type PlayedView } from "./phoneBridge";

/** All that a web page has for the app: global functions, called by name. */
const OUTSIDE = `<!doctype html><title>outside</title><output></output><script>
  for (const name of ["appPlusPostMsgToH5", "updateAppnewWebViewData", "onParentAppHideForAnalytics"])
    window[name] = (text = "") => void (document.querySelector("output").textContent += name + text + ";");
</script>`;

const test = base.extend<{
  /** Opens an address in the web container. */
  visit(address: string): Promise<void>;
  /** A web page of somebody else's. */
  outsider: string;
  /** The app runs on a phone, where web pages have views of their own. */
  phone: PlayedPhone;
}>({
  visit: async ({ open, signIn }, use) => {
    await signIn();
    await use((address) =>
      open("pages/webView/webView", { src: encodeURIComponent(address), title: "网页" }),
    );
  },
  outsider: async ({}, use) => {
    const server = createServer((_, answer) => answer.end(OUTSIDE));
    await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
    await use(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
    server.close();
  },
  phone: async ({ page }, use, test) => {
    // Each view is a further page of the browser, which takes a busy machine its time.
    test.slow();
    await use(await playPhone(page));
  },
});

/** The page inside the container's frame. */
async function framed(page: Page, address: string): Promise<Frame> {
  const frameOf = () => page.frames().find((frame) => frame.url().startsWith(address));
  await expect.poll(frameOf).toBeDefined();
  const frame = frameOf() as Frame;
  await frame.waitForLoadState();
  return frame;
}

/** The newest view, once it shows the address above the app. */
async function viewOf(phone: PlayedPhone, address: string): Promise<PlayedView> {
  const view = () => phone.views.find(({ page, place }) => page.url().startsWith(address) && place.width);
  await expect.poll(view, { timeout: 30_000 }).toBeDefined();
  return view() as PlayedView;
}

const post = (place: Frame | Page, message: unknown) =>
  place.evaluate((message) => window.parent.postMessage(message, "*"), message);

const sessionToken = (page: Page) => page.evaluate(() => localStorage.getItem("token"));

test("a page of the platform gets a session of its own and may use the app", async ({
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

test("a stranger gets no token, no name in the bar and nothing that only the platform may do", async ({
  page,
  visit,
  outsider,
}) => {
  const calls: string[] = [];
  page.on("request", (request) => calls.push(new URL(request.url()).pathname));
  await visit(outsider);
  const frame = await framed(page, outsider);
  expect(new URL(frame.url()).searchParams.get("token")).toBe("");
  await expect(bar(page)).toHaveText(new URL(outsider).host);
  const token = await sessionToken(page);

  await post(frame, [
    { msgType: "store_commit", commitName: "SET_TOKEN", data: "stolen" },
    { msgType: "store_dispatch", dispatchName: "getOrderConfig" },
    { msgType: "useCommonUtil", utilName: "handleOtherPage", data: { path: "setting" } },
    { msgType: "getAuthForApp", authName: "CAMERA", title: "Qelvano" },
    { msgType: "share", shareData: { url: "https://example.com/", shareApiName: "attendShare" } },
  ]);
  await expect(
    page.getByText(`${new URL(outsider).host} 不是平台的网页，它想使用你手机的相机`),
  ).toBeVisible();
  await button(page, "不允许").click();
  await button(page, "微信好友").click();
  await expect(page.getByText("分享到")).toBeHidden();

  expect(await sessionToken(page)).toBe(token);
  await expect(bar(page)).toHaveText(new URL(outsider).host);
  const forbidden = ["/tvd/appuser/getAppToken", "/tvd/apporder/getOrderConfig", "/jtvd/m/index/attendShare"];
  expect(calls.filter((path) => forbidden.includes(path))).toEqual([]);

  // Some pages refuse to be framed, and a browser tells nobody.
  const outside = page.waitForEvent("popup");
  await button(page, "在浏览器中打开").click();
  expect((await outside).url()).toContain(outsider);
});

test("a web page hands over to the app's own, and the way back leads past everything it had opened", async ({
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
  // The hall sends every bid to this page of the web front end.
  const bid = `${address("orderOfferPage")}&orderNo=A1&minPayOut=20`;
  await second.evaluate((next) => (location.href = next), bid);
  await expect(page).toHaveURL(/order\/orderOfferPage\?orderNo=A1&minPayOut=20$/);

  await page.evaluate(() => history.back());
  await expect(page).toHaveURL(/webView\/webView/);
  await expect(page.locator("iframe")).toHaveCount(1);
  await expect(page.frameLocator("iframe").getByRole("heading", { name: "first" })).toBeVisible();
});

test("on a phone a page has a view of its own, below the bar and behind the app's questions", async ({
  page,
  phone,
  visit,
  outsider,
  baseURL,
}) => {
  await visit(outsider);
  const view = await viewOf(phone, outsider);
  await expect.poll(() => view.place).toEqual({ y: 44, width: 375 });
  await expect(page.locator("iframe")).toHaveCount(0);

  const told = view.page.locator("output");
  await post(view.page, { msgType: "getLocation" });
  await expect(button(page, "允许")).toBeVisible();
  await expect.poll(() => view.place.width).toBeUndefined();
  await button(page, "允许").click();
  await expect(told).toHaveText(/^appPlusPostMsgToH5{"msgType":"getLocation","data":{"longitude":120[.\d]+,/);
  await expect.poll(() => view.place.width).toBe(375);

  const camera = view.ask("camera");
  await button(page, "不允许").click();
  expect([await camera, await view.ask("position")]).toEqual([false, true]);

  // A frame in the page does not speak for it.
  await view.page.evaluate(() => {
    const frame = document.createElement("iframe");
    frame.srcdoc = `<script>parent.postMessage({ webView: "goBack" }, "*")</script>`;
    document.body.append(frame);
    return new Promise((heard) => addEventListener("message", heard, { once: true }));
  });
  await post(view.page, { msgType: "getLocation" });
  await expect(told).toHaveText(/getLocation.+getLocation/);
  await expect(page).toHaveURL(/webView\/webView/);

  // The bar names whose page shows, wherever the first one has led.
  await expect(bar(page)).toHaveText(new URL(outsider).host);
  await view.page.goto(`${baseURL}/tvd/mh5/?page=first`);
  await expect(bar(page)).toHaveText("网页");
  await view.page.goto(outsider);
  await expect(bar(page)).toHaveText(new URL(outsider).host);
});

test("a page that was opened without a connection can be loaded again", async ({
  page,
  phone,
  visit,
  outsider,
}) => {
  await page.context().route(`${outsider}**`, (route) => route.abort("internetdisconnected"), { times: 1 });
  await visit(outsider);
  await expect(page.getByText("网页加载失败，请检查网络后重试")).toBeVisible({ timeout: 30_000 });
  expect(phone.views).toHaveLength(0);
  await button(page, "重新加载").click();
  const { page: shown } = await viewOf(phone, outsider);
  await expect(shown).toHaveTitle("outside");
  await expect(button(page, "重新加载")).toBeHidden();
});

test("on a phone the back key leads through the web page's own past, and the page hears of its return", async ({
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
  await expect.poll(() => view.place.width).toBeUndefined();
  await phone.pressBack();
  await expect.poll(() => view.place.width).toBe(375);
  await expect(view.page.locator("output")).toContainText("updateAppnewWebViewData");

  await phone.pressBack();
  await expect(view.page.getByRole("heading", { name: "first" })).toBeVisible();
  await phone.pressBack();
  await expect(page).toHaveURL(/home\/home/);
  await expect.poll(() => phone.views).toEqual([]);
});

test("on a phone a web page opens another app only after a tap", async ({ phone, page, visit, outsider }) => {
  await visit(outsider);
  const view = await viewOf(phone, outsider);
  const pay = "alipays://platformapi/startapp?orderStr=stranger";
  view.followAppLink(pay, false);
  view.followAppLink(pay, false);
  await button(page, "不打开").click();
  // Asked again at once, the page would keep the engineer from leaving.
  view.followAppLink(pay, false);
  view.followAppLink("tel:10086", true);
  await expect.poll(() => phone.openedApps).toEqual(["tel:10086"]);
  await expect(button(page, "不打开")).toBeHidden();

  // Asked again after a while.
  await expect(async () => {
    view.followAppLink(pay, false);
    await button(page, "打开").click({ timeout: 500 });
  }).toPass();
  await expect.poll(() => phone.openedApps).toEqual(["tel:10086", pay]);
});

test("on a phone the back key closes a dialog of the first page before the app makes way", async ({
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

test("on a phone the app's web build gets the engineer's session, and none that a link brings along", async ({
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
