import type { OrderProduct } from "@/apis/records/order";
import { listOf, type ServerList } from "@/apis/serverList";

/** What the engineer will work on: "智能锁 K20 ×2、猫眼". */
export function describeProducts(products: ServerList<OrderProduct>): string {
  return listOf(products)
    .filter((product) => product.productTypeName)
    .map(({ productTypeName, batch }) =>
      Number(batch) > 1 ? `${productTypeName} ×${batch}` : productTypeName,
    )
    .join("、");
}
