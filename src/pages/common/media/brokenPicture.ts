import { ref, watch } from "vue";

/** Returns a ref to set when a picture can't be loaded. It is false again as soon as the picture has another address. */
export function useBrokenPicture(address: () => unknown) {
  const isBroken = ref(false);
  watch(address, () => (isBroken.value = false));
  return isBroken;
}
