import { computed, markRaw, reactive, ref, toRaw, watch } from "vue";
import { $apis } from "@/apis";
import type { HallList, HallSearch } from "@/apis/catalogue/hall";
import type { Paging } from "@/apis/records/common";
import type { HallOrder } from "@/apis/records/order";
import type { ApiResponse, NumberLike } from "@/apis/types";
import { taskList } from "@/config/map";
import { usePaging } from "@/common/loading";
import { $store } from "@/store";
import { cardKey } from "../hallCard";

export type HallTabType = (typeof taskList)[number]["type"];
export type HallTab = ReturnType<typeof useHallTab>;

type Loader = (
  request: Paging & HallSearch,
) => Promise<ApiResponse<HallList & { reOfferOrderCount?: NumberLike }>>;

const loaders: Record<HallTabType, Loader> = {
  grab: $apis.getCareFreeOrderList,
  offer: $apis.getOfferOrderList,
  exclusive: $apis.getExclusiveBargainList,
  other: $apis.getOtherCategoryOrders,
};

const PAGE_SIZE = 20;

/** Returns the index of the tab that is requested by its type or index, or 0. */
export function indexOfTab(asked = ""): number {
  const index = taskList.findIndex(({ type }, place) => type === asked || String(place) === asked);
  return Math.max(0, index);
}

/** Removes duplicates: new orders push others to the next page, where they are loaded a second time. */
const eachOnce = (orders: HallOrder[]) => [
  ...new Map(orders.map((order) => [cardKey(order), order])).values(),
];

/** Loads the orders of one hall tab page by page into the store, where other pages can update single cards. */
export function useHallTab(type: HallTabType) {
  const hint = ref("");
  const reOfferOrderCount = ref<NumberLike>(0);
  const isRenewing = ref(true);
  const search = ref<HallSearch>({});
  const isOpened = ref(false);
  let lastRequest = 0;

  const rows = computed({
    // Return records without reactivity, which is slow with hundreds of cards. Records are replaced, never changed.
    get: () => markRaw(toRaw($store.state.task_orderLists[type] ?? []).map(toRaw)),
    set(orders) {
      // After `forget`, the lists in the store may belong to another hall, so a late answer must not change them.
      if (isOpened.value) $store.commit("SET_TASK_ORDERLISTS", { type, orders: eachOnce(orders) });
    },
  });

  const paging = usePaging<HallOrder>(
    async (page) => {
      lastRequest += 1;
      const request = lastRequest;
      const { data } = await loaders[type]({ page, pageSize: PAGE_SIZE, ...search.value });
      // The list ignores a late answer, for example to an earlier search, so its other figures don't count either.
      if (request !== lastRequest) return data.orders;
      reOfferOrderCount.value = data.reOfferOrderCount ?? 0;
      if (data.closeCareFreeLeftTime) {
        hint.value = `因您的拒单行为，需在${data.closeCareFreeLeftTime}后才可重新接单！`;
      }
      return data.orders;
    },
    { size: PAGE_SIZE, rows, staysFresh: true },
  );

  // Follow the list's status, because `staysFresh` may replace the request of `reload` with another one.
  watch(
    paging.status,
    (status) => {
      if (status !== "loading") isRenewing.value = !isOpened.value;
    },
    { flush: "sync" },
  );

  function reload() {
    isOpened.value = true;
    isRenewing.value = true;
    return paging.reload();
  }

  return reactive({
    type,
    rows,
    status: paging.status,
    failure: paging.failure,
    hint,
    reOfferOrderCount,
    search,
    /** Whether the orders were requested since the tab was created or forgotten. */
    isOpened,
    /** Whether the first page of orders is being loaded. */
    isRenewing,
    more: paging.more,
    /** Repeats the request that failed: for the next page or, if the list is empty, for the first one. */
    retry: () => (rows.value.length ? paging.more() : reload()),
    reload,
    /** Loads the first page of orders when the tab is first opened, and again after `forget`. */
    open: async () => {
      if (!isOpened.value) await reload();
    },
    forget() {
      isOpened.value = false;
      isRenewing.value = true;
    },
    searchFor(fields: HallSearch) {
      search.value = fields;
      // Remove the old orders: if this request fails, they must not be shown under the new filters.
      rows.value = [];
      return reload();
    },
  });
}
