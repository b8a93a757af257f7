import { expect, test } from "vitest";
import { historyOf } from "./orderHistory";

test("lists an order's history, latest first, with the complete texts", () => {
  const serviceTrackHistory = [
    "[2024-05-20 09:30:00] 接单成功",
    "[2024-05-21 10:00 +8] 备注：[急] 请先打电话",
    "[2024-05-22] ",
    "[2024-05-23 11:00",
  ];
  expect(historyOf({ serviceTrackHistory })).toEqual([
    { time: "2024-05-23 11:00", title: "" },
    { time: "2024-05-22 ", title: "" },
    { time: "2024-05-21 10:00", title: "备注：[急] 请先打电话" },
    { time: "2024-05-20 09:30:00", title: "接单成功" },
  ]);
  expect(historyOf({})).toEqual([]);
});
