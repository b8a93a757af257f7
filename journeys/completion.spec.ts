import type { Page } from "@playwright/test";
import {
  accounts,
  addressOf,
  bar,
  button,
  expect,
  field,
  currentPage,
  phoneOf,
  restart,
  returnToApp,
  tapUntil,
  test as base,
} from "./app";
import { addPhotosTo, photosIn, remarkOnly, row, sign } from "./forms";

interface Completion {
  saved: Record<string, string[]>;
  handedIn?: Record<string, string>;
}

interface Fixtures {
  /**
   * Signs in an engineer who has an order and has arrived at the customer's door. Returns the order's
   * number.
   */
  signedIn(fields?: object): Promise<string>;
  /** The completion form of this order as the servers have it. */
  formOf(orderNo: string): Promise<Completion | undefined>;
}

const test = base.extend<Fixtures>({
  signedIn: async ({ page, signIn }, use) => {
    await use(async (fields = {}) => {
      await signIn();
      const data = { mobile: accounts.complete, stage: "signedIn", category: 3, ...fields };
      const answer = await page.request.post("/other-side/api/giveOrder", { data });
      return (await answer.json()).orderNo;
    });
  },
  formOf: async ({ readPlatform }, use) => {
    await use(async (orderNo) => (await readPlatform<Record<string, Completion>>("completions"))[orderNo]);
  },
});

const formPage = (orderNo: string) =>
  addressOf("pages/order/orderVerification", { orderNo, category: "3", orderType: "1" });

/** Fills the phone's storage completely. */
function fillStorage() {
  for (let size = 2 ** 20; size >= 1; size /= 2) {
    try {
      for (;;) localStorage.setItem(`rest${Math.random()}`, "x".repeat(size));
    } catch {
      // No more room for entries of this size: try smaller ones.
    }
  }
}

test("keeps a completion form over a network failure, an app restart and a full storage, and continues to the acceptance", async ({
  page: firstPage,
  context,
  signedIn,
  formOf,
}) => {
  test.slow();
  const orderNo = await signedIn();
  const other = await signedIn();
  await firstPage.goto(formPage(orderNo));
  await addPhotosTo(firstPage, "施工前照片", 2);
  await expect(photosIn(firstPage, "施工前照片")).toHaveCount(2);
  await field(firstPage, "请输入").fill("墙面有旧孔");
  await firstPage.getByRole("checkbox", { name: "已清理现场垃圾" }).tap();

  // The connection breaks while photos are uploaded, and then the app is closed.
  await context.route(/stand-in\.com/, (route) => route.abort());
  await addPhotosTo(firstPage, "完工照片", 3);
  await expect(button(firstPage, "重试").first()).toBeVisible();
  await button(firstPage, "下一步").tap();
  await firstPage.getByRole("radio", { name: "否" }).tap();
  await button(firstPage, "下一步").tap();
  await expect(row(firstPage, "完工照片")).toContainText("请等待所有图片上传完成再点击");
  await firstPage.close();
  await context.unroute(/stand-in\.com/);

  const page = await context.newPage();
  await page.goto(formPage(other));
  await expect(row(page, "施工前照片")).toBeVisible();
  await expect(photosIn(page, "施工前照片")).toHaveCount(0);

  await page.goto(formPage(orderNo));
  await expect(photosIn(page, "施工前照片")).toHaveCount(2);
  await expect(photosIn(page, "完工照片")).toHaveCount(3);
  await expect(field(page, "请输入")).toHaveValue("墙面有旧孔");
  await expect(page.getByRole("radio", { name: "否" })).toBeChecked();

  await button(page, "下一步").tap();
  await expect(page.getByText("必填项-产品序列号-未填写").first()).toBeVisible();
  await field(page, "输入产品码(若有多个产品码,请以，隔开)").fill("SN1");
  await button(page, "下一步").tap();
  await expect(row(page, "客户签名")).toContainText("客户签名不能为空");
  await sign(page);
  await button(page, "下一步").tap();
  await expect(row(page, "核销自检")).toContainText("核销前需进行核销自检并勾选全部选项");
  await page.getByRole("checkbox", { name: "已教会客户使用" }).tap();
  await page.evaluate(fillStorage);
  await button(page, "下一步").tap();
  await expect(page).toHaveURL(new RegExp(`orderVerificationFinish.*${orderNo}`));

  await expect
    .poll(async () => (await formOf(orderNo))?.saved)
    .toMatchObject({ sn: ["SN1"], remark: ["墙面有旧孔"], before: { length: 2 }, after: { length: 3 } });
  expect(await formOf(other)).toBeUndefined();
});

