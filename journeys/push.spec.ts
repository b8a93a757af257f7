import { expect, test } from "./app";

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
