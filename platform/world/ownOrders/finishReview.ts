// Reviews after the completion, in which the platform can reject the serial number.
import { refuse } from "../../refusal";
import type { Order } from "../orders";
import { slice } from "../slice";

interface Review {
  isRejected: boolean;
  reason: string;
  sn: string;
}

export const finishReviewOf = slice<Order, Review>(() => ({ isRejected: false, reason: "", sn: "" }));

export function rejectFinish(order: Order, reason: string, sn: string) {
  Object.assign(finishReviewOf(order), { isRejected: true, reason, sn });
}

export function correctSerial(order: Order, sn: string) {
  const review = finishReviewOf(order);
  if (!review.isRejected) refuse("该订单无需修改序列号");
  if (sn.trim() === review.sn) refuse("新序列号与原序列号相同，请核对后重新提交");
  Object.assign(review, { isRejected: false, sn });
}
