import { expect, test, vi } from "vitest";
import { hasOfferArrived, isCounterAnswerInPlace } from "./orderFate";

const getOrderDetail = vi.hoisted(() => vi.fn());
const getOrderList = vi.hoisted(() => vi.fn());
const offerOrderListApi = vi.hoisted(() => vi.fn());
vi.mock("@/apis", () => ({ $apis: { getOrderDetail, getOrderList, offerOrderListApi } }));

test.each<[string, 0 | 1, { isOwn: boolean; isOpen: boolean; isBusy?: true }, boolean | undefined]>([
  ["accepting won the order", 1, { isOwn: true, isOpen: false }, true],
  ["accepting was lost", 1, { isOwn: false, isOpen: true }, false],
  ["the merchant has chosen somebody else", 1, { isOwn: false, isOpen: false }, false],
  ["refusing has arrived", 0, { isOwn: false, isOpen: false }, true],
  ["refusing was lost", 0, { isOwn: false, isOpen: true }, false],
  ["the engineer refused, but has the order", 0, { isOwn: true, isOpen: false }, undefined],
  [
    "the same, while the servers are too busy to show it",
    0,
    { isOwn: true, isOpen: false, isBusy: true },
    undefined,
  ],
])("decides whether the answer to a merchant's price is in place: %s", async (_, agree, now, inPlace) => {
  getOrderDetail.mockImplementation(() =>
    now.isOwn && !now.isBusy ? Promise.resolve({}) : Promise.reject({ success: false }),
  );
  getOrderList.mockResolvedValue({ data: now.isOwn ? [{ orderNo: "QL1" }] : [] });
  offerOrderListApi.mockResolvedValue({ data: { list: now.isOpen ? [{ negotiateInfo: { id: "7" } }] : [] } });
  expect(await isCounterAnswerInPlace(7, agree, "QL1")).toBe(inPlace);
});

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
