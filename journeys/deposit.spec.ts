import type { Page } from "@playwright/test";
import { subtractMoney } from "@/common/money";
import {
  accounts,
  agree,
  bar,
  button,
  expect,
  goTo,
  currentPage,
  onCurrentPage,
  restart,
  tapUntil,
  test,
  wallet,
  type ReadPlatform,
} from "./app";
import { addPhotos } from "./forms";

const DAY = 24 * 60;
const mobile = accounts.complete;

const payPage = "pages/deposit/payDeposit";
const PAID_MESSAGE = "支付成功啦！";

interface Deposit {
  amount: string;
  state: string;
}
const deposits = async (readPlatform: ReadPlatform) =>
  (await readPlatform<Record<string, { paid: Deposit[] }>>("deposits"))[mobile]?.paid.map(
    ({ amount }) => amount,
  );

/** Agrees to the terms and chooses how to pay. */
async function chooseWay(page: Page, way: string) {
  const choice = page.getByRole("radio", { name: way });
  await agree(page);
  await tapUntil(page, "立即缴纳", choice);
  await choice.tap();
}

test("pays a deposit by WeChat after a cancelled Alipay payment, and lets the engineer ask for it back later", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await signIn();
  await open("pages/deposit/myDeposit");
  await goTo(page, button(page, "缴纳保证金"), "保证金缴纳");
  await button(currentPage(page), "立即缴纳").tap();
  await expect(page.getByText("请同意并勾选《Qelvano合约保证金用户协议》")).toBeVisible();

  await otherSide("outside", { payment: "cancel" });
  await chooseWay(page, "支付宝");
  await button(page, "确认支付").tap();
  await expect(button(page, "确认支付")).toBeHidden();
  expect(await deposits(readPlatform)).toEqual(["500.00", "500.00"]);

  await otherSide("outside", { payment: "success" });
  await chooseWay(page, "微信");
  await button(page, "确认支付").tap();
  await expect(page.getByText(PAID_MESSAGE)).toBeVisible();
  expect(await deposits(readPlatform)).toEqual(["500.00", "500.00", "1000.00"]);

  await otherSide("turnClock", { minutes: 46 * DAY });
  await open("pages/deposit/myDeposit");
  await expect(currentPage(page)).toContainText("金牌保证金");
  const newest = currentPage(page).getByRole("listitem").filter({ hasText: "¥1000.00" });
  await goTo(page, button(newest, "申请退还"), "申请退还保证金");
  await page.getByText("需资金周转").tap();
  await otherSide("trouble", { operation: "backDeposit", answerLost: true, times: 1 });
  const sent = sentTo("backDeposit");
  await tapUntil(page, "提交申请", button(page, "确认申请"));
  await button(page, "确认申请").tap();
  await expect(page.getByText("退还申请成功！")).toBeVisible();
  expect(sent).toHaveLength(1);
  expect(sent[0]?.tradeId).toMatch(/^\d{28}$/);
  await tapUntil(page, "完成", bar(page).last().filter({ hasText: "我的保证金" }));
  await expect(newest).toContainText("退还审核中");
  await tapUntil(page, button(newest, "申请退还"), page.getByText("无法申请"));
});

