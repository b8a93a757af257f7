import { ref, watch } from "vue";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { reportProgramError } from "@/kit";

const PAUSE_MS = 800;

/** Requests the tax on an amount once the engineer has stopped typing, and ignores answers for older amounts. */
export function useTaxEstimate(taxable: () => string, ask: (money: string) => Promise<NumberLike>) {
  /** The tax in yuan; undefined if the request failed. */
  const tax = ref<NumberLike | undefined>(0);
  /** True from a change of the amount until the servers have sent the tax or the request has failed. */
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
