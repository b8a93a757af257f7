import type { ExamInfo } from "@/apis/catalogue";
import { isBrandExam } from "./examService";

/** The list that a card is part of: all exams, the brands' exams, or the brands that the engineer has passed. */
export type CardPlace = "testCenter" | "brandCenter" | "passedBrand";

export interface CardState {
  description: string;
  action: "开始考试" | "已通过" | "暂不支持考试";
  lastScore?: ExamInfo["lastScore"];
}

const closedTexts = {
  testCenter: "系统维护中，暂不支持考试。",
  brandCenter: "该品牌暂无试卷，暂不支持考试。",
  passedBrand: "该品牌暂无试卷，暂不支持考试。",
};

/** Returns whether an exam is closed. Records without `hasTmpl` are open. */
export const isClosed = ({ hasTmpl }: ExamInfo) => hasTmpl === false || hasTmpl === 0;

/** Returns the pass mark, the number of questions and the time limit as one line. */
export function factsOf({ passedScore, questionNum, duration }: ExamInfo): string {
  const facts = [
    Number(passedScore) && `${passedScore}分及格`,
    Number(questionNum) && `共${questionNum}题`,
    Number(duration) && `限时${duration}分钟`,
  ];
  return facts.filter(Boolean).join("，");
}

/** Returns the text, the button and the last score of an exam's card. */
export function cardState(exam: ExamInfo, place: CardPlace): CardState {
  const isOfAllBrands = place === "testCenter" && isBrandExam(exam.type);
  const description = isOfAllBrands ? "多个品牌考试，请选择好您准备考的品牌进行答题。" : factsOf(exam);
  const isPassed = place === "passedBrand" || exam.hasPassed;
  return {
    description: isClosed(exam) ? closedTexts[place] : description,
    action: isPassed ? "已通过" : "开始考试",
    ...(isClosed(exam) && place !== "passedBrand" && { action: "暂不支持考试" }),
    ...(!isOfAllBrands && place !== "passedBrand" && { lastScore: exam.lastScore ?? undefined }),
  };
}
