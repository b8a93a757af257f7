import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, field, listed, tapUntil, test } from "./app";
import { customer, standAtDoor } from "./doorstep";

const orderNo = "8600000098";
const PARTNERS = "8600000005";
const detail = "pages/order/orderDetail";

const codePopup = (page: Page) => page.getByRole("heading", { name: "打卡码打卡" });
const success = (page: Page) => page.getByRole("heading", { name: "打卡成功" });

test("signs in by position only at the customer's door", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const arrivals = sentTo("arriveSignIn");
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "appointed", customer });
  await signIn();
  await open(detail, { orderNo });
  await button(page, "上门打卡").tap();
  await expect(page.getByText(/距上门打卡还剩:\d+小时/)).toBeVisible();

  // Without the permission the servers get only a rough position, so the app asks for the customer's code.
  await tapUntil(page, "上门打卡", codePopup(page));
  await button(page, "关闭").last().tap();
  await standAtDoor(page);
  await otherSide("trouble", { operation: "arriveSignIn", answerLost: true });
  const before = arrivals.length;
  await tapUntil(page, "上门打卡", success(page));
  expect(arrivals.length).toBe(before + 1);
  await button(page, "暂不申请").tap();
  await expect(bar(page)).toHaveText("订单详情");
  await expect(button(page, "核销")).toBeVisible();
  await expect(button(page, "上门打卡")).toBeHidden();
});

test("signs in by the customer's code when the position is not accepted", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "appointed", customer });
  await signIn();
  await open("pages/order/doorClock", { orderNo });
  await tapUntil(page, "上门打卡", codePopup(page));
  await otherSide("trouble", { operation: "sendSignCodeApi", noAnswer: true, times: 1 });
  await button(page, "获取打卡码").tap();
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  await button(page, "获取打卡码").tap();
  await expect(page.getByRole("button", { name: /^1\d\ds后重新获取$/ })).toBeVisible();

  await field(page, "请输入打卡码").fill("12");
  await tapUntil(page, "提交", page.getByText("验证码错误，请重新输入"));
  const { sms } = await readPlatform<{ sms: { mobile: string; code: string }[] }>("codes");
  expect(sms[0]?.mobile).toBe(customer.mobile);
  await field(page, "请输入打卡码").fill(sms[0]?.code ?? "");
  await otherSide("trouble", { operation: "submitSignCodeApi", answerLost: true });
  await tapUntil(page, "提交", success(page));
  await button(page, "去申请").tap();
  await expect(page).toHaveURL(new RegExp(`extraFeeApplyIndex.*${orderNo}`));
});

test("asks for no code when the sign-in is refused because another engineer has the order now", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "appointed", customer });
  await signIn();
  await open("pages/order/doorClock", { orderNo });
  await expect(page.getByText(/距上门打卡还剩/)).toBeVisible();
  await standAtDoor(page);
  await otherSide("takeAway", { orderNo });
  await button(page, "上门打卡").tap();
  await expect(button(page, "重新加载")).toBeVisible();
  await expect(codePopup(page)).toBeHidden();
});

test("signs in for a partner platform's order by the rules of that platform", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("doorTerms", { orderNo: PARTNERS, reasons: ["未到达签到地点"], canSigninByCode: 0 });
  await signIn();
  await open(detail, { orderNo: PARTNERS });
  await button(page, "上门打卡").tap();
  await tapUntil(page, "上门打卡", page.getByText("未到达签到地点"));
  await expect(button(page, "使用打卡码")).toBeHidden();
  await expect(button(page, "强制打卡")).toBeHidden();

  const webPage = page.frameLocator("iframe");
  const failure = webPage.getByRole("button", { name: "三方打卡失败" });
  await tapUntil(page, "网页打卡", failure);
  await failure.tap();
  await webPage.getByRole("button", { name: "三方打卡成功" }).tap();
  await button(page, "返回").last().tap();
  await expect(success(page)).toBeVisible();
  await button(page, "暂不申请").tap();
  await expect(button(page, "核销")).toBeVisible();
});

