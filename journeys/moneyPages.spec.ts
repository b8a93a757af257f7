import { accounts, bar, button, expect, field, tapUntil, test } from "./app";
import { addPhotos } from "./forms";

const mobile = accounts.complete;

test("an invoice is read, compared and sent once, though the answer is lost", async ({
  page,
  open,
  signIn,
  otherSide,
  see,
}) => {
  await signIn();
  await open("pages/account/invoice");
  await addPhotos(page, page, ["front", "back"]);
  await expect(button(page, "查看图片2")).toBeVisible();
  await tapUntil(page, "识别发票", page.getByText("星号标签为必填").first());

  await field(page, "请输入寄出发票的快递单号").fill("SF1234567890");
  const result = page.getByRole("dialog", { name: "发票识别结果" });
  await expect(async () => {
    if (!(await result.isVisible())) await button(page, "识别发票").tap({ timeout: 1000 });
    await expect(result).toBeVisible({ timeout: 15_000 });
  }).toPass();
  await expect(result).toContainText("¥47.50");

  await otherSide("trouble", { operation: "withdrawUploadReceipt", answerLost: true, times: 1 });
  await tapUntil(page, "确认无误", button(page, "接单中"));
  expect(await see("invoices")).toMatchObject([{ express: "SN", trackNo: "SF1234567890" }]);
});

test("activity income moves to the wallet once, and both say so", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("rewardEngineer", { mobile, amount: 80 });
  await signIn();
  await open("pages/user/activeIncome");
  await button(page, "100元").tap();
  await tapUntil(page, "点击提现", page.getByText("可提现金额不足"));

  await otherSide("trouble", { operation: "withdrawActivityIncomeApi", answerLost: true, times: 1 });
  await button(page, "50元").tap();
  await tapUntil(page, "点击提现", page.getByText("¥30.00"));

  await tapUntil(page, "收支记录", bar(page).filter({ hasText: "收支记录" }));
  await expect(page.getByRole("listitem")).toHaveText([/-50\.00/, /\+80\.00/]);

  await open("pages/account/incomeAndExpend");
  await expect(page.getByText("活动收入转入")).toBeVisible();
  await expect(page.getByText("+50.00")).toBeVisible();
});
