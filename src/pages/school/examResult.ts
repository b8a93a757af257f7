import type { MarkedQuestion } from "@/apis/catalogue";
import { readQuestion } from "./examQuestion";

export interface TypeResult {
  type: string;
  allCount: number;
  errorCount: number;
  /** Points earned with questions of this type. A paper without errors has 100. */
  score: number;
}

/** Returns the marked questions with their numbers and the engineer's answers, and a summary for each type. */
export function readResult(marked: MarkedQuestion[]) {
  const questions = marked.map((question, index) => ({
    ...readQuestion(question),
    idx: index + 1,
    uanswer: question.uAnswer,
  }));
  const types = [...new Set(marked.map(({ type }) => String(type)))].sort(
    (one, other) => Number(one) - Number(other),
  );
  const dataList = types.map((type): TypeResult => {
    const ofType = marked.filter((question) => String(question.type) === type);
    const errorCount = ofType.filter(({ correct }) => !correct).length;
    const score = (100 / marked.length) * (ofType.length - errorCount);
    return { type, allCount: ofType.length, errorCount, score };
  });
  return { questions, dataList };
}

/** Returns the number of the nearest wrong question before (`step` -1) or after (1) the question `from`, if any. */
export function nextWrong(
  questions: readonly Pick<MarkedQuestion, "correct">[],
  from: number,
  step: -1 | 1,
): number | undefined {
  for (let idx = from + step; idx >= 1 && idx <= questions.length; idx += step) {
    if (!questions[idx - 1]?.correct) return idx;
  }
  return undefined;
}
