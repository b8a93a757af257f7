import { accounts, bar, button, expect, field, currentPage, tapUntil, test } from "./app";

const PAID = "8600000009";

test("shows the records of a finished order, and saves a remark once", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: PAID });
  const goBack = async () => {
    await button(page, "返回").last().tap();
    await expect(bar(page).last()).toHaveText("订单详情");
  };

  await tapUntil(page, "核销信息", page.getByRole("heading", { level: 1, name: "核销信息" }));
  const record = currentPage(page);
  await expect(record.getByText("QV20260418000731")).toBeVisible();
  await expect(record.getByRole("button", { name: /^查看图片/ })).toHaveCount(3);
  await goBack();

  await tapUntil(page, "订单跟踪", page.getByRole("heading", { level: 1, name: "订单跟踪" }));
  await expect(page.getByRole("listitem").filter({ hasText: "订单结款" })).toHaveAttribute(
    "aria-current",
    "step",
  );
  await goBack();

  const text = field(page, "请输入备注信息");
  await tapUntil(page, "补充说明", text);
  await button(page, "添加").tap();
  await expect(page.getByText("请输入备注信息", { exact: true })).toBeVisible();
  await text.fill("客户要求补发票");
  await otherSide("trouble", { operation: "addServicesRemark", answerLost: true });
  await button(page, "添加").dblclick();
  await expect(bar(page)).toHaveText("订单详情");
  await expect(page.getByRole("paragraph").filter({ hasText: "客户要求补发票" })).toHaveCount(1);
});

test("plays the customer's video on the order's page, and explains the reward for a punctual visit", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8600009301";
  const order = { orderNo, stage: "accepted", type: 0, partnerPromise: "appoint" };
  await otherSide("giveOrder", { mobile: accounts.complete, ...order });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });

  await button(page, "关闭准时装奖励").tap();
  await expect(button(page, "准时装奖励")).toBeHidden();

  const player = page.getByRole("dialog", { name: "现场视频" });
  await tapUntil(page, "播放视频1", player);
  await button(player, "播放视频").tap();
  const time = () => player.locator("video").evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(time).toBeGreaterThan(0);
  await button(player, "关闭").tap();
  await expect(player).toBeHidden();

  await page.getByText("准时上门有现金奖励").tap();
  const rules = page.getByRole("dialog", { name: "规则说明" });
  await expect(rules).toContainText("可获得10元现金奖励");
  await button(rules, "我知道了").tap();
  await expect(rules).toBeHidden();
});
