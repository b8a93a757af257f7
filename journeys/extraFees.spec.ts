import type { Page } from "@playwright/test";
import {
  accounts,
  addressOf,
  bar,
  button,
  expect,
  field,
  currentPage,
  listed,
  phoneOf,
  restart,
  tapUntil,
  test,
} from "./app";
import { chooseTime, choosePhotos, remarkOnly, sign, signaturePad, writeSignature } from "./forms";

const ORDER = "8600000006";

interface SeenFee {
  id: number;
  reasonName: string;
  amount: string;
  pictures: string[];
  status: string;
}

const applyPage = "pages/order/extraFeeApplyIndex";
const fees = (page: Page) => currentPage(page).getByRole("article");

async function takePhoto(page: Page) {
  await choosePhotos(page, ["photo"], () => button(currentPage(page), "添加照片").first().tap());
  await expect(button(currentPage(page), "查看图片1")).toBeVisible();
}

/** Submits the fees. The servers take them, but the connection breaks before the app learns of that. */
async function loseApplication(page: Page, otherSide: (control: string, body?: object) => Promise<void>) {
  await otherSide("trouble", { operation: "applyExtraFee", answerLost: true, held: true });
  const application = page.waitForRequest(/applyExtraFee$/);
  await button(page, "提交申请").tap();
  await application;
  await otherSide("trouble", { operation: "applyExtraFeeList", noAnswer: true });
  await otherSide("callOffTrouble", { operation: "applyExtraFee" });
  await expect(page.getByText("暂时无法确认是否提交成功")).toBeVisible();
  await otherSide("callOffTrouble");
}

test("applies once for the fee of a visit without work, and books the next visit", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  await signIn();
  await open(applyPage, { orderNo: ORDER });
  await tapUntil(page, "＋ 添加附加费", page.getByRole("heading", { name: "附加费申请" }));
  await page.getByRole("radio", { name: "空跑费" }).tap();
  await field(page, "请说明客户为什么没有安装").fill("门还没有装好");
  await takePhoto(page);

  // Reload, as if the app had been restarted: the form must still be filled in.
  await page.reload();
  await expect(button(currentPage(page), "查看图片1")).toBeVisible();
  await expect(field(page, "请说明客户为什么没有安装")).toHaveValue("门还没有装好");
  await tapUntil(page, page.getByText("点击签名"), signaturePad(page));
  await writeSignature(page, "确认", page.getByAltText("客户签名"));
  await page.getByRole("radio", { name: "需要", exact: true }).tap();
  await chooseTime(page, "10:00-12:00");
  await button(page, "保存").tap();
  await expect(bar(page)).not.toHaveText("附加费申请");

  await open(applyPage, { orderNo: ORDER });
  await expect(fees(page)).toContainText(/空跑费¥50.00.*10:00-12:00/);
  await loseApplication(page, otherSide);
  await page.reload();
  await expect(page.getByText("上次的提交已经成功")).toBeVisible();
  await button(page, "确定").tap();
  await expect(page.getByText("提交申请成功")).toBeVisible();
  const [fee, ...others] = await readPlatform<SeenFee[]>("extraFees");
  expect(others).toEqual([]);
  expect(fee).toMatchObject({ reasonName: "空跑费", amount: "50.00", status: "underReview" });
  expect(fee?.pictures[0]).toMatch(/surchargeApplication/);
  expect((await listed(page, ORDER)).appointTime).toMatch(/ 10:00-12:00$/);

  await otherSide("reviewFee", { id: fee?.id });
  await open("pages/order/extraFeeList", { orderNo: ORDER });
  await expect(currentPage(page)).toContainText(/空跑费[^]*通过|通过[^]*空跑费/);
});

test("asks the customer to sign again if the amount of an empty run has changed", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("feeSettings", {
    orderNo: ORDER,
    settings: { config: [{ type: "emptyRun", desc: "空跑费" }] },
  });
  await signIn();
  await open("pages/order/surchargeApplication", { orderNo: ORDER });
  await page.getByRole("radio", { name: "空跑费" }).tap();
  await field(page, "请输入加费金额").fill("50");
  await tapUntil(page, page.getByText("点击签名"), signaturePad(page));
  await writeSignature(page, "确认", page.getByAltText("客户签名"));
  await field(page, "请输入加费金额").fill("500");
  await button(page, "保存").tap();
  await expect(page.getByText("空跑必须上传客户签名")).toBeVisible();
  await field(page, "请输入加费金额").fill("50");
  await expect(page.getByAltText("客户签名")).toBeVisible();
});

