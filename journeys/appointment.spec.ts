import type { Page } from "@playwright/test";
import {
  accounts,
  addressOf,
  bar,
  button,
  currentPage,
  expect,
  field,
  listed,
  phoneOf,
  restart,
  returnToApp,
  tapUntil,
  test,
} from "./app";
import { addPhotos, addPhotosTo, chooseTime, photosIn, tomorrow } from "./forms";

const ACCEPTED = "8600000002";
const APPOINTED = "8600000005";

const reservation = "pages/order/orderReservation";

async function addPicture(page: Page) {
  const pictures = page.getByRole("button", { name: /^查看图片/ });
  const before = await pictures.count();
  await addPhotos(page);
  await expect(pictures).toHaveCount(before + 1);
}

test("books a visit, and changes it after asking for a reason", async ({ page, open, signIn, otherSide }) => {
  await otherSide("visitTerms", { orderNo: ACCEPTED, terms: { requireAppointRecordPic: 1 } });
  await signIn();
  await open("pages/order/orderDetail", { orderNo: ACCEPTED });
  await button(page, "预约").click();
  await expect(bar(page)).toHaveText("订单预约");
  const called = page.waitForResponse(/other-side\/api\/call$/);
  await button(page, "联系客户").last().click();
  await called;

  // The call was too short to agree on a day, so the app asks whether the customer was really contacted.
  await page.getByRole("button", { name: /请选择日期和时间段/ }).click();
  await tomorrow(page).click();
  await button(page, "已与客户沟通").click();
  await page.getByRole("radio", { name: "10:00-12:00" }).click();
  await button(page, "确定").click();
  await button(page, "提交预约").click();
  await expect(page.getByText("请上传此次预约的通话记录截图").last()).toBeVisible();
  await addPicture(page);

  // Reload, as if the app had been restarted: the form must still be filled in.
  await page.reload();
  await button(page, "提交预约").click();
  await page.getByRole("checkbox", { name: "添加到手机日历" }).click();
  await button(page, "确认提交").dblclick();
  await expect(bar(page)).toHaveText("预约成功");
  const { appointTime = "" } = await listed(page, ACCEPTED);
  expect(appointTime).toMatch(/ 10:00-12:00$/);

  await open(reservation, { orderNo: ACCEPTED, changeAppoint: "改约" });
  await chooseTime(page, "14:00-16:00");
  await addPicture(page);
  await button(page, "提交改约").click();
  await expect(page.getByText("请填写改约原因").last()).toBeVisible();
  await page.getByRole("radio", { name: "客户临时有事" }).click();
  await button(page, "提交改约").click();
  await expect(page.getByText("改约原因：客户临时有事")).toBeVisible();
  await button(page, "确认提交").click();
  await expect(bar(page)).toHaveText("预约成功");
  expect(await listed(page, ACCEPTED)).toMatchObject({
    appointTime: appointTime.replace("10:00-12:00", "14:00-16:00"),
    changeAppointTimes: 1,
  });
});

test("asks why a visit is changed if it was booked on another phone meanwhile, and keeps the chosen time", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("recordCall", { orderNo: ACCEPTED });
  await signIn();
  await open(reservation, { orderNo: ACCEPTED, changeAppoint: "预约" });
  await chooseTime(page, "14:00-16:00");

  const other = await phoneOf(browser, page, accounts.complete);
  await other.goto(page.url());
  await chooseTime(other, "10:00-12:00");
  await button(other, "提交预约").click();
  await button(other, "确认提交").click();
  await expect(bar(other)).toHaveText("预约成功");

  await button(page, "提交预约").click();
  await button(page, "确认提交").click();
  await expect(page.getByText(/该订单刚刚已预约了上门时间/)).toBeVisible();
  await button(page, "我知道了").click();
  await page.getByRole("radio", { name: "客户临时有事" }).click();
  await button(page, "提交改约").click();
  await button(page, "确认提交").click();
  await expect(bar(page)).toHaveText("预约成功");
  expect((await listed(page, ACCEPTED)).appointTime).toMatch(/ 14:00-16:00$/);
});

test("says after a call that the visit was booked on another phone meanwhile, and asks why it is changed", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("recordCall", { orderNo: ACCEPTED });
  await signIn();
  await open("pages/order/orderDetail", { orderNo: ACCEPTED });
  await tapUntil(page, "联系客户", button(page, "已拨打，下一步"));
  await button(page, "已拨打，下一步").tap();
  await button(page, "立即预约").tap();
  await page.getByRole("button", { name: /点此选用/ }).tap();
  await button(page, "下一步").tap();

  const other = await phoneOf(browser, page, accounts.complete);
  await other.goto(addressOf(reservation, { orderNo: ACCEPTED }));
  await chooseTime(other, "10:00-12:00");
  await button(other, "提交预约").click();
  await button(other, "确认提交").click();
  await expect(bar(other)).toHaveText("预约成功");

  await button(page, "确认预约").tap();
  await expect(page.getByText(/该订单刚刚已预约了上门时间/)).toBeVisible();
  await button(page, "我知道了").tap();
  await field(page, "请输入改约原因").fill("客户临时有事");
  await button(page, "确认预约").tap();
  await expect(page.getByText("预约成功")).toBeVisible();
  expect((await listed(page, ACCEPTED)).changeAppointTimes).toBe(1);
});

