import { inject, provide, reactive, type InjectionKey } from "vue";
import { useSubmit, type Attempt, type Step, type WithKnown } from "@/common/submit";
import { getObject } from "@/common/utils/files";
import { onUnload, reportProgramError } from "@/kit";
import { $store } from "@/store";
import { useUnsentFiles } from "../media/unsentFiles";
import { useDraft } from "./draft";
import { useFormCheck, type Question } from "./formCheck";
import { journalIn } from "./journal";

interface Settings {
  /** For a form that starts with a record from the servers: returns whether the record is in the form. */
  isLoaded?: () => boolean;
  /**
   * Fields that are never stored on the phone, such as codes and passwords. With them, unfinished submits are not
   * stored either.
   */
  secrets?: string[];
  /** Message if the form is submitted while a photo is still uploading. */
  waiting?: string;
  /** Deletes the draft when the engineer leaves the page. It is only restored after an app restart. */
  endsWithPage?: boolean;
}

interface SubmitStep<Given extends unknown[], Body, Answer, Known> extends Omit<
  Step<[Body], Answer, Known>,
  "journal"
> {
  /** Returns what to send, from the form at the time of the tap. Gets the arguments of `submit`. */
  body(...given: Given): Body;
}

const deletePicture = (address: string) => $store.dispatch("removeOssObject", address);

const removedKey: InjectionKey<(address: string, isNew?: boolean) => unknown> = Symbol("removed pictures");

/**
 * Returns a function that deletes a picture removed from the form, once no record on the servers refers to it. A
 * picture uploaded by this form (`isNew`) is deleted at once if nothing can have been submitted yet. Outside a form,
 * every picture is deleted at once.
 */
export const useRemovedPictures = () => inject(removedKey, deletePicture);

/**
 * Manages the form of the calling page. Whatever the engineer enters is stored on the phone under `place`
 * ("partsRequest/QL2024...") until it has been submitted. `questions` are checked in their order.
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
    /**
     * Submits whose result is unknown, by the number of their `createSubmit`. After an app restart, it finds out the
     * result.
     */
    onTheWay: {} as Record<string, Attempt>,
  });
  const kept = useDraft(`${place}/handIn`, state);
  /** All submitted content, as JSON. The form must not delete pictures named in it: the servers' records use them. */
  let submitted = "";
  provide(removedKey, async (address, isNew) => {
    if (submitted.includes(getObject(address))) return;
    const isUnsent = !mayBeSent && !Object.keys(state.onTheWay).length;
    if (!isNew || !isUnsent) return state.removed.push(address);
    // Save the form first, or the deleted picture would be back in it after an app restart.
    await entries.save();
    await deletePicture(address).catch(reportProgramError);
  });

  async function clear() {
    Object.assign(state, { removed: [], onTheWay: {} });
    await Promise.all([entries.clear(), kept.clear(), unsent.forget()]);
  }

  /** Deletes everything stored for the form. For pages that submit it without `createSubmit`. */
  async function forget() {
    const { removed } = state;
    await clear();
    for (const address of removed) {
      // Keep a picture that was submitted: after a lost answer, the servers may have accepted a version of the form
      // from before the picture was replaced.
      if (!submitted.includes(getObject(address))) deletePicture(address).catch(reportProgramError);
    }
  }

  // The pictures in `removed` are not deleted here, because the record on the servers still refers to them.
  if (settings.endsWithPage) onUnload(clear);

  let submitCount = 0;

  /** Like `useSubmit`, but checks the form first and deletes its draft after a success. */
  function createSubmit<Given extends unknown[], Body, Answer, Known = undefined>(
    step: SubmitStep<Given, Body, Answer, Known> & WithKnown,
  ) {
    const number = String((submitCount += 1));
    const { busy, submit } = useSubmit<[Body], Answer, Known>({
      ...step,
      after(answer, body) {
        submitted += JSON.stringify(body);
        void forget();
        return step.after?.(answer, body);
      },
      journal: settings.secrets?.length
        ? undefined
        : journalIn(kept, {
            async read() {
              const attempt = state.onTheWay[number] as Attempt<[Body], Known> | undefined;
              // If the attempt turns out to have arrived, the draft is deleted. That only works once the draft
              // has been restored, so wait for it.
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
    /** Whether the stored entries are back in the form. */
    isRestored: entries.isRestored,
    /** Resolves when the stored entries are back in the form. */
    restored: entries.restored,
    /** The fields with photos that are not uploaded yet. */
    unsentFields: unsent.fields,
    createSubmit,
    forget,
  };
}
