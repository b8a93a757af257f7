import type { Locator } from "@playwright/test";
import { accounts, button, expect, currentPage, tapUntil, test } from "./app";

const mobile = accounts.complete;

/**
 * The pages with a prize draw. `prizes` holds the results of two draws and the message for each; the answer
 * to the second draw is lost.
 */
const draws = [
  {
    campaign: "wheel",
    page: "luckyDraw/luckyDrawIndex",
    start: "抽奖",
    operation: "getOfferLottery",
    prizes: { 上门工具箱: "二等奖", "现金红包8.8元": "现金红包8.8元" },
    again: "开心收下",
    none: "您当前暂无抽奖机会",
  },
  {
    campaign: "grid",
    page: "offerOrderLimitActivity/offerOrderLimitActivity",
    start: "抽奖",
    operation: "marchLottery",
    prizes: { 谢谢参与: "谢谢参与", 智能门锁: "恭喜获得智能门锁" },
    none: "抽奖次数不足，无法抽奖",
  },
  {
    campaign: "furnitureFinish220624",
    page: "guaguaCard/index",
    start: "立即刮奖",
    operation: "lottery",
    prizes: { "5.8": "5.80元", "8.8×2": "现金红包17.6元" },
    again: "再刮一次",
    none: "暂无抽奖机会",
  },
  {
    campaign: "inviteEngineer220624",
    page: "flipDraw/index",
    start: "翻开第2张牌",
    operation: "lottery",
    prizes: { "2.8": "2.80元", "8.8×2": "17.60元" },
    again: "开心收下",
    none: "暂无抽奖机会",
  },
];

for (const { campaign, page: path, start, operation, prizes, again, none } of draws) {
  test(`shows the prizes drawn by the servers on ${path}, also when an answer is lost, and stops when no draws are left`, async ({
    page,
    open,
    signIn,
    otherSide,
    readPlatform,
    sentTo,
  }) => {
    await otherSide("leaveDraws", { mobile, campaign, count: 2 });
    await signIn();
    await open(`pages/activityPages/${path}`);
    const sent = sentTo(operation);
    const before = (await readDraws()).wins.length;

    for (const [prize, message] of Object.entries(prizes)) {
      await otherSide("settleDraw", { campaign, prize });
      const next = sent.length + 1;
      // Repeat the tap, because the cards take a moment to return to their places.
      await expect(async () => {
        if (sent.length < next) await button(page, start).tap({ timeout: 1000 });
        expect(sent).toHaveLength(next);
      }).toPass();
      await expect(page.getByText(message, { exact: true }).last()).toBeVisible({ timeout: 10_000 });
      if (again) await closeMessage(button(page, again));
      await otherSide("trouble", { operation, answerLost: true, times: 1 });
    }
    await otherSide("callOffTrouble");

    await tapUntil(page, start, page.getByText(none));
    await expect(currentPage(page)).toContainText("还可抽 0 次");
    expect(sent).toHaveLength(2);
    const { left, wins } = await readDraws();
    expect([left, wins.length - before]).toEqual([0, 2]);

    /** Closes the message about a prize. The message ignores taps for a moment, so that nobody misses it. */
    async function closeMessage(closeButton: Locator) {
      await expect(closeButton).toBeVisible();
      await expect(async () => {
        if (await closeButton.isVisible()) await closeButton.tap({ timeout: 1000 });
        await expect(closeButton).toBeHidden({ timeout: 1000 });
      }).toPass();
    }

    async function readDraws() {
      type Draws = Record<string, Record<string, { left: number; wins: unknown[] }>>;
      return (await readPlatform<Draws>("draws"))[mobile]?.[campaign] ?? { left: -1, wins: [] };
    }
  });
}

test("offers draws when the campaign's dates are missing, and loads the dates when the page is shown again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("trouble", { operation: "getLotteryConfig", status: 500 });
  await signIn();
  await open("pages/activityPages/guaguaCard/index");
  await expect(page.getByText("还可抽")).toBeVisible();
  await expect(currentPage(page)).toContainText("抽中现金红包");
  await expect(page.getByText("活动时间")).toBeHidden();
  await otherSide("callOffTrouble");
  await button(page, "抽奖记录").click();
  await expect(page.getByText("抽中奖品").first()).toBeVisible();
  await page.goBack();
  await expect(currentPage(page)).toContainText("活动时间");
});
