import type { Page } from "@playwright/test";
import { accounts, bar, expect, onCurrentPage, returnToApp, tapUntil, test, type ReadPlatform } from "./app";

interface Order {
  orderNo: string;
  kind: "grab" | "offer" | "exclusive";
  engineerId?: number;
  takenAt?: string;
}

const CHEN = 10001;
const detail = "pages/order/offerOrderDetail";

const button = (page: Page, name: string | RegExp) => onCurrentPage(page, page.getByRole("button", { name }));
const grabButton = (page: Page) => button(page, /立即抢单/);

const findOrder = async (readPlatform: ReadPlatform, kind: Order["kind"]) =>
  (await readPlatform<Order[]>("orders")).find((order) => order.kind === kind)?.orderNo ?? "";
const readOrder = async (readPlatform: ReadPlatform, orderNo: string) =>
  (await readPlatform<Order[]>("orders")).find((order) => order.orderNo === orderNo);

test("grabs an order with one tap, removes it from the hall and assigns it to the engineer", async ({
  page,
  open,
  signIn,
  readPlatform,
  sentTo,
}) => {
  const orderNo = await findOrder(readPlatform, "grab");
  const grabs = sentTo("grabOrder");
  await signIn();
  await open("pages/order/task", { type: "grab" });
  const job = page.getByRole("heading", { name: "全自动智能锁 K20 Pro" }).first();
  await job.click();
  await expect(page).toHaveURL(new RegExp(`${detail}.*${orderNo}`));

  await grabButton(page).dblclick();
  await expect(page.getByText("抢单成功", { exact: true })).toBeVisible();
  expect(grabs).toHaveLength(1);
  expect((await readOrder(readPlatform, orderNo))?.engineerId).toBe(CHEN);

  await page.goBack();
  await expect(page.getByRole("heading", { name: "任务大厅" })).toBeVisible();
  await expect(page.locator("article").first()).not.toContainText("瑞博国际 6 幢 1203 室");
});

test("reports a successful grab to an engineer who has left the order's page", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/order/task", { type: "grab" });
  await page.getByRole("heading", { name: "全自动智能锁 K20 Pro" }).first().click();
  await otherSide("trouble", { operation: "grabOrder", held: true });
  await grabButton(page).click();
  await expect(page.getByText("一口价中")).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("heading", { name: "任务大厅" })).toBeVisible();
  await otherSide("callOffTrouble");
  await expect(page.getByText("一口价抢单成功")).toBeVisible();
  await expect(page.locator("article").first()).not.toContainText("瑞博国际 6 幢 1203 室");
});

test("opens the identity check when an engineer who has not passed it tries to grab an order", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await otherSide("bar", { mobile: accounts.complete, by: "identity" });
  await signIn();
  await open(detail, { orderNo: await findOrder(readPlatform, "grab"), type: "grab" });
  await grabButton(page).click();
  await expect(page.getByText("请完成身份认证")).toBeVisible();
  await expect(page).toHaveURL(/identityVerify/);
});

test("stops a grab for each missing requirement in turn, and assigns the order when all are met", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  test.slow();
  const orderNo = await findOrder(readPlatform, "grab");
  const grabs = sentTo("grabOrder");
  const heading = (name: string) => expect(page.getByRole("heading", { name })).toBeVisible();
  async function tryToGrab() {
    // Wait, because the app counts taps within a second as one.
    await page.waitForTimeout(1000);
    await grabButton(page).click();
  }
  async function setObstacles(...obstacles: string[]) {
    for (const by of ["nothing", ...obstacles]) await otherSide("bar", { mobile: accounts.complete, by });
  }

  await signIn();
  await setObstacles(
    "acceptExam",
    "deposit",
    "parts",
    "acceptLimit",
    "topRiskCity",
    "faceCheck",
    "confirmation",
  );
  await open(detail, { orderNo, type: "grab" });
  await tryToGrab();
  await button(page, "去考试").click();
  await setObstacles("deposit", "parts", "acceptLimit", "topRiskCity", "faceCheck", "confirmation");
  await page.goBack();
  await tryToGrab();
  await heading("报价说明");
  await button(page, "去缴纳").click();
  await setObstacles("parts", "acceptLimit", "topRiskCity", "faceCheck", "confirmation");
  await page.goBack();
  await tryToGrab();
  await button(page, "继续接单").click();
  await heading("您已被限制接单");
  await button(page, "我知道了").click();
  await setObstacles("topRiskCity", "faceCheck", "confirmation");
  await tryToGrab();
  await heading("需先缴纳保证金");
  await button(page, "我再想想").click();
  await setObstacles("faceCheck", "confirmation");
  await tryToGrab();
  await button(page, "同意并开始认证").click();
  await button(page, "我已完成认证").click();
  await button(page, "我能按时上门").click();
  expect(grabs).toHaveLength(0);
  await tryToGrab();
  await expect(page.getByText("抢单成功", { exact: true })).toBeVisible();
  expect((await readOrder(readPlatform, orderNo))?.engineerId).toBe(CHEN);
});

