// Notifications open pages above others of the same kind, which must then still show their own records.
import {
  accounts,
  bar,
  button,
  currentPage,
  expect,
  field,
  goTo,
  onCurrentPage,
  PASSWORD,
  processed,
  rememberWriteOff,
  tapUntil,
  test as base,
} from "./app";
import { addPhotosTo, choosePhotos, photosIn, row, sign, writeSignature } from "./forms";

const mobile = accounts.complete;

const test = base.extend({
  openAbove: async ({ openAbove, signIn }, use) => {
    await signIn();
    await use(openAbove);
  },
});

test("sells the parts that a purchase shows, although another purchase was opened above it", async ({
  page,
  openAbove,
  sentTo,
}) => {
  const settle = () => goTo(page, button(currentPage(page), "去结算"), "确认订单");
  await openAbove("buyParts", { type: "2" });
  await button(currentPage(page).getByRole("group", { name: "5050 锁体", exact: true }), "增加").tap();
  await settle();
  await goTo(page, currentPage(page).getByRole("button", { name: /陈建国/ }), "选择收货地址");

  await openAbove("buyParts", { type: "1" });
  await settle();
  await expect(currentPage(page)).toContainText("¥95.00");
  await page.goBack();
  await expect(bar(page).last()).toHaveText("购买配件");
  await page.goBack();

  await goTo(page, currentPage(page).getByRole("button", { name: /仓库李师傅/ }), "确认订单");
  await expect(currentPage(page)).toContainText("仓库李师傅");
  await expect(currentPage(page)).toContainText("¥48.00");
  const sent = sentTo("alipayParts");
  await tapUntil(page, "立即支付", page.getByRole("radio", { name: "支付宝" }));
  await page.getByRole("radio", { name: "支付宝" }).tap();
  await button(page, "确认支付").tap();
  await expect(page.getByText("支付成功!")).toBeVisible();
  expect(sent).toMatchObject([{ moneyToPay: "38.00", parts: '[{"id":102,"count":1}]', addressId: "2" }]);
});

test("counts a late payment for the purchase that was paid, not for the one opened above it", async ({
  page,
  openAbove,
  otherSide,
  readPlatform,
}) => {
  const settle = () => goTo(page, button(currentPage(page), "去结算"), "确认订单");
  await openAbove("buyParts", { type: "2" });
  await button(currentPage(page).getByRole("group", { name: "5050 锁体", exact: true }), "增加").tap();
  await settle();
  await otherSide("outside", { payment: "cancel" });
  await tapUntil(page, "立即支付", page.getByRole("radio", { name: "微信" }));
  await page.getByRole("radio", { name: "微信" }).tap();
  await button(page, "确认支付").tap();
  await expect(page.getByText("用户支付失败")).toBeVisible();

  await openAbove("buyParts", { type: "1" });
  const [payment] = await readPlatform<{ key: string }[]>("payments");
  await otherSide("payByKey", { key: payment?.key });
  await settle();
  await expect(page.getByText("当前显示的内容还没有支付")).toBeVisible();
  await expect(onCurrentPage(page, page.getByText("支付成功!"))).toHaveCount(0);
  await button(page, "确定").tap();
  await page.goBack();
  await expect(bar(page).last()).toHaveText("购买配件");
  await page.goBack();
  await expect(currentPage(page)).toContainText("支付成功!");
});

test("shows the parcel of its own order after another order was opened above it", async ({
  page,
  openAbove,
  otherSide,
}) => {
  const [first, second] = ["8600009601", "8600009602"];
  for (const orderNo of [first, second]) {
    await otherSide("giveOrder", { mobile, orderNo, stage: "accepted" });
    const kuaidiTrack = [`2026-01-02 10:00:00: ${orderNo} 已签收`];
    await otherSide("changeOrder", { orderNo, facts: { productInfo: [{ kuaidiTrack }] } });
  }
  await openAbove("orderDetail", { orderNo: first });
  await goTo(page, button(currentPage(page), "物流跟踪"), "物流跟踪");
  await openAbove("orderDetail", { orderNo: second });
  await expect(currentPage(page)).toContainText(second);
  await page.goBack();
  await expect(bar(page).last()).toHaveText("物流跟踪");
  await expect(currentPage(page)).toContainText(`${first} 已签收`);
});

