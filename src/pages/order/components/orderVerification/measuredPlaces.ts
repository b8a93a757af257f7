import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";

/**
 * Loads the names of an order's measuring positions from the servers. After a lost answer, this shows whether one was
 * added or removed.
 */
export async function measuredPlaces(orderNo: string): Promise<string[]> {
  const { data } = await $apis.getWriteOffInfo({ orderNo });
  return listOf(data?.productInfo).map(({ productCode = "" }) => productCode);
}