test("books a visit once and suspends an order once when the answers are lost, keeping the photo over an app restart", async ({
  page: first,
  context,
  open,
  signIn,
  otherSide,
}) => {
  let page = first;
  const sent: string[] = [];
  context.on("request", (request) => sent.push(request.url().replace(/.*\//, "")));
  await otherSide("trouble", { operation: "appointOrder", answerLost: true });
  await otherSide("trouble", { operation: "delayAppoint", answerLost: true });
  await signIn();
  await open("pages/order/orderDetail", { orderNo: APPOINTED });

  await button(page, "改约").click();
  await button(page, "继续").click();
  await chooseTime(page, "08:00-10:00");
  await page.getByRole("radio", { name: "师傅时间冲突" }).click();
  await button(page, "提交改约").click();
  await button(page, "确认提交").click();
  await expect(bar(page)).toHaveText("预约成功");
  await button(page, "返回").last().click();
  await expect(page.getByText(/08:00-10:00/).first()).toBeVisible();

  await button(page, "改约").click();
  await expect(bar(page)).toHaveText("订单预约");
  await page.getByRole("radio", { name: "异常挂起" }).click();
  await page.getByRole("radio", { name: "客户正在装修" }).click();
  await chooseTime(page, "08:00-10:00");
  await field(page, "请说明客户暂时不能安装的原因").fill("月底完工");
  await context.route(/stand-in\.com/, (route) => route.abort());
  await addPhotosTo(page, "问题图片");
  await expect(button(page, "重试")).toBeVisible();
  await context.unroute(/stand-in\.com/);

  page = await restart(page);
  await expect(photosIn(page, "问题图片")).toHaveCount(1);
  await button(page, "提交挂起").click();
  await button(page, "确认提交").click();
  await expect(bar(page)).toHaveText("已异常挂起");

  expect(sent.filter((operation) => /^(appointOrder|delayAppoint)$/.test(operation))).toHaveLength(2);
  expect(await listed(page, APPOINTED)).toMatchObject({ statusDesc: "异常挂起", changeAppointTimes: 1 });
});

test("leaves the form once the visit turns out to be booked, if the app was closed before the answer", async ({
  page,
  context,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("recordCall", { orderNo: ACCEPTED });
  await signIn();
  await open(reservation, { orderNo: ACCEPTED });
  await chooseTime(page, "10:00-12:00");
  await button(page, "提交预约").click();
  const booked = new Promise<void>((resolve) => {
    void context.route(/appointOrder$/, (route) => route.fetch().then(() => resolve()), { times: 1 });
  });
  await button(page, "确认提交").click();
  await booked;
  const reopened = await restart(page);
  await expect(bar(reopened)).toHaveText("预约成功");
});

test("closes the confirmation of a visit when another time was chosen on a page above", async ({
  page,
  openAbove,
  signIn,
  otherSide,
}) => {
  await otherSide("recordCall", { orderNo: ACCEPTED });
  await signIn();
  const pages = page.locator(".kit-page").filter({ hasText: "订单预约" });
  const openForm = () => openAbove("orderReservation", { orderNo: ACCEPTED, changeAppoint: "预约" });
  await openForm();
  await chooseTime(page, "14:00-16:00");
  await button(page, "提交预约").click();
  await expect(button(page, "确认提交")).toBeVisible();

  await openForm();
  await currentPage(page)
    .getByRole("button", { name: /14:00-16:00/ })
    .click();
  await page.getByRole("radio", { name: "10:00-12:00" }).click();
  await button(page, "确定").click();
  await page.goBack();
  await expect(pages).toHaveCount(1);
  await expect(currentPage(page).getByRole("button", { name: /10:00-12:00/ })).toBeVisible();
  await expect(button(page, "确认提交")).toBeHidden();
});

test("closes the confirmation of a visit when the merchant has closed the order", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("recordCall", { orderNo: ACCEPTED });
  await signIn();
  await open(reservation, { orderNo: ACCEPTED, changeAppoint: "预约" });
  await chooseTime(page, "14:00-16:00");
  await button(page, "提交预约").click();
  await expect(button(page, "确认提交")).toBeVisible();
  await otherSide("closeOrder", { orderNo: ACCEPTED });
  await returnToApp(page);
  await expect(page.getByText("订单状态已变更")).toBeVisible();
  await expect(button(page, "确认提交")).toBeHidden();
  await expect(page.getByText("该订单现在不能预约")).toBeVisible();
});