test("completes an order after the completion form of another one was filled in", async ({
  page,
  openAbove,
  otherSide,
  answerBelow,
  sentTo,
}) => {
  test.slow();
  const [first, second] = ["8600009603", "8600009604"];
  for (const orderNo of [first, second]) {
    await otherSide("giveOrder", { mobile, orderNo, stage: "signedIn", category: 3 });
    await openAbove("orderVerification", { orderNo, category: "3", orderType: "1" });
    await addPhotosTo(page, "施工前照片", 2);
    await addPhotosTo(page, "完工照片", 2);
    await expect(photosIn(page, "完工照片")).toHaveCount(2);
    await field(page, "输入产品码(若有多个产品码,请以，隔开)").last().fill(`SN ${orderNo}`);
    await sign(page);
    for (const choice of await currentPage(page).getByRole("checkbox").all()) await choice.tap();
    await currentPage(page).getByRole("radio", { name: "否" }).tap();

    // The next page never opens above a page that a notification has opened during the checks.
    await processed(answerBelow(/getWriteOffInfo$/, () => button(currentPage(page), "下一步").tap()));
    await expect(bar(page).last()).toHaveText("我的保证金");
    await page.goBack();
    await expect(bar(page).last()).toHaveText("订单核销");
    await goTo(page, button(currentPage(page), "下一步"), "确认完工");
  }
  await page.goBack();
  await expect(bar(page).last()).toHaveText("订单核销");
  await page.goBack();
  await expect(page).toHaveURL(new RegExp(`orderVerificationFinish.*${first}`));

  const sent = sentTo("writeOff");
  await otherSide("trouble", {
    operation: "getCustomerCheckResult",
    body: { success: true, data: { customerConfirmed: 1 } },
  });
  await button(currentPage(page), "完成验收").tap();
  await expect.poll(() => sent).toHaveLength(1);
  expect(sent).toMatchObject([{ orderNo: first, servicePics: expect.stringContaining(`SN ${first}`) }]);
});

test("shows the same answers on both pages of an exam, and its result once the paper was submitted on the other", async ({
  page,
  openAbove,
}) => {
  const option = (key: string) => currentPage(page).getByRole("button", { name: new RegExp(`^${key}`) });
  await openAbove("testCenter");
  const exam = currentPage(page).locator("article", { hasText: "服务规范考试" });
  await goTo(page, button(exam, "开始考试"), "考试入口");
  await goTo(page, button(currentPage(page), "开始考试"), "考试过程");
  await expect(page).toHaveURL(/examCourse/);
  const query = Object.fromEntries(new URL(page.url()).searchParams);
  await option("A").tap();
  const pages = page.locator(".kit-page");
  const openPages = await pages.count();

  await openAbove("examCourse", query);
  await option("B").tap();
  await expect(option("B")).toHaveAttribute("aria-pressed", "true");
  await button(currentPage(page), "下一题").tap();
  await option("C").tap();
  await page.goBack();
  await button(page, "确认退出").tap();
  await expect(pages).toHaveCount(openPages);
  await expect(option("B")).toHaveAttribute("aria-pressed", "true");
  await button(currentPage(page), "下一题").tap();
  await expect(option("C")).toHaveAttribute("aria-pressed", "true");

  await openAbove("examCourse", query);
  await button(currentPage(page), "答题卡").tap();
  await button(currentPage(page), "交卷").last().tap();
  await tapUntil(page, "确定交卷", currentPage(page).getByText("很遗憾，没有通过"));
  await page.goBack();
  await expect(pages).toHaveCount(openPages);
  await expect(currentPage(page)).toContainText("很遗憾，没有通过");
});

