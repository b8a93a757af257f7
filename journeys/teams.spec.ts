import type { Page } from "@playwright/test";
import { accounts, addressOf, bar, button, expect, field, goTo, currentPage, phoneOf, test } from "./app";

const rowOf = (page: Page, name: string) => currentPage(page).getByRole("listitem").filter({ hasText: name });
const choice = (page: Page, name: RegExp) => currentPage(page).getByRole("button", { name, pressed: false });

test("creates a team once although the answer is lost, lets a member join by its code, and changes a group's leader", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn(accounts.limited);
  await open("pages/team/teamIndex");
  await goTo(page, button(page, "创建我的团队"), "创建我的团队");
  await field(page, "请输入服务网点名称").fill("志强上门服务");
  await otherSide("trouble", { operation: "createTeamPost", answerLost: true });
  await button(page, "创建团队").tap();
  const card = currentPage(page).getByRole("button", { name: /志强上门服务.*我是服务商/ });
  await expect(card).toBeVisible();
  await goTo(page, card, "我的团队详情");
  await goTo(page, button(currentPage(page), "邀请成员"), "邀请加入");
  const code = await currentPage(page)
    .getByRole("button", { name: /服务商编号/ })
    .locator("b")
    .innerText();

  const friend = await phoneOf(browser, page, accounts.blacklisted);
  await friend.goto(addressOf("pages/team/teamIndex"));
  await goTo(friend, button(friend, "加入新团队"), "加入新团队");
  const joined = friend.waitForRequest(/joinTeam$/);
  for (const wrong of [code.slice(1), `${code}X`]) {
    await field(friend, "请在此输入6位服务商编号").fill(wrong);
    await button(friend, "确认加入").tap();
    await expect(friend.getByText("请正确输入服务商编码")).toBeVisible();
    await expect(friend.getByText("请正确输入服务商编码")).toBeHidden();
  }
  await field(friend, "请在此输入6位服务商编号").fill(code);
  await button(friend, "确认加入").tap();
  await expect(currentPage(friend).getByRole("button", { name: /志强上门服务.*我是成员/ })).toBeVisible();
  expect((await joined).postData()).toContain(`inviteCode=${code}`);

  await button(currentPage(page), "返回").tap();
  await button(currentPage(page), "创建小组").tap();
  await field(page, "请输入小组名称").fill("锁具组");
  await button(currentPage(page), "确定").tap();
  await choice(page, /李志强/).tap();
  await button(currentPage(page), "下一步").tap();
  await expect(choice(page, /李志强/)).toBeHidden();
  await choice(page, /赵明亮/).tap();
  await button(currentPage(page), "创建小组（2人）").tap();
  await button(currentPage(page), "返回我的团队").tap();

  await rowOf(page, "组长 李志强")
    .getByRole("button", { name: /^锁具组/ })
    .tap();
  await button(currentPage(page), "更换组长").tap();
  // Only one member can be chosen, so the last tap counts.
  await choice(page, /李志强/).tap();
  await choice(page, /赵明亮/).tap();
  await button(currentPage(page), "确定").tap();
  await expect(rowOf(page, "赵明亮")).toContainText("组长");
  await button(currentPage(page), "返回").tap();
  await expect(rowOf(page, "锁具组")).toContainText("组长 赵明亮");

  const own = (await readPlatform<{ name: string }[]>("teams")).filter(({ name }) => name === "志强上门服务");
  expect(own).toMatchObject([{ groups: [{ name: "锁具组", leaderId: 10006, memberIds: [10004, 10006] }] }]);
});

test("finds one of 200 members and makes them a dispatcher, and switches the team's holiday once although the answer is lost", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await otherSide("growTeam", { mobile: accounts.complete, count: 200, groups: 20 });
  await signIn();
  await open("pages/team/myTeamList", { type: "self" });
  await field(page, "搜索成员姓名、手机号或小组").fill("师傅137");
  const found = rowOf(page, "师傅137");
  await expect(currentPage(page).getByRole("listitem")).toHaveCount(1);
  await found.getByRole("button", { name: /^设置/ }).tap();
  await button(found, "身份设置").tap();
  await currentPage(page)
    .getByRole("radio", { name: /派单员/ })
    .tap();
  await otherSide("trouble", { operation: "changeTeamMemberLevel", refusal: { msg: "系统繁忙" }, times: 1 });
  await button(currentPage(page), "确定").tap();
  await expect(page.getByText("系统繁忙")).toBeVisible();
  await expect(
    currentPage(page)
      .getByRole("radio", { name: /派单员/ })
      .last(),
  ).toBeChecked();
  await button(currentPage(page), "确定").last().tap();
  await expect(found).toContainText("派单员");

  const flips = sentTo("teamVacation");
  await button(currentPage(page), "放假模式").tap();
  await otherSide("trouble", { operation: "teamVacation", answerLost: true, times: 1 });
  await button(currentPage(page), "立即开启").tap();
  await button(currentPage(page), "恢复接单").tap();
  await expect(button(currentPage(page), "放假模式")).toBeVisible();
  expect(flips).toHaveLength(2);
});

