/*
 * Checks which kind of fee follows from an order's fee fields.
 */
import { expect, it } from "vitest";
import { feeKindOf } from "./feeKind";

// Numbers may arrive as strings; an empty or missing `baseFee` means no charge, even with
// `refitFee` 2.
it.each([
  [{ baseFee: 1, refitFee: 2 }, "改装自费"],
  [{ baseFee: 1, refitFee: 1, refitFeeHint: 1 }, undefined],
  [{ baseFee: "2", refitFeeHint: "1" }, "客户自费"],
  [{ baseFee: 2, refitFee: 2 }, "基础自费"],
  [{ baseFee: 0, refitFee: 2 }, undefined],
  [{ baseFee: "", refitFeeHint: 1 }, undefined],
  [{ refitFee: 2 }, undefined],
])("returns what the customer pays for an order with %o: %s", (fees, kind) =>
  expect(feeKindOf(fees)).toBe(kind),
);