test("signs in only at the door for which the partner's web page was opened", async ({
  page,
  openAbove,
  otherSide,
  sentTo,
}) => {
  const [first, second] = ["8600009605", "8600009606"];
  const sent = sentTo("saveDodSignInResult");
  for (const orderNo of [first, second]) {
    await otherSide("giveOrder", {
      mobile,
      orderNo,
      stage: "appointed",
      category: 1,
      facts: { thirdPartyType: "TMALL" },
    });
    await otherSide("doorTerms", { orderNo, reasons: ["未到达签到地点"] });
    await openAbove("doorClock", { orderNo });
    const reason = currentPage(page).getByText("未到达签到地点");
    await tapUntil(page, button(currentPage(page), "上门打卡"), reason);
    await tapUntil(page, button(currentPage(page), "网页打卡"), page.locator("iframe").last());
    if (orderNo === first) await button(currentPage(page), "返回").tap();
  }
  await page.frameLocator("iframe").last().getByRole("button", { name: "三方打卡成功" }).tap();
  await button(currentPage(page), "返回").tap();
  await expect(page.getByRole("heading", { name: "打卡成功" })).toBeVisible();
  expect(sent).toMatchObject([{ orderNo: second }]);
});

test("keeps a half-filled form open and without the signature of another customer, whose order is handled above it", async ({
  page,
  openAbove,
  otherSide,
}) => {
  const [first, second] = ["8600009607", "8600009608"];
  for (const orderNo of [first, second]) await otherSide("giveOrder", { mobile, orderNo, stage: "signedIn" });
  const signature = () => currentPage(page).getByText("点击签名");
  await openAbove("orderDetail", { orderNo: first });
  await openAbove("serviceReceipt", { orderNo: first });
  await field(page, "客户对本次服务的意见").fill("很准时");
  await goTo(page, signature(), "客户签名");

  await openAbove("serviceReceipt", { orderNo: second });
  await goTo(page, signature(), "客户签名");
  await writeSignature(page, "确认", currentPage(page).getByAltText("客户签名"));
  await page.goBack();
  await expect(bar(page).last()).toHaveText("客户签名");
  await page.goBack();
  await expect(signature()).toBeVisible();

  await openAbove("remoteFeeApply", { orderNo: second });
  await field(page, "请输入实际上门距离").fill("32.5");
  await choosePhotos(page, ["map"], () => button(page, "上传图片").tap());
  await expect(button(page, "更换图片")).toBeVisible();
  await tapUntil(page, "提交申请", page.getByText("提交成功"));
  await goTo(page, button(page, "返回订单"), "服务签收单");
  await expect(field(page, "客户对本次服务的意见")).toHaveValue("很准时");
});

test("opens the forms again that wait for a signature if the system has ended the web view meanwhile", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8600009609";
  await otherSide("giveOrder", { mobile, orderNo, stage: "signedIn" });
  await otherSide("completionForm", { orderNo, info: { customerSignSheetFlag: 1 } });
  await signIn();
  await open("pages/order/orderVerification", { orderNo, category: "1", orderType: "1" });
  const sheet = currentPage(page).locator(".row", { hasText: "服务签收单" }).getByRole("button");
  await goTo(page, sheet, "服务签收单");
  for (const choice of await currentPage(page)
    .getByRole("radio", { name: /^(否|未完成)$/ })
    .all())
    await choice.tap();
  await currentPage(page).getByRole("radio", { name: "4星" }).tap();
  await goTo(page, currentPage(page).getByText("点击签名"), "客户签名");
  await expect(page).toHaveURL(/signature/);
  await page.reload();
  await page.goBack();
  await expect(bar(page).last()).toHaveText("服务签收单");
  await page.goForward();
  const signature = currentPage(page).getByRole("img", { name: "客户签名" });
  await writeSignature(page, "确认", signature);

  await expect(page).toHaveURL(/serviceReceipt/);
  await page.reload();
  await expect(signature).toBeVisible();
  await tapUntil(page, "提交签收单", currentPage(page).getByText("已填写，点击可重新填写"));
  await expect(bar(page)).toHaveText("订单核销");
});

