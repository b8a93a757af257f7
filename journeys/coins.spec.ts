import {
  accounts,
  addressOf,
  bar,
  button,
  expect,
  field,
  goTo,
  currentPage,
  onCurrentPage,
  phoneOf,
  tapUntil,
  test,
  type ReadPlatform,
} from "./app";

const teamPage = "pages/activityPages/inviteFormTeam/inviteFormTeamIndex";
const coinsOf = async (readPlatform: ReadPlatform, mobile: string) =>
  (await readPlatform<Record<string, number>>("coins"))[mobile];

test("founds a coin team once, lets others join by its code, and exchanges coins for an umbrella once, also when answers are lost", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open(teamPage);
  await otherSide("trouble", { operation: "createGroupApi", answerLost: true, times: 1 });
  await tapUntil(page, "创建队伍", field(page, "2-5个字"));
  await field(page, "2-5个字").fill("三江四海五湖");
  await button(page, "确认").tap();
  await expect(page.getByRole("heading", { name: "三江四海五队" })).toBeVisible();
  const code = await page.getByText("队伍邀请码").locator("b").innerText();

  const friend = await phoneOf(browser, page, accounts.limited);
  await friend.goto(addressOf(teamPage));
  await tapUntil(friend, "输入邀请码加入", field(friend, "点击输入"));
  await field(friend, "点击输入").fill("000000");
  await button(friend, "确认").tap();
  await expect(friend.getByText("没有这个队伍，请核对邀请码")).toBeVisible();
  await field(friend, "点击输入").fill(code);
  await tapUntil(friend, "确认", friend.getByText("待加入"));
  await expect(friend.getByText(/^(队长|队员|待加入)$/)).toHaveText(["队长", "队员", "待加入"]);

  const before = Number(await coinsOf(readPlatform, accounts.complete));
  await goTo(page, page.getByRole("button", { name: /Brelo商城/ }), "Brelo商城");
  await otherSide("trouble", { operation: "exchangeGoodApi", answerLost: true, times: 1 });
  await tapUntil(page, page.getByRole("button", { name: /折叠雨伞/ }), button(page, "兑换"));
  await button(page, "兑换").tap();
  await expect(page.getByText("兑换成功!")).toBeVisible();
  await expect(page.getByText(`我的Brelo币${before - 600}`)).toBeVisible();
  expect(await coinsOf(readPlatform, accounts.complete)).toBe(before - 600);

  await goTo(page, button(page, "兑换记录"), "Brelo商城记录");
  await expect(currentPage(page).getByRole("listitem")).toHaveText([/折叠雨伞.*600/]);
});

test("does not ask again for an exchange that was answered while another page was open above the shop", async ({
  page,
  openAbove,
  signIn,
  answerBelow,
}) => {
  await signIn();
  await openAbove("dravoShop");
  await tapUntil(page, page.getByRole("button", { name: /折叠雨伞/ }), button(page, "兑换"));
  await answerBelow(/exchangeGood$/, () => button(page, "兑换").tap());
  await expect(page.getByText("兑换成功")).toBeVisible();
  await page.goBack();
  await expect(onCurrentPage(page, bar(page))).toHaveText("Brelo商城");
  await expect(button(page, "兑换")).toBeHidden();
});

test("stops the coin draw at the prize that was drawn, also when the answer is lost, and allows no draw without enough coins", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const mobile = accounts.blacklisted;
  await otherSide("giveCoins", { mobile, coin: 100 });
  await otherSide("settleCoinDraw", { goodName: "活动扳手" });
  await otherSide("trouble", { operation: "lotteryGoodApi", answerLost: true, times: 1 });
  await signIn(mobile);
  await open("pages/dravoShop/dravoShop");
  await tapUntil(page, "抽奖", page.getByText("我的Brelo币0"));
  await expect(page.getByText("恭喜获得活动扳手")).toBeVisible({ timeout: 10_000 });
  await tapUntil(page, "抽奖", page.getByText("Brelo币不足100无法抽奖"));
  expect(await coinsOf(readPlatform, mobile)).toBe(0);
});

test("claims cash-back once, also when the answer is lost, and adds it to the activity income", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/activityPages/limitTimeActivity/limitTimeActivity");
  await tapUntil(page, "未达成", page.getByText("当前不可领取"));
  await otherSide("trouble", { operation: "receiveActivityIncomeApi", answerLost: true, times: 1 });
  await tapUntil(page, "点击领取", page.getByText("不能领取50元奖励"));
  await button(page, "确认领取").tap();
  await expect(page.getByRole("dialog").getByText("30元", { exact: true })).toBeVisible();
  await button(page, "确定").tap();
  await expect(button(page, "已领取")).toBeVisible();
  await expect(page.getByText("已领取 30元")).toBeVisible();
  await goTo(page, button(page, "领取记录"), "领取记录");
  await expect(currentPage(page).getByRole("listitem")).toHaveText([/邀请3位师傅奖励.*30.*领取成功/]);

  await open("pages/user/activeIncome");
  await expect(page.getByText("¥30.00")).toBeVisible();
});
