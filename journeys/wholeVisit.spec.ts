import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, field, tapUntil, test, wallet } from "./app";
import { customer, standAtDoor } from "./doorstep";
import { addPhotosTo, row, sign } from "./forms";

const orderNo = "8600000097";
const PRICE = 130;

async function addPhoto(page: Page, label: string) {
  await addPhotosTo(page, label);
  await expect(button(row(page, label), "查看图片1")).toBeVisible();
}

test("takes an order from acceptance over the installation to the payment", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  const frozen = async () => Number((await wallet(readPlatform))?.frozenBalance);
  const order = { orderNo, category: 3, price: PRICE, customer };
  await otherSide("giveOrder", { mobile: accounts.complete, stage: "dispatched", ...order });
  await standAtDoor(page);
  await signIn();
  await open("pages/order/orderDetail", { orderNo });

  await button(page, "接单").tap();
  await expect(page.getByText("接单成功")).toBeVisible();

  await tapUntil(page, "联系客户", button(page, "拨打电话"));
  const called = page.waitForResponse(/other-side\/api\/call$/);
  await button(page, "拨打电话").tap();
  await called;
  await button(page, "已拨打，下一步").tap();
  await button(page, "立即预约").tap();
  await page.getByRole("button", { name: /客户期望.*点此选用/ }).tap();
  await button(page, "下一步").tap();
  await button(page, "确认预约").tap();
  await expect(page.getByText("预约成功")).toBeVisible();

  await tapUntil(page, "上门打卡", page.getByText(/距上门打卡还剩/));
  await tapUntil(page, "上门打卡", page.getByRole("heading", { name: "打卡成功" }));
  await button(page, "暂不申请").tap();
  await expect(bar(page)).toHaveText("订单详情");

  await tapUntil(page, "核销", page.getByRole("heading", { name: "订单核销" }));
  await addPhoto(page, "施工前照片");
  await addPhoto(page, "完工照片");
  await field(page, "输入产品码(若有多个产品码,请以，隔开)").fill("SN1");
  for (const check of await page.getByRole("checkbox").all()) await check.tap();
  await page.getByRole("radio", { name: "否" }).tap();
  await sign(page);
  await button(page, "下一步").tap();

  await tapUntil(page, "客户不方便扫码，使用其他方式验收>", button(page, "获取核销码"));
  await button(page, "获取核销码").tap();
  const codeSentToCustomer = async () => {
    const { sms } = await readPlatform<{ sms: { mobile: string; code: string }[] }>("codes");
    return sms.find(({ mobile }) => mobile === customer.mobile)?.code;
  };
  await expect.poll(codeSentToCustomer).toBeDefined();
  await field(page, "请输入核销码").fill((await codeSentToCustomer()) ?? "");
  await button(page, "提交核销").tap();
  await expect(page.getByText("提交成功")).toBeVisible();
  await expect(bar(page)).toHaveText("订单详情");
  await expect(page.getByText("待验收").first()).toBeVisible();
  await expect(button(page, "核销")).toBeHidden();
  await expect(page.getByText("SN1")).toBeVisible();
  await expect(page.getByRole("heading", { name: "客户签名" })).toBeVisible();

  const before = await frozen();
  await otherSide("approveWork", { orderNo });
  await otherSide("payOrder", { orderNo });
  expect(await frozen()).toBe(before + PRICE);
  await page.reload();
  await expect(page.getByText("已结款").first()).toBeVisible();
});
