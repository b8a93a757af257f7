import {
  accounts,
  bar,
  button,
  expect,
  field,
  processed,
  rememberWriteOff,
  restart,
  test as base,
  wallet,
  type ReadPlatform,
} from "./app";
import { addPhotos } from "./forms";

const orderNo = "8600000099";
const PRICE = 130;

/** What the completion page has stored on the phone when it opens the acceptance page. */
const form = {
  orderNo,
  servicePics: JSON.stringify({ after: ["file/after.jpg"] }),
  customerSignature: "file/signature.png",
  finishSelfCheck: '{"clean":1}',
  customerSignSheet: '{"remark":"好&快 100%"}',
  location: '{"longitude":"120.155100","latitude":"30.274100"}',
};
const writeOff = {
  isApp: "1",
  ...form,
};

interface Fixtures {
  /** Opens the page where the customer accepts finished work, with the completion form filled in. */
  finishWork(order?: { category?: number; facts?: object; form?: typeof form }): Promise<void>;
}

const test = base.extend<Fixtures>({
  finishWork: async ({ page, open, signIn, otherSide }, use) => {
    await use(async ({ category = 2, facts = {}, form: filledIn = form } = {}) => {
      const order = { orderNo, category, facts, price: PRICE };
      await otherSide("giveOrder", { mobile: accounts.complete, stage: "signedIn", ...order });
      await rememberWriteOff(page, orderNo, filledIn);
      await signIn();
      await open("pages/order/orderVerificationFinish", { orderNo });
    });
  },
});

const codeFor = async (readPlatform: ReadPlatform, mobile: RegExp) => {
  const { sms } = await readPlatform<{ sms: [{ mobile: string; code: string }] }>("codes");
  expect(sms[0].mobile).toMatch(mobile);
  return sms[0].code;
};

