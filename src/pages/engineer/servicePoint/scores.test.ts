import { expect, it } from "vitest";
import { averageText, scoreRecords } from "./scores";

it.each([
  [87, "87"],
  ["100", "100"],
  [87.456, "87.46"],
  ["87.5", "87.50"],
])("shows an average of %s as %s", (score, text) => {
  expect(averageText(score)).toBe(text);
});

it("lists the scored orders in the servers' order, each with the time of its first event", () => {
  const event = { score: -3, description: "迟到" };
  const list = {
    "8700000002": { pointTotal: -3, scoreDetail: { "2024-05-20 10:00": event, "2024-05-20 12:00": event } },
    "8700000001": { pointTotal: 0, scoreDetail: {} },
  };
  expect(scoreRecords({ list })).toMatchObject([
    { orderNo: "8700000002", date: "2024-05-20 10:00", point: -3 },
    { orderNo: "8700000001", date: "", point: 0 },
  ]);
});
