import type { Page } from "@playwright/test";
import type { Wallet } from "@/apis/catalogue";
import {
  accounts,
  addressOf,
  bar,
  button,
  expect,
  field,
  goTo,
  currentPage,
  phoneOf,
  tapUntil,
  test,
} from "./app";
import { receiveCode } from "./receiveCode";

const HUB = "pages/activityPages/inviteFirmAndEngineer/inviteFirmAndEngineerIndex";
const ASK = "获取验证码";
const friend = "13911114444";

/** Returns the invitation link that the engineer copies for a friend. */
async function invitationTo(page: Page, whom: string): Promise<string> {
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await tapUntil(page, whom, button(page, "复制链接"));
  await button(page, "复制链接").tap();
  await expect(page.getByText("链接已复制")).toBeVisible();
  return page.evaluate(() => navigator.clipboard.readText());
}

const invitee = (page: Page, name: string) =>
  currentPage(page).getByRole("article").filter({ hasText: name });

test("follows an invited engineer from registration to a finished order, and pays the share to the inviter once", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  await signIn(accounts.blacklisted);
  await open(HUB);
  await expect(page.getByText("¥0.00", { exact: true })).toBeVisible();
  const link = await invitationTo(page, "邀请师傅");

  const phone = await phoneOf(browser, page);
  await phone.goto(link);
  await field(phone, "请输入手机号").fill(friend);
  await field(phone, "请输入验证码").fill(await receiveCode(phone, readPlatform, ASK));
  await button(phone, "注册接单").tap();
  await expect(phone.getByText("请输入密码", { exact: true })).toBeVisible();
  await field(phone, "请设置登录密码").pressSequentially("我的 secret");
  await expect(field(phone, "请设置登录密码")).toHaveValue("secret");
  await otherSide("trouble", { operation: "bindUser", answerLost: true });
  await button(phone, "注册接单").tap();
  await expect(phone).toHaveURL(/tabBar\/home/);
  expect(await readPlatform("invitationPages")).toMatchObject({ visits: { Q10006: 1 } });

  await goTo(page, button(page, "邀请记录"), "邀请记录");
  await goTo(page, currentPage(page).getByRole("button", { name: /已邀请的师傅/ }), "已邀请的师傅");
  await expect(invitee(page, "用户4444")).toContainText("0.00元");

  await otherSide("changeEngineer", { mobile: friend, info: { name: "林晓峰", idAuth: "1" } });
  await otherSide("giveOrder", { mobile: friend, orderNo: "8600009001", stage: "writtenOff", price: 600 });
  await otherSide("approveWork", { orderNo: "8600009001" });
  await currentPage(page).getByRole("tab", { name: "有效师傅" }).tap();
  await expect(invitee(page, "林晓峰")).toContainText(/6\.00元.*1天/s);

  await open(HUB);
  await expect(page.getByText("待入账 ¥6.00")).toBeVisible();
  await otherSide("turnClock", { minutes: 8 * 24 * 60 });
  await open(HUB);
  await goTo(page, button(page, "去提现"), "提现");
  await expect(page.getByText("¥6.00").last()).toBeVisible();
  await button(page, "10元").tap();
  await tapUntil(page, "点击提现", page.getByText("可提现金额不足"));
  await otherSide("trouble", { operation: "withdrawShareToBalanceApi", answerLost: true, times: 1 });
  await button(page, "5元").tap();
  await tapUntil(page, "点击提现", page.getByText("¥1.00"));

  await goTo(page, button(page, "提现记录"), "提现记录");
  await expect(currentPage(page).getByRole("listitem").locator("strong")).toHaveText(["5.00"]);
  const wallets = await readPlatform<Record<string, Wallet>>("wallets");
  expect(wallets[accounts.blacklisted]).toMatchObject({ enableBalance: "5.00" });
});

test("registers an invited merchant once and lists it among the inviter's merchants", async ({
  page,
  browser,
  open,
  signIn,
  readPlatform,
  otherSide,
}) => {
  await signIn();
  await open(HUB);
  const phone = await phoneOf(browser, page);
  await phone.goto(await invitationTo(page, "邀请商家"));
  await button(phone, "注册商家").tap();
  await expect(phone.getByText("请输入商户名称", { exact: true })).toBeVisible();
  await field(phone, "请输入商户名称").fill("晨光门锁店");
  await field(phone, "请输入手机号").fill("13911115555");
  await field(phone, "请输入验证码").fill(await receiveCode(phone, readPlatform, ASK));
  await otherSide("trouble", { operation: "registerApi", answerLost: true, times: 1 });
  await button(phone, "注册商家").tap();
  await expect(phone.getByText("注册成功")).toBeVisible();
  await expect(field(phone, "请输入商户名称")).toHaveValue("晨光门锁店");

  await page.goto(addressOf("pages/activityPages/inviteFirmAndEngineer/inviteRecordList", { type: "firm" }));
  await expect(bar(page)).toHaveText("已邀请的商家");
  await expect(invitee(page, "晨光门锁店")).toHaveCount(1);
});

test("loads the income from invitations page by page and repeats a failed page", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await signIn();
  const sent = sentTo("getShareOrderList");
  await open("pages/activityPages/inviteFirmAndEngineer/inviteIncomeRecord");
  const rows = page.getByRole("listitem");
  await expect(rows.first()).toBeVisible();
  await otherSide("trouble", { operation: "getShareOrderListApi", status: 500, times: 1 });
  const scrollToEnd = async () => {
    const retry = button(page, "加载失败，点击重试");
    if (await retry.isVisible()) await retry.tap();
    else await rows.last().scrollIntoViewIfNeeded();
    await expect(rows).toHaveCount(39, { timeout: 500 });
  };
  await expect(scrollToEnd).toPass();
  // The list has four pages, one of which was requested again after it had failed.
  expect(sent).toHaveLength(5);
});

test("waits for a balance that is still loading, instead of calling it too low", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("trouble", { operation: "getShareBalanceApi", held: true, times: 1 });
  await open("pages/activityPages/inviteFirmAndEngineer/withdrawDeposit");
  await button(page, "5元").tap();
  await button(page, "点击提现").tap();
  await otherSide("callOffTrouble");
  await expect(page.getByText("提现成功!")).toBeVisible();
  await expect(page.getByText("¥91.60")).toBeVisible();
});