test("charges the customer once for extra fees, after which the order can be completed", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  const pay = async () => {
    const [payment] = await readPlatform<{ key: string; amount: string }[]>("payments");
    expect(payment?.amount).toBe("210.00");
    await otherSide("payByKey", { key: payment?.key });
  };
  const orderNo = "8600000098";
  await otherSide("giveOrder", { mobile: accounts.complete, stage: "signedIn", orderNo, category: 3 });
  const { installFields } = remarkOnly;
  const info = { isPddCustomerOrder: 1, pddHasAddAdditionalFee: 0, installFields };
  await otherSide("completionForm", { orderNo, info });
  await signIn();
  await open("pages/order/orderVerification", { orderNo, category: "3", orderType: "1" });
  await button(page, "去登记").tap();
  await expect(bar(page)).toHaveText("费用申请");

  for (const reason of ["门体开孔", "更换锁体"]) {
    await tapUntil(page, "＋ 添加附加费", page.getByRole("heading", { name: "附加费申请" }));
    await page.getByRole("radio", { name: reason }).tap();
    if (reason === "门体开孔") await button(page, "增加").tap();
    await tapUntil(page, "保存", fees(page).filter({ hasText: reason }));
  }
  await tapUntil(page, "向客户收费", page.getByAltText("付款码"));
  await button(page, "查询是否到账").tap();
  await expect(page.getByText("未收到相关款项，请客户扫码支付后再查询")).toBeVisible();

  // The customer pays after the payment code was closed, so the app must not show another code.
  await button(page, "关闭").last().tap();
  await pay();

  // Another phone doesn't know of the code. Going back from its question must not charge the customer again.
  const other = await phoneOf(browser, page, accounts.complete);
  await other.goto(addressOf(applyPage, { orderNo, type: "customer" }));
  await tapUntil(other, "向客户收费", other.getByText("客户可能已付款"));
  await other.goBack();
  await expect(other.getByText("客户可能已付款")).toBeHidden();
  await other.close();
  expect(await readPlatform("payments")).toHaveLength(1);

  await otherSide("trouble", { operation: "queryYsePayResultApi", refusal: { msg: "系统繁忙" } });
  await tapUntil(page, "向客户收费", page.getByText("暂时查不到客户是否已付款"));
  await otherSide("callOffTrouble");
  await tapUntil(page, "向客户收费", page.getByText("收款成功"));
  expect(await readPlatform("payments")).toHaveLength(1);
  expect(await readPlatform("extraFees")).toHaveLength(2);

  await button(page, "我知道了").tap();
  await expect(bar(page)).toHaveText("订单核销");
  for (const check of await page.getByRole("checkbox").all()) await check.tap();
  await page.getByRole("radio", { name: "否" }).tap();
  await sign(page);
  // The order must not be completed while the record of the collected fees can't be checked.
  await otherSide("trouble", { operation: "getWriteOffInfo", status: 500 });
  await tapUntil(page, "下一步", page.getByText("校验附加费登记状态失败,请稍后重试"));
  await otherSide("callOffTrouble");
  await expect(bar(page).last()).toHaveText("订单核销");
  await tapUntil(page, "下一步", page.getByRole("heading", { name: "确认完工" }));
});

test("saves a fee for its own order and payer, although another order's fees were opened above it", async ({
  page,
  openAbove,
  signIn,
  otherSide,
  sentTo,
}) => {
  const other = "8600000097";
  await otherSide("giveOrder", { mobile: accounts.complete, stage: "signedIn", orderNo: other, category: 3 });
  await signIn();
  await openAbove("extraFeeApplyIndex", { orderNo: ORDER });
  await expect(button(page, "＋ 添加附加费")).toBeVisible();

  // The tapped payer is marked at once, and gets the next fee.
  for (const operation of ["getCustomerExtraFeeConfig", "getTempExtraFeeInfo"])
    await otherSide("trouble", { operation, held: true });
  await page.getByRole("tab", { name: "向客户收费" }).tap();
  await expect(page.getByRole("tab", { name: "向客户收费" })).toHaveAttribute("aria-selected", "true");
  await expect(button(page, "＋ 添加附加费")).toHaveCount(0);
  await otherSide("callOffTrouble");
  await tapUntil(page, "＋ 添加附加费", page.getByRole("heading", { name: "附加费申请" }));
  await page.getByRole("radio", { name: "更换锁体" }).tap();

  await openAbove("extraFeeApplyIndex", { orderNo: other });
  await expect(page).toHaveURL(new RegExp(other));
  await expect(currentPage(page)).toContainText("共0项");

  const saved = sentTo("saveTempExtraFeeInfo");
  await page.goBack();
  await expect(bar(page).last()).toHaveText("附加费申请");
  await button(currentPage(page), "保存").tap();
  await expect.poll(() => saved).toMatchObject([{ orderNo: ORDER, type: "customer" }]);
  await expect(fees(page)).toContainText("更换锁体");
});