test("completes an order after the customer has scanned the code, and freezes the money in the wallet", async ({
  page,
  finishWork,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  const sent = sentTo("writeOff");
  await finishWork();
  await button(page, "完成验收").tap();
  await expect(page.getByText("请先邀请客户完成验收")).toBeVisible();
  expect(sent).toEqual([]);

  await otherSide("acceptWork", { orderNo });
  await button(page, "完成验收").dblclick();
  await expect(page.getByText("提交成功")).toBeVisible();
  await expect(page).toHaveURL(/home/);
  expect(sent).toEqual([{ ...writeOff, forceWriteOff: "1" }]);

  const frozen = async () => Number((await wallet(readPlatform))?.frozenBalance);
  const before = await frozen();
  await otherSide("approveWork", { orderNo });
  await otherSide("payOrder", { orderNo });
  expect(await frozen()).toBe(before + PRICE);
});

test("completes an order with the customer's code, also when the answer to the last step is lost", async ({
  page,
  finishWork,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  const sent = sentTo("writeOff");
  await finishWork();
  await page.getByText("客户不方便扫码，使用其他方式验收>").tap();
  await button(page, "发送到其他手机").tap();
  await page.getByRole("textbox", { name: "手机号" }).fill("13911112222");
  await button(page, "确认").tap();
  await expect(page.getByText("核销码已发送到13911112222")).toBeVisible();
  const code = await codeFor(readPlatform, /^13911112222$/);
  await expect(async () => {
    // Tap by force: the dialog that has just closed still covers the button until it has faded.
    await page.getByRole("button", { name: "秒后重发" }).tap({ force: true });
    await expect(page.getByText("倒计时结束后再发送")).toBeVisible({ timeout: 1000 });
  }).toPass();

  await field(page, "请输入核销码").fill("1");
  await button(page, "提交核销").tap();
  await expect(page.getByText("验证码错误，请重新输入")).toBeVisible();

  await otherSide("trouble", { operation: "writeOff", answerLost: true });
  await field(page, "请输入核销码").fill(code);
  await button(page, "提交核销").tap();
  await expect(page.getByText("核销成功")).toBeVisible();
  await expect(page).toHaveURL(/home/);
  expect(sent.map(({ writeOffCode }) => writeOffCode)).toEqual(["1", code]);
  expect(sent.at(-1)).toEqual({ ...writeOff, writeOffCode: code });
});

test("says after an app restart that the order is written off, if the app was closed before the answer", async ({
  page,
  context,
  finishWork,
  otherSide,
}) => {
  await finishWork();
  await otherSide("acceptWork", { orderNo });
  const isWrittenOff = new Promise<void>((resolve) => {
    void context.route(/writeOff$/, (route) => route.fetch().then(() => resolve()), { times: 1 });
  });
  await button(page, "完成验收").tap();
  await isWrittenOff;

  const next = await restart(page);
  await expect(next.getByText("核销成功")).toBeVisible();
  await expect(next).toHaveURL(/home/);
});

test("asks for a scan first on a partner's lock order, and accepts it without a code only after a deposit", async ({
  page,
  finishWork,
  otherSide,
}) => {
  await otherSide("changeEngineer", { mobile: accounts.complete, info: { depositAmount: 0 } });
  await finishWork({ category: 1, facts: { thirdPartyType: "TMALL" } });
  await button(page, "下一步，填写核销码").tap();
  await expect(page.getByText("请先邀请客户完成验收")).toBeVisible();
  await otherSide("acceptWork", { orderNo });
  await button(page, "下一步，填写核销码").tap();

  await expect(button(page, "发送到其他手机")).toBeHidden();
  await button(page, "无码核销（剩余3次）").tap();
  await button(page, "去缴纳").tap();
  await expect(page).toHaveURL(/payDeposit/);
  await otherSide("changeEngineer", { mobile: accounts.complete, info: { depositAmount: 500 } });
  const asksAgain = page.waitForRequest(/queryForceWriteOffInfo/);
  await page.goBack();
  await processed(asksAgain);
  await button(page, "无码核销（剩余3次）").tap();
  await button(page, "确认核销").tap();
  await expect(page).toHaveURL(/home/);
});

test("leaves the acceptance pages when the engineer goes back while the write-off is being sent", async ({
  page,
  finishWork,
  otherSide,
}) => {
  await otherSide("trouble", { operation: "writeOff", held: true });
  await finishWork();
  await otherSide("acceptWork", { orderNo });
  await page.getByText("客户不方便扫码，使用其他方式验收>").tap();
  const isSent = page.waitForRequest(/writeOff$/);
  await button(page, "提交核销").tap();
  await isSent;
  await page.goBack();
  await expect(bar(page).last()).toHaveText("确认完工");
  await otherSide("callOffTrouble");
  await expect(page).toHaveURL(/home/);
});

test("does not send the completion form of another order", async ({
  page,
  finishWork,
  otherSide,
  sentTo,
}) => {
  const sent = sentTo("writeOff");
  await otherSide("trouble", {
    operation: "getCustomerCheckResult",
    body: { success: true, data: { customerConfirmed: 1 } },
  });
  await finishWork({ form: { ...form, orderNo: "8600000006" } });
  await button(page, "完成验收").tap();
  await expect(page.getByText("没有找到该订单的核销信息，请返回重新提交核销")).toBeVisible();
  expect(sent).toEqual([]);
});

test("sends the receipt that the customer has signed", async ({ page, open, signIn, otherSide, sentTo }) => {
  const sent = sentTo("generateSignSheetImg");
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "signedIn" });
  await signIn();
  await open("pages/order/serviceReceipt", { orderNo });
  await button(page, "提交签收单").tap();
  await expect(page.getByText("请勾选是否能正常使用").first()).toBeVisible();
  for (const choice of await page.getByRole("radio", { name: /^(否|未完成)$/ }).all()) await choice.tap();
  await page.getByRole("radio", { name: "4星" }).tap();

  await button(page, "点击签名").tap();
  await button(page, "确认").tap();
  await expect(page.getByText("请先书写")).toBeVisible();
  await page.mouse.move(80, 200);
  await page.mouse.down();
  await page.mouse.move(250, 300, { steps: 4 });
  await page.mouse.up();
  await button(page, "确认").dblclick();
  await expect(page.getByRole("img", { name: "客户签名" })).toBeVisible();
  await expect(bar(page).last()).toHaveText("服务签收单");

  // Repeat the tap: the app ignores taps in the three seconds after the first one.
  await expect(async () => {
    if (!sent.length) await button(page, "提交签收单").tap({ timeout: 1000 });
    await expect.poll(() => sent.length, { timeout: 2000 }).toBe(1);
  }).toPass();
  expect(sent[0]).toMatchObject({
    customerName: expect.stringMatching(/./),
    serviceType: "安装",
    normalUse: "否",
    hasDamage: "否",
    hasFinished: "未完成",
    satisfired: "4",
    remark: "",
  });
  expect(sent[0]?.signatureUrl).toMatch(new RegExp(`file/${orderNo}/.*\\.png$`));
  await expect(page).toHaveURL(/home/);
});

test("submits a picture of a good review once", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  const sent = sentTo("addThirdpartyFiveStarPic");
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "finished" });
  await signIn();
  await open("pages/order/addThirdpartyFiveStarPic", { orderNo });
  await button(page, "提交").tap();
  await expect(page.getByText("请上传好评图片").first()).toBeVisible();

  await addPhotos(page);
  await expect(button(page, "查看图片1")).toBeVisible();
  await expect(button(page, "添加照片")).toBeHidden();
  await button(page, "提交").dblclick();
  await expect(page).toHaveURL(/home/);
  expect(sent).toHaveLength(1);
  expect(await readPlatform("reviews")).toEqual({ [orderNo]: sent[0]?.pic });
});
