import { accounts, bar, button, expect, field, tapUntil, test } from "./app";

interface SeenOrder {
  offers: { amount: number }[];
}

test("makes offers automatically after they are switched on, until they are switched off", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  for (const orderNo of ["8600000401", "8600000402", "8600000403"]) {
    await otherSide("giveOrder", { mobile: accounts.complete, stage: "finished", orderNo });
  }
  const sent = sentTo("submitAutoOfferConfig");
  await signIn();
  await open("pages/autoOffer/autoOffer");
  const locks = page.getByRole("button", { name: "智能锁" });
  await locks.tap();
  await expect(button(page, "完成5笔订单 已完成")).toBeVisible();

  const install = page.getByRole("checkbox", { name: "安装" });
  await tapUntil(page, "立即开启", install);
  await install.tap();
  await field(page, "请输入").fill("70.5");
  await page.getByRole("button", { name: "服务城市" }).tap();
  await button(page, "浙江省").tap();
  await button(page, "杭州市").tap();
  await tapUntil(page, "添加区县和街道", button(page, "西湖区"));
  await button(page, "西湖区").tap();
  await button(page, "翠苑街道").tap();
  await tapUntil(page, "确定", button(page, "删除西湖区"));

  // The form, including the city's code, is kept over an app restart.
  await open("pages/autoOffer/autoOffer");
  await tapUntil(page, locks, button(page, "立即开启"));
  await tapUntil(page, "立即开启", button(page, "删除西湖区"));

  await tapUntil(page, "确认开启", page.getByText("安装单价不能高于70").first());
  await field(page, "请输入").fill("66");
  await tapUntil(page, "确认开启", page.getByText("开启成功"));
  expect(sent.at(-1)?.cityInfo).toMatch(/浙江省\|杭州市","cityCode":"\d+"/);
  await button(page, "好的").tap();
  await expect(locks).not.toContainText("去开启");
  const offers = (await readPlatform<SeenOrder[]>("orders")).flatMap((order) => order.offers);
  expect(offers).toContainEqual(expect.objectContaining({ amount: 66 }));

  await tapUntil(page, locks, button(page, "立即关闭"));
  await expect(field(page, "请输入")).toHaveValue("66");
  await field(page, "请输入").fill("50");
  await expect(page.getByText("当前按 66 元报价")).toBeVisible();
  await button(page, "放弃修改").tap();
  await expect(field(page, "请输入")).toHaveValue("66");
  await expect(button(page, "放弃修改")).toBeHidden();
  await tapUntil(page, "立即关闭", button(page, "确认关闭"));
  await button(page, "确认关闭").tap();
  await expect(locks).toContainText("去开启");
  await expect(bar(page)).toHaveText("自动报价");
});
