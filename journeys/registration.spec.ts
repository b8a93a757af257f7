import type { Page } from "@playwright/test";
import { accounts, agree, button, expect, field, test } from "./app";
import { askForCode, receiveCode } from "./receiveCode";

const expectHome = (page: Page) => expect(page).toHaveURL(/tabBar\/home/);
const ASK = "获取验证码";

test("registers an invited engineer who comes from WeChat, and signs in by WeChat from then on", async ({
  page,
  open,
  readPlatform,
  otherSide,
}) => {
  await otherSide("outside", { wechatAccount: "newcomer" });
  await open("", { drawInviteCode: "Q10001" });
  await agree(page);
  await button(page, "微信登录").click();
  await expect(page).toHaveURL(/login\/reg/);

  await field(page, "请输入手机号").fill("13911112222");
  await field(page, "请输入验证码").fill(await receiveCode(page, readPlatform, ASK));
  await field(page, "请输入密码").fill("secret");
  await field(page, "客服邀请码（选填，6位）").fill("12345");
  await button(page, "注册").click();
  await expect(page.getByText("请先阅读并同意服务协议")).toBeVisible();
  await agree(page);
  await button(page, "注册").click();
  await expect(page.getByText("客服邀请码格式不正确")).toBeVisible();
  await field(page, "客服邀请码（选填，6位）").fill("123456");
  await field(page, "邀请码（选填）").fill("A8");
  await button(page, "注册").click();
  await expect(page.getByText("邀请码不存在，请核对后重新输入")).toBeVisible();
  await field(page, "邀请码（选填）").fill(" Q10002 ");
  await button(page, "注册").click();
  await expectHome(page);
  const invitation = { inviteCode: "Q10002", appointeeCode: "123456" };
  expect((await readPlatform<object[]>("accounts")).at(-1)).toMatchObject({ invitation });

  await open("pages/login/login");
  await agree(page);
  await button(page, "微信登录").click();
  await expectHome(page);
});

test("does not link a new engineer to the WeChat account of somebody who sent a link", async ({
  page,
  open,
  readPlatform,
  otherSide,
  sentTo,
}) => {
  await otherSide("outside", { wechatAccount: "newcomer" });
  await open("pages/login/login");
  await agree(page);
  await button(page, "微信登录").click();
  await expect(page).toHaveURL(/login\/reg\?uuid=.+/);

  // A reload is like opening the same link on another phone.
  await page.reload();
  const sent = sentTo("bindUser");
  await field(page, "请输入手机号").fill("13911113333");
  await field(page, "请输入验证码").fill(await receiveCode(page, readPlatform, ASK));
  await field(page, "请输入密码").fill("secret");
  await agree(page);
  await button(page, "注册").click();
  await expectHome(page);
  expect(sent).toMatchObject([{ mobile: "13911113333", loginType: "" }]);
  expect(sent[0]).not.toHaveProperty("uuid");
});

test("does not register an account again whose first sign-in has failed", async ({
  page,
  open,
  readPlatform,
  otherSide,
}) => {
  await open("pages/login/reg");
  await field(page, "请输入手机号").fill("13911114444");
  await field(page, "请输入验证码").fill(await receiveCode(page, readPlatform, ASK));
  await field(page, "请输入密码").fill("secret");
  await agree(page);
  await otherSide("trouble", { operation: "login", status: 502, times: 1 });
  await button(page, "注册").click();
  await expect(page.getByText("账号已创建，请用手机号和密码登录。")).toBeVisible();
  await button(page, "去登录").click();
  await expect(button(page, "登录")).toBeVisible();
});

test("says that a number is already registered before sending a code", async ({
  page,
  open,
  readPlatform,
}) => {
  await open("pages/login/reg");
  await field(page, "请输入手机号").fill(accounts.complete);
  await askForCode(page, readPlatform, ASK);
  await expect(page.getByText("该手机号已注册，请直接登录")).toBeVisible();
  await button(page, "已有账号，去登录").click();
  await expect(button(page, "登录")).toBeVisible();
});

test("keeps what a new engineer enters during registration, and asks for missing answers", async ({
  page,
  open,
  signIn,
}) => {
  const row = (name: string) => page.getByRole("button", { name });
  await signIn(accounts.withoutProfile);
  await open("pages/login/regType");
  await button(page, "完成").click();
  await expect(page.getByText("请选择服务品类")).toBeVisible();

  await row("服务品类").click();
  for (const category of ["智能锁", "窗帘", "灯具", "窗帘"])
    await page.getByRole("checkbox", { name: category }).click();
  await button(page, "确定").click();
  await expect(row("服务品类")).toContainText("智能锁/灯具");
  await button(page, "完成").click();
  await expect(page.getByText("请填写常住地址")).toBeVisible();

  await row("常住地址").click();
  await field(page, "街道、小区、楼栋和门牌号").fill("浙江省杭州市西湖区文三路 1 号");
  await button(page, "从详细地址识别地区").click();
  await expect(page.getByText("浙江省 杭州市 西湖区")).toBeVisible();
  await button(page, "确定").click();
  await row("接单范围").click();
  for (const radius of ["5公里", "20公里"]) await page.getByRole("radio", { name: radius }).click();
  await button(page, "确定").click();
  await expect(row("接单范围")).toContainText("20公里");
  await button(page, "完成").click();
  await expectHome(page);

  await open("pages/login/regType");
  await expect(row("服务品类")).toContainText("智能锁/灯具");
  await expect(row("常住地址")).toContainText("文三路 1 号");
  await expect(row("接单范围")).toContainText("20公里");
});
