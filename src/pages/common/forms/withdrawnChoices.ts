import { computed, watch } from "vue";
import { isOffered, type Key, type Options } from "./options";

/**
 * Calls `drop` with choices of a draft or record that the servers no longer offer, as soon as the options are known.
 * Such a choice counts as not made: the form must ask again and never send it. `ChoiceInput` does this by itself.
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
