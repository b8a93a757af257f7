import {
  accounts,
  addressOf,
  bar,
  button,
  currentPage,
  expect,
  listed,
  phoneOf,
  tapUntil,
  test,
} from "./app";
import { chooseTime } from "./forms";

const orderNo = "8800000001";

/** These members of the provider's team may not take orders, so that only 陈建国 is left to choose. */
const WITHOUT_WORK = [accounts.provider, accounts.limited, accounts.blacklisted, accounts.unproved];

test("books the visit for the engineer shown to the dispatcher, whichever phone called the customer", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  for (const mobile of WITHOUT_WORK) await otherSide("changeEngineer", { mobile, info: { passBaseExam: 0 } });
  await otherSide("changeEngineer", { mobile: accounts.provider, info: { appRole: "dispatcher" } });
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "accepted" });
  await otherSide("recordCall", { orderNo });
  const booked = sentTo("appointOrder");
  await signIn(accounts.provider);
  await open("pages/order/orderReservation", { orderNo });
  await expect(page.getByText("陈建国")).toBeVisible();
  await chooseTime(page, "10:00-12:00");
  await button(page, "提交预约").tap();
  await button(page, "确认提交").tap();
  await expect(bar(page)).toHaveText("预约成功");
  expect(booked).toMatchObject([{ engineerName: "陈建国", engineerMobile: accounts.complete }]);
  expect(await listed(page, orderNo)).toMatchObject({ engineerName: "陈建国" });
});

test("moves an order from one team member to another once although the answer is lost, and notifies the new one", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "accepted" });
  await signIn(accounts.provider);
  const assigned = sentTo("assignEngineer");
  const assignTo = async (name: string) => {
    // A link can name the customer of another order.
    await open("pages/order/orderAssign", { orderNo, customerName: "别的客户" });
    await expect(page.getByText("杨先生")).toBeVisible();
    await page.getByRole("button", { name }).tap();
    await button(page, "确认指派").tap();
    await expect(page.getByText(`订单已指派给${name}`)).toBeVisible();
  };
  await assignTo("陈建国");
  await otherSide("trouble", { operation: "assignEngineer", answerLost: true });
  await assignTo("李志强");
  expect(assigned).toHaveLength(2);
  expect(await listed(page, orderNo)).toMatchObject({ engineerName: "李志强" });

  const member = await phoneOf(browser, page, accounts.limited);
  await member.goto(addressOf("pages/tabBar/message/myMessage"));
  await expect(member.getByRole("button", { name: /^订单通知/ })).toContainText("指派给您");
});

test("names the engineer whom an assignment replaces, and sends it only after the provider has seen a change", async ({
  page,
  browser,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "accepted" });
  await signIn(accounts.provider);
  const assigned = sentTo("assignEngineer");
  await open("pages/order/orderAssign", { orderNo });
  await expect(page.getByText("当前师傅：王五")).toBeVisible();
  await page.getByRole("button", { name: "李志强" }).tap();
  await expect(page.getByText("将订单从王五改派给李志强")).toBeVisible();

  const dispatcher = await phoneOf(browser, page, accounts.provider);
  await dispatcher.goto(addressOf("pages/order/orderAssign", { orderNo }));
  await dispatcher.getByRole("button", { name: "陈建国" }).tap();
  await button(dispatcher, "确认指派").tap();
  await expect(dispatcher.getByText("订单已指派给陈建国")).toBeVisible();

  await button(page, "确认指派").tap();
  await expect(page.getByText("将订单从陈建国改派给李志强")).toBeVisible();
  expect(assigned).toHaveLength(0);
  await tapUntil(page, "确认指派", page.getByText("订单已指派给李志强"));
  expect(assigned).toHaveLength(1);
  await open("pages/order/allOrder");
  await expect(page.getByRole("article").filter({ hasText: orderNo })).toContainText("李志强");
});

test("books visits after the role was switched on another phone, and shows the new role when the app is opened again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "accepted" });
  await signIn(accounts.provider);
  await otherSide("changeEngineer", { mobile: accounts.provider, info: { appRole: "engineer" } });
  await open("pages/order/orderReservation", { orderNo });
  await expect(page.getByText("王五")).toBeVisible();

  await open("pages/order/allOrder");
  await expect(button(page, "工程师")).toBeVisible();
  await otherSide("changeEngineer", { mobile: accounts.provider, info: { appRole: "service" } });
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(button(page, "服务商")).toBeVisible();
});

