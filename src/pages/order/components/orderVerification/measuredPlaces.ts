import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";

/** What the servers have by now: after a lost answer only they know whether a place has come or gone. */
export async function measuredPlaces(orderNo: string): Promise<string[]> {
  const { data } = await $apis.getWriteOffInfo({ orderNo });
  return listOf(data?.productInfo).map(({ productCode = "" }) => productCode);
}
