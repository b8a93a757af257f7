import type { Page } from "@playwright/test";
import {
  accounts,
  agree,
  bar,
  button,
  expect,
  field,
  goTo,
  currentPage,
  PASSWORD,
  tapUntil,
  test,
  type ReadPlatform,
} from "./app";

const NEW_MOBILE = "13911112222";

async function signInWith(page: Page, mobile: string, password: string) {
  await field(page, "请输入手机号").fill(mobile);
  await field(page, "请输入密码").fill(password);
  await agree(page);
  await button(page, "登录").tap();
}

const lastCode = async (readPlatform: ReadPlatform) =>
  (await readPlatform<{ sms: { mobile: string; code: string }[] }>("codes")).sms[0] ?? {
    mobile: "",
    code: "",
  };

/** Enters a new mobile number on the page that shows the old one, up to the final confirmation. */
async function typeNewNumber(page: Page, readPlatform: ReadPlatform) {
  await tapUntil(page, "更换手机号", field(page, "请输入新手机号"));
  await field(page, "请输入新手机号").fill(NEW_MOBILE);
  await button(page, "获取验证码").tap();
  await expect(page.getByRole("button", { name: "秒后重发" })).toBeVisible();
  const { mobile, code } = await lastCode(readPlatform);
  expect(mobile).toBe(NEW_MOBILE);
  await field(page, "请输入验证码").fill(code);
  await button(page, "更换").tap();
}

test("signs in with a new number and a new password after both were changed", async ({
  page,
  open,
  signIn,
  readPlatform,
}) => {
  await signIn();
  await open("pages/user/changeMobile");
  await expect(page.getByText("138****0001")).toBeVisible();
  await typeNewNumber(page, readPlatform);
  await button(page, "确认更换").tap();
  await expect(currentPage(page).getByText(NEW_MOBILE)).toBeVisible();

  await open("pages/user/setting");
  await goTo(page, button(page, "修改登录密码"), "修改登录密码");
  await field(page, "请输入旧密码").fill("wrong");
  await field(page, "请输入新密码").fill("new secret");
  await field(page, "请重复新密码").fill("new secret ");
  await button(page, "确认").tap();
  await expect(page.getByText("两次输入的密码不同").first()).toBeVisible();
  await field(page, "请重复新密码").fill("new secret");
  await button(page, "确认").tap();
  await expect(page.getByText("旧密码错误，请重新输入")).toBeVisible();
  await field(page, "请输入旧密码").fill(PASSWORD);
  await button(page, "确认").tap();

  await expect(field(page, "请输入手机号")).toBeVisible();
  await signInWith(page, accounts.complete, PASSWORD);
  await expect(page.getByText("该手机号尚未注册")).toBeVisible();
  await signInWith(page, NEW_MOBILE, "new secret");
  await expect(page.getByText("陈建国")).toBeVisible();
});

test("shows a changed number as changed when the answer was lost, and refuses another change for a month", async ({
  page,
  open,
  signIn,
  readPlatform,
  otherSide,
}) => {
  await signIn();
  await open("pages/user/changeMobile");
  await otherSide("trouble", { operation: "settingChangeMobile", answerLost: true, times: 1 });
  await typeNewNumber(page, readPlatform);
  await button(page, "确认更换").tap();
  await expect(bar(page).last()).toHaveText("更换完成");
  await expect(currentPage(page).getByText(NEW_MOBILE)).toBeVisible();

  await page.goBack();
  await expect(currentPage(page).getByText("139****2222")).toBeVisible();
  await tapUntil(page, "更换手机号", field(page, "请输入新手机号"));
  await field(page, "请输入新手机号").fill(accounts.complete);
  await field(page, "请输入验证码").fill("123456");
  await button(page, "更换").tap();
  await expect(page.getByText("距离下次可以更改手机号码还有30天")).toBeVisible();
});

test("reports an earlier change of the number, which could not be confirmed then, before it sends the next one", async ({
  page,
  open,
  signIn,
  readPlatform,
  otherSide,
}) => {
  await signIn();
  await open("pages/user/changeMobile");
  await typeNewNumber(page, readPlatform);
  await otherSide("trouble", { operation: "settingChangeMobile", answerLost: true, times: 1 });
  await otherSide("trouble", { operation: "getAppCommonConfig", noAnswer: true });
  await button(page, "确认更换").tap();
  await expect(page.getByText("暂时无法确认是否提交成功")).toBeVisible();
  await otherSide("callOffTrouble");
  await button(page, "取消").tap();
  await tapUntil(page, "更换", page.getByText("上次的提交已经成功"));
  await tapUntil(page, "确定", currentPage(page).getByText("已更换手机号"));
  await expect(currentPage(page).getByText(NEW_MOBILE)).toBeVisible();
});

test("closes an account once it has no open orders, and refuses to sign in to it", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8800000001";
  await signIn(accounts.unproved);
  await otherSide("giveOrder", { mobile: accounts.unproved, orderNo, stage: "accepted" });
  await open("pages/user/setting");
  await goTo(page, button(page, "隐私设置"), "隐私设置");
  await goTo(page, button(page, "注销服务"), "注销服务");
  await currentPage(page).getByRole("button", { name: "注销服务" }).tap();
  await button(page, "确认").tap();
  await expect(page.getByText("您还有未完成的订单，请完成后再申请")).toBeVisible();

  await otherSide("closeOrder", { orderNo });
  await button(page, "确认").tap();
  await expect(page.getByText("服务已注销")).toBeVisible();
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(accounts.unproved);
  await button(page, "确定").tap();
  await expect(page.getByText("服务已注销")).toBeHidden();
  await signInWith(page, accounts.unproved, PASSWORD);
  await expect(page.getByText("该账号已注销，无法登录")).toBeVisible();
});

test("keeps the switch for accepting orders automatically as it is on the servers when a change fails", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/user/setting");
  const accepting = page.getByRole("switch", { name: "自动接单" });
  await otherSide("trouble", { operation: "autoAcceptOrder", refusal: { msg: "系统繁忙" }, times: 1 });
  await accepting.tap();
  await expect(page.getByText("系统繁忙")).toBeVisible();
  await expect(accepting).not.toBeChecked();
  await otherSide("trouble", { operation: "autoAcceptOrder", answerLost: true, times: 1 });
  await accepting.tap();
  await expect(accepting).toBeChecked();
});