test("offers the partner's web page after our servers refuse a sign-in, also if the web view ends meanwhile", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/doorClock", { orderNo: PARTNERS });
  await otherSide("trouble", { operation: "arriveSignIn", refusal: { msg: "请稍后再试" }, times: 1 });
  const succeed = page.frameLocator("iframe").getByRole("button", { name: "三方打卡成功" });
  await tapUntil(page, "上门打卡", button(page, "网页打卡"));
  await tapUntil(page, "网页打卡", succeed);
  await expect(page).toHaveURL(/webView/);
  await page.reload();
  await otherSide("trouble", { operation: "saveDodSignInResult", refusal: { msg: "请稍后再试" }, times: 1 });
  await succeed.tap();
  await expect(page.getByText("请稍后再试")).toBeVisible();
  await page.goBack();
  await tapUntil(page, "网页打卡", succeed);
  await succeed.tap();
  await button(page, "返回").last().tap();
  await expect(success(page)).toBeVisible();
});

test("sends a forced sign-in immediately, although the partner platform reports problems", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("doorTerms", { orderNo: PARTNERS, reasons: ["不是本人"], canForceSignIn: 1 });
  await signIn();
  await open("pages/order/doorClock", { orderNo: PARTNERS });
  await tapUntil(page, "上门打卡", page.getByText("不是本人"));
  await button(page, "强制打卡").tap();
  await expect(success(page)).toBeVisible();
});

test("signs in by position from the badge on an order, and shows the new state", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "appointed", customer });
  await standAtDoor(page);
  await signIn();
  await open(detail, { orderNo });
  await tapUntil(page, "未签到", button(page, "确认签到"));
  await button(page, "确认签到").tap();
  await expect(button(page, "已签到")).toBeVisible();
  await expect(button(page, "核销")).toBeVisible();
});

test("lets a provider assign an order to an engineer of the team", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const facts = { thirdPartyType: "TMALL" };
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "accepted", customer, facts });
  await signIn(accounts.provider);
  await open("pages/order/todoList");
  await button(page, "指派师傅").tap();
  const members = page.getByRole("button", { name: /138000000\d\d/ });
  await expect(members.nth(2)).toBeVisible();
  await button(page, "滨江组").tap();
  await expect(members).toHaveCount(2);
  await field(page, "搜索师傅姓名或手机号").fill("赵");
  await members.tap();

  await otherSide("trouble", { operation: "assignEngineer", noAnswer: true, times: 1 });
  await button(page, "确认指派").tap();
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  const nobody = { assignResult: 0, zaduzAssignResult: 0, assignSelf: 0 };
  const body = { success: true, msg: "指派成功", data: nobody };
  await otherSide("trouble", { operation: "assignEngineer", body, times: 1 });
  await button(page, "确认指派").tap();
  await expect(page.getByText("指派未成功，请重新选择师傅")).toBeVisible();
  await button(page, "确认指派").tap();
  await expect(page.getByText("请先告知赵明亮(13800000006)注册ziv(新版)，否则将无法核销。")).toBeVisible();
  await button(page, "返回任务大厅").tap();
  await expect(bar(page)).toHaveText("待办事项");
  expect(await listed(page, orderNo)).toMatchObject({ engineerName: "赵明亮" });
});

test("reports a successful sign-in to an engineer who has left the page", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "appointed", customer });
  await signIn();
  await open(detail, { orderNo });
  await button(page, "上门打卡").tap();
  await tapUntil(page, "上门打卡", codePopup(page));
  await tapUntil(page, "获取打卡码", page.getByRole("button", { name: /^1\d\ds后重新获取$/ }));
  const { sms } = await readPlatform<{ sms: { code: string }[] }>("codes");
  await field(page, "请输入打卡码").fill(sms[0]?.code ?? "");
  await otherSide("trouble", { operation: "submitSignCodeApi", held: true });
  const sent = sentTo("submitSignCode");
  await expect(async () => {
    await button(page, "提交").tap({ timeout: 1000 });
    await expect.poll(() => sent.length, { timeout: 500 }).toBe(1);
  }).toPass();
  await page.goBack();
  await expect(codePopup(page)).toBeHidden();
  await page.goBack();
  await expect(bar(page)).toHaveText("订单详情");
  await otherSide("callOffTrouble");
  await expect(page.getByText(`订单${orderNo}打卡成功`)).toBeVisible();
  await expect(button(page, "核销")).toBeVisible();
});
