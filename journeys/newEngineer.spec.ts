import type { Page } from "@playwright/test";
import {
  accounts,
  agree,
  bar,
  button,
  expect,
  field,
  currentPage,
  PASSWORD,
  processed,
  tapUntil,
  test,
} from "./app";

const mobile = accounts.withoutProfile;
const cell = (page: Page, name: string) => currentPage(page).getByRole("checkbox", { name, exact: true });
const cards = (page: Page) => currentPage(page).locator("article");

test("registers a new engineer's services and leads to a first order", async ({ page, open, otherSide }) => {
  test.slow();
  await page.addInitScript(() => {
    const address = "浙江省杭州市临平区南苑街 103 号";
    localStorage.setItem(
      "phone.position",
      JSON.stringify({ longitude: 120.2993, latitude: 30.4189, address }),
    );
  });
  await open("pages/login/login");
  await field(page, "请输入手机号").fill(mobile);
  await field(page, "请输入密码").fill(PASSWORD);
  await agree(page);
  await button(page, "登录").click();
  await button(page, "去入驻").tap();

  await button(page, "下一步").tap();
  await expect(page.getByText("请选择服务品类")).toBeVisible();
  for (const category of ["卫浴", "灯具", "窗帘", "窗帘"]) await cell(page, category).tap();
  await tapUntil(page, "下一步", page.getByText("选择技能", { exact: true }));

  await cell(page, "吊灯").nth(1).tap();
  await button(currentPage(page), "下一步").tap();
  await expect(page.getByText("卫浴品类请选择技能")).toBeVisible();
  await cell(page, "全选").first().tap();
  await button(currentPage(page), "下一步").tap();

  await button(page, "完成").tap();
  await expect(page.getByText("请选择地区").last()).toBeVisible();
  await otherSide("trouble", { operation: "addressResolution", noAnswer: true, times: 1 });
  await tapUntil(page, "定位", page.getByText("浙江省杭州市临平区"));
  await button(page, "完成").tap();

  await expect(button(page, "去学习")).toBeVisible();
  await expect(button(page, "去入驻")).toBeHidden();
  await otherSide("remind", { mobile, of: "examPassed" });
  // The back office approves the engineer's identity check.
  await otherSide("changeEngineer", { mobile, info: { idAuth: "1" } });
  const learned = page.waitForRequest(/getAppCommonConfig/);
  await open("pages/tabBar/home/home");
  await processed(learned);
  await open("pages/order/task", { type: "grab" });
  await expect(cards(page).first()).toBeVisible();
  for (const text of await cards(page).allInnerTexts()) expect(text).toMatch(/安装.*吸顶灯|维修.*马桶盖/s);

  await cards(page).first().getByRole("heading").tap();
  await button(page, "立即抢单 ￥100").tap();
  await expect(page.getByText("开启一口价模式后才能抢单")).toBeVisible();
  await tapUntil(page, "去填写", button(page, "开始填写"));
  await makePromise(page);
  await button(page, "立即抢单 ￥100").tap();
  await expect(page.getByText("一口价抢单成功")).toBeVisible();
});

async function makePromise(page: Page) {
  await button(page, "开始填写").tap();
  await page.getByRole("radio", { name: "30元" }).tap();
  await button(page, "提交").tap();
  await expect(page.getByText("请选择保修时间").first()).toBeVisible();
  await page.getByRole("radio", { name: "90天" }).tap();
  await page.getByRole("radio", { name: "支持", exact: true }).tap();
  await button(page, "提交").tap();
}

test("starts the fixed-price mode with a radius and a service promise, and then limits the hall to that radius", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const profile = { address: "浙江省|杭州市|临平区|南苑街道|1 号", serviceCategoryList: ["1", "4"] };
  await otherSide("changeEngineer", { mobile, profile, info: { passBaseExam: 1 } });
  await signIn(mobile);
  await open("pages/user/data");
  const mode = page.getByRole("switch", { name: "一口价模式" });
  await mode.tap();
  await button(page, "下一步").tap();
  await expect(page.getByText("请选择接单范围").last()).toBeVisible();
  await button(page, "请选择接单范围").tap();
  await page.getByRole("radio", { name: "10公里" }).tap();
  await button(page, "确定").tap();
  await expect(button(page, "接单范围: 10公里")).toBeVisible();
  await expect(button(page, "常住区域: 浙江省杭州市临平区南苑街道1 号")).toBeVisible();
  await tapUntil(page, "下一步", button(page, "知道了，开始填写服务承诺"));
  await tapUntil(page, "知道了，开始填写服务承诺", button(page, "开始填写"));
  await makePromise(page);
  await expect(bar(page).last()).toHaveText("我的资料");
  await expect(mode).toBeChecked();

  await open("pages/order/task", { type: "grab" });
  await expect(cards(page).first()).toBeVisible();
  for (const text of await cards(page).allInnerTexts()) expect(text).toContain("临平区");
});