test("uploads failed photos again when the phone is online, or with the next tap on 下一步", async ({
  page,
  context,
  signedIn,
}) => {
  await page.goto(formPage(await signedIn()));
  await expect(row(page, "施工前照片")).toBeVisible();
  await page.getByRole("radio", { name: "否" }).tap();

  await context.setOffline(true);
  await addPhotosTo(page, "施工前照片", 2);
  await expect(button(page, "重试").first()).toBeVisible();
  await context.setOffline(false);
  await expect(photosIn(page, "施工前照片")).toHaveCount(2);
  await expect(button(page, "重试")).toHaveCount(0);

  await context.route(/stand-in\.com/, (route) => route.abort());
  await addPhotosTo(page, "完工照片");
  await expect(button(page, "重试").first()).toBeVisible();
  await context.unroute(/stand-in\.com/);
  await button(page, "下一步").tap();
  await expect(button(page, "重试")).toHaveCount(0);
  await button(page, "下一步").tap();
  await expect(page.getByText("必填项-产品序列号-未填写").first()).toBeVisible();
});

test("returns an order for another visit when one product could not be installed, also when the answer is lost", async ({
  page,
  browser,
  open,
  signedIn,
  otherSide,
  formOf,
}) => {
  const lock = (productCode: string, place: string) => ({
    productCode,
    productTypeName: "门锁",
    安装位置: place,
  });
  const orderNo = await signedIn({ category: 1, products: [lock("A", "入户门"), lock("B", "卧室门")] });
  await otherSide("completionForm", { orderNo, info: { customerSignatureFlag: 0 } });
  await open("pages/order/orderDetail", { orderNo });
  await button(page, "核销").tap();

  await addPhotosTo(page, "施工前照片");
  await addPhotosTo(page, "完工照片");
  await field(page, "输入产品码(若有多个产品码,请以，隔开)").fill("SN-A");
  await page.getByRole("radio", { name: "否" }).tap();
  await page.getByRole("tab", { name: /卧室门/ }).tap();
  await currentPage(page).getByRole("radio", { name: "需再次上门" }).tap();
  await expect(row(page, "核销自检")).toBeHidden();
  await currentPage(page).getByRole("radio", { name: "缺少配件" }).tap();
  await addPhotosTo(page, "反馈照片");
  await page.getByRole("tab", { name: /入户门/ }).tap();
  await button(page, "提交").tap();
  await expect(page.getByRole("tab", { name: /卧室门/ })).toHaveAttribute("aria-selected", "true");
  await row(page, "具体说明").getByRole("textbox").fill("锁体尺寸不对");

  await otherSide("trouble", { operation: "writeOff", answerLost: true });
  await button(page, "提交").dblclick();
  await expect(page.getByText("提交成功")).toBeVisible();
  await expect(bar(page).last()).toHaveText("订单详情");
  await expect(button(page, "预约")).toBeVisible();
  await expect(page.getByText("锁体尺寸不对")).toBeVisible();

  const { servicePics = "", reInstall = "" } = (await formOf(orderNo))?.handedIn ?? {};
  expect(Object.keys(JSON.parse(servicePics))).toEqual(["A-before", "A-after", "A-sn"]);
  expect(JSON.parse(reInstall)).toMatchObject({
    A: { serviceStatus: "1" },
    B: { serviceStatus: "0", reInstallReason: "缺少配件", reInstallReasonContent: "锁体尺寸不对" },
  });

  // The next visit's form starts with the answers for the finished product, on this phone and on another one.
  for (const visiting of [page, await phoneOf(browser, page, accounts.complete)]) {
    await visiting.goto(
      addressOf("pages/order/orderVerification", { orderNo, category: "1", orderType: "1" }),
    );
    await expect(photosIn(visiting, "施工前照片")).toHaveCount(1);
    await expect(field(visiting, "输入产品码(若有多个产品码,请以，隔开)")).toHaveValue("SN-A");
    await visiting.getByRole("tab", { name: /卧室门/ }).tap();
    await expect(currentPage(visiting).getByRole("radio", { name: "已完成" })).toBeChecked();
  }
});

