import { accounts, bar, button, expect, returnToApp, tapUntil, test } from "./app";

test("plans the visits of tomorrow in the calendar and on the map", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo: "8600000011", stage: "appointed" });
  await otherSide("moveVisit", { orderNo: "8600000005", days: 1, period: 3 });
  await otherSide("moveVisit", { orderNo: "8600000011", days: 1, period: 0 });
  await open("pages/tabBar/order/order");
  await page.getByRole("button", { name: "服务日历" }).tap();
  await expect(page.getByRole("article")).toHaveCount(1);

  await page.getByRole("button", { name: /日星期.$/ }).tap();
  const tomorrow = page.getByRole("button", { name: /日，2单$/ });
  await tapUntil(page, "下个月", tomorrow);
  await tomorrow.tap();
  await expect(tomorrow).toBeHidden();
  const visits = page.getByRole("article");
  await expect(visits).toHaveCount(2);
  await expect(visits.first()).toContainText("08:00-10:00");
  await visits.first().getByRole("button").tap();
  await expect(button(visits.first(), "打电话")).toBeVisible();

  await tapUntil(page, "查看行程路线", page.getByText("客户姓名:").first());
  await expect(bar(page).last()).toHaveText("预约规划");
  await expect(page.getByText("客户姓名:")).toHaveCount(2);
  const panel = page.getByRole("region", { name: "当天订单" });
  await panel.getByRole("button", { name: "当天共2单" }).tap();
  await tapUntil(page, button(panel, "订单详情").first(), page.getByText("8600000011").last());
});

test("shows the visits of the new day after a night in the background", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await page.clock.install();
  await signIn();
  await otherSide("moveVisit", { orderNo: "8600000005", days: 1, period: 3 });
  await open("pages/planning/planningList");
  const day = page.getByRole("button", { name: /日星期.$/ });
  const yesterday = (await day.textContent()) ?? "";
  await expect(page.getByRole("article")).toHaveCount(1);
  await expect(page.getByRole("article")).not.toContainText("14:00-16:00");

  await otherSide("turnClock", { minutes: 24 * 60 });
  await page.clock.setSystemTime(Date.now() + 86_400_000);
  await otherSide("trouble", { operation: "serviceCalendar", noAnswer: true });
  await returnToApp(page);
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  await expect(day).toHaveText(yesterday);
  await otherSide("callOffTrouble");
  await returnToApp(page);
  await expect(day).not.toHaveText(yesterday);
  await expect(page.getByRole("article")).toHaveCount(1);
  await expect(page.getByRole("article")).toContainText("14:00-16:00");
});

test("lets a provider filter the day by one engineer and see that engineer's route", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn(accounts.provider);
  await otherSide("giveOrder", { mobile: accounts.provider, stage: "appointed" });
  await open("pages/planning/planningList");
  const visits = page.getByRole("article");
  await expect(visits).toHaveCount(1);
  await expect(button(page, "查看行程路线")).toBeHidden();

  await button(page, "滨江组").tap();
  await expect(page.getByText("当天没有预约的订单")).toBeVisible();
  await otherSide("trouble", { operation: "serviceCalendar", noAnswer: true });
  await button(page, "城西组").tap();
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  await expect(button(page, "滨江组")).toHaveAttribute("aria-pressed", "true");
  await otherSide("callOffTrouble");

  await button(page, "城西组").tap();
  await expect(visits).toHaveCount(1);
  await button(page, "王五").tap();
  await expect(button(page, "查看行程路线")).toBeVisible();
});

test("says why a route could not be loaded, and offers to load it again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await otherSide("trouble", { operation: "getRouteByTitude", noAnswer: true });
  await open("pages/planning/map", {
    orderNos: JSON.stringify(["8600000005"]),
    searchParams: JSON.stringify({ date: "2024-05-20" }),
  });
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  await otherSide("callOffTrouble");
  await tapUntil(page, "重新加载", page.getByText("客户姓名:"));
});
