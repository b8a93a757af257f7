import { expect, it } from "vitest";
import { handleTimeline } from "./feeReviewTimeline";

it.each<[string, string, [time: string | undefined, title: string][]]>([
  [
    "newest first",
    '["[2024-05-20 09:30] 提交申请", "[2024-05-21 10:00] 审核通过"]',
    [
      ["2024-05-21 10:00", "审核通过"],
      ["2024-05-20 09:30", "提交申请"],
    ],
  ],
  ["a date without time", '["[2024-05-20] 提交申请"]', [["2024-05-20", "提交申请"]]],
  ["no text", '["[2024-05-20 09:30]"]', [["2024-05-20 09:30]", ""]]],
  ["no list", '{"0": "[2024-05-20 09:30] 提交申请"}', []],
  ["no texts", "[1, null]", []],
  ["no JSON", "[2024-05-20 09:30] 提交申请", []],
])("reads the review steps of a fee: %s", (_, track, expected) => {
  expect(handleTimeline(track).map(({ time, title }) => [time, title])).toEqual(expected);
});
