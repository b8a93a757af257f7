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

/** 0 and false are answers. */
const isMissing = (answer: unknown) =>
  answer == null ||
  answer === "" ||
  Number.isNaN(answer) ||
  (typeof answer === "object" && !Object.keys(answer).length);

const problemOf = ({ answer, missing, wrong }: Question) => (isMissing(answer) ? missing : wrong) || "";

/** The first question that keeps the form from being sent, with the words for it. */
export function firstProblem(questions: Question[]): { name: string; words: string } | undefined {
  for (const question of questions) {
    const words = problemOf(question);
    if (words) return { name: question.name, words };
  }
  return undefined;
}

interface FormCheck {
  /** The row that the engineer was sent to last; a new record each time, so it may be the same again. */
  sentTo: ShallowRef<{ name: string } | undefined>;
  isRequired(name?: string): boolean;
  /** What is still wrong in the row that he was sent to. */
  wordsFor(name?: string): string;
  uploads: Set<() => boolean>;
}

const formKey: InjectionKey<FormCheck> = Symbol("form");

/** The check of the form in which the calling row or field stands. */
export const useFormAround = () => inject(formKey, undefined);

/** Holds the form back while `isSending`: what is still on its way would be missing in what is sent. */
export function holdFormWhile(isSending: () => boolean) {
  const uploads = useFormAround()?.uploads;
  uploads?.add(isSending);
  onScopeDispose(() => uploads?.delete(isSending));
}

/**
 * Checks the form of the calling page. The rows (`FormRow`) get their red stars from it, and the first one that is not
 * in order is told, brought into sight and focused.
 */
export function useFormCheck(questions: () => Question[]) {
  const sentTo: FormCheck["sentTo"] = shallowRef();
  const uploads: FormCheck["uploads"] = new Set();
  const asked = computed(questions);
  const questionsOf = (name?: string) => asked.value.filter((question) => question.name === name);

  provide(formKey, {
    sentTo,
    uploads,
    isRequired: (name) => questionsOf(name).some(({ missing }) => missing),
    wordsFor: (name) => (name === sentTo.value?.name && firstProblem(questionsOf(name))?.words) || "",
  });

  /** Sends the engineer to a row; for forms with a way of their own through the checks. */
  function tell(problem: { name: string; words: string }) {
    sentTo.value = problem;
    toast(problem.words);
  }

  /** Whether the form may be sent; goes well with `before` of `useSubmit`. */
  function isReady(): boolean {
    if ([...uploads].some((isSending) => isSending())) {
      toast("请等待所有图片上传完成再点击");
      return false;
    }
    const problem = firstProblem(asked.value);
    if (problem) tell(problem);
    else sentTo.value = undefined;
    return !problem;
  }
  return { isReady, tell };
}