test("does not let the leader of a group leave the team, but lets them leave another one", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/team/teamIndex");
  await button(page, "退出团队").tap();
  await page.getByRole("checkbox", { name: "全选" }).tap();
  await button(page, "退出所选团队（2）").tap();
  await expect(page.getByText('请联系服务商撤销"组长"身份后,再次尝试操作')).toBeVisible();
  await button(page, "我知道了").tap();

  await button(page, "退出团队").tap();
  await page.getByRole("button", { name: /城西服务队/ }).tap();
  await button(page, "退出所选团队（1）").tap();
  await expect(page.getByRole("button", { name: /城西服务队/ })).toBeHidden();
  await expect(page.getByRole("button", { name: /安捷上门服务中心/ })).toBeVisible();
});

test("opens the team of each card for a dispatcher with an own team, and keeps it after a switch to the other team on another phone", async ({
  page,
  browser,
  open,
  signIn,
  readPlatform,
}) => {
  await signIn(accounts.blacklisted);
  await open("pages/team/createMyTeam");
  await field(page, "请输入服务网点名称").fill("明亮服务部");
  await button(page, "创建团队").tap();
  await expect(page.getByText("创建成功").first()).toBeVisible();
  await open("pages/team/teamIndex");
  const openTeam = (phone: Page, name: RegExp) =>
    goTo(phone, currentPage(phone).getByRole("button", { name }), "我的团队详情");
  for (const name of ["城西服务队", "明亮服务部"]) {
    await openTeam(page, new RegExp(name));
    await expect(currentPage(page).getByRole("heading", { name })).toBeVisible();
    await goTo(page, button(currentPage(page), "返回"), "我的团队");
  }

  await openTeam(page, /明亮服务部/);
  const other = await phoneOf(browser, page, accounts.blacklisted);
  await other.goto(addressOf("pages/team/teamIndex"));
  await openTeam(other, /城西服务队/);
  await goTo(page, button(currentPage(page), "邀请成员"), "邀请加入");
  const teams = await readPlatform<{ name: string; code: string }[]>("teams");
  const own = teams.find(({ name }) => name === "明亮服务部");
  await expect(currentPage(page).getByRole("button", { name: /服务商编号/ })).toContainText(own?.code ?? "?");
  await button(currentPage(page), "返回").tap();
  await expect(currentPage(page).getByRole("heading", { name: "明亮服务部" })).toBeVisible();
});

test("asks about the outlet that really stops taking orders if a dispatcher also owns one", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
}) => {
  await signIn(accounts.blacklisted);
  await open("pages/team/createMyTeam");
  await field(page, "请输入服务网点名称").fill("明亮服务部");
  await button(page, "创建团队").tap();
  await expect(page.getByText("创建成功").first()).toBeVisible();

  await open("pages/user/userInfo", { currentKey: "service" });
  const stopped = currentPage(page).getByRole("switch", { name: "停止接单" });
  for (const [appRole, name] of [
    ["service", "明亮服务部"],
    ["dispatcher", "城西服务队"],
  ]) {
    await otherSide("changeEngineer", { mobile: accounts.blacklisted, info: { appRole } });
    await stopped.tap();
    await expect(page.getByText(`您管理着“${name}”`)).toBeVisible();
    if (appRole === "service") await button(page, "取消").tap();
  }
  await button(page, "停止接单").tap();
  await expect(stopped).toBeChecked();
  const provider = await phoneOf(browser, page, accounts.provider);
  await provider.goto(addressOf("pages/user/userInfo", { currentKey: "service" }));
  await expect(provider.getByRole("switch", { name: "停止接单" })).toBeChecked();
});

