import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { events } from "@/kit";

interface Remark {
  orderNo: string;
  remark: string;
}

const loadRemarks = async (orderNo: string) =>
  listOf((await $apis.getOrderDetail({ orderNo })).data.orderDetail.servicesRemark);

/**
 * Adds a remark to an order: options for `useSubmit` or `createSubmit`. `remarkAdded` shows it on the order's page at
 * once.
 */
export const remarkStep = {
  send: (remark: Remark) => $apis.addServicesRemark(remark),
  known: ({ orderNo }: Remark) => loadRemarks(orderNo),
  /** Counts equal remarks, because the engineer may write the same text twice. */
  async wasReceived({ orderNo, remark }: Remark, before: string[]) {
    const times = (remarks: string[]) => remarks.filter((line) => line.includes(remark)).length;
    return times(await loadRemarks(orderNo)) > times(before);
  },
  after: (_answer: unknown, remark: Remark) => events.emit("remarkAdded", remark),
};
