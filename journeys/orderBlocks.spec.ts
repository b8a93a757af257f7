import { accounts, button, expect, test } from "./app";

const AT_THE_DOOR = "8600000006";

test("the five-star notice can be closed after ten seconds, and only then comes the next one", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await page.clock.install();
  await signIn();
  const facts = { showFiveStarMask: true, showEmptyRunMask: true };
  await otherSide("changeOrder", { orderNo: AT_THE_DOOR, facts });
  await open("pages/order/orderDetail", { orderNo: AT_THE_DOOR });
  const notice = page.getByRole("dialog", { name: "温馨提示" });
  const close = notice.getByRole("button", { name: "我知道了" });
  await close.tap();
  await expect(close).toContainText("秒后可点击");
  const next = page.getByRole("dialog", { name: "重要通知" });
  await expect(next).toBeHidden();

  await page.clock.runFor(10_000);
  await expect(close).toHaveText("我知道了");
  await close.tap();
  await expect(notice).toBeHidden();
  await expect(next).toBeVisible();

  await open("pages/order/orderDetail", { orderNo: AT_THE_DOOR });
  await expect(button(page, "在线客服")).toBeVisible();
  await expect(notice).toBeHidden();
});

test("a finished order is shown off in a picture, also when its photo cannot be had", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const orderNo = "8600009001";
  const servicePics = { "P1-全景": ["https://photos.invalid/door.jpg"] };
  await otherSide("giveOrder", {
    mobile: accounts.complete,
    orderNo,
    stage: "writtenOff",
    facts: { servicePics },
  });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });
  const share = page.getByRole("button", { name: "晒单" });
  await expect(share).toHaveClass(/first/);
  await share.tap();
  const picture = page.getByRole("img", { name: "晒单图片" });
  await expect(picture).toBeVisible();
  await expect(share).not.toHaveClass(/first/);

  let saved = 0;
  page.on("download", () => (saved += 1));
  for (const _ of [1, 2, 3]) await button(page, "点击保存").tap();
  await expect(page.getByText("已保存到本地")).toBeVisible();
  expect(saved).toBe(1);
});
