import { computed, inject, provide, useId, type ComputedRef, type InjectionKey } from "vue";

/**
 * Attributes that a field binds to its element, so that screen readers connect it with the label, hint and error of
 * its row.
 */
interface FieldAria {
  id?: string;
  "aria-labelledby"?: string;
  "aria-describedby"?: string;
  "aria-invalid"?: boolean;
}

const ariaKey: InjectionKey<ComputedRef<FieldAria>> = Symbol("row");
const noAria = computed<FieldAria>(() => ({}));

/** Provides the `FieldAria` attributes to the field inside a row. Returns the ids for the row's own elements. */
export function provideFieldAria(isWrong: () => boolean) {
  const field = useId();
  const ids = { field, label: `${field}-label`, hint: `${field}-hint`, error: `${field}-error` };
  const fieldAria = computed<FieldAria>(() => ({
    id: ids.field,
    "aria-labelledby": ids.label,
    "aria-describedby": `${ids.hint} ${ids.error}`,
    "aria-invalid": isWrong() || undefined,
  }));
  provide(ariaKey, fieldAria);
  return ids;
}

/**
 * Returns the attributes that the row provides. Outside a row they are empty, and the field needs an `aria-label`.
 */
export const useFieldAria = () => inject(ariaKey, noAria);
