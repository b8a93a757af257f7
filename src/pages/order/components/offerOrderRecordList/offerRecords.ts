import { reactive } from "vue";
import { $apis } from "@/apis";
import type { HallOrder } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import { usePaging } from "@/common/loading";

/** Messages for the tabs whose orders can no longer be opened. */
const REFUSALS: Record<string, string | undefined> = {
  hasClosed: "该订单已关闭",
  dispatchOthers: "该订单已指派其他师傅",
};

/** Loads the engineer's offers of one tab. The servers send them all at once. */
export function useOfferRecords({ key, name = key }: { key: string; name?: string }) {
  const { rows, status, failure, reload } = usePaging<HallOrder>(
    async () => {
      const { data } = await $apis.offerOrderListApi({ type: key });
      return listOf(data.list).map((order) => ({
        ...order,
        curOfferOrderType: key,
        hasRefuseReason: REFUSALS[key],
      }));
    },
    { size: Infinity },
  );

  return reactive({
    key,
    name,
    rows,
    status,
    failure,
    reload,
  });
}
