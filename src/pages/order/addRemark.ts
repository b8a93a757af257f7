import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { events } from "@/kit";

interface Remark {
  orderNo: string;
  remark: string;
}

const remarksOn = async (orderNo: string) =>
  listOf((await $apis.getOrderDetail({ orderNo })).data.orderDetail.servicesRemark);

/** Notes something on an order, for `useSubmit` or `handIn`; `remarkAdded` tells the order's page before the servers do. */
export const remarkStep = {
  send: (remark: Remark) => $apis.addServicesRemark(remark),
  known: ({ orderNo }: Remark) => remarksOn(orderNo),
  /** He may write the same again. */
  async wasReceived({ orderNo, remark }: Remark, before?: string[]) {
    const times = (remarks: string[]) => remarks.filter((line) => line.includes(remark)).length;
    return before && times(await remarksOn(orderNo)) > times(before);
  },
  after: (_answer: unknown, remark: Remark) => events.emit("remarkAdded", remark),
};
