import type { Page } from "@playwright/test";
import { $mRoutesConfig } from "@/config/routes.config";
import { button, currentPage, expect, test } from "./app";

/** What a stranger's link could claim. */
const CLAIM = "加微信领奖";
/** Parameters with texts and amounts, which no page may show as they are. */
const CLAIMED =
  "title name desc otherDesc otherBtn optName duration point customerName applyMoney toDeductAmount serviceFee payAmount groupName mobile text content remark category brand inviteCode";
/** Areas in the form in which applications contain them. */
const CLAIMED_AREAS = JSON.stringify([`${CLAIM}|${CLAIM}|${CLAIM}`]);

/** Parameters that most pages need. Pages that need others show a message. */
const query = {
  ...Object.fromEntries(CLAIMED.split(" ").map((name) => [name, CLAIM])),
  ...{
    orderNo: "8600000005",
    id: "1",
    type: "1",
    from: "allPages",
    price: "20",
    serviceAreas: CLAIMED_AREAS,
  },
};

/** The web container shows the title that the servers give to a page of the platform. */
const SHOWS_TITLE = "pages/webView/webView";

/**
 * Folders that are left out: the start page opens another page, and the others are for engineers who are not signed
 * in.
 */
const REDIRECTING = /^pages\/(index|login)\//;

const folders = new Map<string, Set<string>>();
for (const { path } of Object.values($mRoutesConfig)) {
  const [, folder] = path.match(/^\/?(pages\/\w+)/) ?? [];
  if (!folder || REDIRECTING.test(`${folder}/`)) continue;
  folders.set(folder, (folders.get(folder) ?? new Set()).add(path.replace(/^\//, "")));
}

/** Returns the text below the title bar, or the number of pictures and inputs if there is no text. */
const contentOf = (page: Page) =>
  currentPage(page).evaluate((top) => {
    const bars = [...top.querySelectorAll("h1")].map((heading) => heading.textContent ?? "");
    const text = bars.reduce((rest, title) => rest.replace(title, ""), top.textContent ?? "");
    return text.trim() || top.querySelectorAll("img, canvas, video, svg, input").length;
  });

for (const [folder, paths] of folders) {
  test(`opens every page in ${folder} and finds text or pictures on it, but nothing that a link claims`, async ({
    page,
    open,
    signIn,
  }) => {
    test.setTimeout(60_000 + 15_000 * paths.size);
    const faults: string[] = [];
    page.on("pageerror", (error) => faults.push(`${page.url()}: ${error.message}`));
    await signIn();
    for (const path of paths) {
      await open(path, query);
      // Wait for the page's own requests too: they begin after its code has loaded.
      await page.waitForLoadState("networkidle");
      await expect.poll(() => contentOf(page), path).toBeTruthy();
      await expect(page.getByText("页面建设中"), path).toHaveCount(0);
      if (path !== SHOWS_TITLE) await expect(page.getByText(CLAIM), path).toHaveCount(0);
    }
    expect(faults).toEqual([]);
  });
}

test("shows no number, name or amount that only a link contains", async ({ page, open, signIn }) => {
  await signIn();
  /** Every object has an entry with this name, which a page must not show as a text. */
  const key = "constructor";
  const links: [path: string, query: Record<string, string>][] = [
    ["pages/toolsPage/wxCustomerService", { orderNo: CLAIM }],
    ["pages/account/deductOrderAppeal", { orderNo: CLAIM, deductId: "1" }],
    ["pages/order/extraFeeList", { orderNo: CLAIM }],
    ["pages/identity/card", { price: "98765" }],
    ["pages/order/feeReviewTimeline", { track: JSON.stringify([`[2024-05-20 09:30] ${CLAIM}`]) }],
    ["pages/order/submitSuccessfully", { name: key }],
    ["pages/order/thirdOrderQuestion", { thirdPartyType: key }],
    ["pages/order/measuringDetailNew", { orderNo: "8600000005", id: key }],
    ["pages/user/withdrawSetting/bindSuccess", { type: key }],
    ["pages/school/classList", { subType: key }],
    ["pages/school/dravoRuleList", { type: key }],
    ["pages/school/examHistory", { type: key }],
  ];
  for (const [path, query] of links) {
    await open(path, query);
    await page.waitForLoadState("networkidle");
    await expect.poll(() => contentOf(page), path).toBeTruthy();
    const inputs = await currentPage(page)
      .locator("input")
      .evaluateAll((fields: HTMLInputElement[]) => fields.map(({ value }) => value));
    const shown = `${await currentPage(page).innerText()} ${inputs.join(" ")}`;
    expect(shown, path).not.toMatch(new RegExp(`${CLAIM}|98765|native code|出错`));
  }
});

test("offers to load a page again if the answer that it needs has no content", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  const body = JSON.stringify({ success: true, data: null });
  for (const [path, operation] of [
    ["pages/order/orderVerificationFinish", "getCustomerCheckConfig"],
    ["pages/partsShopping/partOrderFinishedConfirm", "partBuyRecordDetail"],
    ["pages/account/newWithdraw", "getBalanceWithdrawInfoNew"],
    ["pages/order/orderSettleDetail", "getSettleDetail"],
    ["pages/order/offerOrderRecordList", "offerOrderListConfig"],
    ["pages/planning/planningList", "serviceCalendar"],
    ["pages/dravoShop/dravoShop", "groupMallApi"],
    ["pages/partsShopping/buyParts", "partsMallSideBarApi"],
    ["pages/team/myTeamList", "team"],
  ]) {
    await otherSide("trouble", { operation, body });
    await open(path, { orderNo: "8600000005", id: "1" });
    await expect(button(currentPage(page), "重新加载"), path).toBeVisible();
  }
});

test("offers no payment of a stranger outside of the mini program", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  const requests = sentTo("queryWxPayJsApiParameters");
  await signIn();
  await open("pages/toolsPage/wxPayMiddlePage", { isFromApp: "true", curId: "stranger" });
  await expect(currentPage(page).getByText("请在小程序中使用微信支付")).toBeVisible();
  expect(requests).toEqual([]);
});
