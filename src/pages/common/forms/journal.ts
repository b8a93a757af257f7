import { reactive } from "vue";
import type { Attempt, Journal } from "@/common/submit";
import { $store } from "@/store";
import { useDraft } from "./draft";

type Kept = Pick<ReturnType<typeof useDraft>, "restored" | "save">;

/**
 * Creates a journal for `useSubmit` that stores the attempt as part of a draft. `access` reads and changes it
 * there.
 */
export const journalIn = <Args extends unknown[], Known>(
  kept: Kept,
  access: Journal<Args, Known>,
): Journal<Args, Known> => ({
  async read() {
    // Drafts belong to an engineer, so guests have none to wait for.
    if ($store.state.appCommonConfig.userInfo?.id) await kept.restored;
    return access.read();
  },
  async write(attempt) {
    await access.write(attempt);
    await kept.save();
  },
});

/**
 * Creates a journal for a step without a form. It remembers an attempt after an app restart, so that money never
 * moves twice. Steps with the same `place` share it.
 */
export function useJournal<Args extends unknown[], Known>(place: string): Journal<Args, Known> {
  const state = reactive<{ attempt?: Attempt<Args, Known> }>({});
  const kept = useDraft(`attempt/${place}`, state);
  return journalIn(kept, {
    read: async () => state.attempt as Attempt<Args, Known> | undefined,
    write: (attempt) => void Object.assign(state, { attempt }),
  });
}