test("closes a form on return whose answer arrived while another page was open above it, unless it was begun again", async ({
  page,
  openAbove,
  otherSide,
  sentTo,
}) => {
  const content = field(page, "哪里不好用，或者希望怎样改进");
  const pages = page.locator(".kit-page");
  const sent = sentTo("feedback");
  await openAbove("feedback");
  await page.getByRole("radio", { name: "功能建议" }).tap();
  const submitBelow = async (above: string) => {
    const before = sent.length;
    await otherSide("trouble", { operation: "feedback", held: true, times: 1 });
    await button(currentPage(page), "提交").tap();
    await expect.poll(() => sent).toHaveLength(before + 1);
    await openAbove(above);
    await otherSide("callOffTrouble");
    await expect(page.getByText("反馈成功")).toBeVisible();
  };

  await content.fill("地图上看不清门牌号");
  await submitBelow("feedback");
  await expect(content).toHaveValue("");
  await page.getByRole("radio", { name: "功能建议" }).last().tap();
  await content.fill("夜里太亮");
  await page.goBack();
  await expect(content).toHaveValue("夜里太亮");

  await submitBelow("notification");
  await page.goBack();
  await expect(pages).toHaveCount(1);
});

test("keeps what was changed on a page above while the form was being sent", async ({
  page,
  openAbove,
  otherSide,
}) => {
  const content = field(page, "哪里不好用，或者希望怎样改进");
  await openAbove("feedback");
  await page.getByRole("radio", { name: "功能建议" }).tap();
  await content.fill("地图上看不清门牌号");
  await otherSide("trouble", { operation: "feedback", held: true, times: 1 });
  const isSent = page.waitForRequest(/feedback$/);
  await button(currentPage(page), "提交").tap();
  await isSent;
  await openAbove("feedback");
  await expect(page.locator(".kit-page")).toHaveCount(3);
  await content.fill("夜里太亮");
  await otherSide("callOffTrouble");
  await expect(page.getByText("上次的提交已经成功，之后修改的内容还没有提交")).toBeVisible();
  await button(page, "确定").tap();
  await expect(content).toHaveValue("夜里太亮");
});

test("closes a form on return if a notification was tapped while its success was shown", async ({
  page,
  openAbove,
}) => {
  await openAbove("feedback");
  await page.getByRole("radio", { name: "功能建议" }).tap();
  await field(page, "哪里不好用，或者希望怎样改进").fill("地图上看不清门牌号");
  await button(page, "提交").tap();
  await expect(page.getByText("反馈成功")).toBeVisible();
  await openAbove("notification");
  await expect(page.getByText("反馈成功")).toBeHidden();
  await page.goBack();
  await expect(page.locator(".kit-page")).toHaveCount(1);
});

test("returns to the order if a step was submitted while another page was open above its form", async ({
  page,
  openAbove,
  otherSide,
  answerBelow,
}) => {
  const orderNo = "8600009610";
  await otherSide("giveOrder", { mobile, orderNo, stage: "signedIn" });
  await otherSide("askForRisks", { orderNo });
  await openAbove("orderDetail", { orderNo });
  await openAbove("orderRiskConfirm", { orderNo });
  for (const question of ["安装面是否有隐蔽水电管线", "现场是否有需要保护的家具"])
    await row(page, question).getByRole("radio", { name: "否", exact: true }).tap();
  await answerBelow(/appdata\/orderRiskConfirm$/, () => button(currentPage(page), "提交").tap());
  await expect(page.getByText("提交成功")).toBeVisible();
  await page.goBack();
  await expect(bar(page).last()).toHaveText("订单详情");
});

