import { accounts, bar, button, expect, listed, test } from "./app";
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
