import { accounts, addressOf, bar, button, expect, listed, phoneOf, test } from "./app";
import { chooseTime } from "./forms";

const orderNo = "8800000001";

/** Of the provider's team only 陈建国 can go. */
const WITHOUT_WORK = [accounts.provider, accounts.limited, accounts.blacklisted, accounts.unproved];

test("a dispatcher books the visit for the engineer shown, whichever phone the customer is called from", async ({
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

test("a provider moves a member's order to another member, although the answer is lost; the member is notified", async ({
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
    await open("pages/order/orderAssign", { orderNo });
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

test("a role switched on another phone: the visit can be booked, and the app shows the role when it is opened again", async ({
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
  await expect(button(page, "服务商")).toBeVisible();
  await page.clock.setSystemTime(Date.now() + 2 * 60_000);
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(button(page, "工程师")).toBeVisible();
});

test("a link for a role that the engineer no longer has still opens the engineer's own order", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/order/orderDetail", { orderNo: "8600000002", roleName: "dispatcher" });
  await expect(page.getByText("8600000002").first()).toBeVisible();
  await expect(button(page, "预约")).toBeVisible();
});

test("after a refusal the visit form shows who can go now, and nobody else is booked than was confirmed", async ({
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
  await button(page, "确认提交").tap();
  await button(page, "返回修改").tap();

  // The chosen time was one of the other engineer's.
  await chooseTime(page, "10:00-12:00");
  await button(page, "提交预约").tap();
  await expect(page.getByText("上门师傅：王五")).toBeVisible();
  await button(page, "确认提交").tap();
  await expect(bar(page)).toHaveText("预约成功");
  expect(booked.map(({ engineerName }) => engineerName)).toEqual(["李志强", "王五"]);
});
