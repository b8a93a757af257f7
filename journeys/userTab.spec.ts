import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, goTo, currentPage, restart, tapUntil, test, wallet } from "./app";

const userTab = "pages/tabBar/user/user";
const mobile = accounts.complete;

const figures = (page: Page) => page.getByRole("region", { name: "我的数据" });

test("shows the engineer's income on the user tab, hides it until it is shown again, and opens further pages", async ({
  page: first,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open(userTab);
  const balance = String((await wallet(readPlatform))?.totalBalance);
  await expect(figures(first)).toContainText(balance);
  await expect(figures(first)).toContainText("熟练师傅");

  // The servers hide the amounts, but their answer is lost. The app asks them and shows the right state.
  await otherSide("trouble", { operation: "changeTotalBalancesOnOff", answerLost: true, times: 1 });
  await tapUntil(first, "隐藏金额", button(first, "显示金额"));
  await expect(figures(first)).toContainText("****");
  await expect(figures(first)).not.toContainText(balance);

  await otherSide("trouble", { operation: "queryEngineerLimitInfo", noAnswer: true });
  const page = await restart(first);
  await expect(figures(page)).toContainText("熟练师傅");
  await expect(figures(page)).toContainText("****");
  await otherSide("callOffTrouble");
  await tapUntil(page, "显示金额", figures(page).getByText(balance));

  await goTo(page, currentPage(page).getByRole("button", { name: "账户金额" }), "我的钱包");
  await page.goBack();
  await goTo(page, button(page, "客户评价"), "客户评价");
  await page.goBack();
  await expect(currentPage(page).getByText("智能助手")).toHaveCount(0);
  await goTo(page, currentPage(page).getByRole("button", { name: /^区域经理/ }), "区域经理");
});

test("keeps the tools of the user tab in place when the area manager arrives late", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("trouble", { operation: "queryAreaServiceManager", held: true });
  await open(userTab);
  const place = await button(page, "客户评价").boundingBox();
  await otherSide("callOffTrouble");
  await expect(currentPage(page).getByRole("button", { name: /^区域经理/ })).toBeVisible();
  expect(await button(page, "客户评价").boundingBox()).toEqual(place);
});

test("shows the dialogs of the user tab one after the other, and none again that was answered", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  for (const matter of ["guides", "portrait", "avatar", "rating"])
    await otherSide("remindOnUserTab", { mobile, matter });
  await open(userTab);

  const portrait = page.getByRole("dialog", { name: "人像核验" });
  await goTo(page, button(page, "立即认证"), "人像核验");
  await page.goBack();
  await button(page, "关闭").tap();
  await expect(portrait).toBeHidden();
  await page.getByRole("dialog", { name: "温馨提示" }).getByText("我知道了").tap();
  await page.getByText("不了，谢谢").tap();

  const guide = (message: string) => page.getByRole("dialog", { name: message });
  await guide("钱包").tap({ position: { x: 5, y: 5 } });
  await expect(guide("钱包")).toBeVisible();
  await otherSide("trouble", { operation: "readGuideHint", kind: "refusal", times: 1 });
  await guide("钱包").getByText("我知道了").tap();
  await expect(page.getByRole("dialog")).toHaveCount(0);

  const reopen = async () => {
    await page.reload();
    await expect(portrait).toBeVisible();
    await button(page, "关闭").tap();
  };
  await reopen();
  await guide("钱包").getByText("我知道了").tap();
  await guide("积分").getByText("我知道了").tap();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await reopen();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("shows a guest the tools of the user tab, but opens only the settings", async ({
  page,
  open,
  sentTo,
}) => {
  const asked = sentTo("queryEngineerLimitInfo");
  await open("pages/login/login");
  await page.getByRole("button", { name: "游客" }).tap();
  await button(page, "同意").tap();
  await button(page, "我的").tap();
  await expect(page.getByText("登录 / 注册")).toBeVisible();

  const no = page.getByText("暂不登录");
  for (const way of ["账户金额", "自动报价"]) {
    await tapUntil(page, currentPage(page).getByRole("button", { name: way }).first(), no);
    await no.tap();
    await expect(no).toBeHidden();
  }
  await goTo(page, button(page, "设置"), "设置");
  await tapUntil(page, currentPage(page).getByText("体验新版页面"), no);
  expect(asked).toEqual([]);
});

test("shows no made-up figures on the user tab when a request has failed, and offers to repeat it", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("trouble", { operation: "queryEngineerLimitInfo", noAnswer: true });
  await open(userTab);
  const retry = figures(page).getByText("重新加载");
  await expect(retry).toBeVisible();
  await expect(figures(page)).toContainText("****");
  await expect(figures(page)).not.toContainText("0");

  await otherSide("callOffTrouble");
  await retry.tap();
  await expect(figures(page)).toContainText("100");
  await expect(bar(page)).toHaveText("我的");
});
