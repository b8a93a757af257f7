import type { Page } from "@playwright/test";
import { accounts, button, expect, listed, type ReadPlatform, test } from "./app";
import { choosePhotos } from "./forms";

const DISPATCHED = "8600000001";
const ACCEPTED = "8600000002";
const VIRTUAL = "17000000002";

const detail = "pages/order/orderDetail";

async function numbersDialled(readPlatform: ReadPlatform) {
  const phones = await readPlatform<{ deeds: { deed: string; detail: { number: string } }[] }[]>("phones");
  const calls = phones.flatMap(({ deeds }) => deeds).filter(({ deed }) => deed === "call");
  return calls.map(({ detail }) => detail.number).toReversed();
}

/** Taps the button at the bottom of the page: the block with the customer has one of the same name. */
const callCustomer = (page: Page) => button(page, "联系客户").last().click();

async function dial(page: Page, times = 1) {
  for (let calls = 0; calls < times; calls += 1) {
    const called = page.waitForResponse(/other-side\/api\/call$/);
    await button(page, calls ? "再次拨打" : "拨打电话").click();
    await called;
  }
  await button(page, "已拨打，下一步").click();
}

async function sendScreenshot(page: Page) {
  await choosePhotos(page, ["calls"], () => button(page, "上传通话截图").last().click());
  await expect(page.getByRole("img", { name: "通话截图" })).toBeVisible();
  await button(page, "确认提交").click();
}

test("accepts an order once, also when the answer is lost", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const accepted = sentTo("acceptOrder");
  await signIn();
  await open(detail, { orderNo: DISPATCHED });
  await otherSide("trouble", { operation: "acceptOrder", answerLost: true });
  await button(page, "接单").dblclick();
  await expect(page.getByText("接单成功")).toBeVisible();
  await expect(button(page, "接单")).toBeHidden();
  await expect(button(page, "预约")).toBeVisible();
  expect(accepted).toHaveLength(1);
  expect(await listed(page, DISPATCHED)).toMatchObject({ statusDesc: "待预约" });
});

test("books a visit after the customer has answered the call", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  const booked = sentTo("appointOrder");
  await signIn();
  await open(detail, { orderNo: ACCEPTED });

  await otherSide("trouble", { operation: "getAppointMembersAndMobile", noAnswer: true, times: 1 });
  await callCustomer(page);
  // The customer's number is part of the order, so it is shown although this request has failed.
  const card = page.getByRole("dialog", { name: "联系客户" });
  await expect(card).toContainText(VIRTUAL);
  await expect(card).toContainText("未获取到");
  await button(page, "关闭").last().click();

  // Wait, because an order's buttons ignore a second tap within a second.
  await page.waitForTimeout(1000);
  await callCustomer(page);
  await button(page, "修改").click();
  await page.getByRole("textbox", { name: "您的号码" }).fill("13700000000");
  await button(page, "确定").click();
  await expect(page.getByText("13700000000")).toBeVisible();
  await dial(page);
  expect(await numbersDialled(readPlatform)).toEqual([VIRTUAL]);

  await button(page, "立即预约").click();
  await page.getByRole("button", { name: /客户期望.*点此选用/ }).click();
  await button(page, "下一步").click();
  await otherSide("trouble", { operation: "appointOrder", answerLost: true });
  await button(page, "确认预约").dblclick();
  await expect(page.getByText("预约成功")).toBeVisible();
  await expect(page.getByText("待上门")).toBeVisible();
  expect(booked).toHaveLength(1);
  expect(await listed(page, ACCEPTED)).toMatchObject({ statusDesc: "待上门" });
});

