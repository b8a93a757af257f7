import type { Page } from "@playwright/test";
import { accounts, agree, button, expect, field, PASSWORD, processed, test } from "./app";
import { receiveCode } from "./receiveCode";

const expectHome = (page: Page) => expect(page.getByText("陈建国")).toBeVisible();

/**
 * Waits until the home tab has finished loading. Otherwise one of its requests would notice the expired session before
 * the tap that is tested.
 */
async function waitForIdleNetwork(page: Page) {
  let last = Date.now();
  const note = () => (last = Date.now());
  page.on("request", note).on("requestfinished", note);
  await expect.poll(() => Date.now() - last).toBeGreaterThan(1000);
}

async function signInByPassword(page: Page, password: string, mobile: string = accounts.complete) {
  await field(page, "请输入手机号").fill(mobile);
  await field(page, "请输入密码").fill(password);
  await button(page, "登录").click();
}

test("signs in by password at the first start, stays signed in, and signs out", async ({ page, open }) => {
  await open();
  await signInByPassword(page, "wrong");
  await button(page, "已阅读并同意").click();
  await expect(page.getByText("手机号或密码错误")).toBeVisible();
  await signInByPassword(page, PASSWORD);
  await expectHome(page);

  await open();
  await expectHome(page);
  await button(page, "退出登录").click();
  await button(page, "退出").click();
  await expect(button(page, "登录")).toBeVisible();
  await open("pages/tabBar/home/home");
  await expect(page.getByText("陈建国")).toBeHidden();
});

test("signs in by SMS code after the picture captcha and the agreement", async ({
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
  await expectHome(page);
});

test("leaves the sign-in page of a second tab after a sign-in in the first one", async ({ page, open }) => {
  const other = await page.context().newPage();
  await open("pages/login/login");
  await other.goto(page.url());
  await expect(button(other, "登录")).toBeVisible();
  await agree(page);
  await signInByPassword(page, PASSWORD);
  await expectHome(page);
  await expectHome(other);
});

test("says why a sign-in was refused", async ({ page, open, otherSide }) => {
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

test("signs in by WeChat, or opens the registration for an unknown account", async ({
  page,
  open,
  otherSide,
}) => {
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
  await expectHome(page);
});

test("signs in with a new password after the old one was forgotten", async ({ page, open, readPlatform }) => {
  await open("pages/login/login");
  await button(page, "忘记密码").click();
  await field(page, "请输入手机号").fill(accounts.complete);
  await field(page, "请输入验证码").fill(await receiveCode(page, readPlatform));
  await field(page, "请输入新密码").fill("new");
  await button(page, "确定").click();
  await expect(button(page, "登录")).toBeVisible();
  await signInByPassword(page, "new");
  await button(page, "已阅读并同意").click();
  await expectHome(page);
});

test("opens the sign-in page when the session expires during work", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open();
  await expectHome(page);
  await waitForIdleNetwork(page);
  await otherSide("expireSession");
  await button(page, "退出登录").click();
  await button(page, "退出").click();
  await expect(page.getByText("登录已过期，请重新登录")).toBeVisible();
  await expect(button(page, "登录")).toBeVisible();
});

test("opens the sign-in page when a page is opened after the session has expired, and ignores late answers there", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open();
  await expectHome(page);
  await waitForIdleNetwork(page);
  await otherSide("expireSession");
  await otherSide("trouble", { operation: "getServiceCreditScoreInfoApi", held: true });
  const late = page.waitForRequest(/getServiceCreditScoreInfo/);
  // A tap this soon after the page has opened would count as a double tap.
  await page.waitForTimeout(500);
  await page.getByRole("button", { name: "立即报价" }).click();
  await field(page, "请输入手机号").fill(accounts.complete);
  await otherSide("callOffTrouble");
  await processed(late);
  await expect(field(page, "请输入手机号")).toHaveValue(accounts.complete);
});

test("hides the customers of the last engineer from the next one who signs in on the phone", async ({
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
  await waitForIdleNetwork(page);
  await otherSide("trouble", { operation: "*", noAnswer: true });
  await open("pages/order/todoList");
  await expect(button(page, "重新加载")).toBeVisible();
  await expect(customers).toHaveCount(0);
});

test("opens the page of a link after the app has started", async ({ page, open, signIn }) => {
  await signIn();
  const target = { pageName: "setting", query: { text: "a&b" } };
  await open("", { launch: `qlvn://router?query=${encodeURIComponent(JSON.stringify(target))}` });
  await expect(page).toHaveURL(/pages\/\w+\/setting\?text=a%26b/);
  await page.goBack();
  await expectHome(page);
});

test("blocks the app until an update is installed, unless the phone cannot install it", async ({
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
  await expectHome(page);
});

test("starts with the settings stored on the phone when the servers fail, and offers a retry without them", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open();
  await expectHome(page);
  for (const fault of [{ noAnswer: true }, { status: 502 }, { refusal: { msg: "系统繁忙" } }]) {
    for (const operation of ["getAppNewVersion", "validateToken", "getAppCommonConfigV2Api"])
      await otherSide("trouble", { operation, ...fault });
    await open();
    await expectHome(page);
    await otherSide("callOffTrouble");
  }

  await otherSide("trouble", { operation: "getAppCommonConfigV2Api", noAnswer: true });
  await page.evaluate(() => localStorage.removeItem("appCommonConfig"));
  await open();
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  await otherSide("callOffTrouble");
  await button(page, "重试").click();
  await expectHome(page);
});
