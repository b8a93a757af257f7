import { computed, ref, watch } from "vue";
import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { toast } from "@/common/utils/messages";
import { withLoadingMask } from "@/kit";
import { $store } from "@/store";
import type { Selection } from "./regionChoice";

export interface CityChoice {
  province: Selection;
  city: Selection;
}

/** The value that `ServicePopup` edits. The page stores it. */
export type PopupData = string | string[] | CityChoice | AreaNames;

/** Names of a service area, used to select it at the start in "serviceAreas". */
export interface AreaNames {
  province?: string;
  city?: string;
  district?: string | string[];
  street?: string[];
}

export type PopupDataChange =
  | { type: "equal"; value: string[] }
  | { type: "push"; value: string }
  /** `value` is the index of the entry to delete. */
  | { type: "delete"; value: number };

/** Time that the popup needs to slide out, in ms. */
const CLOSING_MS = 250;

/**
 * Holds the state of a page's `ServicePopup`. Render the popup only while `showPopupDelay` is true, so that it
 * starts empty each time.
 */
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

/** Returns the key of a service radius; empty if none is chosen, which the servers also write as 0. */
export const radiusKey = (radius?: NumberLike) => (radius && Number(radius) !== 0 ? String(radius) : "");

const texts = (keys: ServerList<NumberLike>) => listOf(keys).map(String);

/**
 * Loads the engineer's service profile. Pass `profile` to `Loaded`, and the whole result to `ServiceProfilePopup`,
 * which edits one field at a time. The stored profile is shown until the servers answer.
 */
export function useServiceProfile() {
  const { serviceBaseInfo: kept } = $store.state;
  const profile = useRecord<Partial<ServiceBaseInfo>>(async () => {
    const { data } = await $store.dispatch("getServiceBaseInfo");
    return data ?? {};
  }, kept.baseInfo && kept);
  const configs = computed(() => profile.record.value?.configs ?? {});
  const baseInfo = computed(() => {
    const { address, ...others } = profile.record.value?.baseInfo ?? {};
    // Show the address without the "|" between its stored parts.
    return { ...others, address: address?.replaceAll("|", "") };
  });
  const popup = useServicePopup();
  /** The saved values with which the popup starts, by its type. */
  const fields = computed<Record<string, PopupData>>(() => {
    const { serviceCategoryList, serviceOrderTypes, serviceRadius, address } = baseInfo.value;
    return {
      categoryList: texts(serviceCategoryList),
      orderTypes: texts(serviceOrderTypes),
      radiusList: [radiusKey(serviceRadius)].filter(Boolean),
      address: address ?? "",
    };
  });
  let started: string | undefined;

  function start(type: string) {
    popup.popupType.value = type;
    popup.popupData.value = fields.value[type];
    started = JSON.stringify(fields.value[type]);
  }

  async function showSelect(type: string) {
    // Load the current profile first: saving from an outdated one would undo changes made elsewhere.
    // If that fails, the page says why.
    if (!(await withLoadingMask("加载中", profile.reload))) return;
    start(type);
    popup.showPopup.value = true;
  }

  // The value may have been changed on a page above or on another phone. The open popup must not bring back the old one.
  watch(fields, (saved) => {
    const type = popup.popupType.value;
    if (!popup.showPopup.value || JSON.stringify(saved[type]) === started) return;
    start(type);
    toast("资料已在别处修改，请核对后再提交");
  });

  return { ...popup, profile, configs, baseInfo, showSelect };
}
