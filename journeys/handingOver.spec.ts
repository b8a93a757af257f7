import { bar, button, expect, field, currentPage, listed, returnToApp, tapUntil, test } from "./app";
import { addPhotos } from "./forms";

const orderNo = "8600000003";

test("hands an order over to another engineer although the answer is lost, and removes its street from the service area", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "申请改派/关单", page.getByRole("tab", { name: "申请改派" }));

  await button(page, "提交改派申请").tap();
  await expect(page.getByText("请选择改派原因").last()).toBeVisible();
  const picked = page.getByRole("button", { name: "因消费者更改地址无法满足" });
  await currentPage(page).getByText("请选择原因").tap();
  await picked.tap();
  await field(page, "请输入客户的新地址").fill("余杭区五常大道 1 号");
  await addPhotos(page, currentPage(page));
  await expect(button(page, "查看图片1").last()).toBeVisible();

  // Reload, as if the app had been restarted: the form must still be filled in.
  await page.reload();
  await expect(field(page, "请输入客户的新地址")).toHaveValue("余杭区五常大道 1 号");

  await tapUntil(page, "提交改派申请", button(page, "确认改派"));
  await otherSide("trouble", { operation: "applyReassignOrClose", answerLost: true });
  await button(page, "确认改派").tap();
  await expect(page.getByText(/将从您的服务范围中删除/)).toBeVisible();
  await button(page, "确认移除").tap();
  await expect(page.getByText("该街道已移出您的服务范围")).toBeVisible();
  expect((await listed(page, orderNo)).statusDesc).toBe("已改派");

  await open("pages/order/todoList");
  await expect(bar(page)).toHaveText("待办事项");
  await expect(page.getByRole("article").first()).toBeVisible();
  await expect(page.getByRole("article").filter({ hasText: orderNo })).toHaveCount(0);
});

test("ends the application for another engineer when the merchant has closed the order", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/changeOrCloseOrder", { orderNo, type: "applyReassign" });
  await currentPage(page).getByText("请选择原因").tap();
  await page.getByRole("button", { name: "不会安装此类项目" }).tap();
  await addPhotos(page, currentPage(page));
  await tapUntil(page, "提交改派申请", button(page, "确认改派"));
  await otherSide("closeOrder", { orderNo });
  await returnToApp(page);
  await expect(page.getByText("订单已取消或已由其他师傅承接")).toBeVisible();
  await expect(button(page, "确认改派")).toBeHidden();
});
