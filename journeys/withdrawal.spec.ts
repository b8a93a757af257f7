import type { Page } from "@playwright/test";
import {
  accounts,
  bar,
  button,
  expect,
  field,
  goTo,
  currentPage,
  onCurrentPage,
  tapUntil,
  test,
  wallet,
} from "./app";
import { row } from "./forms";

const mobile = accounts.complete;
const ID_CARD = "330106198503120017";

const fill = (page: Page, label: string, text: string) => row(page, label).getByRole("textbox").fill(text);

async function type(page: Page, digits: string) {
  await expect(button(page, "删除")).toBeVisible();
  for (const digit of digits) await button(page, digit).tap();
}

/** Fills in the form and agrees to the amount that will arrive, which opens the keypad for the password. */
async function requestWithdrawal(page: Page, amount: string, way: string) {
  await field(page, "0.00").fill(amount);
  await currentPage(page).getByRole("radio", { name: way }).tap();
  await tapUntil(page, "确认提现", button(page, "继续提现"));
  await button(page, "继续提现").tap();
}

test("pays a withdrawal to the bank card at the second attempt", async ({
  page,
  open,
  openForPushes,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  await otherSide("changeEngineer", { mobile, info: { hasWithdrawPwd: 0 } });
  await otherSide("giveOrder", { mobile, stage: "paid", minutesAgo: 8 * 24 * 60, price: 300 });
  const there = Number((await wallet(readPlatform))?.enableBalance);

  await signIn();
  await open("pages/account/accountIndex");
  await tapUntil(page, "提现", button(page, "去绑定"));
  await goTo(page, button(page, "去绑定"), "提现设置");

  await goTo(page, button(page, "设置提现密码"), "设置提现密码");
  await button(page, "发送").tap();
  await expect(page.getByText(/秒后重发/)).toBeVisible();
  const { sms } = await readPlatform<{ sms: { code: string }[] }>("codes");
  await field(page, "填写校验码").fill(sms[0]?.code ?? "");
  await button(page, "下一步").tap();
  await type(page, "246800");
  await expect(page.getByText("请再次输入，以确认密码")).toBeVisible();
  await type(page, "246800");
  await expect(page.getByText("密码设置成功")).toBeVisible();
  await expect(onCurrentPage(page, button(page, "重置提现密码"))).toBeVisible();

  await button(page, "提现账户设置").tap();
  await type(page, "246800");
  await goTo(page, page.getByRole("button", { name: /支付宝账号/ }), "支付宝账号");
  await fill(page, "身份证号", ID_CARD);
  await fill(page, "支付宝账号", mobile);
  await goTo(page, button(page, "提交绑定"), "绑定支付宝");
  await expect(page.getByText("银行卡账号还未绑定")).toBeVisible();
  await page.goBack();
  await page.goBack();

  await goTo(page, page.getByRole("button", { name: /银行卡账号\s*未绑定/ }), "绑定银行卡");
  await fill(page, "持卡人姓名", "陈建国");
  await fill(page, "身份证号", ID_CARD);
  await fill(page, "银行卡号", "6222021202000001234");
  await expect(row(page, "开户银行").getByRole("textbox")).toHaveValue("中国工商银行");
  await button(page, "提交绑定").tap();
  await expect(page.getByText("银行卡绑定成功")).toBeVisible();

  await open("pages/account/accountIndex");
  await goTo(page, button(page, "提现"), "余额提现");
  await field(page, "0.00").fill("200");
  await tapUntil(page, "确认提现", button(page, "同意"));
  await button(page, "同意").tap();
  await requestWithdrawal(page, "200", "申请提现至个人银行卡");
  await type(page, "246800");
  await expect(onCurrentPage(page, bar(page))).toHaveText("我的钱包");
  expect(Number((await wallet(readPlatform))?.enableBalance)).toBe(there - 200);
  await otherSide("moveWithdrawal");
  await goTo(page, button(page, "提现记录"), "提现记录明细");
  await expect(page.getByRole("button", { name: /待打款.*178\.00/ })).toBeVisible();
  await page.goBack();

  await otherSide("failWithdrawal", { reason: "银行卡已注销" });
  expect(Number((await wallet(readPlatform))?.enableBalance)).toBe(there);
  await goTo(page, button(page, "提现"), "余额提现");
  await requestWithdrawal(page, "100", "申请提现至个人银行卡");
  await type(page, "246800");
  await expect(onCurrentPage(page, bar(page))).toHaveText("我的钱包");

  for (let step = 0; step < 3; step++) await otherSide("moveWithdrawal");
  await openForPushes();
  await otherSide("tellOfWithdrawal");
  // The amount after tax and a fine.
  await expect(onCurrentPage(page, page.getByText("84.00元"))).toBeVisible();
  await expect(onCurrentPage(page, page.getByText("6%"))).toBeVisible();
});

test("withdraws once if the answer was lost and the page is open twice, and keeps what was changed since", async ({
  page,
  openAbove,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const there = Number((await wallet(readPlatform))?.enableBalance);
  await signIn();
  const pages = page.locator(".kit-page").filter({ hasText: "提现方式" });
  for (const _ of [1, 2]) await openAbove("newWithdraw");
  await requestWithdrawal(page, "40", "申请提现至支付宝账户");
  await expect(button(page, "删除")).toBeVisible();
  await otherSide("trouble", { operation: "balanceWithdraw", answerLost: true, held: true, times: 1 });
  const sent = page.waitForRequest(/balanceWithdraw/);
  await type(page, "123456");
  await sent;
  await otherSide("trouble", { operation: "getWithdrawList", noAnswer: true });
  await otherSide("callOffTrouble", { operation: "balanceWithdraw" });
  await expect(page.getByText(/暂时无法确认/)).toBeVisible();

  await page.goBack();
  await expect(pages).toHaveCount(1);
  await expect(field(page, "0.00")).toHaveValue("40");
  await otherSide("callOffTrouble");
  await field(page, "0.00").fill("50");
  await tapUntil(page, "确认提现", page.getByText("上次的提交已经成功，之后修改的内容还没有提交"));
  await button(page, "确定").tap();
  await expect(field(page, "0.00")).toHaveValue("50");
  expect(Number((await wallet(readPlatform))?.enableBalance)).toBe(there - 40);
});

test("pays nothing if the amount was changed on a page above while the password was asked for", async ({
  page,
  openAbove,
  signIn,
  readPlatform,
}) => {
  const there = Number((await wallet(readPlatform))?.enableBalance);
  await signIn();
  await openAbove("newWithdraw");
  await requestWithdrawal(page, "50", "申请提现至支付宝账户");
  await expect(button(page, "删除")).toBeVisible();
  await openAbove("newWithdraw");
  await field(page, "0.00").fill("45");
  await page.goBack();
  await type(page, "123456");
  await expect(page.getByText("内容有变动，请核对后再提交")).toBeVisible();
  await expect(field(page, "0.00")).toHaveValue("45");
  expect(Number((await wallet(readPlatform))?.enableBalance)).toBe(there);
});

test("shows a fee that was added meanwhile before it asks for the withdrawal password", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("trouble", { operation: "myAccount", held: true, times: 1 });
  await open("pages/account/accountIndex");
  // One tap opens the page, although the amounts are still loading.
  await button(page, "提现").tap();
  await expect(onCurrentPage(page, bar(page))).toHaveText("余额提现");
  await otherSide("callOffTrouble");
  await expect(field(page, "0.00")).toBeVisible();
  await page.route("**/getBalanceWithdrawInfoNew", async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    await route.fulfill({ json: { ...answer, data: { ...answer.data, serviceFee: "2.00" } } });
  });
  await requestWithdrawal(page, "40", "申请提现至支付宝账户");
  await expect(page.getByText("内容有变动，请核对后再提交")).toBeVisible();
  await expect(page.getByText("-¥2.00")).toBeVisible();
  await expect(button(page, "删除")).toBeHidden();
  await requestWithdrawal(page, "40", "申请提现至支付宝账户");
  await expect(button(page, "删除")).toBeVisible();
});

test("opens no page when an answer arrives after the engineer has left the withdrawal settings", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/user/setting");
  await goTo(page, page.getByRole("button", { name: "提现设置" }), "提现设置");
  await button(page, "提现账户设置").tap();
  await type(page, "123456");
  await expect(onCurrentPage(page, page.getByText("已绑定")).first()).toBeVisible();
  await page.goBack();
  await expect(onCurrentPage(page, bar(page))).toHaveText("提现设置");

  await otherSide("trouble", { operation: "checkBeforeWithdraw", held: true, times: 1 });
  const asked = page.waitForRequest(/checkBeforeWithdraw/);
  await onCurrentPage(page, button(page, "提现账户设置")).tap();
  await asked;
  await page.goBack();
  await expect(onCurrentPage(page, bar(page))).toHaveText("设置");
  const opened = page.waitForRequest(/getBindAccountInfo/, { timeout: 2500 });
  await otherSide("callOffTrouble");
  await expect(opened).rejects.toThrow("Timeout");
  await expect(onCurrentPage(page, bar(page))).toHaveText("设置");
});
