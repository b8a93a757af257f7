import { computed, ref, shallowRef, watch } from "vue";
import { onBackKey } from "@/kit";
import { toast } from "@/common/utils/messages";

/**
 * Holds the state of a dialog about a record that others can change, such as a merchant's price. `find` returns what
 * the dialog shows, or undefined if the record is gone. As soon as that differs from what was shown when the dialog
 * opened, the dialog closes and `notice` says why. `content` stays until the dialog has faded.
 */
export function useRecordDialog<Content, Key = void>(
  find: (key: Key) => Content | undefined,
  notice: string,
) {
  const isOpen = ref(false);
  const opened = shallowRef<{ key: Key; content: Content; text: string }>();
  const close = () => void (isOpen.value = false);
  onBackKey(() => isOpen.value, close);

  function open(key: Key) {
    const content = find(key);
    if (content === undefined) return toast(notice);
    opened.value = { key, content, text: JSON.stringify(content) };
    isOpen.value = true;
  }

  watch(
    () => isOpen.value && opened.value && JSON.stringify(find(opened.value.key)) !== opened.value.text,
    (isOutdated) => {
      if (!isOutdated) return;
      close();
      toast(notice);
    },
  );

  return { isOpen, content: computed(() => opened.value?.content), open, close };
}