test("names the new role above its orders as soon as a tab is shown after a switch on another phone", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn(accounts.provider);
  await open();
  const greeting = page.getByRole("heading", { name: "王师傅" });
  await expect(greeting).toBeVisible();
  await otherSide("changeEngineer", { mobile: accounts.provider, info: { appRole: "engineer" } });
  await tapUntil(page, "订单", page.getByRole("button", { name: /^工程师/ }));
  await otherSide("changeEngineer", { mobile: accounts.provider, info: { appRole: "service" } });
  await tapUntil(page, "首页", greeting);
});

test("lets a provider return to the role that was left on another phone", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "accepted" });
  await signIn(accounts.provider);
  await open("pages/order/allOrder");
  await expect(button(page, "服务商")).toBeVisible();
  await otherSide("changeEngineer", { mobile: accounts.provider, info: { appRole: "engineer" } });
  // The button names the new role as soon as the page has learned of it.
  await page.getByRole("button", { name: /^(服务商|工程师)$/ }).tap();
  await expect(page.getByRole("radio", { name: "工程师" })).toBeChecked();
  const switched = page.waitForRequest(/changeAppRole/);
  await page.getByRole("radio", { name: "服务商" }).tap();
  expect((await switched).postData()).toContain("role=service");
  await expect(button(page, "服务商")).toBeVisible();
});

test("opens the engineer's own order from a link for a role that the engineer no longer has", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: "8600000002", roleName: "dispatcher" });
  await expect(page.getByText("8600000002").first()).toBeVisible();
  await expect(button(page, "预约")).toBeVisible();
});

test("returns to the team's order after a notification has shown the provider's own one in another role", async ({
  page,
  openAbove,
  signIn,
  otherSide,
}) => {
  const own = "8800000002";
  for (const given of [orderNo, own])
    await otherSide("giveOrder", { mobile: accounts.provider, orderNo: given, stage: "accepted" });
  await signIn(accounts.provider);
  await openAbove("orderAssign", { orderNo });
  await currentPage(page).getByRole("button", { name: "陈建国" }).tap();
  await button(currentPage(page), "确认指派").tap();
  await button(currentPage(page), "查看订单").tap();
  await expect(currentPage(page).getByText(orderNo).first()).toBeVisible();

  const switched = page.waitForResponse(/changeAppRole/);
  await openAbove("orderDetail", { orderNo: own, roleName: "engineer" });
  await expect(currentPage(page).getByText(own).first()).toBeVisible();
  await switched;
  const reloaded = page.waitForResponse(/orderDetail$/);
  await page.goBack();
  expect(await (await reloaded).json()).toMatchObject({ success: true });
  await expect(currentPage(page).getByText(orderNo).first()).toBeVisible();

  await page.goBack();
  await expect(page.getByRole("heading", { name: "王师傅" })).toBeVisible();
});

test("shows after a refusal who can visit now, and books only the engineer who was confirmed", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile: accounts.provider, orderNo, stage: "accepted" });
  await otherSide("recordCall", { orderNo });
  await signIn(accounts.provider);
  const booked = sentTo("appointOrder");
  await open("pages/order/orderReservation", { orderNo });
  await page.getByRole("radio", { name: "李志强" }).tap();
  await chooseTime(page, "10:00-12:00");
  await otherSide("changeEngineer", { mobile: accounts.provider, info: { appRole: "engineer" } });
  await button(page, "提交预约").tap();
  await button(page, "确认提交").tap();
  await expect(page.getByText("该师傅不在您的团队中")).toBeVisible();
  await expect(page.getByRole("radio", { name: "李志强" })).toHaveCount(0);
  await expect(button(page, "确认提交")).toBeHidden();

  // Choose the time again: the app has cleared it, because it was a free time of the other engineer.
  await chooseTime(page, "10:00-12:00");
  await button(page, "提交预约").tap();
  await expect(page.getByText("上门师傅：王五")).toBeVisible();
  await button(page, "确认提交").tap();
  await expect(bar(page)).toHaveText("预约成功");
  expect(booked.map(({ engineerName }) => engineerName)).toEqual(["李志强", "王五"]);
});
