import { expect, test } from "vitest";
import { hasOfferArrived } from "./orderFate";

test.each([
  ["a first offer that arrived", {}, { amount: "300" }, true],
  ["a first offer that was lost", {}, {}, false],
  ["a changed price", { amount: 280, canEditOffer: true }, { amount: 300, canEditOffer: false }, true],
  ["the old price still", { amount: 280, canEditOffer: true }, { amount: 280, canEditOffer: true }, false],
  ["a new message alone", { amount: 300, canEditOffer: true }, { amount: 300, canEditOffer: false }, true],
  ["a lost message", { amount: 300, canEditOffer: true }, { amount: 300, canEditOffer: true }, false],
])("detects whether an offer of 300 has arrived: %s", (_, before, now, arrived) => {
  expect(hasOfferArrived("300", before, now)).toBe(arrived);
});
