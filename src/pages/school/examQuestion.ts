import type { Question, QuestionPart } from "@/apis/catalogue";
import { readJson } from "@/common/readJson";

/** A question as it is drawn. */
export interface ShownQuestion {
  handleTitle?: QuestionPart;
  /** The options, by key. */
  handleContent?: Record<string, QuestionPart>;
  /** Keys of the chosen options; without the field, no options are shown. */
  uanswer?: string | null;
}

export const readQuestion = <Record extends Question>(question: Record) => ({
  ...question,
  handleTitle: (readJson(question.title) ?? {}) as QuestionPart,
  handleContent: (readJson(question.content) ?? {}) as ShownQuestion["handleContent"],
});
