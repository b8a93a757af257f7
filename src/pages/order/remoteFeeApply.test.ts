import { expect, it } from "vitest";
import { isBeyond, remoteFeeOf, type RemoteFeeSettings } from "./remoteFeeApply";

it.each<[distance: string, RemoteFeeSettings, fee: string, isBeyond: boolean]>([
  ["25", { minDistance: "10", oneKmPrice: "2" }, "30.00", true],
  ["10", { minDistance: 10, oneKmPrice: 2 }, "0.00", false],
  ["9.9", { minDistance: 10, oneKmPrice: 2 }, "0.00", false],
  // Compared as texts, "9" would be greater than "10".
  ["9", { minDistance: "10", oneKmPrice: "2" }, "0.00", false],
  ["0.25", { minDistance: 0, oneKmPrice: 0.5 }, "0.13", true],
  ["20.3", { minDistance: 20.1, oneKmPrice: 1.005 }, "0.20", true],
  ["", { minDistance: 10, oneKmPrice: 2 }, "0.00", false],
  ["1", {}, "0.00", true],
])("calculates the remote fee: %s km with %j pay %s", (distance, settings, fee, beyond) => {
  expect([remoteFeeOf(distance, settings), isBeyond(distance, settings)]).toEqual([fee, beyond]);
});
