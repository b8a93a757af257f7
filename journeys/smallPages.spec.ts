import { accounts, bar, button, expect, field, goTo, currentPage, test } from "./app";
import { addPhotosTo } from "./forms";

test("opens the pages that the back office has put on the all-functions page", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open();
  await expect(button(page, "全部功能")).toBeVisible();
  await otherSide("trouble", { operation: "appEntryConfigApi", times: 1, status: 500 });
  await goTo(page, button(page, "全部功能"), "全部功能");
  await button(page, "重新加载").tap();
  await expect(button(page, "体验小程序")).toBeVisible();

  await button(currentPage(page), "客服微信").dblclick();
  await expect(bar(page).last()).toHaveText("客服微信");
  await button(page, "返回").last().tap();
  await expect(bar(page).last()).toHaveText("全部功能");
});

test("sends feedback once when the answer was lost, and opens it again from the platform's reply", async ({
  page,
  open,
  openForPushes,
  signIn,
  otherSide,
  sentTo,
}) => {
  await signIn();
  const empty = JSON.stringify({ success: true, data: {} });
  await otherSide("trouble", { operation: "feedbackConfig", body: empty, times: 1 });
  await open("pages/user/feedback");
  await button(page, "重新加载").tap();
  const sent = sentTo("feedback");
  const message = "客户签名以后，完工照片要再传一遍";

  await button(page, "提交").tap();
  await expect(page.getByText("请选择分类标签").first()).toBeVisible();
  await page.getByRole("radio", { name: "软件故障" }).tap();
  await field(page, "哪里不好用，或者希望怎样改进").fill(message);
  await addPhotosTo(page, "图片");
  await otherSide("trouble", { operation: "feedbackApi", answerLost: true });
  await button(page, "提交").tap();
  await expect(page.getByText("反馈成功")).toBeVisible();
  expect(sent).toHaveLength(1);

  await open("pages/user/feedback", { type: "record" });
  const records = currentPage(page).getByRole("article");
  await expect(records.first()).toContainText(message);
  await expect(records.first().getByRole("button", { name: "查看图片1" })).toBeVisible();
  await expect(records.filter({ hasText: message })).toHaveCount(1);

  await openForPushes();
  await otherSide("replyToFeedback", { mobile: accounts.complete, reply: "下个版本修复" });
  await expect(records).toHaveCount(1);
  await expect(records).toContainText("下个版本修复");
});
