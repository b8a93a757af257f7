import type { Page } from "@playwright/test";
import { accounts, addressOf, bar, button, expect, field, restart, tapUntil, test } from "./app";
import { addPhotosTo, row } from "./forms";

const orderNo = "8600000301";

/** Opens the choices of a row and waits until `outcome` is visible. */
const open = (page: Page, label: string, outcome: string) =>
  tapUntil(
    page,
    row(page, label).getByRole("button").last(),
    page.getByText(outcome, { exact: true }).last(),
  );

async function choose(page: Page, label: string, name: string) {
  await open(page, label, name);
  await page.getByRole("dialog").getByText(name, { exact: true }).tap();
  await button(page, "确定").last().tap();
  await expect(row(page, label)).toContainText(name);
}

test("keeps the report of a lock's repair over an app restart, submits it once although the answer is lost, and lets it be changed", async ({
  page: firstPage,
  open: openPage,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  const storedReport = async () =>
    (await readPlatform<Record<string, Record<string, unknown>>>("repairReports"))[orderNo];
  await otherSide("giveLockRepair", { mobile: accounts.complete, orderNo });
  await signIn();
  await openPage("pages/order/orderDetail", { orderNo });
  await tapUntil(firstPage, "核销", field(firstPage, "输入或扫码"));

  await field(firstPage, "输入或扫码").fill("YSM400001");
  await tapUntil(firstPage, "立即查询", row(firstPage, "旧锁体"));
  await open(firstPage, "旧锁体", "是否萤石锁体");
  await firstPage.getByRole("radio", { name: "否", exact: true }).tap();
  await button(firstPage, "确定").last().tap();
  await expect(row(firstPage, "旧锁体")).toContainText("非萤石锁体");
  await firstPage.getByRole("radio", { name: "无需配件" }).tap();
  await firstPage.getByRole("radio", { name: "质量问题" }).tap();
  await choose(firstPage, "具体原因", "锁舌卡滞");
  await choose(firstPage, "维修方案", "更换配件");

  // A report cannot be submitted while one of its photos is not uploaded.
  await firstPage.route(/stand-in\.com/, (route) => route.abort());
  await addPhotosTo(firstPage, "购买凭证");
  await expect(button(firstPage, "重试")).toBeVisible();
  await tapUntil(firstPage, "提交报告", firstPage.getByText("请等待所有图片上传完成再点击"));

  const page = await restart(firstPage);
  await expect(row(page, "维修方案")).toContainText("更换配件");
  await open(page, "维修产品", "智能锁 B1");
  await page.getByText("智能锁 B1").tap();
  await expect(bar(page)).toHaveText("录入维修报告");
  await choose(page, "维修项", "把手");
  await row(page, "凭证上的购买日期").getByRole("button").tap();
  await page.locator("[aria-current=date]").last().tap();

  await otherSide("trouble", { operation: "addOrEditRepairReport", answerLost: true });
  await tapUntil(page, "提交报告", page.getByText("维修报告已提交"));
  expect(await storedReport()).toMatchObject({
    target_name: "智能锁 B1",
    repair_items: [{ no: "R104" }],
    voucher_type: 2,
  });

  await page.goto(addressOf("pages/order/orderDetail", { orderNo }));
  await tapUntil(page, "维修报告", page.getByText("锁舌卡滞"));
  await tapUntil(page, "修改报告", row(page, "配件物流状态"));
  await page.getByRole("radio", { name: "配件未到" }).tap();
  await tapUntil(page, "提交报告", page.getByText("维修报告已提交"));
  expect(await storedReport()).toMatchObject({ report_no: `WX${orderNo}`, needReplacement: "3" });
  await tapUntil(page, "去核销", page.getByRole("heading", { name: "订单核销" }));
});

test("asks for the visiting fee again before the order is completed", async ({
  page,
  open: openPage,
  signIn,
  otherSide,
}) => {
  await otherSide("giveLockRepair", { mobile: accounts.complete, orderNo });
  await signIn();
  await openPage("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "核销", field(page, "输入或扫码"));
  await field(page, "输入或扫码").fill("YSM400001");
  await tapUntil(page, "立即查询", row(page, "旧锁体"));
  await open(page, "旧锁体", "是否萤石锁体");
  await page.getByRole("radio", { name: "否", exact: true }).tap();
  await button(page, "确定").last().tap();
  await page.getByRole("radio", { name: "无需配件" }).tap();
  await page.getByRole("radio", { name: "人为问题或过保" }).tap();
  await choose(page, "维修方案", "客户不修");
  await tapUntil(page, "提交报告", page.getByRole("heading", { name: "向平台付款" }));

  await page.goBack();
  await expect(button(page, "客户还没有支付上门费，去收款")).toBeVisible();
  await tapUntil(page, "去核销", page.getByText("订单核销后不能再收取"));
  await button(page, "去收款").tap();
  await expect(bar(page)).toHaveText("向平台付款");
});
