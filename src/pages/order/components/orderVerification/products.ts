import type { OrderProduct } from "@/apis/records/order";
import type { NameByCode } from "@/apis/records/common";

/** Returns the full name of a product: brand, type, model and name. */
export function productName(product: OrderProduct = {}, typeNames: NameByCode = {}): string {
  const { productBrand, productType, productModel, productName: name, productTypeName = "" } = product;
  const type = typeNames[String(productType)];
  return [productBrand, type, productModel, name].filter(Boolean).join("") || productTypeName;
}

/** Returns a product name that is short enough for a tab. */
export const tabName = (product: OrderProduct = {}, isMeasuring: boolean): string =>
  (isMeasuring ? product.productCode : product.安装位置 || product.productTypeName) ||
  productName(product) ||
  product.productCode ||
  "";
