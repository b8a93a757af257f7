import { ref } from "vue";
import { $apis } from "@/apis";
import type { OrderDetail } from "@/apis/records/order";
import { ORDERSTATUS } from "@/config/map";
import { onShow, reportProgramError, showModal, useOnceCurrent, withLoadingMask } from "@/kit";
import { backToOrder } from "./backToOrder";

/**
 * Returns which visit an order is at, as a text to compare: its appointment, and the ends of the visits at which the work
 * could not be finished.
 */
export const visitOf = ({ appointTime, failWorkInfo }: Pick<OrderDetail, "appointTime" | "failWorkInfo">) =>
  JSON.stringify([
    appointTime ?? "",
    ...Object.values(failWorkInfo ?? {}).map(({ installFailedTime }) => installFailedTime ?? ""),
  ]);

/** Keeps track of the visit that an order is at. For forms that are filled in at the customer's. */
export function useVisit(orderNo: string) {
  /** The visit (see `visitOf`); undefined until the order has been loaded. */
  const visit = ref<string>();
  const onceCurrent = useOnceCurrent();

  async function ask(): Promise<boolean> {
    const { orderDetail } = (await $apis.getOrderDetail({ orderNo })).data;
    visit.value = visitOf(orderDetail);
    return Number(orderDetail.status) !== ORDERSTATUS.CANCEL;
  }
  let loading: ReturnType<typeof ask> | undefined;
  /** Resolves with whether the order is open, and rejects if it can't be loaded. */
  const load = () => (loading ??= ask().finally(() => (loading = undefined)));
  onShow(() => void load().catch(reportProgramError));

  /**
   * Loads the visit right before something is submitted, and resolves with whether that still makes sense: if the order was
   * cancelled, says so and goes back to it. Rejects if the order can't be loaded. Then nothing must be sent, because the
   * customer may have signed for another visit.
   */
  async function isOpen(): Promise<boolean> {
    if (await withLoadingMask("提交中", load)) return true;
    await showModal({ content: "订单已取消，无需再提交", showCancel: false });
    onceCurrent(backToOrder);
    return false;
  }

  return { visit, load, isOpen };
}
