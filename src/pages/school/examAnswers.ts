import { computed, effectScope, ref, watch } from "vue";
import { wasRefused } from "@/apis/failureText";
import { reportProgramError } from "@/kit";

/** The chosen options by question id. Several options are joined without a separator, such as "AC". */
type Answers = Record<string, string>;

const RETRY_MS = 5000;

/**
 * Holds the answers to a paper. Each is sent at once, and again until it has arrived, also after the engineer has
 * left the page. Answers to the same question are sent one after the other, so that an old one cannot replace a
 * newer one. `keepUnsent` stores the answers that have not arrived yet.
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
  // Store unsent answers synchronously, because the app may be closed right after the tap. The effect scope keeps the
  // watcher after the page is closed.
  effectScope(true).run(() => watch(unsent, keepUnsent, { flush: "sync" }));

  const running = new Map<string, Promise<void>>();
  let retry: ReturnType<typeof setTimeout> | undefined;
  let isStopped = false;

  async function deliver(id: string) {
    while (!isStopped && id in unsent.value) {
      const answer = given.value[id] ?? "";
      try {
        await send(id, answer);
        arrived.value[id] = answer;
      } catch (reason) {
        reportProgramError(reason);
        // If the answer was refused, the engineer has seen why. It is sent once more with the next answer.
        if (!wasRefused(reason)) retryLater();
        return;
      }
    }
  }

  function push(id: string): Promise<void> {
    const request = running.get(id) ?? deliver(id).finally(() => running.delete(id));
    running.set(id, request);
    return request;
  }
  const pushAll = () => Promise.all(Object.keys(unsent.value).map(push));

  function retryLater() {
    clearTimeout(retry);
    if (!isStopped) retry = setTimeout(pushAll, RETRY_MS);
  }

  return {
    given,
    unsent,
    /** Starts with the servers' answers (`known`) and those that have not reached them yet (`kept`). */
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
    /** Waits for running requests, sends the rest once more, and returns whether all answers have arrived. */
    async settle(): Promise<boolean> {
      await Promise.all(running.values());
      await pushAll();
      return Object.keys(unsent.value).length === 0;
    },
    /** Sends no more answers. Call this when the session ends: the next engineer must not send them. */
    stop() {
      isStopped = true;
      clearTimeout(retry);
    },
    /** Drops unsent answers once the paper has been handed in. */
    end() {
      given.value = { ...arrived.value };
    },
  };
}
