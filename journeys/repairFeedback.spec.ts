import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, field, currentPage, listed, tapUntil, test } from "./app";
import { row } from "./forms";

const orderNo = "8600000096";
const CLIP = "tools/gallery/clip.mp4";

async function handVideo(page: Page) {
  const picker = page.waitForEvent("filechooser");
  await button(currentPage(page), "点击此处上传视频").tap();
  await (await picker).setFiles(CLIP);
}

test("asks for a video before the repair of a lock, and keeps the feedback over an app restart and a lost answer", async ({
  page,
  context,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  const readFeedback = async () =>
    (await readPlatform<Record<string, Record<string, string>>>("repairs"))[orderNo];
  await otherSide("giveOrder", {
    mobile: accounts.complete,
    stage: "signedIn",
    category: 1,
    type: 0,
    orderNo,
  });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });

  const dialog = page.getByRole("dialog", { name: "请提前拍摄产品故障视频" });
  await tapUntil(page, "核销", dialog);
  await button(dialog, "提交").tap();
  await expect(page.getByText("请先上传维修前的故障视频")).toBeVisible();

  // The connection breaks and the app is closed. The video must be kept, because the fault cannot be filmed
  // after the repair.
  await context.route(/stand-in\.com/, (route) => route.abort());
  await handVideo(page);
  await expect(button(dialog, "重试")).toBeVisible();
  // The tap sends the video again, which fails.
  await tapUntil(page, "提交", page.getByText("当前网络情况较差"));
  await expect(dialog).toBeVisible();
  await page.reload();
  await context.unroute(/stand-in\.com/);
  await tapUntil(page, "核销", dialog);
  await expect(button(dialog, "删除视频")).toBeVisible();
  await expect(async () => {
    if (await dialog.isVisible()) await button(dialog, "提交").tap({ timeout: 1000 });
    await expect(dialog).toBeHidden({ timeout: 2000 });
  }).toPass();
  await expect(page.getByText("视频已提交")).toBeVisible();

  await tapUntil(page, "核销", field(page, "请详细描述您在现场维修的工作内容"));
  await expect(button(currentPage(page), "删除视频")).toBeVisible();
  await page.getByRole("radio", { name: "安装问题" }).tap();
  await button(currentPage(page), "提交").tap();
  await expect(row(page, "维修说明").getByText("请输入详细的问题描述")).toBeVisible();
  await field(page, "请详细描述您在现场维修的工作内容").fill("重新固定锁体");
  await page.reload();
  await expect(field(page, "请详细描述您在现场维修的工作内容")).toHaveValue("重新固定锁体");

  await otherSide("trouble", { operation: "repairFeedback", answerLost: true });
  await tapUntil(page, "提交", page.getByRole("heading", { name: "订单核销" }));
  expect(await readFeedback()).toMatchObject({
    textFeedback: "重新固定锁体",
    reason: "安装问题",
    subReason: "固定松动",
    repairVideo: expect.stringMatching(/\.mp4$/),
  });
});

test("returns to the order after a repair that needs parts", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  await otherSide("giveRepair", { mobile: accounts.complete, brand: "云米维修单", orderNo });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "核销", field(page, "请详细描述您在现场维修的工作内容"));

  await field(page, "请详细描述您在现场维修的工作内容").fill("增压泵损坏");
  await row(page, "购买时间").getByRole("button").tap();
  await currentPage(page).locator("[aria-current=date]").last().tap();
  await field(page, "请输入或扫描产品sn").fill("SN1");
  await page.getByRole("radio", { name: "申请配件" }).tap();
  await row(page, "申请的配件").getByRole("button").tap();
  await button(page, "增压泵 600G").tap();
  await button(page, "确定（1）").tap();
  await tapUntil(page, "选择已有地址", page.getByRole("button", { name: /仓库李师傅/ }));
  await page.getByRole("button", { name: /仓库李师傅/ }).tap();
  await tapUntil(page, "提交", button(page, "查看订单"));
  await page.goBack();
  await expect(button(page, "预约")).toBeVisible();
  await expect(page).toHaveURL(/orderDetail/);
  await expect(bar(page).last()).toHaveText("订单详情");
  expect((await listed(page, orderNo)).statusDesc).toBe("待预约");

  const feedback = (await readPlatform<Record<string, Record<string, string>>>("repairs"))[orderNo];
  expect(JSON.parse(feedback?.yunmiRepairExtraInfo ?? "{}")).toMatchObject({
    parts: [{ id: "YM-P600", name: "增压泵 600G", count: 1 }],
    receiveInfo: { name: "仓库李师傅", city: "浙江省杭州市余杭区" },
  });
});
