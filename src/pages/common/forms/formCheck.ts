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

/** What a form asks, in the order in which it is checked. */
export interface Question {
  /** The name of the row that asks it; one row may ask several. */
  name: string;
  answer: unknown;
  /** Told while there is no answer; without words it may be left out. */
  missing?: string | false;
  /** Why the answer given will not do. */
  wrong?: string | false;
}

/** Whether nothing was answered. 0 and false are answers, a text of blanks is none. */
export const isMissing = (answer: unknown): boolean =>
  answer == null ||
  (typeof answer === "string" && !answer.trim()) ||
  Number.isNaN(answer) ||
  (typeof answer === "object" && !Object.keys(answer).length);

const problemOf = ({ answer, missing, wrong }: Question) => (isMissing(answer) ? missing : wrong) || "";

/** The first question that keeps the form from being sent, with the words for it. */
export function firstProblem(questions: Question[]): { name: string; message: string } | undefined {
  for (const question of questions) {
    const message = problemOf(question);
    if (message) return { name: question.name, message };
  }
  return undefined;
}

interface FormCheck {
  /** The row that the engineer was sent to last; a new record each time, so it may be the same again. */
  sentTo: ShallowRef<{ name: string } | undefined>;
  isRequired(name?: string): boolean;
  /** What is still wrong in the row that he was sent to. */
  wordsFor(name?: string): string;
  uploads: Set<Uploads>;
}

/** What is on its way into one row; sent now, the form would go without it. */
interface Uploads {
  row: string;
  message?: string;
  areOnTheWay(): boolean;
}

const formKey: InjectionKey<FormCheck> = Symbol("form");

/** The check of the form in which the calling row or field stands. */
export const useFormAround = () => inject(formKey, undefined);

/** Called by a field: its form waits for what is on its way into it. */
export function blockSubmitWhile(areOnTheWay: () => boolean, message?: string) {
  const all = useFormAround()?.uploads;
  const uploads = { row: useFieldName() ?? "", message, areOnTheWay };
  all?.add(uploads);
  onScopeDispose(() => all?.delete(uploads));
}

/**
 * Checks the form of the calling page. The rows (`FormRow`) get their red stars from it, and the first one that is not
 * in order is told, brought into sight and focused.
 */
export function useFormCheck(questions: () => Question[], waiting = "请等待所有图片上传完成再点击") {
  const sentTo: FormCheck["sentTo"] = shallowRef();
  const uploads: FormCheck["uploads"] = new Set();
  const asked = computed(questions);
  const questionsOf = (name?: string) => asked.value.filter((question) => question.name === name);

  function waitingFor(isMeant = (_row: string) => true) {
    const found = [...uploads].find(({ row, areOnTheWay }) => isMeant(row) && areOnTheWay());
    return found && { name: found.row, message: found.message ?? waiting };
  }

  provide(formKey, {
    sentTo,
    uploads,
    isRequired: (name) => questionsOf(name).some(({ missing }) => missing),
    wordsFor(name) {
      if (name !== sentTo.value?.name) return "";
      const problem = waitingFor((row) => row === name) ?? firstProblem(questionsOf(name));
      return problem?.message ?? "";
    },
  });

  /** Sends the engineer to a row, which then says what its questions say; for forms with checks of their own. */
  function tell(problem: { name: string; message: string }) {
    sentTo.value = problem;
    toast(problem.message);
    // The form may be waiting for a photo that failed while there was no connection.
    retryFailedUploads();
  }

  /** Whether the form may be sent; goes well with `before` of `useSubmit`. */
  function isReady(): boolean {
    const problem = waitingFor() ?? firstProblem(asked.value);
    if (problem) tell(problem);
    else sentTo.value = undefined;
    return !problem;
  }
  return { isReady, tell };
}