test("offers the customer's own number after three missed calls, and suspends the order if that call is missed too", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  const reports = sentTo("appointFailed");
  await otherSide("outside", { customer: "misses" });
  await signIn();
  await open(detail, { orderNo: ACCEPTED });
  await callCustomer(page);
  await dial(page);
  await button(page, "预约失败").click();
  await button(page, "获取客户真实号码").click();
  await expect(page.getByText("当日拨打3次均无人接听后")).toBeVisible();
  // Tap the last button with this name, because earlier dialogs may still be fading out.
  await button(page, "关闭").last().click();

  await callCustomer(page);
  await dial(page, 2);
  await button(page, "预约失败").click();
  await button(page, "获取客户真实号码").click();
  await dial(page);
  expect(await numbersDialled(readPlatform)).toEqual([
    VIRTUAL,
    VIRTUAL,
    VIRTUAL,
    expect.stringMatching(/^139/),
  ]);

  await button(page, "预约失败").click();
  await page.getByPlaceholder("点此输入备注信息").fill("四次都没有接");
  await otherSide("trouble", { operation: "appointFailed", answerLost: true });
  await button(page, "提交").dblclick();
  await expect(page.getByText("已提交预约失败")).toBeVisible();
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(page.getByText("异常挂起").first()).toBeVisible();
  expect(reports).toHaveLength(1);
  expect(await listed(page, ACCEPTED)).toMatchObject({ statusDesc: "异常挂起" });
});

test("checks again for a call that the platform has not recorded, or accepts a screenshot as proof", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("outside", { callRecord: "lost", callScreenshot: "refused" });
  await signIn();
  await open(detail, { orderNo: ACCEPTED });
  await callCustomer(page);
  await dial(page);
  await button(page, "立即预约").click();
  await button(page, "重新检测通话记录").click();
  await expect(page.getByText("暂未检测到通话记录")).toBeVisible();

  await button(page, "上传通话截图").click();
  await button(page, "确认提交").click();
  await expect(page.getByText("请上传通话截图", { exact: true }).last()).toBeVisible();
  await sendScreenshot(page);
  await expect(page.getByText("抱歉，上传失败")).toBeVisible();

  await otherSide("outside", { callScreenshot: "accepted" });
  await otherSide("trouble", { operation: "validateCallingRecord", answerLost: true });
  await button(page, "重新上传").click();
  await sendScreenshot(page);
  await expect(page.getByText("验证成功啦！")).toBeVisible();
  await button(page, "下一步").click();
  await expect(page.getByRole("dialog", { name: "预约上门时间" })).toBeVisible();
});

test("keeps the chosen screenshot of a call when uploading or checking it fails", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await otherSide("outside", { callRecord: "lost", callScreenshot: "accepted" });
  await signIn();
  await open(detail, { orderNo: ACCEPTED });
  await callCustomer(page);
  await dial(page);
  await button(page, "立即预约").click();
  await button(page, "上传通话截图").click();

  await otherSide("trouble", { operation: "uploadOss", noAnswer: true, times: 1 });
  await choosePhotos(page, ["calls"], () => button(page, "上传通话截图").last().click());
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  // The app uploads the picture again by itself, because the servers answer other requests.
  await expect(button(page, "更换通话截图")).toBeVisible();

  const checked = sentTo("validateCallingRecord");
  await page.route(/stand-in\.com/, (route) => route.abort());
  await choosePhotos(page, ["newer"], () => button(page, "更换通话截图").click());
  await expect(button(page, "重试")).toBeVisible();
  await page.unroute(/stand-in\.com/);
  await button(page, "确认提交").click();
  await expect(page.getByText("请等待所有图片上传完成再点击")).toBeVisible();
  await expect(button(page, "重试")).toBeHidden();
  expect(checked).toEqual([]);

  await otherSide("trouble", { operation: "validateCallingRecord", noAnswer: true, times: 1 });
  await button(page, "确认提交").click();
  await button(page, "重新上传").click();
  await button(page, "确认提交").click();
  await expect(page.getByText("验证成功啦！")).toBeVisible();
});

test("sends another engineer at the same time, once although the answer is lost", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const orderNo = "8600000098";
  const booked = sentTo("appointOrder");
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "appointed" });
  await signIn(accounts.provider);
  await open(detail, { orderNo });
  await callCustomer(page);
  await dial(page);
  await button(page, "立即改约").click();
  await button(page, "只修改上门师傅").click();
  await page.getByRole("radio", { name: "李志强" }).click();
  await button(page, "下一步").click();
  await page.getByPlaceholder("请输入改约原因").fill("换人");
  await otherSide("trouble", { operation: "appointOrder", answerLost: true });
  await button(page, "确认预约").click();
  await expect(page.getByText("预约成功")).toBeVisible();
  expect(booked).toHaveLength(1);
});