test("says that another engineer was faster when an order is gone", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const orderNo = await findOrder(readPlatform, "grab");
  await signIn();
  await open(detail, { orderNo, type: "grab" });
  await expect(grabButton(page)).toBeVisible();
  await otherSide("takeAway", { orderNo });
  await grabButton(page).click();
  const refusal = page.getByRole("paragraph").filter({ hasText: "来晚啦" });
  await expect(refusal).toBeVisible();
  await page.reload();
  await expect(refusal).toBeVisible();
  await expect(grabButton(page)).toBeHidden();
});

test("closes the question for a face check when the order is gone", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const orderNo = await findOrder(readPlatform, "grab");
  await signIn();
  await otherSide("bar", { mobile: accounts.complete, by: "faceCheck" });
  await open(detail, { orderNo, type: "grab" });
  await grabButton(page).click();
  await expect(button(page, "同意并开始认证")).toBeVisible();
  await otherSide("takeAway", { orderNo });
  await returnToApp(page);
  await expect(page.getByRole("paragraph").filter({ hasText: "来晚啦" })).toBeVisible();
  await expect(button(page, "同意并开始认证")).toBeHidden();
});

test("allows another grab after a network failure, and shows the order as taken when only the answer was lost", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const orderNo = await findOrder(readPlatform, "grab");
  await signIn();
  await open(detail, { orderNo, type: "grab" });
  const lost = page.getByText("网络异常，请检查网络后重试");

  for (const operation of ["queryEngineerLimitedInfoApi", "queryFrontConfigMaskApi"]) {
    await otherSide("trouble", { operation, noAnswer: true });
    await grabButton(page).click();
    await expect(lost).toBeVisible();
    await otherSide("callOffTrouble");
    await expect(lost).toBeHidden();
    expect((await readOrder(readPlatform, orderNo))?.engineerId).toBeUndefined();
  }

  await otherSide("trouble", { operation: "grabOrder", answerLost: true });
  await grabButton(page).click();
  await expect(page.getByRole("heading", { name: "抢单成功" })).toBeVisible();
  expect((await readOrder(readPlatform, orderNo))?.engineerId).toBe(CHEN);
});

test("refuses one exclusive order and accepts another", async ({ page, open, signIn, readPlatform }) => {
  const [refused, accepted] = (await readPlatform<Order[]>("orders")).filter(
    ({ kind }) => kind === "exclusive",
  );
  const cards = button(page, "查看详情");
  await signIn();
  await open("pages/order/task", { type: "exclusive" });
  await expect(cards).toHaveCount(3);
  await cards.first().click();
  await expect(page).toHaveURL(new RegExp(`${detail}.*${refused?.orderNo}`));
  await button(page, "拒绝").click();
  await expect(page.getByText("已拒绝该订单")).toBeVisible();
  await expect(cards).toHaveCount(2);

  await cards.first().click();
  await tapUntil(page, "接受订单", bar(page).filter({ hasText: "订单详情" }));
  await expect(page).toHaveURL(new RegExp(`orderDetail.*${accepted?.orderNo}`));
  expect((await readOrder(readPlatform, accepted?.orderNo ?? ""))?.engineerId).toBe(CHEN);
});
