import { computed, ref, watch } from "vue";
import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { $store } from "@/store";
import type { Selection } from "./regionChoice";

export interface CityChoice {
  province: Selection;
  city: Selection;
}

/** What the service profile popup edits; the page owns it. */
export type PopupData = string | string[] | CityChoice | AreaNames;

/** A service area by its names; "serviceAreas" chooses them beforehand. */
export interface AreaNames {
  province?: string;
  city?: string;
  district?: string | string[];
  street?: string[];
}

export type PopupDataChange =
  | { type: "equal"; value: string[] }
  | { type: "push"; value: string }
  /** The place in the list. */
  | { type: "delete"; value: number };

/** How long the popup needs to slide out. */
const CLOSING_MS = 250;

/** What a page keeps for `servicePopup`. It mounts it while `showPopupDelay` holds: each opening starts anew. */
export function useServicePopup() {
  const showPopup = ref(false);
  const showPopupDelay = ref(false);
  const popupType = ref("");
  const popupData = ref<PopupData>();

  watch(showPopup, (open, _before, onCleanup) => {
    if (open) return void (showPopupDelay.value = true);
    const removal = setTimeout(() => (showPopupDelay.value = false), CLOSING_MS);
    onCleanup(() => clearTimeout(removal));
  });

  function changePopupData({ type, value }: PopupDataChange) {
    const chosen = Array.isArray(popupData.value) ? popupData.value : [];
    if (type === "equal") popupData.value = value;
    if (type === "push") popupData.value = [...chosen, value];
    if (type === "delete") popupData.value = chosen.filter((_key, index) => index !== value);
  }

  return { showPopup, showPopupDelay, popupType, popupData, changePopupData };
}

/** Its key in the servers' list; empty where none is chosen, which they also write as 0. */
export const radiusKey = (radius?: NumberLike) => (radius && Number(radius) !== 0 ? String(radius) : "");

const texts = (keys: ServerList<NumberLike>) => listOf(keys).map(String);

/**
 * The engineer's service profile on a page: `profile` is for `Loaded`, the whole for `ServiceProfilePopup`, which
 * edits one field of it at a time. What the store has kept is shown until the servers answer.
 */
export function useServiceProfile() {
  const { serviceBaseInfo: kept } = $store.state;
  let isFresh = false;
  const profile = useRecord<Partial<ServiceBaseInfo>>(async () => {
    const { data } = await $store.dispatch("getServiceBaseInfo");
    isFresh = true;
    return data ?? {};
  }, kept.baseInfo && kept);
  const configs = computed(() => profile.record.value?.configs ?? {});
  const baseInfo = computed(() => {
    const { address, ...others } = profile.record.value?.baseInfo ?? {};
    // It is saved in parts.
    return { ...others, address: address?.replaceAll("|", "") };
  });
  const popup = useServicePopup();

  async function showSelect(type: string) {
    // A save over an old record would bring back what he has changed elsewhere.
    if (!isFresh) await profile.reload();
    if (!isFresh) return;
    const { serviceCategoryList, serviceOrderTypes, serviceRadius, address } = baseInfo.value;
    const fields: Record<string, PopupData> = {
      categoryList: texts(serviceCategoryList),
      orderTypes: texts(serviceOrderTypes),
      radiusList: [radiusKey(serviceRadius)].filter(Boolean),
      address: address ?? "",
    };
    popup.popupType.value = type;
    popup.popupData.value = fields[type];
    popup.showPopup.value = true;
  }

  return { ...popup, profile, configs, baseInfo, showSelect };
}
