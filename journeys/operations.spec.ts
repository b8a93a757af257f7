import type { Locator, Page } from "@playwright/test";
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
  test as base,
} from "./app";
import { addPhotos, choosePhotos } from "./forms";

const DISPATCHED = "8600000001";
const ACCEPTED = "8600000003";

const detail = "pages/order/orderDetail";

interface Fixtures {
  /** Returns the order's card in the list of all orders. */
  findCard(orderNo: string): Promise<Locator>;
}

const test = base.extend<Fixtures>({
  findCard: async ({ page, open }, use) => {
    await use(async (orderNo) => {
      await open("pages/order/allOrder");
      await expect(page.getByRole("article").first()).toBeVisible();
      return page.getByRole("article").filter({ hasText: orderNo });
    });
  },
});

for (const answerLost of [false, true]) {
  const when = answerLost ? ", also when the answer is lost" : "";

  test(`refuses an order with a reason${when}`, async ({
    page,
    open,
    signIn,
    otherSide,
    sentTo,
    findCard,
  }) => {
    const sent = sentTo("refuseOrder");
    await signIn();
    await open("pages/order/todoList");
    // Refuse the order once in the list and once on its own page, which then closes.
    const card = page.getByRole("article").filter({ hasText: "待接单" });
    if (answerLost) await card.getByRole("heading").tap();
    await button(page, "拒单").last().tap();
    await button(page, "确认").tap();
    await expect(page.getByText("请选择拒单原因")).toBeVisible();
    await page.getByRole("radio", { name: "其他原因" }).tap();
    await button(page, "确认").tap();
    await expect(page.getByText("请输入备注信息")).toBeVisible();
    await field(page, "点此输入备注信息").fill("车坏了");
    if (!answerLost) await page.getByRole("radio", { name: "距离太远" }).tap();

    await otherSide("trouble", { operation: "refuseOrder", answerLost });
    await button(page, "确认").dblclick();
    await expect(page.getByText("已拒单")).toBeVisible();
    await expect(bar(page).last()).toHaveText("待办事项");
    await expect(button(page, "拒单")).toBeHidden();
    const reason = answerLost ? { refuseNum: "4", refuseText: "车坏了" } : { refuseNum: "1" };
    expect(sent).toEqual([{ isApp: "1", orderNo: DISPATCHED, ...reason }]);
    await expect(await findCard(DISPATCHED)).toHaveCount(0);
  });

  test(`gives up an order after a warning${when}`, async ({
    page,
    open,
    signIn,
    otherSide,
    sentTo,
    findCard,
  }) => {
    const sent = sentTo("refuseOrder");
    await signIn();
    await open(detail, { orderNo: ACCEPTED });
    const giveUp = async (answer: string) => {
      await button(page, "提交").tap();
      await button(page, answer).tap();
    };
    await button(page, "放弃订单").tap();
    await giveUp("确认放弃");
    await expect(page.getByText("取消原因不能为空")).toBeVisible();
    await giveUp("取消放弃");
    await expect(field(page, "点此输入原因")).toBeHidden();

    await otherSide("trouble", { operation: "refuseOrder", answerLost });
    await button(page, "放弃订单").tap();
    await field(page, "点此输入原因").fill("手受伤了");
    await giveUp("确认放弃");
    await expect(page.getByText("已放弃订单")).toBeVisible();
    await expect(page).toHaveURL(/home/);
    expect(sent).toEqual([{ isApp: "1", orderNo: ACCEPTED, refuseText: "手受伤了", operate: "giveUp" }]);
    await expect(await findCard(ACCEPTED)).toHaveCount(0);
  });

  test(`suspends an order for a customer who has no time for the visit${when}`, async ({
    page,
    open,
    signIn,
    otherSide,
    sentTo,
    findCard,
  }) => {
    const sent = sentTo("delayAppoint");
    await signIn();
    await open(detail, { orderNo: ACCEPTED });
    await button(page, "联系客户").last().tap();
    await button(page, "已拨打，下一步").tap();
    await button(page, "异常挂起").tap();

    await page.getByRole("radio", { name: "客户近期没有时间" }).tap();
    await page.getByRole("button", { name: "请选择日期" }).tap();
    await page
      .getByRole("button", { name: /^\d+年/, disabled: false })
      .first()
      .tap();
    // With this reason, the engineer need not choose a day.
    await page.getByRole("radio", { name: "客户无法确定时间" }).tap();
    await button(page, "提交").tap();
    await expect(page.getByText("请上传原因图片").last()).toBeVisible();
    await choosePhotos(page, ["proof"], () => button(page, "上传原因图片").tap());
    await expect(button(page, "更换原因图片")).toBeVisible();
    await field(page, "请说明客户暂时无法安装的原因").fill("等通知");

    await otherSide("trouble", { operation: "delayAppoint", answerLost });
    await button(page, "提交").dblclick();
    await expect(page.getByText("已异常挂起")).toBeVisible();
    expect(sent).toHaveLength(1);
    expect(sent[0]).toMatchObject({ expectTime: "", delayInstallType: "3", delayInstallRemark: "等通知" });
    expect(sent[0]?.pic).toMatch(new RegExp(`file/${ACCEPTED}/.*svg$`));
    await expect(await findCard(ACCEPTED)).toContainText("异常挂起");
  });
}

