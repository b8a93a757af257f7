import { ref, shallowRef, watch } from "vue";
import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { tellFailure } from "@/common/tellFailure";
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

const texts = (keys: ServerList<NumberLike>) => listOf(keys).map(String);

/** The engineer's service profile on a page, with the popup that edits one field of it at a time. */
export function useServiceProfile() {
  const configs = shallowRef<ServiceBaseInfo["configs"]>({});
  const baseInfo = shallowRef<ServiceBaseInfo["baseInfo"]>({});
  const popup = useServicePopup();
  let isLoaded = false;

  /** Keeps what was there when it fails. */
  async function getConfig() {
    try {
      const { data } = await $store.dispatch("getServiceBaseInfo");
      configs.value = data.configs ?? {};
      baseInfo.value = data.baseInfo ?? {};
      isLoaded = true;
    } catch (failure) {
      tellFailure(failure);
    }
  }

  async function showSelect(type: string) {
    // Without the record there is nothing to choose from, and a save could wipe what it holds.
    if (!isLoaded) await getConfig();
    if (!isLoaded) return;
    const { serviceCategoryList, serviceOrderTypes, serviceRadius, address } = baseInfo.value;
    const fields: Record<string, PopupData> = {
      categoryList: texts(serviceCategoryList),
      orderTypes: texts(serviceOrderTypes),
      radiusList: Number(serviceRadius) ? [String(serviceRadius)] : [],
      address: address ?? "",
    };
    popup.popupType.value = type;
    popup.popupData.value = fields[type];
    popup.showPopup.value = true;
  }

  return { ...popup, configs, baseInfo, getConfig, showSelect };
}
