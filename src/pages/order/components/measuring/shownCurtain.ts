import { computed, ref } from "vue";
import type { Areas } from "./curtains";

/** Selects which of an order's measured curtains the page shows. */
export function useShownCurtain(areas: () => Areas) {
  const areaName = ref("");
  const position = ref("");
  const area = computed(() => areas()[areaName.value]);
  const positions = computed(() => Object.keys(area.value?.curtains ?? {}));
  const curtain = computed(() => area.value?.curtains[position.value]);

  function show(name = "", at?: string) {
    areaName.value = name;
    position.value = at ?? positions.value[0] ?? "";
  }
  return { areaName, position, area, positions, curtain, show };
}
