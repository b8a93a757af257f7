import type { OrderProduct } from "@/apis/records/order";
import { listOf, type ServerList } from "@/apis/serverList";

/** Returns the products of an order as text: "智能锁 K20 ×2、猫眼". */
export function describeProducts(products: ServerList<OrderProduct>): string {
  return listOf(products)
    .filter((product) => product.productTypeName)
    .map(({ productTypeName, batch }) =>
      Number(batch) > 1 ? `${productTypeName} ×${batch}` : productTypeName,
    )
    .join("、");
}
