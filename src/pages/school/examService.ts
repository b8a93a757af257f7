import { $apis } from "@/apis";

/** How the pages of an exam tell each other which one it is. */
export interface ExamQuery {
  id?: string;
  examType?: string;
  brand?: string;
}

/** One exam for each brand. */
export const BRAND_TYPE = 3;
export const isBrandExam = (type: unknown) => Number(type) === BRAND_TYPE;

/** An exam with an id is a paper of the main service, all others lie with the exam centre. The steps are the same. */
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
