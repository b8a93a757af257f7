import { onMounted } from "vue";
import { mixinLocation } from "@/config/mixin";
import { onShow, onUnload } from "@/kit";
import { $store } from "@/store";

const asText = (degrees: string | number) => (degrees === "" ? "" : Number(degrees).toFixed(6));

/** The servers print on the page's photos where they were taken; answers that place for the record. */
export function usePhotoPlace() {
  const { longitude, latitude, getLocation } = mixinLocation();

  function tellUploads() {
    if (longitude.value === "") return;
    $store.commit("SET_WRITE_OFF_ADDRESS", { longitude: longitude.value, latitude: latitude.value });
  }
  // Without a place the photos carry none.
  onMounted(() => void getLocation(true, false).then(tellUploads, () => {}));
  // Another order's page may have lain over this one.
  onShow(tellUploads);
  onUnload(() => $store.commit("SET_WRITE_OFF_ADDRESS", {}));

  return () => ({ longitude: asText(longitude.value), latitude: asText(latitude.value) });
}