for (const isRestarted of [false, true]) {
  const when = isRestarted ? ", also if the app was restarted in between" : "";
  test(`says that a fee was submitted without the change that followed its lost answer${when}`, async ({
    page,
    open,
    signIn,
    otherSide,
    readPlatform,
  }) => {
    await signIn();
    await open(applyPage, { orderNo: ORDER });
    await tapUntil(page, "＋ 添加附加费", page.getByRole("heading", { name: "附加费申请" }));
    await page.getByRole("radio", { name: "门体开孔" }).tap();
    await takePhoto(page);
    await tapUntil(page, "保存", fees(page).filter({ hasText: "¥50.00" }));
    await loseApplication(page, otherSide);

    await tapUntil(page, "修改", button(currentPage(page), "增加"));
    await button(currentPage(page), "增加").tap();
    await tapUntil(page, "保存", fees(page).filter({ hasText: "¥60.00" }));
    const notice = page.getByText("之后修改的附加费还没有提交");
    if (isRestarted) {
      await page.reload();
      await expect(page.getByText("上次的提交已经成功")).toBeVisible();
      await tapUntil(page, "确定", notice);
    } else await tapUntil(page, "提交申请", notice);
    await expect(fees(page)).toContainText("¥60.00");
    expect(await readPlatform<SeenFee[]>("extraFees")).toMatchObject([{ amount: "50.00" }]);
  });
}

test("keeps changes of recorded fees, which the customer has paid to the engineer, over an app restart", async ({
  page,
  openAbove,
  signIn,
}) => {
  const query = { orderNo: ORDER };
  const openRecord = () => openAbove("customerExtraFeeRecord", query);
  await signIn();
  await openRecord();
  await field(page, "请输入收费价格").fill("50");
  await field(page, "请说明收取了什么费用").fill("打孔");
  await button(currentPage(page), "保存").tap();
  await expect(page).toHaveURL(/home/);

  await openRecord();
  await expect(field(page, "请输入收费价格")).toHaveValue("50");
  await field(page, "请说明收取了什么费用").fill("打孔，拆旧锁");
  const restarted = await restart(page, addressOf("pages/order/customerExtraFeeRecord", query));
  await expect(field(restarted, "请说明收取了什么费用")).toHaveValue("打孔，拆旧锁");
  await expect(field(restarted, "请输入收费价格")).toHaveValue("50");
});

test("sends all fees that a marketplace's customer has paid, also those recorded before an app restart", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const path = "pages/order/customerExtraFeeRecord";
  const query = { orderNo: ORDER, isPdd: "1" };
  async function pick(phone: Page, category: string, project: string) {
    await currentPage(phone).getByText(category, { exact: true }).tap();
    await currentPage(phone).getByText(project, { exact: true }).tap();
  }
  /** Saves the fees and returns the names of those that the servers get. */
  async function save(phone: Page) {
    const sent = phone.waitForRequest(/submitAdditionalFees$/);
    await button(currentPage(phone), "保存").tap();
    const { list } = Object.fromEntries(new URLSearchParams((await sent).postData() ?? ""));
    return (JSON.parse(list ?? "") as { subName: string }[]).map(({ subName }) => subName);
  }

  const info = { isPddCustomerOrder: 1, pddHasAddAdditionalFee: 0 };
  await otherSide("completionForm", { orderNo: ORDER, info });
  await signIn();
  await open(path, query);
  await currentPage(page).getByText("请选择收费项目").tap();
  await pick(page, "拆除服务", "拆旧锁");
  expect(await save(page)).toEqual(["拆旧锁"]);
  await expect(page).toHaveURL(/home/);

  const restarted = await restart(page, addressOf(path, query));
  await expect(restarted.getByText("拆除服务-拆旧锁")).toBeVisible();
  await button(restarted, "+ 添加收费项").tap();
  await pick(restarted, "改装服务", "门体开孔");
  expect(await save(restarted)).toEqual(["拆旧锁", "门体开孔"]);
  await expect(restarted).toHaveURL(/home/);

  // Another phone doesn't know these fees.
  await restarted.evaluate(() => localStorage.removeItem("customerExtraFeeRecordMap"));
  await restarted.goto(addressOf(path, query));
  await tapUntil(restarted, "没有向客户收取费用", restarted.getByText("该订单已有收费记录"));
  const replacement = restarted.waitForRequest(/submitAdditionalFees$/);
  await button(restarted, "替换").tap();
  await replacement;
});
