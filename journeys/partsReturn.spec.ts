import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, currentPage, tapUntil, test } from "./app";
import { addPhotos } from "./forms";

const orderNo = "8600000088";
const receiver = { name: "配件仓库", mobile: "13700008888", address: "良睦路 1399 号" };

const blocks = (page: Page) => currentPage(page).locator("section.c-block");

test("asks for the old parts to be sent back before the order can be completed", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const facts = { partsNeedReturn: true, partsReturnInfo: receiver };
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "signedIn", category: 3, facts });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "核销", button(page, "立即填写"));
  await button(page, "立即填写").tap();
  await expect(bar(page).last()).toHaveText("旧件寄回");
  await button(page, "我知道了").tap();

  const [first, second] = [blocks(page).nth(0), blocks(page).nth(1)];
  await first.getByRole("radio", { name: "寄付" }).tap();
  await first.getByLabel("快递费用").fill("12.5");
  await first.getByRole("radio", { name: "支付宝" }).tap();
  for (const part of [first, second]) {
    await part.getByLabel("快递单号").fill("SF1234567890");
    await part.getByLabel("寄件人姓名").fill("陈建国");
    await addPhotos(page, part.locator(".row").filter({ hasText: "配件图片" }));
    await expect(button(part, "查看图片1")).toBeVisible();
  }
  await second.getByRole("radio", { name: "寄付" }).tap();
  await expect(page.getByText("当前厂家要求只支持快递到付方式")).toBeVisible();

  await tapUntil(page, "提交", page.getByText("请上传截图").first());
  await addPhotos(page, first.locator(".row").filter({ hasText: "快递单图片" }));
  await expect(button(first, "查看图片1")).toHaveCount(2);
  await tapUntil(page, "提交", page.getByText("提交成功"));
  await expect(bar(page)).toHaveText("订单详情");
  await tapUntil(page, "核销", page.getByRole("heading", { name: "订单核销" }));

  await open("pages/order/oldPartSendBackList");
  const card = page.getByRole("article").filter({ hasText: orderNo });
  await page.getByRole("tab", { name: /审核中/ }).tap();
  await expect(card).toBeVisible();
  // The manufacturer rejects the parcels.
  await otherSide("wantParcelsAgain", { orderNo, reason: "快递单号有误" });
  await page.reload();
  await expect(page.getByRole("tab", { name: /待寄回/, selected: true })).toBeVisible();
  await expect(card).toContainText("快递单号有误");
  await open("pages/order/orderDetail", { orderNo });
  await expect(page.getByText("待寄回：快递单号有误")).toBeVisible();
  await open("pages/order/oldPartSendBackList");
  await button(card, "旧件寄回").tap();
  await button(page, "我知道了").tap();
  await expect(blocks(page).nth(1).getByLabel("快递单号")).toHaveValue("SF1234567890");
  await expect(button(blocks(page).nth(0), "查看图片1")).toHaveCount(2);
});
