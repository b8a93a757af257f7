import { $apis } from "@/apis";
import { isPickedByHand, type Report } from "./report";

/** Returns the name of the lock under repair; empty until it was found or, if necessary, picked by the engineer. */
const nameOfProduct = (report: Report) =>
  (isPickedByHand(report) ? report.pickedProduct : report.product.name) ?? "";

/** Loads the repair items of a product into the report, unless it already has some. */
export async function loadTarget(report: Report, targetName = nameOfProduct(report)) {
  if (!targetName || report.target) return;
  const { serial, pickedProduct } = report;
  const { data } = await $apis.getRepairTargetItemsApi({ targetName });
  const isSameProduct = report.serial === serial && report.pickedProduct === pickedProduct;
  if (isSameProduct) report.target = data;
}
