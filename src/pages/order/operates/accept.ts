/*
 * Builds the operation that accepts an order without a dialog; it is a hook, so `useOrderOperates`
 * calls it during setup.
 */
import { $apis } from "@/apis";
import { useSubmit } from "@/common/submit";
import { ORDERSTATUS } from "@/config/map";
import { orderNow } from "./orderNow";
import type { Operation, Work } from "./work";

export function useAcceptOrder(): Operation {
  const { submit } = useSubmit({
    send: ({ orderNo }: Work) => $apis.acceptOrder({ orderNo }),
    // Loads the order again, because the one in `work` predates the request.
    isInPlace: async ({ orderNo }) => (await orderNow(orderNo)).status === ORDERSTATUS.ACCEPT,
    after: (_answer, work) => work.changed(),
    done: "接单成功",
  });
  return submit;
}
