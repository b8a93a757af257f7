import { inject, provide, reactive, type InjectionKey } from "vue";
import { useSubmit, type Attempt, type Step } from "@/common/submit";
import { getObject } from "@/common/utils/files";
import { onUnload, reportProgramError } from "@/kit";
import { $store } from "@/store";
import { useUnsentFiles } from "../media/unsentFiles";
import { useDraft } from "./draft";
import { useFormCheck, type Question } from "./formCheck";
import { journalIn } from "./journal";

interface Settings {
  /** For a form that begins with what the servers know: whether that stands in it. */
  isLoaded?: () => boolean;
  /** Fields that never stay on the phone, such as codes and passwords; nor does what is handed in with them. */
  secrets?: string[];
  /** Told while a photo is on its way. */
  waiting?: string;
  /** Kept only for an app that ends over it: who leaves the page has changed his mind. */
  endsWithPage?: boolean;
}

interface HandIn<Given extends unknown[], Body, Answer, Known> extends Omit<
  Step<[Body], Answer, Known>,
  "journal"
> {
  /** What goes out, as the form is at the tap; `submit` hands on what it is given. */
  body(...given: Given): Body;
}

const deletePicture = (address: string) => $store.dispatch("removeOssObject", address);

const removedKey: InjectionKey<(address: string, isNew?: boolean) => unknown> = Symbol("removed pictures");

/**
 * Deletes a stored picture that was taken out of a form, once nothing on the servers names it any more. A new one, that
 * came into the storage from this form, goes at once if nothing can have been sent yet.
 */
export const useRemovedPictures = () => inject(removedKey, deletePicture);

/**
 * A form of the calling page. Whatever the engineer enters or picks stays on the phone, under its `place`
 * ("partsRequest/QL2024..."), until it has been handed in. `questions` are what it asks, in the order of the check.
 */
export function useForm(
  place: string,
  form: object,
  questions: () => Question[] = () => [],
  settings: Settings = {},
) {
  const { isReady: passesCheck, tell } = useFormCheck(questions, settings.waiting);
  let mayBeSent = false;
  function isReady() {
    const passes = passesCheck();
    mayBeSent ||= passes;
    return passes;
  }
  const unsent = useUnsentFiles(place);
  const entries = useDraft(place, form, settings);

  const state = reactive({
    removed: [] as string[],
    /** A hand-in whose end the app has not lived to see, by its number. */
    onTheWay: {} as Record<string, Attempt>,
  });
  const kept = useDraft(`${place}/handIn`, state);
  /** A picture named there is the servers' now. */
  let handedIn = "";
  provide(removedKey, async (address, isNew) => {
    if (handedIn.includes(getObject(address))) return;
    const isUnsent = !mayBeSent && !Object.keys(state.onTheWay).length;
    if (!isNew || !isUnsent) return state.removed.push(address);
    // An app that ends now must not bring it back into the form.
    await entries.save();
    await deletePicture(address).catch(reportProgramError);
  });

  async function clear() {
    Object.assign(state, { removed: [], onTheWay: {} });
    await Promise.all([entries.clear(), kept.clear(), unsent.forget()]);
  }

  /** Deletes everything stored for the form; for pages that submit it without `handIn`. */
  async function forget() {
    const { removed } = state;
    await clear();
    for (const address of removed) {
      // After a lost answer the servers may have accepted an earlier version, with a picture that was replaced since.
      if (!handedIn.includes(getObject(address))) deletePicture(address).catch(reportProgramError);
    }
  }

  // What was saved before still names the pictures that he took out.
  if (settings.endsWithPage) onUnload(clear);

  let handIns = 0;

  /** Checks the form and sends it, like `useSubmit`; after a success it is forgotten. */
  function createSubmit<Given extends unknown[], Body, Answer, Known = undefined>(
    step: HandIn<Given, Body, Answer, Known>,
  ) {
    const number = String((handIns += 1));
    const { busy, submit } = useSubmit<[Body], Answer, Known>({
      ...step,
      after(answer, body) {
        handedIn += JSON.stringify(body);
        void forget();
        return step.after?.(answer, body);
      },
      journal: settings.secrets?.length
        ? undefined
        : journalIn(kept, {
            async read() {
              const attempt = state.onTheWay[number] as Attempt<[Body], Known> | undefined;
              // If the attempt has arrived, the draft is deleted: it must be back in the form before that.
              if (attempt) await entries.restored;
              return attempt;
            },
            write(attempt) {
              if (attempt) state.onTheWay[number] = attempt;
              else delete state.onTheWay[number];
            },
          }),
    });

    return {
      busy,
      submit: async (...given: Given) =>
        isReady() && Boolean(await submit(JSON.parse(JSON.stringify(step.body(...given))) as Body)),
    };
  }

  return {
    isReady,
    tell,
    /** What was kept stands in the form now. */
    isRestored: entries.isRestored,
    /** The same, to wait for. */
    restored: entries.restored,
    /** The fields that still have photos to send. */
    unsentFields: unsent.fields,
    createSubmit,
    forget,
  };
}
