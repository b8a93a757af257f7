/*
 * Checks the reward tiers at, between and beyond their limits, with counts given as numbers,
 * strings or undefined.
 */
import { expect, test } from "vitest";
import { lossByClaiming, nextTier, priceNeedList, rewardFor } from "./limitTimeActivity";

const { invitePrice, orderPrice } = priceNeedList;

// Reaching a count exactly is enough: "3" earns 30 yuan and the next tier is 5. Between tiers the
// lower one pays, so 12 finished invitations still earn 50, the highest reward.
test.each([
  [invitePrice, undefined, 0, 1],
  [invitePrice, 2, 10, 3],
  [invitePrice, "3", 30, 5],
  [invitePrice, 12, 50, undefined],
  [orderPrice, 9, 0, 10],
  [orderPrice, 20, 50, 30],
  [orderPrice, 45, 80, undefined],
])("in the tiers %j, a count of %s earns %s yuan, and the next tier needs %s", (tiers, done, price, more) => {
  expect(rewardFor(tiers, done)).toBe(price);
  expect(nextTier(tiers, done)?.count).toBe(more);
});

test.each([
  [1, /现在领取10元后，.*不能领取30元、50元奖励/],
  ["3", /现在领取30元后，.*不能领取50元奖励/],
  [5, undefined],
])("warns which rewards are lost by claiming with %s invited engineers", (done, loss) => {
  expect(lossByClaiming(invitePrice, done)).toEqual(loss && expect.stringMatching(loss));
});
