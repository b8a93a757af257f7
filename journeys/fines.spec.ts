import {
  accounts,
  button,
  expect,
  field,
  goTo,
  currentPage,
  onCurrentPage,
  tapUntil,
  test,
  wallet,
} from "./app";
import { addPhotosTo, photosIn } from "./forms";

const mobile = accounts.complete;
const orderNo = "8600007201";

test("appeals a fine once with a picture and a recording, after which the back office cancels the fine", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile, orderNo, stage: "finished" });
  const before = (await wallet(readPlatform))?.toDeductAmount;
  await otherSide("fineOrder", { orderNo, amount: 50, reason: "客户投诉未按时上门" });
  const appeals = sentTo("appealComplain");

  await signIn();
  await open("pages/account/accountIndex");
  await goTo(page, button(page, "罚款记录"), "罚款订单列表");
  await field(page, "请输入订单编号").fill(` ${orderNo} `);
  await button(page, "搜索").tap();
  await goTo(page, page.getByRole("button", { name: /未按时上门.*¥50.00\s*未扣除/ }), "罚款订单详细");
  await tapUntil(page, "我要申诉", button(page, "去申诉"));
  await goTo(page, button(page, "去申诉"), "罚款申诉");

  await button(page, "提交申诉").tap();
  await tapUntil(page, "确认", currentPage(page).getByText("请填写申诉说明"));
  await field(page, "当时是什么情况，为什么不应罚款").fill("客户自己改到了下午，有通话录音");
  await addPhotosTo(page, "图片凭证");
  await expect(photosIn(page, "图片凭证")).toHaveCount(1);

  await goTo(page, page.getByRole("button", { name: /点击上传文件/ }), "上传文件");
  const webPage = page.frameLocator("iframe");
  const chooser = page.waitForEvent("filechooser");
  await webPage.getByText("选择文件").tap();
  await (await chooser).setFiles({ name: "录音.mp3", mimeType: "audio/mpeg", buffer: Buffer.from("ID3") });
  await expect(webPage.getByText("录音.mp3")).toBeVisible();
  await webPage.getByRole("button", { name: "完成" }).tap();
  await expect(onCurrentPage(page, page.getByText("录音.mp3"))).toBeVisible();

  await otherSide("trouble", { operation: "appealComplain", answerLost: true, times: 1 });
  await button(page, "提交申诉").tap();
  await goTo(page, button(page, "确认"), "罚款订单详细");
  await expect(page.getByText("最近一次申诉")).toBeVisible();
  await expect(page.getByText("录音.mp3").last()).toBeVisible();
  await tapUntil(page, "申诉中", page.getByText("申诉中，不可重复申诉"));
  expect(appeals).toHaveLength(1);
  expect(appeals[0]).toMatchObject({
    appealPic: expect.stringMatching(/^userImage\/.+svg$/),
    appealFiles: expect.stringMatching(/录音\.mp3$/),
  });

  await page.goBack();
  const fine = currentPage(page).getByRole("button", { name: /未按时上门/ });
  await expect(fine).toContainText("申诉中");
  await goTo(page, fine, "罚款订单详细");

  await otherSide("reviewAppeal", { orderNo });
  expect((await wallet(readPlatform))?.toDeductAmount).toBe(before);
  await page.reload();
  await expect(currentPage(page).getByText("¥0.00")).toBeVisible();
  await goTo(
    page,
    page.getByRole("button", { name: "审核进度" }).or(button(page, "申诉成功")),
    "罚款申诉审核",
  );
  await expect(onCurrentPage(page, page.getByText("(原因：申诉属实，罚款已撤销)"))).toBeVisible();
});

test("shows until when a fine can be appealed, or why it cannot", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("giveOrder", { mobile, orderNo, stage: "finished" });
  await otherSide("fineOrder", { orderNo, amount: 50 });
  await signIn();
  await open("pages/account/deductOrderList");
  const fine = page.getByRole("button", { name: new RegExp(orderNo) });
  await expect(fine).toContainText("还剩 7 天");
  await otherSide("turnClock", { minutes: 7 * 24 * 60 });
  await open("pages/account/deductOrderList");
  await expect(fine).toContainText("今天是申诉的最后一天");
  await otherSide("turnClock", { minutes: 24 * 60 });
  await goTo(page, fine, "罚款订单详细");
  await expect(button(page, "已过申诉期限")).toBeDisabled();

  await otherSide("fineOrder", { orderNo, amount: 50, finalBecause: "本月有责改派扣罚的申诉次数已用完" });
  await open("pages/account/deductOrderList");
  await expect(fine).toContainText("暂不可申诉");
  await goTo(page, fine, "罚款订单详细");
  await tapUntil(page, "我要申诉", page.getByText("本月有责改派扣罚的申诉次数已用完"));
});
