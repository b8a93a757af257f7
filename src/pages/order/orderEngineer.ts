import type { Order } from "@/apis/records/order";
import { useRecord } from "@/common/loading";
import { listedOrder } from "./operates/orderNow";
import { knownOrder } from "./orderCache";

/**
 * Loads the name of the engineer who has an order. Only the rows of order lists contain this name. Until the answer, that
 * of the last list is shown.
 */
export function useOrderEngineer(orderNo: string) {
  const { engineerName }: Partial<Order> = knownOrder(orderNo)?.answer.orderDetail ?? {};
  return useRecord(
    async () => ({ name: (await listedOrder(orderNo))?.engineerName }),
    engineerName ? { name: engineerName } : undefined,
  );
}
