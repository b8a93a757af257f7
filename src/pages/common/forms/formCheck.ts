import {
  computed,
  inject,
  onScopeDispose,
  provide,
  shallowRef,
  type InjectionKey,
  type ShallowRef,
} from "vue";
import { toast } from "@/common/utils";
import { retryFailedUploads } from "../media/failedUploads";
import { useFieldName } from "../media/unsentFiles";

/** A question of a form. Questions are checked in their order. */
export interface Question {
  /** Name of the `FormRow` that asks the question; a row may ask several. */
  name: string;
  answer: unknown;
  /** Message while there is no answer. Without it, the question is optional. */
  missing?: string | false;
  /** Message if the answer is not acceptable. */
  wrong?: string | false;
}

/** Returns whether there is no answer. 0 and false are answers; blanks and empty lists are not. */
export const isMissing = (answer: unknown): boolean =>
  answer == null ||
  (typeof answer === "string" && !answer.trim()) ||
  Number.isNaN(answer) ||
  (typeof answer === "object" && !Object.keys(answer).length);

const problemOf = ({ answer, missing, wrong }: Question) => (isMissing(answer) ? missing : wrong) || "";

/** Returns the first question that prevents the form from being sent, with the message to show. */
export function firstProblem(questions: Question[]): { name: string; message: string } | undefined {
  for (const question of questions) {
    const message = problemOf(question);
    if (message) return { name: question.name, message };
  }
  return undefined;
}

interface FormCheck {
  /** The row that the engineer was last sent to. Each time a new object, so that the same row can be shown again. */
  sentTo: ShallowRef<{ name: string } | undefined>;
  isRequired(name?: string): boolean;
  /** Returns what is still wrong in a row. Empty for all rows but the one that the engineer was last sent to. */
  messageFor(name?: string): string;
  uploads: Set<Uploads>;
}

/** The uploads of one row. The form is not sent before they have ended, or the files would be missing. */
interface Uploads {
  row: string;
  message?: string;
  areRunning(): boolean;
}

const formKey: InjectionKey<FormCheck> = Symbol("form");

/** Returns the check of the form that the calling row or field belongs to; undefined outside a form. */
export const useFormAround = () => inject(formKey, undefined);

/** Prevents the form around the calling field from being sent while an upload is running. */
export function blockSubmitWhile(areRunning: () => boolean, message?: string) {
  const all = useFormAround()?.uploads;
  const uploads = { row: useFieldName() ?? "", message, areRunning };
  all?.add(uploads);
  onScopeDispose(() => all?.delete(uploads));
}

/**
 * Checks the form of the calling page. Each `FormRow` gets its red star from it. If a check fails, the first
 * question with a problem is scrolled into view and focused, and its message is shown. `waiting` is the message while
 * files are still uploading.
 */
export function useFormCheck(questions: () => Question[], waiting = "请等待所有图片上传完成再点击") {
  const sentTo: FormCheck["sentTo"] = shallowRef();
  const uploads: FormCheck["uploads"] = new Set();
  const asked = computed(questions);
  const questionsOf = (name?: string) => asked.value.filter((question) => question.name === name);

  function waitingFor(isMeant = (_row: string) => true) {
    const found = [...uploads].find(({ row, areRunning }) => isMeant(row) && areRunning());
    return found && { name: found.row, message: found.message ?? waiting };
  }

  provide(formKey, {
    sentTo,
    uploads,
    isRequired: (name) => questionsOf(name).some(({ missing }) => missing),
    messageFor(name) {
      if (name !== sentTo.value?.name) return "";
      const problem = waitingFor((row) => row === name) ?? firstProblem(questionsOf(name));
      return problem?.message ?? "";
    },
  });

  /** Sends the engineer to a row and shows a message there. For forms with checks of their own. */
  function tell(problem: { name: string; message: string }) {
    sentTo.value = problem;
    toast(problem.message);
    // Upload failed photos again: the form may be waiting for one that failed while there was no connection.
    retryFailedUploads();
  }

  /**
   * Returns whether the form may be sent; otherwise shows the first problem. Can be used as `before` of
   * `useSubmit`.
   */
  function isReady(): boolean {
    const problem = waitingFor() ?? firstProblem(asked.value);
    if (problem) tell(problem);
    else sentTo.value = undefined;
    return !problem;
  }
  return { isReady, tell };
}
