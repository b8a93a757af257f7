/*
 * Answers exam calls along two routes: one finds an exam by type and brand, the other by paper id.
 * Both then use the same functions to start, answer questions, submit and read the result. The
 * exam is looked up only to start; submitting and reading the result go by the paperId in the
 * request.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { courseCards } from "../world/courses";
import {
  answerQuestion,
  brandExams,
  examByPaper,
  examByType,
  examCard,
  examList,
  submitPaper,
  hasPassed,
  paperCards,
  paperRecords,
  result,
  start,
} from "../world/exams";
import { EXAM, EXAMS } from "../world/examTexts";
import { refuse } from "../refusal";

/**
 * In paperTypeConfig, exams without a type are left out, and key 3 comes last so that its title
 * wins over any exam of that type. Related courses get their dates and read counts under
 * snake_case names, with "" and 0 when absent. In the paper list, type 2 or "2" selects passed
 * papers, and any other value those not passed.
 */
export default [
  answer(catalogue.getExamConfigApi, () => ({
    questionTypeConfig: { 1: "单选题", 2: "多选题", 3: "判断题" },
    paperTypeConfig: {
      ...Object.fromEntries(EXAMS.filter(({ type }) => type).map(({ type, title }) => [type, title])),
      3: "品牌考试",
    },
    brandList: brandExams().map(({ brand = "" }) => brand),
  })),
  answer(catalogue.getExamListApi, examList),
  answer(catalogue.getBrandExamListApi, (call) => brandExams().map((exam) => examCard(call, exam))),
  answer(catalogue.brandExamDetailApi, (call) => {
    // Brand exams are found by their exact title; without a match, refuse takes over.
    const exam = brandExams().find(({ title }) => title === call.body.title) ?? refuse("没有这场考试");
    return examCard(call, exam);
  }),

  answer(catalogue.baseExamInfoApi, (call) => {
    // One exam supplies all three parts of the reply: its courses, its card and whether it is
    // passed, sent as 1 or 0.
    const exam = examByType(EXAM.base);
    return {
      list: courseCards(call, exam.courses),
      ruleExamInfo: examCard(call, exam),
      baseExamPassed: hasPassed(call, exam) ? 1 : 0,
    };
  }),
  answer(catalogue.violationExamInfoApi, (call) => ({
    ruleExamInfo: examCard(call, examByType(EXAM.violation)),
  })),
  answer(catalogue.creditScoreExamInfoApi, (call) => ({
    ruleExamInfo: examCard(call, examByType(EXAM.credit)),
  })),
  answer(catalogue.getExamRelatedCoursedApi, (call) =>
    courseCards(call, examByType(call.body.type ?? "", call.body.brand).courses).map(
      ({ createTime = "", readCount = 0, ...course }) => ({
        ...course,
        create_time: createTime,
        read_count: readCount,
      }),
    ),
  ),

  answer(catalogue.getStartExamData, (call) => start(call, examByType(call.body.examType, call.body.brand))),
  answer(catalogue.submitQuestionApi, (call) => answerQuestion(call, call.body)),
  answer(catalogue.submitPaperApi, (call) => submitPaper(call, call.body.paperId)),
  answer(catalogue.getPaperRecordDetailApi, (call) => result(call, call.body.paperId)),
  answer(catalogue.getPaperRecordsApi, (call) =>
    paperRecords(call, examByType(call.body.type, call.body.brand)),
  ),

  answer(catalogue.paperListConfigApi, (call) => ({
    notPassedPaperCount: paperCards(call, false).length,
    passedPaperCount: paperCards(call, true).length,
  })),
  answer(catalogue.paperListApi, (call) => paperCards(call, Number(call.body.type) === 2)),
  answer(catalogue.paperBriefInfoApi, (call) => {
    // The title follows the spread so that the exam's name replaces any title from the card.
    // Moving it before the spread could undo this.
    const exam = examByPaper(call.body.id);
    return { ...examCard(call, exam), title: exam.name, courses: courseCards(call, exam.courses) };
  }),
  answer(catalogue.startExamNewApi, (call) => start(call, examByPaper(call.body.id))),
  answer(catalogue.submitQuestionNewApi, (call) => answerQuestion(call, call.body)),
  answer(catalogue.submitPaperNewApi, (call) => submitPaper(call, call.body.paperId)),
  answer(catalogue.getPaperRecordDetailNewApi, (call) => result(call, call.body.paperId)),
];
