import { $apis } from "@/apis";

/** Identifies an exam. The exam pages pass it on in their query. */
export interface ExamQuery {
  id?: string;
  examType?: string;
  brand?: string;
}

/** Type of the brand exams. Each brand has its own. */
export const BRAND_TYPE = 3;
export const isBrandExam = (type: unknown) => Number(type) === BRAND_TYPE;

/** Returns the requests of an exam. Exams with an id belong to the main service, all others to the exam centre. */
export const examService = ({ id, examType = "", brand }: ExamQuery) =>
  id
    ? {
        start: () => $apis.startExamNewApi({ id }),
        answer: $apis.submitQuestionNewApi,
        handIn: $apis.submitPaperNewApi,
        result: $apis.getPaperRecordDetailNewApi,
      }
    : {
        start: () => $apis.getStartExamData({ examType, ...(isBrandExam(examType) && { brand }) }),
        answer: $apis.submitQuestionApi,
        handIn: $apis.submitPaperApi,
        result: $apis.getPaperRecordDetailApi,
      };
