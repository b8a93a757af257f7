import { computed, inject, provide, useId, type ComputedRef, type InjectionKey } from "vue";

/** What a field binds to its element, so that screen readers know it by its row. */
interface RowTies {
  id?: string;
  "aria-labelledby"?: string;
  "aria-describedby"?: string;
  "aria-invalid"?: boolean;
}

const tiesKey: InjectionKey<ComputedRef<RowTies>> = Symbol("row");
const noTies = computed<RowTies>(() => ({}));

/** Called by a row, which holds one field; gives the ids of its parts. */
export function provideFieldAria(isWrong: () => boolean) {
  const field = useId();
  const ids = { field, label: `${field}-label`, hint: `${field}-hint`, error: `${field}-error` };
  const ties = computed<RowTies>(() => ({
    id: ids.field,
    "aria-labelledby": ids.label,
    "aria-describedby": `${ids.hint} ${ids.error}`,
    "aria-invalid": isWrong() || undefined,
  }));
  provide(tiesKey, ties);
  return ids;
}

/** Empty where a field stands alone; it then needs an `aria-label`. */
export const useFieldAria = () => inject(tiesKey, noTies);
