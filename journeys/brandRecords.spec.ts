import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, currentPage, tapUntil, test } from "./app";
import { writeSignature } from "./forms";

const mobile = accounts.complete;
const orderNo = "8600000301";

interface BrandRecord {
  locks?: { sn: string; isYsLock?: number; lockSnInfo?: { lockSn: string; lockSkuNo?: string } }[];
  notice?: string;
  gongniu: Record<string, { phenomenonCode: string; action1Name: string; part1Name: string }>;
}

async function find(page: Page, group: number, serial: string, found: string) {
  const block = currentPage(page).locator("section").nth(group);
  await block.getByRole("textbox").fill(serial);
  await tapUntil(page, button(block, "立即查询"), block.getByText(found));
}

test("records two locks and the customer's signature on the notice before the completion form opens", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await otherSide("giveLocks", { mobile, orderNo, locks: 2, notice: true });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "核销", page.getByText("请先完成锁体确认"));
  await tapUntil(page, "锁体确认", page.getByRole("heading", { name: "第2组" }));

  await find(page, 0, "YSM300001", "智能锁 M3");
  const entry = page.getByRole("dialog", { name: "录入锁体信息" });
  await currentPage(page)
    .getByRole("button", { name: /录入锁体信息/ })
    .tap();
  await entry.getByRole("textbox").fill("YSL100001");
  await button(entry, "立即查询").tap();
  await expect(entry.getByText("锁体 6068 带天地钩")).toBeVisible();
  // A changed serial number has to be looked up again.
  await entry.getByRole("textbox").fill("YSL200002");
  await button(entry, "确定").tap();
  await expect(entry.getByText("锁体信息有误，请检查序列号是否正确")).toBeVisible();
  await button(entry, "立即查询").tap();
  await expect(entry.getByText("锁体 6068 无天地钩")).toBeVisible();
  await button(entry, "确定").tap();
  await expect(entry).toBeHidden();

  await button(page, "提交").tap();
  await expect(page.getByText("第2组请输入面板序列号").first()).toBeVisible();
  await find(page, 1, "YSM200001", "智能锁 M2");
  await button(page, "提交").tap();
  await expect(bar(page)).toHaveText("订单详情");
  expect((await readPlatform<Record<string, BrandRecord>>("brandRecords"))[orderNo]?.locks).toMatchObject([
    { sn: "YSM300001", isYsLock: 1, lockSnInfo: { lockSn: "YSL200002" } },
    { sn: "YSM200001" },
  ]);

  await tapUntil(page, "锁体确认", currentPage(page).getByText("序列号：YSL200002"));
  await page.goBack();
  await tapUntil(page, "核销", button(page, "去签字"));
  await button(page, "去签字").tap();
  await expect(page.getByText("点击签名")).toBeHidden();
  await tapUntil(page, "下一页", page.getByText("点击签名"));
  await tapUntil(page, "点击签名", page.getByRole("heading", { level: 1, name: "客户签名" }));
  await writeSignature(page, "确认", page.getByRole("img", { name: "客户签名" }));

  await otherSide("trouble", { operation: "confirmConsentSheet", answerLost: true, times: 1 });
  await button(page, "确认提交").tap();
  await expect(bar(page)).toHaveText("订单核销");
  expect((await readPlatform<Record<string, BrandRecord>>("brandRecords"))[orderNo]?.notice).toMatch(
    /\.png$/,
  );
});

test("shows the stored lock record on a page of the same order below the one where it was submitted", async ({
  page,
  openAbove,
  signIn,
  otherSide,
}) => {
  await otherSide("giveLocks", { mobile, orderNo, locks: 1 });
  await signIn();
  const pages = page.locator(".kit-page").filter({ hasText: "第1组" });
  for (const _ of [1, 2]) await openAbove("ysLockInfoRecord", { orderNo });
  await find(page, 0, "YSM200001", "智能锁 M2");
  await button(currentPage(page), "提交").tap();
  await expect(pages).toHaveCount(1);
  await expect(currentPage(page)).toContainText("智能锁 M2");
});

test("keeps the fault of each product of a repair over an app restart", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const chooseFault = async (place: number, way: string[]) => {
    const row = currentPage(page).locator("section").nth(place);
    await row.getByRole("button").first().tap();
    for (const name of way) await button(page, name).tap();
    await expect(row.getByText(way.at(-1) ?? "")).toBeVisible();
  };
  const take = (place: number, name: string) =>
    currentPage(page).locator("section").nth(place).getByRole("radio", { name, exact: true }).tap();

  await otherSide("giveGongniuRepair", { mobile, orderNo });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "核销", page.getByRole("heading", { level: 1, name: "公牛维修反馈" }));
  await chooseFault(0, ["电气故障", "漏电", "一插电器就跳闸"]);
  await take(0, "更换配件");
  await take(0, "面板");
  await expect(currentPage(page).getByRole("radio", { name: "面板" })).toBeChecked();

  await open("pages/order/gongniuRepairPage", { orderNo });
  await expect(page.getByRole("radio", { name: "面板" })).toBeChecked();
  await button(page, "提交").tap();
  await expect(page.getByText("请将所有故障信息填写完整").first()).toBeVisible();
  await chooseFault(1, ["外观故障", "按键失灵", "按下后不回弹"]);
  await take(1, "更换整机");
  await take(1, "无需配件");
  await button(page, "提交").tap();
  await expect(page).toHaveURL(/home/);

  expect((await readPlatform<Record<string, BrandRecord>>("brandRecords"))[orderNo]?.gongniu).toMatchObject({
    31: { phenomenonCode: "03", action1Name: "更换配件", part1Name: "面板" },
    32: { phenomenonCode: "12", action1Name: "更换整机", part1Name: "无需配件" },
  });
  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "核销", page.getByRole("heading", { level: 1, name: "维修反馈", exact: true }));
});
