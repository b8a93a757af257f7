import type { Page } from "@playwright/test";
import { accounts, agree, button, expect, field, PASSWORD, test } from "./app";
import { receiveCode } from "./receiveCode";

const isHome = (page: Page) => expect(page.getByText("陈建国")).toBeVisible();

/** The home tab asks for a lot: what is still on its way would meet the ended session before any tap does. */
async function hasAskedAll(page: Page) {
  let last = Date.now();
  const note = () => (last = Date.now());
  page.on("request", note).on("requestfinished", note);
  await expect.poll(() => Date.now() - last, { timeout: 20_000 }).toBeGreaterThan(1000);
}

async function signInByPassword(page: Page, password: string, mobile: string = accounts.complete) {
  await field(page, "请输入手机号").fill(mobile);
  await field(page, "请输入密码").fill(password);
  await button(page, "登录").click();
}

test("the first start leads over the password to the home tab, and out again", async ({ page, open }) => {
  await open();
  await signInByPassword(page, "wrong");
  await button(page, "已阅读并同意").click();
  await expect(page.getByText("手机号或密码错误")).toBeVisible();
  await signInByPassword(page, PASSWORD);
  await isHome(page);

  await open();
  await isHome(page);
  await button(page, "退出登录").click();
  await button(page, "退出").click();
  await expect(button(page, "登录")).toBeVisible();
  await open("pages/tabBar/home/home");
  await expect(page.getByText("陈建国")).toBeHidden();
});

test("a code from the phone opens the app, after picture and consent", async ({
  page,
  open,
  readPlatform,
}) => {
  await open("pages/login/login");
  await page.getByRole("tab", { name: "验证码登录" }).click();
  await field(page, "请输入手机号").fill(accounts.complete);
  await field(page, "请输入验证码").fill(await receiveCode(page, readPlatform));
  await agree(page);
  await button(page, "登录").click();
  await isHome(page);
});

test("a refused sign-in says what to do", async ({ page, open, otherSide }) => {
  await open("pages/login/login");
  await agree(page);
  await signInByPassword(page, PASSWORD, "1380000000");
  await expect(page.getByText("手机号格式不正确")).toBeVisible();
  await signInByPassword(page, PASSWORD, accounts.barred);
  await expect(page.getByText("如有疑问请联系客服")).toBeVisible();
  await otherSide("trouble", { operation: "login", noAnswer: true });
  await signInByPassword(page, PASSWORD);
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
});

test("WeChat opens the app, or the registration for a stranger", async ({ page, open, otherSide }) => {
  await open("pages/login/login");
  await button(page, "微信登录").click();
  await expect(page.getByText("请先阅读并勾选")).toBeVisible();
  await agree(page);

  await otherSide("outside", { wechatAccount: "cancel" });
  await button(page, "微信登录").click();
  await expect(page.getByText("用户取消授权")).toBeVisible();

  await otherSide("outside", { wechatAccount: "newcomer" });
  await button(page, "微信登录").click();
  await expect(page).toHaveURL(/login\/reg\?uuid=.+/);
  await page.goBack();

  await otherSide("outside", { wechatAccount: "chen" });
  await button(page, "微信登录").click();
  await isHome(page);
});

test("a forgotten password is set anew and opens the app", async ({ page, open, readPlatform }) => {
  await open("pages/login/login");
  await button(page, "忘记密码").click();
  await field(page, "请输入手机号").fill(accounts.complete);
  await field(page, "请输入验证码").fill(await receiveCode(page, readPlatform));
  await field(page, "请输入新密码").fill("new");
  await button(page, "确定").click();
  await expect(button(page, "登录")).toBeVisible();
  await signInByPassword(page, "new");
  await button(page, "已阅读并同意").click();
  await isHome(page);
});

test("a session that ends at work leads to the sign-in", async ({ page, open, signIn, otherSide }) => {
  await signIn();
  await open();
  await isHome(page);
  await hasAskedAll(page);
  await otherSide("expireSession");
  await button(page, "退出登录").click();
  await button(page, "退出").click();
  await expect(page.getByText("登录已过期，请重新登录")).toBeVisible();
  await expect(button(page, "登录")).toBeVisible();
});

test("a page opened after the session has ended leads to the sign-in, where late answers change nothing", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open();
  await isHome(page);
  await hasAskedAll(page);
  await otherSide("expireSession");
  await otherSide("trouble", { operation: "getServiceCreditScoreInfoApi", delayMs: 1500 });
  const late = page.waitForResponse(/getServiceCreditScoreInfo/);
  // A tap so soon after the page has opened would count as a double one.
  await page.waitForTimeout(500);
  await page.getByRole("button", { name: "立即报价" }).click();
  await field(page, "请输入手机号").fill(accounts.complete);
  await (await late).finished();
  await page.waitForTimeout(200);
  await expect(field(page, "请输入手机号")).toHaveValue(accounts.complete);
});

test("who signs in after an expired session sees no customer of the engineer before", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/todoList");
  const customers = page.getByRole("article");
  await expect(customers.first()).toBeVisible();

  await otherSide("trouble", { operation: "validateToken", refusal: { msg: "登录已过期", errorCode: 102 } });
  await open();
  await signInByPassword(page, PASSWORD, accounts.limited);
  await otherSide("callOffTrouble");
  await button(page, "已阅读并同意").click();
  await expect(page).toHaveURL(/tabBar\/home/);
  await hasAskedAll(page);
  await otherSide("trouble", { operation: "*", noAnswer: true });
  await open("pages/order/todoList");
  await expect(button(page, "重新加载")).toBeVisible();
  await expect(customers).toHaveCount(0);
});

test("a link opens its page once the app has started", async ({ page, open, signIn }) => {
  await signIn();
  const target = { pageName: "setting", query: { text: "a&b" } };
  await open("", { launch: `qlvn://router?query=${encodeURIComponent(JSON.stringify(target))}` });
  await expect(page).toHaveURL(/pages\/\w+\/setting\?text=a%26b/);
  await page.goBack();
  await isHome(page);
});

test("an offered update stands in the way, unless nobody here can install it", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("newVersion", { versionId: "99.0.0" });
  await open();
  await expect(button(page, "立即更新")).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(page).not.toHaveURL(/home/);
  await button(page, "立即更新").click();
  await expect(page.getByText("请到应用市场更新")).toBeVisible();
  await isHome(page);
});

test("a start goes on with what the phone has stored; without it, it can be tried again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open();
  await isHome(page);
  for (const fault of [{ noAnswer: true }, { status: 502 }, { refusal: { msg: "系统繁忙" } }]) {
    for (const operation of ["getAppNewVersion", "validateToken", "getAppCommonConfigV2Api"])
      await otherSide("trouble", { operation, ...fault });
    await open();
    await isHome(page);
    await otherSide("callOffTrouble");
  }

  await otherSide("trouble", { operation: "getAppCommonConfigV2Api", noAnswer: true });
  await page.evaluate(() => localStorage.removeItem("appCommonConfig"));
  await open();
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  await otherSide("callOffTrouble");
  await button(page, "重试").click();
  await isHome(page);
});
