import type { Page } from "@playwright/test";
import { bar, button, expect, currentPage, tapUntil, test } from "./app";

const TO_VISIT = "8600000005";
const NUMBER = "17000000005";

const age = (page: Page) => currentPage(page).getByText(/显示 \d\d:\d\d 的信息/);

test("opens an order without a connection with what its list contained, and completes it when the connection is back", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/todoList");
  await page.getByRole("tab", { name: "待上门" }).tap();
  await otherSide("trouble", { operation: "*", noAnswer: true });
  await page.getByRole("article").getByRole("heading").tap();
  await expect(bar(page)).toHaveText("订单详情");

  // The customer, the address and the next step are visible without scrolling.
  await expect(page.getByRole("heading", { name: "徐女士" })).toBeInViewport();
  await expect(page.getByText("滨盛路 1777 号").last()).toBeInViewport();
  await expect(button(page, "上门打卡").last()).toBeInViewport();
  await expect(age(page)).toBeVisible();
  await expect(page.getByText(NUMBER)).toBeHidden();

  await otherSide("callOffTrouble");
  await tapUntil(page, "重新加载", page.getByText(NUMBER));
  await expect(page.getByText("海尔远程费申请")).toBeVisible();
  await expect(age(page)).toBeHidden();

  // An order that was loaded completely once can be read without a connection.
  await button(page, "返回").last().tap();
  await otherSide("trouble", { operation: "*", noAnswer: true });
  await page.getByRole("article").getByRole("heading").tap();
  await expect(page.getByText(NUMBER)).toBeVisible();
  await expect(age(page)).toBeVisible();
});

test("hides only the block of an order that cannot be shown, not the whole page", async ({
  page,
  open,
  signIn,
}) => {
  await page.route("**/apporder/orderDetail", async (route) => {
    const answer = await route.fetch();
    const json = await answer.json();
    Object.assign(json.data.orderDetail, { productInfo: "智能锁", orderRemark: { note: 5 } });
    await route.fulfill({ response: answer, json });
  });
  await signIn();
  await open("pages/order/orderDetail", { orderNo: TO_VISIT });
  await expect(page.getByRole("alert")).toContainText("没能完整显示");
  await expect(page.getByRole("heading", { name: "徐女士" })).toBeVisible();
  await expect(button(page, "上门打卡").last()).toBeVisible();
});

test("saves the customer's own number and a remark once", async ({ page, open, signIn, otherSide }) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: TO_VISIT });
  const number = page.getByRole("textbox", { name: "客户真实手机号" });
  await button(page, "填写真实号码").tap();
  await number.fill("139");
  await button(page, "确认").tap();
  await expect(page.getByText("手机号格式不正确")).toBeVisible();
  await number.fill("13900001111");
  await button(page, "确认").tap();
  await expect(page.getByRole("button", { name: "13900001111" })).toBeVisible();

  await button(page, "添加备注").tap();
  await page.getByRole("textbox", { name: "备注" }).fill("下午三点后有人");
  await otherSide("trouble", { operation: "addServicesRemark", answerLost: true });
  await button(page, "提交").dblclick();
  await expect(page.getByRole("paragraph").filter({ hasText: "下午三点后有人" })).toHaveCount(1);
});

test("says when an order has been given to another engineer, and removes its operations", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: TO_VISIT });
  await expect(button(page, "上门打卡")).toBeVisible();
  await otherSide("trouble", { operation: "getOrderDetail", refusal: { msg: "订单已改派" } });
  await page.getByRole("button", { name: "订单进度" }).tap();
  await button(page, "返回").last().tap();
  await expect(page.getByText("订单已改派")).toBeVisible();
  await expect(button(page, "上门打卡")).toBeHidden();
});

test("hides an order when an operation is refused because another engineer has it now", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: TO_VISIT });
  await expect(button(page, "导航")).toBeVisible();
  await otherSide("takeAway", { orderNo: TO_VISIT });
  await button(page, "联系客户").last().tap();
  await expect(page.getByText("没有找到该订单").first()).toBeVisible();
  await expect(button(page, "导航")).toBeHidden();
});

test("closes the dialog with the customer's number if the order is another engineer's after the call", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: TO_VISIT });
  await button(page, "联系客户").last().tap();
  const dialog = page.getByRole("dialog", { name: "联系客户" });
  await expect(dialog).toBeVisible();
  await otherSide("takeAway", { orderNo: TO_VISIT });
  await page.evaluate(() => {
    for (const value of ["hidden", "visible"]) {
      Object.defineProperty(document, "visibilityState", { value, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }
  });
  await expect(page.getByText("没有找到该订单")).toBeVisible();
  await expect(dialog).toBeHidden();
});
