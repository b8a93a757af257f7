import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { useSubmit } from "@/common/submit";
import { events } from "@/kit";

const timesIn = (remarks: string[], remark: string) => remarks.filter((line) => line.includes(remark)).length;

interface RemarkForm {
  /** What had been noted when he began to write: he may write the same again. */
  notedBefore(): string[];
  /** Wherever he is by then. */
  after?(): unknown;
  /** Goes on from this page, if it is still in sight. */
  next?(message?: string): unknown;
}

/** Notes something on an order; `remarkAdded` tells the order's page before the servers do. */
export function useRemarkSubmit({ notedBefore, after, next }: RemarkForm) {
  return useSubmit({
    send: (orderNo: string, remark: string) => $apis.addServicesRemark({ orderNo, remark }),
    async hasHappened(orderNo, remark) {
      const { data } = await $apis.getOrderDetail({ orderNo });
      return timesIn(listOf(data.orderDetail.servicesRemark), remark) > timesIn(notedBefore(), remark);
    },
    after(_, orderNo, remark) {
      events.emit("remarkAdded", { orderNo, remark });
      return after?.();
    },
    next: next && ((answer) => next(answer?.msg)),
  });
}
