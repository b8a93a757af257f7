import { expect, it } from "vitest";
import { distanceOf, isBeyond, remoteFeeOf, type RemoteFeeSettings } from "./remoteFeeApply";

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

it.each<[fee: string | number | undefined, RemoteFeeSettings, distance: string]>([
  ["18.75", { minDistance: 20, oneKmPrice: 1.5 }, "32.5"],
  [30, { minDistance: "10", oneKmPrice: "2" }, "25"],
  // The price per kilometre was lower when the engineer applied for the fee.
  ["18.75", { minDistance: 20, oneKmPrice: 200 }, ""],
  ["18.75", {}, ""],
  [undefined, { minDistance: 20, oneKmPrice: 1.5 }, ""],
])("finds the distance for which %s was paid at the rates %j: '%s'", (fee, settings, distance) => {
  expect(distanceOf(fee, settings)).toBe(distance);
});
