import type { Page } from "@playwright/test";
import { accounts, addressOf, bar, button, expect, field, restart, tapUntil, test } from "./app";
import { addPhotos } from "./forms";

const mobile = accounts.complete;

const invoicePage = "pages/account/invoice";

/** Reads the invoice from its picture and returns the dialog with the result. */
async function readInvoice(page: Page) {
  await field(page, "请输入寄出发票的快递单号").fill("SF1234567890");
  const result = page.getByRole("dialog", { name: "发票识别结果" });
  await expect(async () => {
    if (!(await result.isVisible())) await button(page, "识别发票").tap({ timeout: 1000 });
    await expect(result).toBeVisible({ timeout: 15_000 });
  }).toPass();
  return result;
}

test("reads an invoice, shows the result for comparison and sends it once, also when the answer is lost", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open(invoicePage);
  await addPhotos(page, page, ["front", "back"]);
  await expect(button(page, "查看图片2")).toBeVisible();
  await tapUntil(page, "识别发票", page.getByText("星号标签为必填").first());

  await expect(await readInvoice(page)).toContainText("¥47.50");

  await otherSide("trouble", { operation: "withdrawUploadReceipt", answerLost: true, times: 1 });
  await tapUntil(page, "确认无误", button(page, "接单中"));
  expect(await readPlatform("invoices")).toMatchObject([{ express: "SN", trackNo: "SF1234567890" }]);
});

test("does not send an invoice again when the app was closed before the answer arrived", async ({
  page: firstPage,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  const billId = String((await readPlatform<Record<string, { id: number }[]>>("bills"))[mobile]?.[0]?.id);
  await firstPage.goto(addressOf(invoicePage, { billId }));
  await addPhotos(firstPage);
  await expect(button(firstPage, "查看图片1")).toBeVisible();
  // ¥95 for the order, less a fine of ¥10.
  await expect(await readInvoice(firstPage)).toContainText("¥85.00");
  await otherSide("trouble", { operation: "uploadReceipt", answerLost: true });
  await otherSide("trouble", { operation: "getUploadReceiptInfo", noAnswer: true });
  await tapUntil(firstPage, "确认无误", firstPage.getByText("暂时无法确认是否提交成功"));

  await otherSide("callOffTrouble");
  const page = await restart(firstPage);
  await expect(page.getByText("上次的提交已经成功")).toBeVisible();
  expect(await readPlatform("invoices")).toMatchObject([{ trackNo: "SF1234567890" }]);
  await page.goto(addressOf(invoicePage, { billId }));
  await expect(field(page, "请输入寄出发票的快递单号")).toHaveValue("SF1234567890");
  await expect(button(page, "查看图片1")).toBeHidden();
});

test("reports no success when the engineer leaves while an invoice is being read", async ({
  page,
  openAbove,
  signIn,
  otherSide,
}) => {
  await signIn();
  await openAbove("invoice");
  await addPhotos(page);
  await expect(button(page, "查看图片1")).toBeVisible();
  await field(page, "请输入寄出发票的快递单号").fill("SF1234567890");
  await otherSide("trouble", { operation: "pollServiceBillInvoiceApi", held: true });
  const isReading = page.waitForRequest(/pollServiceBillInvoice/);
  await button(page, "识别发票").tap();
  await isReading;
  // The message would disappear by itself, so wait for it instead of looking once.
  const told = page.getByText("发票识别成功").waitFor({ timeout: 2000 });
  await page.goBack();
  await expect(told).rejects.toThrow("Timeout");
});

test("moves activity income to the wallet once, and shows it on both pages", async ({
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
