import type { Page } from "@playwright/test";
import { subtractMoney } from "@/common/money";
import { accounts, bar, button, expect, field, goTo, onCurrentPage, tapUntil, test, wallet } from "./app";

const DAY = 24 * 60;
const mobile = accounts.complete;

const tab = (page: Page, name: string) => onCurrentPage(page, page.getByRole("tab", { name, exact: true }));
const bill = (page: Page, amount: string) =>
  onCurrentPage(page, page.getByRole("button", { name: new RegExp(`月账单.*${amount}`) }));

test("moves an order's money from the frozen balance to the monthly bill, where the engineer can appeal", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const orderNo = "8600007001";
  await otherSide("giveOrder", { mobile, orderNo, stage: "finished", price: 180 });
  await otherSide("payOrder", { orderNo });
  const frozen = await wallet(readPlatform);
  expect(frozen?.frozenBalance).toBe("180.00");
  await otherSide("turnClock", { minutes: 8 * DAY });
  expect(await wallet(readPlatform)).toMatchObject({
    frozenBalance: "0.00",
    enableBalance: frozen?.totalBalance,
  });

  await signIn();
  await open("pages/account/accountIndex");
  await goTo(page, button(page, "月结对账"), "账单列表");
  await goTo(page, onCurrentPage(page, page.getByRole("button", { name: /月账单/ })).first(), "账单明细");
  await goTo(page, button(page, "金额有误，去申诉"), "申诉反馈");

  await button(page, "提交申诉").tap();
  await expect(page.getByText("请删除未填项").first()).toBeVisible();
  const order = page.getByRole("button", { name: new RegExp(orderNo) });
  await page.getByText("请选择订单").tap();
  await order.tap();
  await field(page, "请说明哪里有误，应为多少").fill("应为 200 元");
  await tapUntil(page, "提交申诉", page.getByText("您的申诉已收到，平台将尽快给您反馈"));
  await goTo(page, button(page, "返回账单列表"), "账单列表");

  await tab(page, "有异议").tap();
  await goTo(page, onCurrentPage(page, page.getByRole("button", { name: /月账单/ })).first(), "账单明细");
  await expect(button(page, "确认账单")).toHaveCount(0);
  await goTo(page, button(page, "查看申诉"), "申诉明细");
  await expect(page.getByText("应为 200 元").last()).toBeVisible();
});

test("pays out a confirmed bill once, and returns to the tab of the bill list that was open", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await otherSide("fineOrder", { orderNo: "8600000009", amount: 20 });
  const paid = subtractMoney((await wallet(readPlatform))?.enableBalance, 20);
  await signIn();
  await open("pages/account/billList", { type: "billList" });
  await goTo(page, bill(page, paid), "账单明细");
  await tapUntil(page, "确认账单", button(page, "确认无误"));
  await button(page, "确认无误").tap();

  await expect(onCurrentPage(page, bar(page))).toHaveText("账单列表");
  await expect(tab(page, "待申请")).toHaveAttribute("aria-selected", "true");
  await goTo(page, bill(page, paid), "账单明细");
  await goTo(page, onCurrentPage(page, button(page, "申请提现")), "余额提现");
  await page.getByText(/支付宝账户/).tap();
  await tapUntil(page, "确认提现", button(page, "忘记密码？"));
  for (const digit of "654321") await button(page, digit).tap();
  await expect(page.getByText("提现密码错误，请重新输入")).toBeVisible();
  await otherSide("trouble", { operation: "billWithdraw", answerLost: true, times: 1 });
  for (const digit of "123456") await button(page, digit).tap();

  await expect(onCurrentPage(page, page.getByText("申请成功 正在等待管理员审核"))).toBeVisible();
  expect(await wallet(readPlatform)).toMatchObject({ enableBalance: "0.00", toDeductAmount: "0.00" });

  for (let step = 0; step < 3; step++) await otherSide("moveWithdrawal");
  await goTo(page, onCurrentPage(page, button(page, "发送到邮箱")), "导出账单");
  await expect(button(page, "确认发送")).toBeDisabled();
  await field(page, "请输入邮箱地址").fill("chen@mail.example");
  await button(page, "确认发送").tap();
  await goTo(page, button(page, "返回账单列表"), "账单列表");
  await expect(tab(page, "待申请")).toHaveAttribute("aria-selected", "true");
  await expect(onCurrentPage(page, page.getByText("暂无账单")).first()).toBeVisible();

  await open("pages/account/billList", { type: "withdrawHistory", subType: "2" });
  await goTo(
    page,
    page.getByRole("button", { name: new RegExp(`已打款.*提现至支付宝.*${paid}`) }),
    "提现详情",
  );
  await goTo(page, button(page, "查看账单"), "账单明细");
  await goTo(page, onCurrentPage(page, button(page, "发送到邮箱")), "导出账单");
  await field(page, "请输入邮箱地址").fill("chen@mail.example");
  await button(page, "确认发送").tap();
  await goTo(page, button(page, "返回账单列表"), "账单列表");
});
