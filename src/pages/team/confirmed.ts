import { useDialogs } from "@/kit";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";

interface Question {
  title?: string;
  text: string;
  buttonConfirm: string;
  buttonCancel: string;
}

/** Returns a function that makes a change once the engineer has confirmed it. If the change fails, it asks again. */
export function useConfirmed() {
  const { ask } = useDialogs();
  return async (question: Question, change: () => Promise<boolean | undefined>) => {
    while ((await ask(HConfirm, question)) === "confirm") if (await change()) return;
  };
}
