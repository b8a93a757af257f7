import { subtractMoney } from "@/common/money";
import {
  accounts,
  agree,
  bar,
  button,
  expect,
  goTo,
  currentPage,
  onCurrentPage,
  tapUntil,
  test,
  wallet,
} from "./app";

const mobile = accounts.complete;

test("charges the wallet once for a first and for a further membership, also when the answer is lost", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await otherSide("changeEngineer", { mobile, info: { vipServiceFlag: 0 } });
  await otherSide("giveOrder", { mobile, stage: "paid", price: 900, minutesAgo: 9 * 24 * 60 });
  const before = (await wallet(readPlatform))?.enableBalance;
  await signIn();
  await open("pages/tabBar/home/home");
  await goTo(page, button(page, "Brelo会员"), "购买会员");
  const sent = sentTo("buyVipCardWithBalance");
  await currentPage(page).getByRole("radio", { name: "余额支付" }).tap();
  await tapUntil(page, "立即支付 ¥298", page.getByText("请同意并勾选《Qelvano工程师会员协议》"));
  await agree(page);

  await otherSide("trouble", { operation: "buyVipCardWithBalanceApi", answerLost: true, times: 2 });
  await button(page, "立即支付 ¥298").tap();
  await expect(page.getByText("会员开通成功！")).toBeVisible();
  expect((await wallet(readPlatform))?.enableBalance).toBe(subtractMoney(before, 298));
  await button(page, "完成").tap();
  await expect(onCurrentPage(page, bar(page))).not.toHaveText("购买会员");

  await open("pages/account/payVip");
  await expect(currentPage(page)).toContainText("您已是Brelo会员");
  await currentPage(page).getByRole("radio", { name: "余额支付" }).tap();
  await currentPage(page).getByRole("radio", { name: "季卡" }).tap();
  await agree(page);
  await button(page, "立即支付 ¥99").tap();
  await expect(page.getByText("会员开通成功！")).toBeVisible();
  expect((await wallet(readPlatform))?.enableBalance).toBe(subtractMoney(before, 298, 99));
  expect(sent).toEqual([{ cardCategory: "4" }, { cardCategory: "2" }].map(expect.objectContaining));

  await open("pages/cardPackage/subCardList", { type: "3" });
  await expect(page.getByRole("listitem")).toContainText(["年卡", "季卡"]);
});

test("signs in on a computer only after the engineer has confirmed it", async ({
  page,
  openForPushes,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await signIn();
  await openForPushes();
  await otherSide("openDesktop");
  const [{ uuid }] = await readPlatform<{ uuid: string }[]>("desktops");
  const sent = sentTo("newVendorLogin");
  await otherSide("scanDesktop", { uuid });
  await expect(button(page, "确认登录")).toBeVisible();
  expect(sent).toEqual([]);

  await button(page, "确认登录").tap();
  await expect(page.getByText("服务商平台登录成功")).toBeVisible();
  expect(await readPlatform("desktops")).toMatchObject([{ signedInAs: mobile }]);
  await tapUntil(page, "前往Qelvano首页", page.getByRole("navigation", { name: "快捷入口" }));
  await expect(page.locator(".kit-page")).toHaveCount(1);
});
