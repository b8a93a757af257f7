import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, field, tapUntil, test } from "./app";
import { choosePhotos } from "./forms";

const SIGNED_IN = "8600000006";

/** Returns the total balance of the engineer's wallet on the servers. */
async function balance(page: Page): Promise<string> {
  const qlvnAppToken = await page.evaluate(() => JSON.parse(localStorage.getItem("token") ?? '""'));
  const answer = await page.request.post("/jtvd/m/account/settlement/myWallet", {
    headers: { qlvnAppToken },
  });
  return (await answer.json()).data.totalBalance;
}

test("applies for a travel fee, asks for a faster review, and allows a new application after a refusal", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: SIGNED_IN });
  await tapUntil(page, "海尔远程费申请 上门距离超过 20 公里时可以申请", field(page, "请输入实际上门距离"));
  await field(page, "请输入实际上门距离").fill("32.5");
  await expect(page.getByText("¥18.75")).toBeVisible();
  await tapUntil(page, "提交申请", page.getByText("请上传截图").first());
  await choosePhotos(page, ["map"], () => button(page, "上传图片").tap());
  await expect(button(page, "更换图片")).toBeVisible();

  // The servers receive the application but their answer is lost, and the app finds that out.
  await otherSide("trouble", { operation: "applyRemoteFee", answerLost: true });
  await tapUntil(page, "提交申请", page.getByText("提交成功"));
  await tapUntil(page, "返回订单", bar(page).filter({ hasText: "订单详情" }));
  const claims = await readPlatform<{ id: number }[]>("extraFees");
  expect(claims).toHaveLength(1);

  await open("pages/order/extraFeeList");
  const claim = page.getByRole("article").filter({ hasText: "远程费" });
  await claim.getByRole("button", { name: /催审核/ }).tap();
  await expect(page.getByText("未到可催审核时间")).toBeVisible();

  await otherSide("turnClock", { minutes: 40 });
  await open("pages/order/extraFeeList", { orderNo: SIGNED_IN });
  await tapUntil(page, "催审核", page.getByText("催审核成功"));
  await expect(claim.getByRole("button", { name: /催审核（00:/ })).toBeVisible();

  // The claim is refused while the list still offers a reminder.
  await otherSide("turnClock", { minutes: 40 });
  await open("pages/order/extraFeeList", { orderNo: SIGNED_IN });
  await expect(button(claim, "催审核")).toBeVisible();
  await otherSide("reviewFee", { id: claims[0]?.id, refusal: "截图看不清楚" });
  await button(claim, "催审核").tap();
  await expect(page.getByText("该申请已审核")).toBeVisible();
  await expect(claim.getByText("截图看不清楚")).toBeVisible();
  await button(page, "取消").tap();
  await page.getByRole("tab", { name: "被驳回" }).tap();
  const refused = page.getByRole("tabpanel", { name: "被驳回" }).getByRole("article");
  await expect(refused.getByText("截图看不清楚")).toBeVisible();

  await tapUntil(page, button(refused, "重新申请"), field(page, "请输入实际上门距离"));
  await expect(field(page, "请输入实际上门距离")).toHaveValue("32.5");
  await tapUntil(page, "提交申请", page.getByText("提交成功"));
  expect(await readPlatform<unknown[]>("extraFees")).toHaveLength(2);
});

test("confirms an order's payment once, after which the money is in the wallet", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8600000099";
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "finished", price: 123.45 });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });
  const before = Number(await balance(page));

  await tapUntil(page, "结款", page.getByText("¥123.45").first());
  await tapUntil(page, "确认结款", button(page, "还未确认"));
  await otherSide("trouble", { operation: "confirmSettle", answerLost: true });
  await tapUntil(page, "确认结款", page.getByText("结款已确认"));
  await expect(bar(page).last()).toHaveText("订单详情");

  await tapUntil(page, "结款", button(page, "结款中"));
  await tapUntil(page, "结款中", page.getByText("平台正在处理该订单的结款"));
  await otherSide("payOrder", { orderNo });
  expect(Number(await balance(page)) - before).toBeCloseTo(123.45);

  await open("pages/order/orderSettleDetail", { orderNo });
  await tapUntil(page, "已结款", page.getByText("该订单已结款"));
});