test("asks for payment before completing an order that the customer pays for", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  const orderNo = "8600000099";
  const facts = { baseFee: 2, baseMoney: 110, refitFeeHint: 1 };
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "signedIn", facts });
  const charges = sentTo("orderChargeRecord");
  await signIn();
  await open(detail, { orderNo });
  await button(page, "核销").tap();
  await expect(page.getByText("请先向客户收费")).toBeVisible();

  const feeNotice = page.getByText("该订单基础费用和改装费用都需客户自费");
  await tapUntil(page, "向客户收费", feeNotice);
  await page.getByRole("radio", { name: "需要改装", exact: true }).tap();
  await button(page, "确定").tap();
  await page.getByRole("radio", { name: "更换锁体 ¥50" }).tap();
  await expect(page.getByText("¥160.00")).toBeVisible();
  await button(page, "生成付款码").tap();
  await expect(page.getByText("备注未填写").first()).toBeVisible();
  await field(page, "请说明改装内容").fill("旧锁体不合");
  await addPhotos(page);
  await expect(button(page, "查看图片1")).toBeVisible();

  await otherSide("trouble", { operation: "orderChargeRecordApi", answerLost: true, times: 1 });
  await button(page, "生成付款码").tap();
  await expect(page.getByRole("img", { name: "付款码" })).toBeVisible();
  expect(charges.at(-1)).toMatchObject({ refitAmount: "50", remark: "旧锁体不合" });

  await button(page, "确认是否到账").tap();
  await expect(page.getByText("未收到相关款项")).toBeVisible();
  const chargesBefore = charges.length;
  const payments = await readPlatform<{ key: string; amount: string }[]>("payments");
  expect(payments).toMatchObject([{ amount: "160.00" }]);

  // The customer pays while the app is closed. The app must not show another code, least of all for another
  // amount.
  await page.reload();
  await tapUntil(page, "向客户收费", feeNotice);
  await button(page, "确定").tap();
  await expect(page.getByText("¥160.00")).toBeVisible();
  await otherSide("payByKey", { key: payments[0]?.key });
  await button(page, "生成付款码").tap();
  await expect(page.getByText("收费已完成")).toBeVisible();
  expect(charges).toHaveLength(chargesBefore);
  await expect(button(page, "向客户收费")).toBeHidden();

  await goTo(page, button(currentPage(page), "核销"), "订单核销");
  await expect(page).toHaveURL(new RegExp(`orderVerification.*${orderNo}`));
});

test("does not record a charging pile as free of charge after the customer has paid for it", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  const orderNo = "8600000098";
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "signedIn", category: 14 });
  const codes = sentTo("getChargingStationFeeQrCode");
  const waivers = sentTo("markChargingStationFee");
  await signIn();
  await open(detail, { orderNo });

  const free = page.getByRole("radio", { name: "不需要收费" });
  await tapUntil(page, "充电桩收费", free);
  await page.getByRole("radio", { name: "需要收费", exact: true }).tap();
  await button(page, "确定").tap();
  await button(page, "生成付款码").tap();
  await expect(page.getByText("请输入收费金额").first()).toBeVisible();
  await field(page, "请输入收费金额").fill("12.345");
  await button(page, "生成付款码").tap();
  await page.getByRole("radio", { name: "微信支付" }).tap();
  await expect
    .poll(() => codes.map(({ amount, payMethod }) => [amount, payMethod]))
    .toEqual([
      ["12.34", "ALIPAY"],
      ["12.34", "WXPAY"],
    ]);

  await button(page, "关闭").last().tap();
  const [payment] = await readPlatform<{ key: string }[]>("payments");
  await otherSide("payByKey", { key: payment?.key });
  await tapUntil(page, "充电桩收费", free);
  await free.tap();
  await button(page, "确定").tap();
  await tapUntil(page, "确定", page.getByText("收费已完成"));
  await expect(button(page, "充电桩收费")).toBeHidden();
  expect(waivers).toEqual([]);
});

