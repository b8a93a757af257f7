import { inject, nextTick, provide, reactive, type InjectionKey } from "vue";
import { useSubmit, type Attempt, type Step, type WithKnown } from "@/common/submit";
import { getObject } from "@/common/utils/files";
import { toast } from "@/common/utils/messages";
import { onShow, onUnload, reportProgramError, restartPage, useIsCurrentPage, usePage } from "@/kit";
import { $store } from "@/store";
import { useUnsentFiles } from "../media/unsentFiles";
import { useDraft, type Texts } from "./draft";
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
  /** Deletes the draft when the engineer goes back from the page. It stays if anything else closes the page. */
  endsWithPage?: boolean;
}

interface SubmitStep<Given extends unknown[], Body, Answer, Known> extends Omit<
  Step<[Body], Answer, Known>,
  "journal"
> {
  /**
   * Returns what to send, from the form at the time of the tap. Gets the arguments of `submit`. With `before`, this runs again
   * after it, and nothing is sent if the result has changed: read all entries here, not before `submit`.
   */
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

/** The places of the forms that were submitted since the app was started. */
const submittedPlaces = new Set<string>();

/**
 * Returns whether the engineer has submitted this form since the app was started. Its other open pages then start again and
 * have to show the stored record, although there was none when they were opened.
 */
export const wasSubmitted = (place: string) => submittedPlaces.has(place);

/**
 * Remembers what `read` returns when a question opens, such as what a form would send. The returned function checks whether
 * that is still so, and says if not: a page above may have changed the same form meanwhile.
 */
export function rememberEntries(read: () => unknown): () => boolean {
  const before = JSON.stringify(read());
  return () => {
    const areSame = JSON.stringify(read()) === before;
    if (!areSame) toast("内容有变动，请核对后再提交");
    return areSame;
  };
}

/** A submission whose result is unknown, and the form at that time. */
type FormAttempt = Attempt & { entered?: Texts };

/**
 * Manages the form of the calling page. Whatever the engineer enters is stored on the phone under `place`
 * ("partsRequest/QL2024...") until it has been submitted. `questions` are checked in their order. Open pages with the
 * same `place` share the form: once it has been submitted on one of them, the others start again.
 */
export function useForm(
  place: string,
  form: object,
  questions: () => Question[] = () => [],
  settings: Settings = {},
) {
  const { isReady: passesCheck, tell } = useFormCheck(questions, settings.waiting);
  function isReady() {
    const passes = passesCheck();
    state.mayBeSent ||= passes;
    return passes;
  }
  const page = usePage();
  const isCurrentPage = useIsCurrentPage();
  /** Whether the form was submitted on another page, or while another page was open above. */
  let hasEnded = false;
  function restartIfEnded() {
    // Wait until the page below has taken its place, or the submitting page has shown its message.
    void nextTick(() => hasEnded && isCurrentPage() && restartPage());
  }
  onShow(restartIfEnded);

  const unsent = useUnsentFiles(place);
  const entries = useDraft(place, form, {
    ...settings,
    endedElsewhere() {
      hasEnded = true;
      restartIfEnded();
    },
  });
  // Answers of other pages, such as a signature, wait until the stored entries are back. Guests have none.
  page.isRestoring = Boolean($store.state.appCommonConfig.userInfo?.id);
  void entries.restored.then(() => (page.isRestoring = false));

  const state = reactive({
    /** Pictures that were removed from the form, but to which the servers' record may still refer. */
    removed: [] as string[],
    /** Whether the form was ever complete, so that it may have been submitted. */
    mayBeSent: false,
    /** The submission whose result is unknown. Phones have stored it under this name and key. */
    onTheWay: {} as { 1?: FormAttempt },
  });
  const kept = useDraft(`${place}/handIn`, state);
  /** All submitted content, as JSON. The form must not delete pictures named in it: the servers' records use them. */
  let submitted = "";
  provide(removedKey, async (address, isNew) => {
    if (submitted.includes(getObject(address))) return;
    const isUnsent = !state.mayBeSent && !state.onTheWay[1];
    if (!isNew || !isUnsent) return state.removed.push(address);
    // Save the form first, or the deleted picture would be back in it after an app restart.
    await entries.save();
    await deletePicture(address).catch(reportProgramError);
  });

  async function clear() {
    Object.assign(state, { removed: [], mayBeSent: false, onTheWay: {} });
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
  if (settings.endsWithPage) onUnload(() => page.wasLeft && !entries.isOpenElsewhere() && clear());

  /** Like `useSubmit`, but checks the form first and deletes its draft after a success. */
  function createSubmit<Given extends unknown[], Body, Answer, Known = undefined>(
    step: SubmitStep<Given, Body, Answer, Known> & WithKnown,
  ) {
    let areUnchanged = () => true;
    /** The entries that are being sent. */
    let sent: Texts = {};
    async function before(body: Body): Promise<boolean> {
      if (!(await step.before?.(body)) || !areUnchanged()) return false;
      // `before` may have completed the entries, for example a signature with the visit.
      sent = entries.textsOf();
      return true;
    }
    let wasCovered = false;
    /** If the engineer has begun the same form on a page above, this page shows those entries instead of going on. */
    const unlessBegunAgain = (goOn: typeof step.next): typeof step.next =>
      goOn &&
      ((...given) => {
        if (wasCovered && !hasEnded && entries.hasEntries()) return restartPage();
        hasEnded = false;
        return goOn(...given);
      });
    const { busy, submit } = useSubmit<[Body], Answer, Known>({
      ...step,
      before: step.before && before,
      next: unlessBegunAgain(step.next),
      leave: unlessBegunAgain(step.leave),
      arrived(body) {
        submitted += JSON.stringify(body);
        const entered = state.onTheWay[1]?.entered;
        // The engineer can change the form while it is being sent, too: on a page above.
        if (entered && entries.hasChangedSince(entered)) return true;
        submittedPlaces.add(place);
        void forget();
        wasCovered = !isCurrentPage();
        // A page without these steps would offer to send the same form again when the engineer returns to it.
        if (wasCovered && !step.next && !step.leave) entries.end();
        return false;
      },
      journal: settings.secrets?.length
        ? undefined
        : journalIn(kept, {
            async read() {
              const attempt = state.onTheWay[1] as Attempt<[Body], Known> | undefined;
              // If the attempt turns out to have arrived, the draft is deleted. That only works once the draft
              // has been restored, so wait for it.
              if (attempt) await entries.restored;
              return attempt;
            },
            write(attempt) {
              if (attempt) state.onTheWay[1] = { ...attempt, entered: sent };
              else delete state.onTheWay[1];
            },
          }),
    });

    return {
      busy,
      async submit(...given: Given) {
        if (busy.value || !isReady()) return false;
        const body = () => step.body(...given);
        areUnchanged = rememberEntries(body);
        sent = entries.textsOf();
        return Boolean(await submit(JSON.parse(JSON.stringify(body())) as Body));
      },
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
    hasEntries: entries.hasEntries,
    createSubmit,
    forget,
  };
}