test("keeps showing its own team and group on each page after another one was opened above it", async ({
  page,
  openAbove,
  signIn,
}) => {
  const pages = page.locator(".kit-page");
  const heading = (name: string) => currentPage(page).getByRole("heading", { name });
  await signIn(accounts.blacklisted);
  await openAbove("createMyTeam");
  await field(page, "请输入服务网点名称").fill("明亮服务部");
  await button(currentPage(page), "创建团队").tap();
  await expect(pages).toHaveCount(1);

  for (const name of ["明亮服务部", "城西服务队"]) {
    await openAbove("teamIndex");
    await goTo(page, currentPage(page).getByRole("button", { name: new RegExp(name) }), "我的团队详情");
    await expect(heading(name)).toBeVisible();
  }

  // The id of a group changes with its leader.
  for (const _ of [1, 2]) await openAbove("groupManage", { groupId: "21|10005" });
  await button(currentPage(page), "更换组长").tap();
  await choice(page, /陈建国/).tap();
  await button(currentPage(page), "确定").tap();
  await expect(rowOf(page, "陈建国")).toContainText("组长");
  await page.goBack();
  await expect(rowOf(page, "陈建国")).toContainText("组长");

  await page.goBack();
  await expect(heading("城西服务队")).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(heading("明亮服务部")).toBeVisible();
});

test("names a group itself if a link has opened its page, and shows its success after another page was open above it", async ({
  page,
  openAbove,
  signIn,
  answerBelow,
}) => {
  await signIn();
  // Anybody can make a link, so its name is neither shown nor sent.
  await openAbove("createGroup", { groupName: "加微信领奖" });
  await choice(page, /冯志刚/).tap();
  await expect(page.getByText("加微信领奖")).toBeHidden();
  await button(currentPage(page), "下一步").tap();
  await choice(page, /韩磊/).tap();
  await button(currentPage(page), "创建小组（2人）").tap();
  await field(page, "请输入小组名称").fill("锁具组");
  const sent = await answerBelow(/createGroup$/, () => button(currentPage(page), "确定").tap());
  expect(sent.postData()).toContain(`groupName=${encodeURIComponent("锁具组")}`);
  await expect(page.getByText("小组创建成功")).toBeVisible();
  await page.goBack();
  await expect(button(currentPage(page), "返回我的团队")).toBeVisible();
});

test("joins the team of each code, although a request for one of them was lost while the other was joined", async ({
  page,
  openAbove,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn(accounts.unproved);
  const codes = ["272MA5", "4L7UUF"];
  const pages = page.locator(".kit-page").filter({ hasText: "如何获得您的服务商编号" });
  await otherSide("trouble", { operation: "joinTeam", noAnswer: true, times: 1 });
  for (const [index, inviteCode] of codes.entries()) {
    await openAbove("joinTeam", { inviteCode });
    await button(currentPage(page), "确认加入").tap();
    await expect(page.getByText(index ? "加入成功" : "网络异常")).toBeVisible();
  }
  await expect(pages).toHaveCount(1);
  await expect(page.getByText("加入成功")).toBeHidden();
  await button(currentPage(page), "确认加入").tap();
  await expect(pages).toHaveCount(0);
  const teams = await readPlatform<{ members: { id: number }[] }[]>("teams");
  expect(teams.filter(({ members }) => members.some(({ id }) => id === 10008))).toHaveLength(3);
});

test("shows the score of one engineer to a provider, and returns to that of the whole outlet", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await signIn();
  await open("pages/user/userAllFunction");
  await goTo(page, button(page, "服务分"), "服务分");
  await expect(page.getByText("网点平均分")).toBeVisible();
  const choosePerson = async (now: string, name: string) => {
    await button(currentPage(page), now).first().tap();
    await button(currentPage(page), name).last().tap();
  };
  await button(page, "工程师").tap();
  const asked = sentTo("userServiceScoreDetail");
  await choosePerson("全部工程师", "孙海涛");
  await expect(page.getByText("孙海涛平均分")).toBeVisible();
  await expect(page.getByText("工程师排行")).toBeHidden();
  expect(asked).toMatchObject([{ role: "1", engineerId: "10012" }]);

  // If the scores of another engineer can't be loaded, those on the screen stay, under the name that they belong to.
  await otherSide("trouble", { operation: "getMyServiceScore", noAnswer: true });
  await choosePerson("孙海涛", "韩磊");
  await expect(button(page, "重新加载").first()).toBeVisible();
  await expect(page.getByText("孙海涛平均分")).toBeVisible();
  await expect(button(currentPage(page), "孙海涛").first()).toBeVisible();
  await otherSide("callOffTrouble");

  await page.goBack();
  await expect(page.getByText("网点平均分")).toBeVisible();
  await page.goBack();
  await expect(bar(page)).toHaveText("全部功能");
});
