import type { Page } from "@playwright/test";
import { accounts, expect, processed, returnToApp, test } from "./app";

/** The list of the selected tab. Other tabs are next to it, outside the screen. */
const panel = (page: Page) => page.locator(".kit-page:not([inert]) [role=tabpanel]:not([inert])");
const cards = (page: Page) => panel(page).getByRole("article");
const button = (page: Page, name: string | RegExp) => panel(page).getByRole("button", { name });
const tab = (page: Page, name: string) => page.getByRole("tab", { name });

const list = (page: Page) => panel(page).locator(".scroller");
const scrolled = (page: Page) => list(page).evaluate(({ scrollTop }) => scrollTop);
const scrollToEnd = (page: Page) => list(page).evaluate((area) => area.scrollTo(0, area.scrollHeight));

async function chooseArea(page: Page, area: string) {
  await button(page, "服务区域").tap();
  await panel(page).getByRole("checkbox", { name: area }).tap();
  await button(page, "确定").tap();
}

test("returns to the same place in the hall after an order was opened", async ({ page, open, signIn }) => {
  await signIn();
  await open("pages/tabBar/home/home");
  await page.getByRole("button", { name: "一口价，50单" }).tap();
  await expect(cards(page)).toHaveCount(20);
  await scrollToEnd(page);
  await expect(cards(page)).toHaveCount(40);
  await scrollToEnd(page);
  await expect(cards(page)).toHaveCount(50);
  await button(page, "查看更多订单").tap();
  await expect(tab(page, "更多订单")).toHaveAttribute("aria-selected", "true");
  await expect(cards(page).first()).toContainText("滚筒洗衣机");
  await tab(page, "一口价").tap();

  const card = cards(page).nth(30);
  await card.scrollIntoViewIfNeeded();
  const place = await scrolled(page);
  expect(place).toBeGreaterThan(2000);
  await card.getByText("去抢单").tap();
  await expect(page.getByRole("heading", { name: "一口价订单" })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("heading", { name: "任务大厅" })).toBeVisible();
  expect(await scrolled(page)).toBe(place);
  await expect(cards(page)).toHaveCount(50);
});

test("keeps the hall's filter when a page requested before it arrives late", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/task", { type: "grab" });
  await expect(cards(page)).toHaveCount(20);
  await otherSide("trouble", { operation: "getCareFreeOrderList", held: true, times: 1 });
  const late = page.waitForRequest((request) => /\bpage=2\b/.test(request.postData() ?? ""));
  await scrollToEnd(page);
  await late;
  await chooseArea(page, "萧山区");
  const inArea = cards(page).filter({ hasText: "萧山区" });
  await expect(inArea.first()).toBeVisible();
  const found = await cards(page).count();
  await otherSide("callOffTrouble");
  await processed(late);
  expect(found).toBeLessThan(20);
  await expect(cards(page)).toHaveCount(found);
  await expect(inArea).toHaveCount(found);
});

test("loads the hall's orders again after a second hall above it was closed", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/order/task", { type: "grab" });
  await cards(page).first().getByText("去抢单").tap();
  await page.getByRole("button", { name: "立即抢单" }).tap();
  await page.getByRole("button", { name: "去订单大厅" }).tap();
  await expect(cards(page)).toHaveCount(20);
  await page.goBack();
  await expect(cards(page)).toHaveCount(20);
});

test("shows all orders in a hall opened above a filtered one, whose answer arrives late", async ({
  page,
  openForPushes,
  signIn,
  otherSide,
}) => {
  await signIn();
  await openForPushes();
  await page.getByRole("button", { name: "一口价，50单" }).tap();
  await expect(cards(page)).toHaveCount(20);
  await otherSide("trouble", { operation: "getCareFreeOrderList", held: true, times: 1 });
  const late = page.waitForRequest((request) => /萧山区/.test(decodeURIComponent(request.postData() ?? "")));
  await chooseArea(page, "萧山区");
  await late;
  await otherSide("sendPush", { pageName: "task", query: '{"type":"grab"}', opened: true });
  await expect(cards(page)).toHaveCount(20);
  await otherSide("callOffTrouble");
  await processed(late);
  await expect(cards(page)).toHaveCount(20);

  await page.goBack();
  await expect(cards(page)).toHaveCount(4);
});

test("says why the hall's orders could not be loaded, and offers to load them again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const refusal = { msg: "您的账号正在审核，暂时不能查看报价单" };
  await otherSide("trouble", { operation: "getOfferOrderList", refusal });
  await signIn();
  await open("pages/order/task", { type: "offer" });
  await expect(page.getByRole("alert")).toContainText(refusal.msg);
  await otherSide("callOffTrouble");
  await button(page, "重新加载").tap();
  await expect(cards(page)).toHaveCount(20);
});

test("lets an engineer on vacation end it in the hall and take orders again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("bar", { mobile: accounts.complete, by: "vacation" });
  await signIn();
  await open("pages/order/task", { type: "grab" });
  await cards(page).first().getByText("去抢单").tap();
  await page.getByRole("button", { name: "结束休假" }).tap();
  await expect(page.getByRole("dialog", { name: "您正在休假中" })).toBeHidden();
  await cards(page).first().getByText("去抢单").tap();
  await expect(page.getByRole("heading", { name: "一口价订单" })).toBeVisible();
});

test("closes the question about the vacation once it has ended on another phone", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("bar", { mobile: accounts.complete, by: "vacation" });
  await signIn();
  await open("pages/order/task", { type: "grab" });
  await cards(page).first().getByText("去抢单").tap();
  const question = page.getByRole("dialog", { name: "您正在休假中" });
  await expect(question).toBeVisible();
  await otherSide("bar", { mobile: accounts.complete, by: "nothing" });
  await returnToApp(page);
  await expect(page.getByText("休假已结束，现在可以接单")).toBeVisible();
  await expect(question).toBeHidden();
});

test("removes an order from the other categories of the hall after it was grabbed", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/order/task", { type: "other" });
  await expect(cards(page)).toHaveCount(20);
  await cards(page).first().getByText("去抢单").tap();
  await page.getByRole("button", { name: "立即抢单" }).tap();
  await expect(page.getByText("抢单成功", { exact: true })).toBeVisible();
  await page.goBack();
  await expect(cards(page)).toHaveCount(19);
});

test("warns in the hall of a low credit score once, and then opens orders", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("bar", { mobile: accounts.complete, by: "credit" });
  await signIn();
  const gateKnown = page.waitForRequest(/getServiceCreditScoreInfo/);
  await open("pages/order/task", { type: "grab" });
  await processed(gateKnown);
  await cards(page).first().getByText("去抢单").tap();
  const warning = page.getByRole("dialog", { name: "警告提示" });
  await expect(warning.getByRole("button", { name: "去考试" })).toBeVisible();
  const gateLifted = page.waitForRequest(/getServiceCreditScoreInfo/);
  await warning.getByRole("button", { name: "关闭" }).tap();
  await processed(gateLifted);
  await expect(warning).toBeHidden();
  await cards(page).first().getByText("去抢单").tap();
  await expect(page.getByRole("heading", { name: "一口价订单" })).toBeVisible();
});