test("does not charge a customer again who has paid by a code on another phone", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const orderNo = "8600000097";
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "signedIn", category: 14 });
  await signIn();
  await open(detail, { orderNo });
  const other = await phoneOf(browser, page, accounts.complete);
  await other.goto(addressOf(detail, { orderNo }));

  async function charge(phone: Page, amount: string) {
    const isNeeded = phone.getByRole("radio", { name: "需要收费", exact: true });
    await tapUntil(phone, "充电桩收费", isNeeded);
    await isNeeded.click();
    await button(phone, "确定").click();
    await field(phone, "请输入收费金额").fill(amount);
    await button(phone, "生成付款码").click();
  }
  await charge(page, "12");
  await expect(page.getByRole("img", { name: "付款码" })).toBeVisible();
  const [payment] = await readPlatform<{ key: string }[]>("payments");
  await otherSide("payByKey", { key: payment?.key });

  await charge(other, "15");
  await expect(other.getByText("收费已完成")).toBeVisible();
  expect(await readPlatform("payments")).toHaveLength(1);
});

test("takes no tap for another operation while one waits for the servers", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8600000097";
  await otherSide("giveOrder", {
    mobile: accounts.complete,
    orderNo,
    stage: "signedIn",
    category: 2,
    type: 0,
  });
  await otherSide("trouble", { operation: "orderApplyPartsDetail", held: true });
  await signIn();
  await open(detail, { orderNo });
  const asked = page.waitForRequest(/orderApplyPartsDetail$/);
  await button(page, "申请配件").tap();
  await asked;
  // The app ignores a second tap that follows too soon, as a double tap.
  await page.waitForTimeout(1000);
  await button(page.getByRole("navigation", { name: "订单操作" }), "技术支持").tap({ force: true });
  await otherSide("callOffTrouble");
  await expect(page).toHaveURL(new RegExp(`applyAccessories.*${orderNo}`));
  await page.goBack();
  await expect(bar(page)).toHaveText("订单详情");
  await expect(page.getByText("主叫号码")).toBeHidden();
});

test("closes the dialog for refusing an order if it was cancelled meanwhile, but not if the servers are busy", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/todoList");
  await button(page, "拒单").last().tap();
  await page.getByRole("radio", { name: "距离太远" }).tap();
  for (const operation of ["refuseOrder", "getOrderDetail"])
    await otherSide("trouble", { operation, refusal: { msg: "系统繁忙" }, times: 1 });
  const listed = page.waitForResponse(/orderList/);
  await button(page, "确认").tap();
  await expect(page.getByText("系统繁忙")).toBeVisible();
  await listed;
  await expect(page.getByRole("radio", { name: "距离太远" })).toBeChecked();

  await otherSide("closeOrder", { orderNo: DISPATCHED });
  await button(page, "确认").tap();
  await expect(page.getByRole("heading", { name: "您为什么拒接?" })).toBeHidden();
  await expect(button(page, "拒单")).toBeHidden();
});

test("closes the dialog for refusing an order that was accepted on another phone", async ({
  page,
  browser,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: DISPATCHED });
  await button(page, "拒单").tap();
  await page.getByRole("radio", { name: "距离太远" }).tap();

  const other = await phoneOf(browser, page, accounts.complete);
  await other.goto(page.url());
  await button(other, "接单").click();
  await expect(other.getByText("接单成功")).toBeVisible();

  await button(page, "确认").tap();
  await expect(page.getByRole("heading", { name: "您为什么拒接?" })).toBeHidden();
  await expect(button(page, "预约")).toBeVisible();
});
