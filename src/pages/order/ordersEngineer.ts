import type { Order } from "@/apis/records/order";
import { useRecord } from "@/common/loading";
import { listedOrder } from "./operates/orderNow";
import { knownOrder } from "./orderCache";

/**
 * Loads the name of the engineer who has an order. Only the rows of the order list contain it, so until the answer, the
 * name from the list that the user comes from is shown.
 */
export function useOrdersEngineer(orderNo: string) {
  const { engineerName }: Partial<Order> = knownOrder(orderNo)?.answer.orderDetail ?? {};
  return useRecord(
    async () => ({ name: (await listedOrder(orderNo))?.engineerName }),
    engineerName ? { name: engineerName } : undefined,
  );
}
