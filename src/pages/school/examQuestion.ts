import type { Question, QuestionPart } from "@/apis/catalogue";
import { readJson } from "@/common/readJson";

/** A question as `QuestionDisplay` shows it. */
export interface ShownQuestion {
  handleTitle?: QuestionPart;
  /** The options by key. */
  handleContent?: Record<string, QuestionPart>;
  /** Keys of the chosen options; without the field, no options are shown. */
  uanswer?: string | null;
}

/** Adds the question's text and options, which the servers send as JSON. */
export const readQuestion = <Record extends Question>(question: Record) => ({
  ...question,
  handleTitle: (readJson(question.title) ?? {}) as QuestionPart,
  handleContent: (readJson(question.content) ?? {}) as ShownQuestion["handleContent"],
});
