import { computed, ref, watch } from "vue";
import { wasRefused } from "@/apis/failureText";
import { reportProgramError } from "@/kit";
import { $store } from "@/store";

/** Options by the keys of their questions, joined without anything between. */
type Answers = Record<string, string>;

const RETRY_MS = 5000;
/** One for the app: who opens his paper again has the same answers there. */
let retry: ReturnType<typeof setTimeout> | undefined;

// They never go out in the name of whoever signs in next.
watch(
  () => $store.state.token,
  () => clearTimeout(retry),
  { flush: "sync" },
);

/**
 * What has been chosen on a paper. Each answer goes out at once, and again until it has arrived, also when the page has
 * been left. Of one question only one is on its way at a time: it could overtake a later one.
 */
export function useAnswers(
  send: (questionId: string, answer: string) => Promise<unknown>,
  keepUnsent: (unsent: Answers) => void,
) {
  const given = ref<Answers>({});
  const arrived = ref<Answers>({});
  const unsent = computed(() =>
    Object.fromEntries(Object.entries(given.value).filter(([id, answer]) => answer !== arrived.value[id])),
  );
  // At once: the app may be killed right after the tap.
  watch(unsent, keepUnsent, { flush: "sync" });

  const onTheWay = new Map<string, Promise<void>>();

  async function deliver(id: string) {
    while (id in unsent.value) {
      const answer = given.value[id] ?? "";
      try {
        await send(id, answer);
        arrived.value[id] = answer;
      } catch (reason) {
        reportProgramError(reason);
        // Refused, it has been told why, and goes out once more with the next one.
        if (!wasRefused(reason)) retryLater();
        return;
      }
    }
  }

  function push(id: string): Promise<void> {
    const running = onTheWay.get(id) ?? deliver(id).finally(() => onTheWay.delete(id));
    onTheWay.set(id, running);
    return running;
  }
  const pushAll = () => Promise.all(Object.keys(unsent.value).map(push));

  function retryLater() {
    clearTimeout(retry);
    retry = setTimeout(pushAll, RETRY_MS);
  }

  return {
    given,
    unsent,
    /** `known` is what the servers have, `kept` what had not reached them before. */
    begin(known: Answers, kept: Answers = {}) {
      clearTimeout(retry);
      arrived.value = { ...known };
      given.value = { ...known, ...kept };
      void pushAll();
    },
    choose(id: string, answer: string) {
      given.value[id] = answer;
      void pushAll();
    },
    /** Waits for what is under way, sends the rest once more, and resolves with whether all has arrived. */
    async settle(): Promise<boolean> {
      await Promise.all(onTheWay.values());
      await pushAll();
      return Object.keys(unsent.value).length === 0;
    },
    /** The paper has been handed in. */
    end() {
      given.value = { ...arrived.value };
    },
  };
}
