// The filled completion form, which is stored while the customer still has to accept the work.
import type { ServerRecord } from "@/apis/types";
import { FILLED_FORM } from "@/config/writeOffBody";
import { storage } from "@/kit";

/** Returns whether the stored form is for this order. */
export const hasFilledForm = (orderNo: string) =>
  String((storage.get<ServerRecord>(FILLED_FORM) || {}).orderNo) === orderNo;

/** Deletes the stored form if it is for this order, because it contains customer data. */
export function forgetFilledForm(orderNo: string) {
  if (hasFilledForm(orderNo)) storage.remove(FILLED_FORM);
}
