import { $apis } from "@/apis";
import type { ApiResponse } from "@/apis/types";

interface Offer {
  orderNo: string;
  amount: string;
  comment?: string;
}

/**
 * Sends offers, each once. One whose answer was lost may stand all the same, and sent again it would
 * use up the only change that the engineer has; so the next call looks first.
 */
export function useOfferSender() {
  let mayStand = false;

  return async function sendOffer(offer: Offer) {
    if (mayStand && (await stands(offer))) {
      mayStand = false;
      return;
    }
    try {
      await $apis.orderOfferApi({ ...offer, serviceGuarantee: 1 });
      mayStand = false;
    } catch (failure) {
      mayStand = (failure as ApiResponse | undefined)?.success !== false;
      throw failure;
    }
  };
}

async function stands({ orderNo, amount }: Offer): Promise<boolean> {
  const { data } = await $apis.getOfferOrderDetailApi({ orderNo });
  return Number(data.orderDetail.amount) === Number(amount);
}