test("starts the next visit with an empty form, also if the app was closed while the last form was being sent", async ({
  page,
  context,
  signedIn,
  otherSide,
}) => {
  const orderNo = await signedIn();
  await otherSide("completionForm", { orderNo, info: { customerSignatureFlag: 0 } });
  await page.goto(formPage(orderNo));
  await page.getByRole("radio", { name: "需再次上门" }).tap();
  await page.getByRole("radio", { name: "缺少配件" }).tap();
  await row(page, "具体说明").getByRole("textbox").fill("锁体尺寸不对");
  await addPhotosTo(page, "反馈照片");
  await expect(photosIn(page, "反馈照片")).toHaveCount(1);
  await page.getByRole("radio", { name: "否" }).tap();

  const isTaken = new Promise<void>((resolve) => {
    void context.route(/\/writeOff$/, (route) => route.fetch().then(() => resolve()), { times: 1 });
  });
  await button(page, "提交").tap();
  await isTaken;
  const next = await restart(page);
  await expect(next.getByRole("radio", { name: "已完成" })).toBeChecked();
});

/** Fills in the reason for another visit, which the customer signs. */
async function endUnfinished(page: Page) {
  await page.getByRole("radio", { name: "需再次上门" }).tap();
  await page.getByRole("radio", { name: "缺少配件" }).tap();
  await row(page, "具体说明").getByRole("textbox").fill("锁体尺寸不对");
  await addPhotosTo(page, "反馈照片");
  await expect(photosIn(page, "反馈照片")).toHaveCount(1);
  await sign(page);
}

test("keeps an unfinished visit with the customer's signature until the next day, but not for the next visit", async ({
  page,
  signedIn,
  otherSide,
}) => {
  const orderNo = await signedIn();
  await page.goto(formPage(orderNo));
  await endUnfinished(page);

  await otherSide("turnClock", { minutes: 13 * 60 });
  const nextDay = await restart(page);
  await expect(nextDay.getByRole("radio", { name: "需再次上门" })).toBeChecked();
  await expect(row(nextDay, "具体说明").getByRole("textbox")).toHaveValue("锁体尺寸不对");
  await expect(photosIn(nextDay, "反馈照片")).toHaveCount(1);
  await expect(button(nextDay, "查看客户签名")).toBeVisible();

  // The customer was not at home, so the engineer books another visit.
  const qlvnAppToken = await nextDay.evaluate(() => JSON.parse(localStorage.getItem("token") ?? '""'));
  const appointParams = { engineerName: "陈建国", engineerMobile: accounts.complete, time: "1" };
  const fee = {
    reason: "emptyRun",
    remark: "没人",
    amount: 50,
    signature: "a/s.png",
    doorPics: '["a/d.jpg"]',
  };
  const day = new Date(Date.now() + 21 * 60 * 60_000).toISOString().slice(0, 10);
  const feeData = JSON.stringify([{ ...fee, appointParams: { ...appointParams, date: day } }]);
  const answer = await nextDay.request.post("/tvd/apporder/applyExtraFee", {
    form: { orderNo, feeData },
    headers: { qlvnAppToken },
  });
  expect(await answer.json()).toMatchObject({ success: true });
  const nextVisit = await restart(nextDay);
  await expect(nextVisit.getByRole("radio", { name: "已完成" })).toBeChecked();
  await expect(button(nextVisit, "客户签名")).toBeVisible();
});

test("asks the customer to sign again when what was signed has changed, and takes the change back with it", async ({
  page,
  signedIn,
}) => {
  await page.goto(formPage(await signedIn()));
  await endUnfinished(page);
  await page.getByRole("radio", { name: "已完成" }).tap();
  await expect(row(page, "客户签名")).toContainText("请客户重新签名");
  await expect(button(page, "客户签名")).toBeVisible();
  await page.getByRole("radio", { name: "需再次上门" }).tap();
  await expect(button(page, "查看客户签名")).toBeVisible();
});

