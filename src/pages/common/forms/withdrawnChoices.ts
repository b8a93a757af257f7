import { computed, watch } from "vue";
import { isOffered, type Key, type Options } from "./options";

/**
 * Calls `drop` with saved choices that the servers no longer offer, as soon as the options are known. Such a choice
 * counts as not made: the form must ask again and never send it. `ChoiceInput` already does this.
 */
export function dropWithdrawnChoices(
  chosen: () => Key[],
  options: () => Options | undefined,
  drop: (withdrawn: Key[]) => unknown,
) {
  const withdrawn = computed(() => chosen().filter((key) => key !== "" && !isOffered(key, options())));
  watch(
    () => withdrawn.value.join(),
    (found) => found && drop(withdrawn.value),
    { immediate: true },
  );
}
