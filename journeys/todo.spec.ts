import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, processed, tapUntil, test } from "./app";

const cards = (page: Page) => page.getByRole("article");
const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });
const day = (page: Page, name: RegExp) => page.getByRole("button", { name });

test("lists the day's work by day and tab, and moves an order when its status changes", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/todoList");
  await expect(tab(page, "待预约 3")).toHaveAttribute("aria-selected", "true");
  await expect(cards(page)).toHaveCount(3);
  await expect(cards(page).first()).toContainText("超时,催单");

  await day(page, / 1 单，/).tap();
  await expect(cards(page)).toHaveCount(1);
  await expect(cards(page)).toContainText("异常挂起");
  // Repeat the tap: the app ignores a tap on another day within half a second.
  await expect(async () => {
    await day(page, / 5 单，/).tap();
    await expect(tab(page, "待上门 1")).toBeVisible({ timeout: 300 });
  }).toPass();

  await tab(page, "待上门 1").tap();
  await button(page, "18:00-20:00").tap();
  await expect(button(page, "✓ 18:00-20:00")).toBeVisible();
  await expect(button(cards(page), "上门打卡")).toBeVisible();

  await tab(page, "待预约 3").tap();
  await otherSide("signInAtDoor", { orderNo: "8600000005" });
  await tapUntil(page, "接单", button(page, "预约").nth(2));
  await expect(button(page, "接单")).toBeHidden();
  await expect(tab(page, "待上门")).toBeVisible();
  await tab(page, "待核销 2").tap();
  await expect(cards(page)).toHaveCount(2);
});

test("shows today's orders after the phone's clock has been changed while the app was open", async ({
  page,
  open,
  signIn,
}) => {
  await page.clock.install();
  await signIn();
  await open("pages/order/todoList");
  await expect(cards(page)).toHaveCount(3);
  const card = cards(page).filter({ hasText: "K20 Pro" });
  await card.getByRole("heading").tap();
  await expect(button(page, "拒单")).toBeVisible();
  await page.clock.setSystemTime(Date.now() + 2 * 86_400_000);
  const answered = processed(page.waitForRequest(/orderTaskList/));
  await page.goBack();
  await answered;
  await expect(day(page, / 5 单，/)).toHaveAttribute("aria-pressed", "true");
  await expect(cards(page)).toHaveCount(3);
});

test("reloads the list below an order's page when the engineer returns to it, not before", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  await signIn();
  await open("pages/order/todoList");
  await expect(cards(page)).toHaveCount(3);
  const card = cards(page).filter({ hasText: "K20 Pro" });
  await card.getByRole("heading").tap();
  await expect(button(page, "拒单")).toBeVisible();
  const asked = sentTo("orderTaskList");
  await tapUntil(page, "接单", button(page, "预约"));
  expect(asked).toEqual([]);
  await page.goBack();
  await expect(button(card, "预约")).toBeVisible();
  expect(asked).not.toEqual([]);
});

test("ignores a late answer for a tab that is no longer selected", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("trouble", { operation: "orderTaskListApi", held: true, times: 1 });
  const late = page.waitForRequest((request) => /taskType=toAppoint/.test(request.postData() ?? ""));
  await open("pages/order/todoList");
  await late;
  await tab(page, "待核销 1").tap();
  await expect(cards(page)).toHaveCount(1);
  await otherSide("callOffTrouble");
  await processed(late);
  await expect(cards(page)).toHaveCount(1);
  await expect(cards(page)).toContainText("待核销");
});

