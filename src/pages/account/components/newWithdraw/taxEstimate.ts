import { ref, watch } from "vue";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { reportProgramError } from "@/kit";

const PAUSE_MS = 800;

/** The tax on an amount, asked for once the engineer has stopped typing; an answer for an older amount counts no more. */
export function useTaxEstimate(taxable: () => string, ask: (money: string) => Promise<NumberLike>) {
  /** None where it could not be had. */
  const tax = ref<NumberLike | undefined>(0);
  /** From the keystroke until the answer. */
  const isCalculating = ref(false);

  watch(taxable, (money, _before, onCleanup) => {
    isCalculating.value = toCents(money) > 0;
    if (!isCalculating.value) {
      tax.value = 0;
      return;
    }
    let isOld = false;
    const timer = setTimeout(async () => {
      const estimate = await ask(money).catch((reason) => {
        reportProgramError(reason);
        return undefined;
      });
      if (isOld) return;
      tax.value = estimate;
      isCalculating.value = false;
    }, PAUSE_MS);
    onCleanup(() => {
      isOld = true;
      clearTimeout(timer);
    });
  });
  return { tax, isCalculating };
}
