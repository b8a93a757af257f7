import { computed, nextTick, ref, watch, type Ref } from "vue";
import { readTyped } from "./readTyped";

/**
 * Connects an `input` with `text`, which gets what is typed, cleaned. Pass the result to `v-bind`. `maxlength` returns
 * the length to which the cleaned text is cut.
 */
export function useTypedText(
  text: Ref<string>,
  clean: (typed: string) => string,
  maxlength?: () => number | undefined,
) {
  /** What the field shows: the text as it is while the keyboard composes it, such as "１２０" in dictation. */
  const shown = ref(text.value);
  let isComposing = false;

  /** Shows what the page has stored, because the page may correct or refuse what was typed. */
  function showStored() {
    // A typed decimal point stays in a field for whole numbers: without it, "12.5" would become 125.
    if (!isComposing && shown.value !== `${text.value}.`) shown.value = text.value;
  }
  watch(text, showStored);

  async function onInput(event: Event) {
    ({ isComposing = false } = event as InputEvent);
    shown.value = readTyped(event, clean, maxlength?.());
    text.value = clean(shown.value).slice(0, maxlength?.());
    await nextTick();
    showStored();
  }

  const onBlur = () => (shown.value = text.value);
  return computed(() => ({ value: shown.value, onInput, onCompositionend: onInput, onBlur }));
}
