import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, field, goTo, currentPage, tapUntil, test } from "./app";

const mobile = accounts.complete;

const openOnly = (page: Page) => goTo(page, page.getByRole("article"), "订单详情");

test("finds an order by its customer's number and opens it", async ({ page, open, signIn, otherSide }) => {
  const customer = {
    name: "钱先生",
    mobile: "13911112222",
    district: "浙江省杭州市西湖区",
    street: "文三路 9 号",
  };
  await otherSide("giveOrder", { mobile, stage: "appointed", orderNo: "8600000301", customer });
  await signIn();
  await open("pages/tabBar/order/order");
  await button(page, "搜索订单").tap();

  await page.getByRole("button", { name: "关键词" }).tap();
  await page.getByText("手机号", { exact: true }).tap();
  await page.getByRole("searchbox", { name: "搜索内容" }).fill(customer.mobile);
  await tapUntil(page, "搜索", bar(page).filter({ hasText: "搜索结果" }));
  await expect(page.getByRole("article")).toHaveCount(1);
  await openOnly(page);
  await expect(page.getByText("8600000301").last()).toBeVisible();
});

test("keeps the tab of an order list after going back, and removes an order whose status has changed", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/tabBar/order/order");
  await page.getByRole("button", { name: "待预约" }).tap();
  const chosen = currentPage(page).getByRole("tab", { selected: true });
  await expect(chosen).toHaveText("待预约");
  await page.getByRole("tab", { name: "待验收" }).tap();
  await expect(page.getByRole("article")).toHaveCount(1);
  await openOnly(page);
  await button(page, "返回").last().tap();
  await expect(chosen).toHaveText("待验收");

  await otherSide("approveWork", { orderNo: "8600000007" });
  await button(page, "返回").last().tap();
  await expect(page.getByRole("button", { name: "待结款" })).toContainText("2");
});

test("answers a merchant's request for a refund once", async ({ page, open, signIn, otherSide }) => {
  await otherSide("askForRefund", { orderNo: "8600000002", reason: "客户买错了" });
  await signIn();
  await open("pages/tabBar/order/order");
  await page.getByRole("button", { name: "退款管理" }).tap();
  await tapUntil(page, "去处理", bar(page).filter({ hasText: "退款处理" }));
  await otherSide("trouble", { operation: "reviewChannelRefundApi", answerLost: true, times: 1 });
  await button(page, "处理退款申请").tap();
  await page.getByRole("radio", { name: "不同意退款申请" }).tap();
  await field(page, "请说明不同意退款的原因").fill("已安装完成");
  await tapUntil(page, "提交", page.getByText("已拒绝"));
  await expect(button(page, "去处理")).toBeHidden();

  await tapUntil(page, "查看详情", bar(page).filter({ hasText: "退款处理" }));
  await expect(page.getByText("已安装完成")).toBeVisible();
  await expect(button(page, "处理退款申请")).toBeHidden();
});

test("shows a refund and a deposit with the servers' amount, whatever a link says", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8600000002";
  await otherSide("askForRefund", { orderNo, reason: "客户买错了" });
  await signIn();
  const id = Number(orderNo) % 1_000_000;
  const link = { id: String(id), refund_amount: "0.01", status: "0" };
  await open("pages/order/refundReview", { ...link, order_no: orderNo });
  await expect(page.getByText(/^¥[1-9]/)).toBeVisible();
  await open("pages/order/refundReview", { ...link, order_no: "1" });
  await expect(page.getByText("没有找到这个退款申请")).toBeVisible();
  await expect(button(page, "处理退款申请")).toBeHidden();

  await open("pages/deposit/rebateDeposit", { tradeId: "1", amount: "0.01" });
  await expect(page.getByText("没有找到这笔保证金")).toBeVisible();
});
