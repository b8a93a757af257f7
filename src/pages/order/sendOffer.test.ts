import { expect, test, vi } from "vitest";
import { useOfferSender } from "./sendOffer";

const orderOfferApi = vi.hoisted(() => vi.fn());
const getOfferOrderDetailApi = vi.hoisted(() => vi.fn());
vi.mock("@/apis", () => ({ $apis: { orderOfferApi, getOfferOrderDetailApi } }));

test("an offer whose answer was lost is not sent again, but the same price may be offered anew later", async () => {
  const send = useOfferSender();
  const offer = { orderNo: "86001", amount: "300" };
  getOfferOrderDetailApi.mockResolvedValue({ data: { orderDetail: { amount: 300 } } });

  orderOfferApi.mockRejectedValueOnce({ isNetworkFailure: true });
  await expect(send(offer)).rejects.toBeDefined();
  await send(offer);
  expect(orderOfferApi).toHaveBeenCalledTimes(1);

  await send(offer);
  expect(orderOfferApi).toHaveBeenCalledTimes(2);
});
