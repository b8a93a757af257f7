import { useDialogs } from "@/kit";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";

interface Words {
  title?: string;
  text: string;
  buttonConfirm: string;
  buttonCancel: string;
}

/** Asks the engineer before a change, and again when it has failed. */
export function useConfirmed() {
  const { ask } = useDialogs();
  return async (message: Words, change: () => Promise<boolean | undefined>) => {
    while ((await ask(HConfirm, message)) === "confirm") if (await change()) return;
  };
}