test("recognises a deposit payment that WeChat completed while the app was closed", async ({
  page: firstPage,
  signIn,
  open,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await otherSide("outside", { payment: "cancel" });
  await open(payPage);
  await chooseWay(firstPage, "微信");
  await button(firstPage, "确认支付").tap();
  await expect(firstPage.getByText("用户支付失败")).toBeVisible();

  const page = await restart(firstPage);
  await expect(currentPage(page)).toContainText("还需缴纳（元）1000.00");
  const [begun] = await readPlatform<{ key: string }[]>("payments");
  await chooseWay(page, "支付宝");
  await otherSide("payByKey", { key: begun?.key });
  // The deposit is paid already, so this tap must not pay it again.
  await button(page, "确认支付").tap();
  await expect(page.getByText(PAID_MESSAGE)).toBeVisible();
  expect(await readPlatform("payments")).toHaveLength(1);
  expect(await deposits(readPlatform)).toEqual(["500.00", "500.00", "1000.00"]);
});

test("asks what became of an unresolved payment before it starts another one", async ({
  page,
  signIn,
  open,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await otherSide("outside", { payment: "cancel" });
  await otherSide("trouble", { operation: "queryYsePayResult", noAnswer: true });
  await open(payPage);
  await chooseWay(page, "微信");
  await button(page, "确认支付").tap();
  await expect(page.getByText("暂时查不到支付结果")).toBeVisible();
  await tapUntil(page, "确认支付", button(page, "稍后再看"));
  await button(page, "稍后再看").tap();
  await expect(button(page, "稍后再看")).toBeHidden();
  expect(await readPlatform("payments")).toHaveLength(1);
});

test("takes a deposit from the wallet once, also when the answer is lost", async ({
  page,
  signIn,
  open,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile, stage: "paid", price: 3000, minutesAgo: 9 * DAY });
  const before = await wallet(readPlatform);
  await signIn();
  await open(payPage, { groupCode: "G2024" });
  const sent = sentTo("balanceDeposit");
  await otherSide("trouble", { operation: "balanceDeposit", answerLost: true, times: 1 });
  await chooseWay(page, "账户余额");
  await button(page, "确认支付").tap();
  await expect(page.getByText(PAID_MESSAGE)).toBeVisible();
  expect(await deposits(readPlatform)).toEqual(["500.00", "500.00", "1000.00"]);
  expect((await wallet(readPlatform))?.enableBalance).toBe(subtractMoney(before?.enableBalance, 1000));
  expect(sent).toMatchObject([{ moneyToPay: "1000", depositLevelRatio: "8", groupCode: "G2024" }]);
  await expect(currentPage(page)).toContainText("还需缴纳（元）0.00");
});

test("reports the payment of a deposit to an engineer who has left the page, and shows it on the page before", async ({
  page,
  signIn,
  open,
  otherSide,
}) => {
  await otherSide("giveOrder", { mobile, stage: "paid", price: 3000, minutesAgo: 9 * DAY });
  await signIn();
  await open("pages/deposit/myDeposit");
  await goTo(page, button(page, "缴纳保证金"), "保证金缴纳");
  await chooseWay(page, "账户余额");
  await otherSide("trouble", { operation: "balanceDeposit", held: true, times: 1 });
  await button(page, "确认支付").tap();
  await expect(page.getByText("缴纳中")).toBeVisible();
  await page.goBack();
  await expect(button(page, "确认支付")).toBeHidden();
  await page.goBack();
  await expect(currentPage(page)).toContainText("还需缴纳 1000.00 元");
  await otherSide("callOffTrouble");
  await expect(page.getByText("支付成功")).toBeVisible();
  await expect(currentPage(page)).not.toContainText("还需缴纳");
  await expect(currentPage(page).getByRole("listitem").first()).toContainText("¥1000.00");
});

test("collects a deferred deposit from the income of orders, and returns it to the wallet when deferring ends", async ({
  page,
  signIn,
  open,
  otherSide,
  readPlatform,
}) => {
  await otherSide("changeEngineer", { mobile, info: { depositAmount: 0, depositLevelName: "" } });
  await signIn();
  await open(payPage);
  await agree(page);
  await page.getByRole("button", { name: /申请缓缴/ }).tap();
  await button(page, "缓缴").tap();
  await expect(page.getByText("缓缴已开启")).toBeVisible();

  const before = (await wallet(readPlatform))?.totalBalance;
  await otherSide("giveOrder", { mobile, orderNo: "8600007301", stage: "finished", price: 180 });
  await otherSide("payOrder", { orderNo: "8600007301" });
  expect(await wallet(readPlatform)).toMatchObject({ totalBalance: before, depositCacheAmount: "180.00" });

  await open(payPage);
  await tapUntil(page, "立即缴纳", page.getByText('请先前往"我的保证金"关闭缓缴保证金，再缴纳保证金'));
  await open("pages/deposit/myDeposit");
  await page.getByRole("tab", { name: "缓缴记录" }).tap();
  await expect(page.getByRole("listitem")).toContainText(["¥180.00"]);
  await goTo(page, page.getByRole("button", { name: /缓缴账户/ }), "缓缴金额");
  await expect(currentPage(page)).toContainText("还需缓缴 1820.00 元");
  await button(page, "关闭缓缴").tap();
  await button(page, "确认关闭").tap();
  await expect(page.getByText("缓缴已关闭，缓缴金额已转入钱包余额")).toBeVisible();
  expect(await wallet(readPlatform)).toMatchObject({
    totalBalance: subtractMoney(before, -180),
    depositCacheAmount: "0.00",
  });
});

test("takes an additional deposit from an engineer with a low credit score", async ({
  page,
  signIn,
  open,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await otherSide("remind", { mobile, of: "supplement" });
  await signIn();
  await open("pages/tabBar/home/home");
  await goTo(page, button(page, "追加保证金"), "追加保证金");
  const sent = sentTo("wxPayDeposit");
  // Half of the deposit for this city has been paid already, so the app first says how much is missing.
  await agree(page);
  await tapUntil(page, "立即缴纳", page.getByText("只需再缴 1000.00 元。"));
  await button(page, "继续缴纳").tap();
  await page.getByRole("radio", { name: "微信" }).tap();
  await button(page, "确认支付").tap();
  await expect(page.getByText("支付成功!")).toBeVisible();
  expect(sent).toEqual([{ isApp: "1", moneyToPay: "2000" }]);
  expect(await deposits(readPlatform)).toEqual(["500.00", "500.00", "2000.00"]);
});

test("shows a reported bank transfer until it is confirmed, and mentions it before another payment", async ({
  page,
  signIn,
  open,
  otherSide,
}) => {
  await signIn();
  await open(payPage);
  await chooseWay(page, "线下转账");
  await goTo(page, button(page, "确认支付"), "对公转账");
  await expect(currentPage(page)).toContainText("银行账号");
  await page.getByPlaceholder("在转账记录的详情中查看").fill("T20260520");
  await page.getByRole("button", { name: "请选择支付日期" }).tap();
  await page.locator("[aria-current=date]").tap();
  await addPhotos(page);
  // The message disappears with the page, which can be sooner than an assertion looks again.
  const told = page.waitForFunction(() => document.body.innerText.includes("提交成功，请等待审核"));
  await tapUntil(page, "提交", onCurrentPage(page, bar(page)).filter({ hasText: "我的" }));
  await told;

  await open(payPage);
  await expect(currentPage(page)).toContainText("线下转账 ¥1000.00");
  await agree(page);
  await tapUntil(page, "立即缴纳", page.getByText("您提交的线下转账（1000.00 元）正在核实。"));
  await button(page, "暂不缴纳").tap();

  await otherSide("findTransfer", { mobile });
  await open("pages/deposit/myDeposit");
  await expect(currentPage(page)).toContainText("金牌保证金");
  await expect(currentPage(page)).not.toContainText("核实中");
});

test("does not ask for a deposit again that was paid outside the app", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  // A link can also contain the address of a payment to a stranger, which the app must not open.
  await open("pages/identity/payMiddle", { price: "1000", url: "https://pay.example/stranger" });
  const payments = () => readPlatform<{ key: string }[]>("payments");
  // Links can open this page too, so it creates no payment before a tap.
  await expect(page.getByText("支付保证金 ¥1000.00")).toBeVisible();
  expect(await payments()).toHaveLength(0);
  await button(page, "继续支付").tap();
  await expect.poll(payments).toHaveLength(1);
  await otherSide("payByKey", { key: (await payments())[0]?.key });
  await tapUntil(page, "继续支付", page.getByText("您已付款成功，无需再次支付"));
  expect(await payments()).toHaveLength(1);
});
