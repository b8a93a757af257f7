import type { Page } from "@playwright/test";
import {
  accounts,
  addressOf,
  bar,
  button,
  expect,
  field,
  goTo,
  phoneOf,
  test as base,
  type ReadPlatform,
} from "./app";

interface Order {
  orderNo: string;
  kind: string;
  offers: { amount: number; comment: string; counterPrice?: number }[];
  price: number;
  engineerId?: number;
}

const findOrder = async (readPlatform: ReadPlatform, is: (order: Order) => boolean) => {
  const order = (await readPlatform<Order[]>("orders")).find(is);
  if (!order) throw new Error("The local platform has no such order.");
  return order;
};
const freeOrder = (readPlatform: ReadPlatform) => findOrder(readPlatform, ({ kind }) => kind === "offer");
const orderOf = (readPlatform: ReadPlatform, orderNo: string) =>
  findOrder(readPlatform, (order) => order.orderNo === orderNo);

async function bid(page: Page, price: string) {
  await field(page, "请输入整数金额").fill(price);
  await button(page, "提交报价").tap();
  await button(page, "确认报价").tap();
}

const test = base.extend<{
  /** The number of an order for which the engineer has just offered 300. */
  offeredOrder: string;
}>({
  offeredOrder: async ({ page, open, signIn, readPlatform }, use) => {
    await signIn();
    const { orderNo } = await freeOrder(readPlatform);
    await open("pages/order/orderOfferPage", { orderNo });
    await bid(page, "300");
    await expect(bar(page)).toHaveText("报价成功");
    await use(orderNo);
  },
});

test("makes an offer for an order from the hall and returns to the hall", async ({
  page,
  open,
  signIn,
  readPlatform,
}) => {
  await signIn();
  await open("pages/order/task", { type: "offer" });
  const card = page.getByRole("article").filter({ hasText: "别墅大门智能锁" }).first();
  await card.getByText("去报价").tap();
  await goTo(page, button(page, "立即报价"), "立即报价");

  await field(page, "请输入整数金额").fill("19");
  await button(page, "提交报价").tap();
  await expect(page.getByText("最低报价不可低于20元")).toBeVisible();
  await page.getByLabel("给商家留言").fill("明天可上门");
  await bid(page, "0320");

  await expect(bar(page)).toHaveText("报价成功");
  const { offers } = await findOrder(readPlatform, (order) => order.offers.length > 0);
  expect(offers).toMatchObject([{ amount: 320, comment: "明天可上门" }]);
  const suggested = page.getByRole("article").filter({ visible: true });
  await expect(suggested).toHaveCount(3);
  await suggested.first().tap();
  await expect(bar(page)).toHaveText("一口价订单");
  await page.goBack();
  await page.getByText("返回", { exact: true }).tap();
  await expect(bar(page)).toHaveText("任务大厅");
  await expect(card.getByText("修改报价")).toBeVisible();
});

test("does not send an offer again when its answer was lost, and shows it after a reload", async ({
  page,
  open,
  signIn,
  readPlatform,
  otherSide,
  sentTo,
}) => {
  await signIn();
  const { orderNo } = await freeOrder(readPlatform);
  await open("pages/order/orderOfferPage", { orderNo });
  const sent = sentTo("orderOffer");

  // Neither the offer's answer nor the check afterwards arrives, so the app cannot know whether the offer
  // was made.
  await otherSide("trouble", { operation: "orderOfferApi", answerLost: true, held: true });
  await bid(page, "300");
  await expect.poll(() => sent.length).toBe(1);
  await otherSide("trouble", { operation: "getOfferOrderDetailApi", noAnswer: true });
  await otherSide("callOffTrouble", { operation: "orderOfferApi" });
  await expect(page.getByText("暂时无法确认是否提交成功")).toBeVisible();
  await otherSide("callOffTrouble");
  await button(page, "确认报价").tap();
  await expect(bar(page)).toHaveText("报价成功");
  expect(sent).toHaveLength(1);

  await open("pages/order/orderOfferPage", { orderNo });
  await expect(page.getByText("当前报价：¥300")).toBeVisible();
  await field(page, "请输入整数金额").fill("300");
  await button(page, "提交报价").tap();
  await expect(page.getByText("报价没有变化")).toBeVisible();
});

test("shows an offer made on another phone instead of using up its only change", async ({
  page,
  open,
  signIn,
  readPlatform,
  browser,
}) => {
  await signIn();
  const { orderNo } = await freeOrder(readPlatform);
  await open("pages/order/orderOfferPage", { orderNo });
  await field(page, "请输入整数金额").fill("300");
  await button(page, "提交报价").tap();

  const otherPhone = await phoneOf(browser, page, accounts.complete);
  await otherPhone.goto(addressOf("pages/order/orderOfferPage", { orderNo }));
  await bid(otherPhone, "280");
  await expect(bar(otherPhone)).toHaveText("报价成功");

  await button(page, "确认报价").tap();
  await expect(page.getByText("提交后不能再次修改报价")).toBeVisible();
  expect((await orderOf(readPlatform, orderNo)).offers).toMatchObject([{ amount: 280 }]);
});

test("shows a merchant's price, which the engineer can leave open or accept", async ({
  page,
  open,
  readPlatform,
  otherSide,
  offeredOrder: orderNo,
}) => {
  await otherSide("proposePrice", { orderNo, amount: 270 });

  await open("pages/tabBar/order/order");
  await page.getByRole("button", { name: "报价记录" }).tap();
  await button(page, "商家议价").tap();
  await expect(page.getByText("¥270")).toBeVisible();
  await button(page, "关闭").tap();
  await expect(page.getByText("¥270")).toBeHidden();
  expect((await orderOf(readPlatform, orderNo)).offers).toMatchObject([{ counterPrice: 270 }]);

  await button(page, "商家议价").tap();
  await otherSide("proposePrice", { orderNo, amount: 260 });
  await button(page, "同意").tap();
  await expect(page.getByText("内容有变动，请核对后再提交")).toBeVisible();
  await expect(page.getByText("¥260")).toBeVisible();
  expect((await orderOf(readPlatform, orderNo)).offers).toMatchObject([{ counterPrice: 260 }]);

  await button(page, "同意").tap();
  await expect(page.getByText("暂无订单")).toBeVisible();
  await page.getByRole("tab", { name: "已雇佣", exact: true }).tap();
  await expect(page.getByRole("article")).toContainText("我的报价¥260");
  expect(await orderOf(readPlatform, orderNo)).toMatchObject({ price: 260, engineerId: expect.any(Number) });
});

test("opens the order of a hired engineer from the list of offers, and shows when an order is closed", async ({
  page,
  open,
  otherSide,
  offeredOrder: orderNo,
}) => {
  await otherSide("hire", { orderNo });

  await open("pages/order/offerOrderRecordList");
  await page.getByRole("tab", { name: "已雇佣", exact: true }).tap();
  await page.getByRole("article").tap();
  await expect(page).toHaveURL(new RegExp(`order/orderDetail\\?orderNo=${orderNo}`));
  await page.goBack();

  await otherSide("closeOrder", { orderNo });
  await page.getByRole("tab", { name: "已关闭" }).tap();
  await page.getByRole("tabpanel", { name: "已关闭" }).getByRole("article").tap();
  await expect(page.getByText("该订单已关闭")).toBeVisible();
});
