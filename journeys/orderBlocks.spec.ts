import { accounts, button, expect, test } from "./app";

const SIGNED_IN = "8600000006";

test("lets the engineer close the five-star notice after ten seconds, and only then shows the next notice", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await page.clock.install();
  await signIn();
  const facts = { showFiveStarMask: true, showEmptyRunMask: true };
  await otherSide("changeOrder", { orderNo: SIGNED_IN, facts });
  await open("pages/order/orderDetail", { orderNo: SIGNED_IN });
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

  await open("pages/order/orderDetail", { orderNo: SIGNED_IN });
  await expect(button(page, "在线客服")).toBeVisible();
  await expect(notice).toBeHidden();
});

test("makes a picture of a finished order for sharing, also when the order's photo cannot be loaded", async ({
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
