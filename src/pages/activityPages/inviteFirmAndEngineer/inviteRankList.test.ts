/*
 * Checks that membership days appear in a reward only if their number isn't zero, whether it comes
 * as 0, "0" or not at all.
 */
import { expect, test } from "vitest";
import { rewardText } from "./inviteRankList";

test.each([
  ["12.5", 30, "12.5元现金+30天会员"],
  ["8", 0, "8元现金"],
  ["8", "0", "8元现金"],
  ["8", undefined, "8元现金"],
])("shows a reward of %s yuan and %s days as %s", (shareFee, shareCardDays, text) => {
  expect(rewardText({ name: "陈师傅", shareFee, shareCardDays })).toBe(text);
});