test("does not offer the completion form again below the page on which the order was completed", async ({
  page,
  openAbove,
  otherSide,
}) => {
  const orderNo = "8600009611";
  await otherSide("giveOrder", { mobile, orderNo, stage: "signedIn", category: 3 });
  await otherSide("acceptWork", { orderNo });
  await openAbove("orderDetail", { orderNo });
  await openAbove("orderVerification", { orderNo, category: "3", orderType: "1" });
  await field(page, "请输入").fill("墙面有旧孔");
  await openAbove("orderDetail", { orderNo });
  await rememberWriteOff(page, orderNo, { orderNo, servicePics: '{"after":["file/after.jpg"]}' });
  await openAbove("orderVerificationFinish", { orderNo });
  await button(currentPage(page), "完成验收").tap();
  await expect(page.getByText("提交成功")).toBeVisible();
  await expect(bar(page).last()).toHaveText("订单详情");
  await page.goBack();
  await expect(page.locator(".kit-page")).toHaveCount(2);
  await expect(bar(page).last()).toHaveText("订单详情");
});

test("shows what was measured of the same room on a page above it", async ({
  page,
  openAbove,
  otherSide,
}) => {
  const room = { orderNo: "8600009609", id: "1" };
  await otherSide("giveOrder", { ...room, mobile, stage: "signedIn", type: 2, category: 13 });
  const size = (label: string) => row(page, label).getByRole("textbox");
  const rooms = page.locator(".kit-page").filter({ hasText: "房间宽度" });
  await openAbove("measuringDetailNew", room);
  await size("房间长度").fill("4");
  await openAbove("measuringDetailNew", room);
  await expect(rooms).toHaveCount(2);
  await size("房间长度").fill("7");
  await page.goBack();
  await expect(rooms).toHaveCount(1);
  await expect(size("房间长度")).toHaveValue("7");
});

test("does not bring back an old payout account after it was replaced on a page above", async ({
  page,
  openAbove,
  sentTo,
}) => {
  const change = async (label: string, text: string) => {
    const input = row(page, label).getByRole("textbox");
    await tapUntil(page, button(currentPage(page), "点击开始修改"), input);
    await input.fill(text);
  };
  const sent = sentTo("bindAlipay");
  await openAbove("bindAccount");
  for (const digit of PASSWORD) await button(currentPage(page), digit).tap();
  await expect(button(currentPage(page), "点击开始修改")).toBeVisible();
  await openAbove("bindAccount");
  await change("支付宝账号", "13911112222");
  await goTo(page, button(currentPage(page), "提交绑定"), "绑定支付宝");
  const pages = page.locator(".kit-page");
  const openPages = await pages.count();
  for (const closed of [1, 2]) {
    await page.goBack();
    await expect(pages).toHaveCount(openPages - closed);
    await expect(currentPage(page)).toContainText("13911112222");
  }
  await change("姓名", "陈建华");
  await goTo(page, button(currentPage(page), "提交绑定"), "绑定支付宝");
  expect(sent).toMatchObject([{}, { account: "13911112222", name: "陈建华" }]);
});

test("does not bring back old service categories after they were changed on a page above", async ({
  page,
  openAbove,
  sentTo,
}) => {
  const category = (name: string) => currentPage(page).getByRole("checkbox", { name, exact: true });
  const confirm = () => button(currentPage(page), "确定").tap();
  const sent = sentTo("editServiceBaseInfo");
  for (const _page of ["below", "above"]) {
    await openAbove("data");
    await tapUntil(page, currentPage(page).getByRole("button", { name: /^服务品类/ }), category("晾衣机"));
    await expect(category("晾衣机")).toBeChecked();
  }
  await category("晾衣机").tap();
  await confirm();
  await expect(category("晾衣机")).toBeHidden();
  await page.goBack();
  await expect(page.getByText("资料已在别处修改，请核对后再提交")).toBeVisible();
  await category("家具").tap();
  await confirm();
  await expect.poll(() => sent).toMatchObject([{ value: "[1,2,4,5]" }, { value: "[1,2,4,5,6]" }]);
});
