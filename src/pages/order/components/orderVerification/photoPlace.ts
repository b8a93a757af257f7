import { onMounted } from "vue";
import { mixinLocation } from "@/config/mixin";
import { onShow, onUnload, usePage } from "@/kit";
import { $store } from "@/store";

const asText = (degrees: string | number) => (degrees === "" ? "" : Number(degrees).toFixed(6));

/**
 * Sends the phone's position with uploads, because the servers print it on the photos. Returns a function that reads
 * it.
 */
export function usePhotoPlace() {
  const page = usePage();
  const { longitude, latitude, getLocation } = mixinLocation();

  function setUploadPosition() {
    // If the position arrives after the page was closed, it must not be sent with later photos.
    if (longitude.value === "" || page.closed) return;
    $store.commit("SET_WRITE_OFF_ADDRESS", { longitude: longitude.value, latitude: latitude.value });
  }
  // Ignore failures: without a position, the servers print nothing on the photos.
  onMounted(() => void getLocation(true, false).then(setUploadPosition, () => {}));
  // Set the position again: another order's page, open above this one, may have changed it.
  onShow(setUploadPosition);
  onUnload(() => $store.commit("SET_WRITE_OFF_ADDRESS", {}));

  return () => ({ longitude: asText(longitude.value), latitude: asText(latitude.value) });
}
