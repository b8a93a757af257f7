import type { ExamInfo } from "@/apis/catalogue";
import { isBrandExam } from "./examService";

/** Where a card stands: among all exams, among those of the brands, or among the brands that he has passed. */
export type CardPlace = "testCenter" | "brandCenter" | "passedBrand";

export interface CardState {
  description: string;
  action: "开始考试" | "已通过" | "暂不支持考试";
  lastScore?: ExamInfo["lastScore"];
}

const closedWords = {
  testCenter: "系统维护中，暂不支持考试。",
  brandCenter: "该品牌暂无试卷，暂不支持考试。",
  passedBrand: "该品牌暂无试卷，暂不支持考试。",
};

/** Records that do not tell are open. */
export const isClosed = ({ hasTmpl }: ExamInfo) => hasTmpl === false;

/** On one line. */
export function factsOf({ passedScore, questionNum, duration }: ExamInfo): string {
  const facts = [
    passedScore && `${passedScore}分及格`,
    questionNum && `共${questionNum}题`,
    duration && `限时${duration}分钟`,
  ];
  return facts.filter(Boolean).join("，");
}

/** What a card says of its exam, and what its button is for. */
export function cardState(exam: ExamInfo, place: CardPlace): CardState {
  const isOfAllBrands = place === "testCenter" && isBrandExam(exam.type);
  const description = isOfAllBrands ? "多个品牌考试，请选择好您准备考的品牌进行答题。" : factsOf(exam);
  const isPassed = place === "passedBrand" || exam.hasPassed;
  return {
    description: isClosed(exam) ? closedWords[place] : description,
    action: isPassed ? "已通过" : "开始考试",
    ...(isClosed(exam) && place !== "passedBrand" && { action: "暂不支持考试" }),
    ...(!isOfAllBrands && place !== "passedBrand" && { lastScore: exam.lastScore ?? undefined }),
  };
}