test("shows the last lists and their age when there is no connection", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  const all = ["toAppoint", "toSignIn", "toWriteOff"].map((task) =>
    page.waitForRequest((request) => (request.postData() ?? "").includes(`taskType=${task}`)),
  );
  await open("pages/order/todoList");
  await Promise.all(all.map(processed));
  await otherSide("trouble", { operation: "*", noAnswer: true });
  await page.reload();
  await expect(cards(page)).toHaveCount(3);
  await expect(page.getByText(/显示 \d\d:\d\d 的信息/)).toBeVisible();
  await tab(page, "待核销 1").tap();
  await expect(cards(page)).toHaveCount(1);
  const place = await cards(page).boundingBox();

  await otherSide("callOffTrouble");
  // The list may already load by itself, because the servers answer again. The button is then gone.
  await button(page, "重新加载")
    .tap({ timeout: 3000 })
    .catch(() => {});
  await expect(page.getByText(/显示 \d/)).toBeHidden();
  expect(await cards(page).boundingBox()).toEqual(place);
});

test("filters all orders by status and type", async ({ page, open, signIn, sentTo }) => {
  const searches = sentTo("orderList");
  await signIn();
  await open("pages/order/allOrder");
  await expect(cards(page)).toHaveCount(10);
  await button(page, "订单状态").tap();
  await page.getByRole("radio", { name: "待上门" }).tap();
  // The choice is kept when its panel is closed without confirming.
  await button(page, "待上门").tap();
  await button(page, "订单类型").tap();
  await page.getByRole("radio", { name: "维修" }).tap();
  await button(page, "确定").tap();
  await expect(cards(page)).toHaveCount(1);
  await expect(cards(page)).toContainText("8600000006");

  // Confirming the same choice again reloads the orders.
  const before = searches.length;
  await button(page, "维修").tap();
  await button(page, "确定").tap();
  await expect.poll(() => searches.length).toBe(before + 1);
});

test("removes an order from the list of all orders after it was refused on its own page", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/order/allOrder");
  await cards(page).filter({ hasText: "待接单" }).tap();
  await button(page, "拒单").tap();
  await page.getByRole("radio", { name: "距离太远" }).tap();
  await button(page, "确认").tap();
  await expect(page.getByText("已拒单")).toBeVisible();
  await expect(cards(page)).toHaveCount(9);
});

test("removes an order from its page and the list below when another engineer has it now", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/allOrder");
  const card = cards(page).filter({ hasText: "8600000001" });
  await card.tap();
  await expect(page.getByText("赵女士").last()).toBeVisible();
  await otherSide("takeAway", { orderNo: "8600000001" });
  await button(page, "接单").tap();
  await expect(button(page, "重新加载")).toBeVisible();
  await expect(button(page, "联系客户")).toBeHidden();
  await page.goBack();
  await expect(cards(page).first()).toBeVisible();
  await expect(card).toBeHidden();
});

test("keeps the second tap of a double tap on a dialog's close button from opening the card below", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/order/todoList");
  await button(page, "联系客户").first().tap();
  // The dialog's close button is above the first card, which the second tap must not open.
  const cross = button(page.getByRole("dialog", { name: "联系客户" }), "关闭");
  await cross.hover();
  const { x = 0, y = 0, width = 0 } = (await cross.boundingBox()) ?? {};
  // Wait until the app would open a page again: right after a tap it never does, and the test would prove nothing.
  await page.waitForTimeout(500);
  await page.mouse.move(x + width / 2, y + width / 2);
  for (let taps = 0; taps < 2; taps += 1) {
    await page.mouse.down();
    await page.mouse.up();
  }
  await tab(page, "待上门 1").tap();
  await expect(cards(page)).toHaveCount(1);
  await expect(bar(page)).toHaveText("待办事项");
});

test("leaves an empty tab when the counts arrive late and show work in another one", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const mobile = accounts.withoutProfile;
  await otherSide("giveOrder", { mobile, orderNo: "8800000001", stage: "appointed" });
  await otherSide("trouble", { operation: "orderTaskScheduleApi", held: true, times: 1 });
  await signIn(mobile);
  await open("pages/order/todoList");
  await expect(page.getByText("暂无订单")).toBeVisible();
  await otherSide("callOffTrouble");
  await expect(tab(page, "待上门 1")).toHaveAttribute("aria-selected", "true");
  await expect(cards(page)).toHaveCount(1);
});
