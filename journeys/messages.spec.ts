import type { Page } from "@playwright/test";
import { accounts, button, expect, field, goTo, currentPage, processed, test } from "./app";
import { addPhotos } from "./forms";

const mobile = accounts.provider;

const tab = (page: Page, name: string) =>
  page.getByRole("navigation").getByRole("button", { name: new RegExp(`${name}$`) });
const redDot = (page: Page) => page.getByRole("navigation").getByLabel("有新消息");
const kind = (page: Page, name: string) =>
  currentPage(page).getByRole("button", { name: new RegExp(`^${name}`) });
const cards = (page: Page) => currentPage(page).getByRole("article");

test("opens what a message is about, and removes the red dot when nothing is unread", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8600009001";
  await signIn(mobile);
  await otherSide("giveOrder", { mobile, stage: "dispatched", orderNo });
  await otherSide("fineOrder", { orderNo, amount: 30, reason: "未联系客户" });
  await otherSide("writeToEngineer", { mobile, content: "几点能到？" });
  await open("pages/tabBar/home/home");
  await expect(redDot(page)).toBeVisible();

  await tab(page, "消息").tap();
  await expect(kind(page, "订单通知")).toHaveAccessibleName(/1条未读/);
  await goTo(page, kind(page, "订单通知"), "订单通知");
  await goTo(page, cards(page).getByText("新派单"), "订单详情");
  await expect(page).toHaveURL(new RegExp(`orderDetail.*${orderNo}`));
  await page.goBack();
  await expect(cards(page)).toHaveCount(1);
  await expect(cards(page).getByLabel("未读")).toHaveCount(0);
  await page.goBack();
  await expect(kind(page, "订单通知")).not.toHaveAccessibleName(/未读/);
  await tab(page, "首页").tap();
  await expect(redDot(page)).toBeVisible();

  await tab(page, "消息").tap();
  await expect(kind(page, "在线留言")).toContainText("客户：几点能到？");
  await kind(page, "在线留言").tap();
  await expect(page.frameLocator("iframe").getByText("onlineMessage").first()).toBeVisible();
  await page.goBack();
  await expect(kind(page, "在线留言")).toContainText("暂无");
  await goTo(page, kind(page, "处罚通知"), "处罚通知");
  await goTo(page, cards(page).getByText("罚款 30.00 元"), "消息详情");
  await expect(currentPage(page).getByText("¥30.00")).toBeVisible();
  await goTo(page, button(page, "查看罚款并申诉"), "罚款订单详细");
  for (const title of ["消息详情", "处罚通知", "消息"]) {
    await page.goBack();
    await expect(currentPage(page).getByRole("heading", { level: 1 })).toHaveText(title);
  }
  await expect(kind(page, "处罚通知")).not.toHaveAccessibleName(/未读/);
  await expect(redDot(page)).toHaveCount(0);
});

test("continues the list of messages without a gap after a failed request, and after messages were read", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const titles = Array.from({ length: 45 }, (_, index) => `第${index + 1}条`);
  await signIn(mobile);
  for (const title of titles.toReversed()) {
    await otherSide("sendMessage", { mobile, title, type: "5", orderNos: [] });
  }
  await open("pages/message/messageCase", { key: "system", type: '{"5":"0"}' });
  await expect(cards(page)).toHaveCount(20);

  const isRead = page.waitForRequest(/readMsg/);
  await cards(page).first().tap();
  await processed(isRead);
  await otherSide("trouble", { operation: "getMessages", noAnswer: true, times: 1 });
  await cards(page).last().scrollIntoViewIfNeeded();
  await button(page, "加载失败，点击重试").tap();
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded();
    await expect(cards(page)).toHaveCount(45, { timeout: 500 });
  }).toPass();
  await expect(cards(page).locator("strong")).toHaveText(titles);

  await button(page, "全部已读").tap();
  await currentPage(page).getByRole("dialog").getByRole("button", { name: "全部已读" }).tap();
  await expect(currentPage(page).getByText("没有未读消息")).toBeVisible();
});

test("sends an appeal against a penalty with a photo, and once more after the answer was lost", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await signIn(mobile);
  await otherSide("remind", { mobile, of: "orderStop" });
  await open("pages/user/warningAccountInfo", { type: "2" });
  await expect(cards(page)).toContainText("剩余 2天23小时59分钟");
  await button(page, "我知道了").tap();
  await expect(button(page, "我知道了")).toHaveCount(0);

  const sent = sentTo("serviceWarningAppeal");
  await goTo(page, button(page, "申诉"), "申诉");
  await expect(currentPage(page).getByText("本月爽约 3 次")).toBeVisible();
  await button(page, "确定申诉").tap();
  await expect(page.getByText("请输入申诉说明")).toBeVisible();
  await field(page, "请输入申诉说明").fill("三次都提前改约了，附聊天截图");
  await addPhotos(page);
  await expect(currentPage(page).getByRole("button", { name: "查看图片1" })).toBeVisible();
  await otherSide("trouble", { operation: "serviceWarningAppealApi", answerLost: true, times: 1 });
  await button(page, "确定申诉").tap();
  await expect(page.getByText("提交成功")).toBeVisible();

  await expect(cards(page)).toContainText("已申诉");
  expect(sent).toHaveLength(2);
  expect(JSON.parse(sent[1].pics)).toEqual([expect.stringContaining("/warningAccountAppeal")]);
});
