import type { OrderProduct } from "@/apis/records/order";

/** What the engineer will work on: "智能锁 K20 ×2、猫眼". Servers send an empty list as `{}`. */
export function describeProducts(products?: OrderProduct[] | Record<string, OrderProduct> | null): string {
  return Object.values(products ?? {})
    .filter((product) => product.productTypeName)
    .map(({ productTypeName, batch }) =>
      Number(batch) > 1 ? `${productTypeName} ×${batch}` : productTypeName,
    )
    .join("、");
}
