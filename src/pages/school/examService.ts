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

const handIns = new Set<Promise<unknown>>();

/** Waits for the papers on their way to the servers: a request goes on after a link has closed the page of its exam. */
export const allHandedIn = () => Promise.allSettled(handIns);

const noteHandIn =
  <Body, Answer>(send: (body: Body) => Promise<Answer>) =>
  (body: Body): Promise<Answer> => {
    const request = send(body);
    handIns.add(request);
    return request.finally(() => handIns.delete(request));
  };

/** Returns the requests of an exam. Exams with an id belong to the main service, all others to the exam centre. */
export const examService = ({ id, examType = "", brand }: ExamQuery) =>
  id
    ? {
        start: () => $apis.startExamNewApi({ id }),
        answer: $apis.submitQuestionNewApi,
        handIn: noteHandIn($apis.submitPaperNewApi),
        result: $apis.getPaperRecordDetailNewApi,
      }
    : {
        start: () => $apis.getStartExamData({ examType, ...(isBrandExam(examType) && { brand }) }),
        answer: $apis.submitQuestionApi,
        handIn: noteHandIn($apis.submitPaperApi),
        result: $apis.getPaperRecordDetailApi,
      };
