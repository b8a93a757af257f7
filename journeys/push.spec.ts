import { button, expect, test } from "./app";

for (const channel of ["push", "vendor"]) {
  test(`opens the page of a tapped notification once: ${channel}`, async ({
    page,
    openForPushes,
    signIn,
    otherSide,
  }) => {
    await signIn();
    await openForPushes();
    await otherSide("sendPush", { channel, pageName: "setting", query: { text: "a&b" } });
    await expect(page).toHaveURL(/\/setting\?text=a%26b/);
    await page.goBack();
    await expect(page).toHaveURL(/home\/home/);
  });
}

test("closes an enlarged picture, which would hide the page of a tapped notification", async ({
  page,
  openForPushes,
  signIn,
  otherSide,
}) => {
  await signIn();
  await openForPushes();
  await otherSide("sendPush", { pageName: "dodAuth", opened: true });
  await button(page, "查看示例").tap();
  await expect(page.getByText("1 / 1")).toBeVisible();
  await otherSide("sendPush", { pageName: "setting", opened: true });
  await button(page, "退出登录").click({ trial: true });
});