test("asks the customer to sign again as soon as the visit has been moved, and only once", async ({
  page,
  signedIn,
  otherSide,
}) => {
  const orderNo = await signedIn();
  await otherSide("completionForm", { orderNo, info: { ...remarkOnly, customerSignatureFlag: 1 } });
  await page.goto(formPage(orderNo));
  await field(page, "请输入").fill("已装好");
  await sign(page);
  await otherSide("changeOrder", { orderNo, facts: { appointTime: "2027-01-09 10:00-12:00" } });
  await returnToApp(page);
  await expect(page.getByText("上门时间有变动")).toBeVisible();
  await page.getByRole("radio", { name: "否", exact: true }).tap();
  await sign(page);
  await tapUntil(page, "下一步", page.getByRole("heading", { name: "确认完工" }));
});

test("keeps the answers of the risk form for the next visit, but not the signature", async ({
  page,
  open,
  signedIn,
  otherSide,
}) => {
  const orderNo = await signedIn();
  await otherSide("askForRisks", { orderNo });
  await open("pages/order/orderRiskConfirm", { orderNo });
  const answer = (place: Page) =>
    row(place, "安装面是否有隐蔽水电管线").getByRole("radio", { name: "是", exact: true });
  await answer(page).tap();
  await sign(page);
  const sameVisit = await restart(page);
  await expect(button(sameVisit, "查看客户签名")).toBeVisible();

  // Another phone ends the visit.
  const qlvnAppToken = await sameVisit.evaluate(() => JSON.parse(localStorage.getItem("token") ?? '""'));
  const reInstall = {
    default: { reInstallReason: "缺少配件", reInstallReasonContent: "锁体", reInstallPics: "a/b.jpg" },
  };
  const form = { orderNo, reInstall: JSON.stringify(reInstall), customerSignature: "a/c.png" };
  await sameVisit.request.post("/tvd/apporder/writeOff", { form, headers: { qlvnAppToken } });
  const nextVisit = await restart(sameVisit);
  await expect(answer(nextVisit)).toBeChecked();
  await expect(row(nextVisit, "客户签名")).toContainText("请客户重新签名");
  await expect(button(nextVisit, "客户签名")).toBeVisible();
});

test("submits what a customer has signed at the first tap, although the order could not be loaded before", async ({
  page,
  open,
  signedIn,
  otherSide,
  sentTo,
}) => {
  const orderNo = await signedIn();
  const sent = sentTo("orderRiskConfirm");
  await otherSide("askForRisks", { orderNo });
  await otherSide("trouble", { operation: "getOrderDetail", status: 502, times: 1 });
  await open("pages/order/orderRiskConfirm", { orderNo });
  const answer = (question: string) => row(page, question).getByRole("radio").first().tap();
  for (const question of ["安装面是否有隐蔽水电管线", "客户是否提供管线图", "现场是否有需要保护的家具"])
    await answer(question);
  await sign(page);
  await button(page, "提交").tap();
  await expect(page.getByText("提交成功")).toBeVisible();
  expect(sent).toMatchObject([{ customerSignature: expect.stringContaining(orderNo) }]);
});

test("does not complete an order whose form was changed on a page above during a question", async ({
  page,
  signedIn,
  openAbove,
  otherSide,
}) => {
  const orderNo = await signedIn();
  await otherSide("completionForm", { orderNo, info: remarkOnly });
  const openForm = () => openAbove("orderVerification", { orderNo, category: "3", orderType: "1" });
  await openForm();
  await field(page, "请输入").fill("已装好");
  await currentPage(page).getByRole("radio", { name: "是", exact: true }).tap();
  await button(page, "下一步").tap();
  await expect(button(page, "继续核销")).toBeVisible();

  await openForm();
  await field(page, "请输入").fill("还没有装好");
  await page.goBack();
  await button(page, "继续核销").tap();
  await expect(page.getByText("内容有变动，请核对后再提交")).toBeVisible();
  await expect(field(page, "请输入")).toHaveValue("还没有装好");
  await expect(page).toHaveURL(/orderVerification\?/);
});

test("does not complete an order with an outdated form if that was changed on a page above the acceptance", async ({
  page,
  signedIn,
  openAbove,
  otherSide,
  sentTo,
}) => {
  const sent = sentTo("writeOff");
  const orderNo = await signedIn();
  await otherSide("completionForm", { orderNo, info: remarkOnly });
  const openForm = () => openAbove("orderVerification", { orderNo, category: "3", orderType: "1" });
  await openForm();
  await field(page, "请输入").fill("已装好");
  await currentPage(page).getByRole("radio", { name: "否" }).tap();
  await tapUntil(page, "下一步", button(page, "完成验收"));

  await openForm();
  await expect(field(page, "请输入")).toHaveValue("已装好");
  await page.goBack();
  await tapUntil(page, "完成验收", page.getByText("请先邀请客户完成验收"));

  await openForm();
  await field(page, "请输入").fill("已装好，旧锁留给客户");
  await page.goBack();
  await otherSide("acceptWork", { orderNo });
  await tapUntil(page, "完成验收", page.getByText("请返回重新提交核销"));
  await page.goBack();
  await expect(field(page, "请输入")).toHaveValue("已装好，旧锁留给客户");
  await tapUntil(page, "下一步", button(page, "完成验收"));
  await tapUntil(page, "完成验收", page.getByText("提交成功"));
  expect(sent).toMatchObject([{ servicePics: JSON.stringify({ remark: ["已装好，旧锁留给客户"] }) }]);
});

test("restores what was saved when the engineer went back, also when the answer to the save was lost", async ({
  page,
  open,
  signedIn,
  otherSide,
  formOf,
}) => {
  const orderNo = await signedIn();
  await otherSide("trouble", { operation: "saveTempWriteOffInfo", answerLost: true });
  await open("pages/order/orderDetail", { orderNo });
  for (const remark of ["第一次", "第二次"]) {
    await tapUntil(page, "核销", field(page, "请输入"));
    await field(page, "请输入").fill(remark);
    await button(page, "返回").last().tap();
    await expect.poll(async () => (await formOf(orderNo))?.saved).toEqual({ remark: [remark] });
  }
  await tapUntil(page, "核销", field(page, "请输入"));
  await expect(field(page, "请输入")).toHaveValue("第二次");
  await expect(page.getByText("在其他设备上保存过")).toBeHidden();
});

test("keeps the completion form locked until its questions have loaded, and keeps measured positions that the servers refuse", async ({
  page,
  signedIn,
  otherSide,
}) => {
  const orderNo = await signedIn({ category: 2, type: 2 });
  await otherSide("completionForm", { orderNo, info: { shopFiveStarReward: 1 } });
  await otherSide("trouble", { operation: "getWriteOffInfo", status: 500, times: 1 });
  await page.goto(addressOf("pages/order/orderVerification", { orderNo, category: "2", orderType: "2" }));
  await expect(button(page, "下一步")).toBeDisabled();
  await button(page, "重新加载").tap();

  // The form must load its question about extra fees even while the notice covers it.
  await expect(page.getByRole("dialog", { name: "五星好评攻略" })).toBeVisible();
  await expect(row(page, "是否需要申请加费")).toBeVisible();
  await button(page, "我知道了").tap();

  await button(page, "添加一行").tap();
  await page.getByRole("textbox", { name: "位置1" }).fill("书房");
  await page.getByRole("textbox", { name: "位置2" }).fill("飘窗");
  await otherSide("trouble", { operation: "saveMeasurePlaces", refusal: { msg: "系统繁忙" }, times: 1 });
  await button(page, "提交").last().tap();
  await expect(page.getByText("系统繁忙")).toBeVisible();
  await expect(page.getByRole("textbox", { name: "位置2" })).toHaveValue("飘窗");
  await otherSide("trouble", { operation: "saveMeasurePlaces", answerLost: true, times: 1 });
  await button(page, "提交").last().tap();
  await expect(page.getByRole("tab", { name: "飘窗" })).toBeVisible();
});
