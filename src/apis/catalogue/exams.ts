import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { SchoolCard } from "./notices";

// Below: operations for exams that are chosen by their type

/** An exam, as its start page shows it. */
export interface ExamInfo extends ServerRecord {
  /** The type of the exam; 3 is the exam of a brand, which is named in `brand`. */
  type?: NumberLike;
  brand?: string;
  name?: string;
  title?: string;
  /** Minutes to answer the questions. */
  duration?: NumberLike;
  questionNum?: NumberLike;
  /** Missing if the engineer has never taken the exam. */
  lastScore?: NumberLike | null;
  hasPassed?: Flag;
  passedScore?: NumberLike;
  /** False if the exam is closed, so that it cannot be taken at the moment. */
  hasTmpl?: Flag;
}

/** The names of the types of questions and papers, and the brands that have an exam. */
export interface ExamConfig {
  questionTypeConfig: NameByCode;
  paperTypeConfig: NameByCode;
  brandList: ServerList<string>;
}

export const getExamConfigApi = postWithoutArgs<ExamConfig>("/jtvd/m/school/examCenter/getExamConfig");
export const getExamListApi = postWithoutArgs<ServerList<ExamInfo>>("/jtvd/m/school/examCenter/examList");
export const getBrandExamListApi = postWithoutArgs<ServerList<ExamInfo>>(
  "/jtvd/m/school/examCenter/brandExamList",
);
export const brandExamDetailApi = post<{ title: string }, ExamInfo>(
  "/jtvd/m/school/examCenter/brandExamDetail",
);

/** A course to read before an exam. */
export interface StudyCourse extends SchoolCard {
  hasRead?: Flag;
}

/** Returns the exam that is required for the order hall, and the courses to read before it. */
export const baseExamInfoApi = postWithoutArgs<{
  list: ServerList<StudyCourse>;
  ruleExamInfo: ExamInfo;
  baseExamPassed?: Flag;
}>("/jtvd/m/school/examCenter/baseExamInfo");

/** Returns the exam that is required after a service warning. */
export const violationExamInfoApi = postWithoutArgs<{ ruleExamInfo?: ExamInfo }>(
  "/jtvd/m/school/examCenter/violationExamInfo",
);

/** Returns the exam with which the engineer restores their service credit score. */
export const creditScoreExamInfoApi = postWithoutArgs<{ ruleExamInfo?: ExamInfo }>(
  "/jtvd/m/school/examCenter/creditScoreExamInfo",
);

/** A course about the subject of an exam. Two of its fields have other names than in `SchoolCard`. */
export interface RelatedCourse extends SchoolCard {
  create_time: string;
  read_count: NumberLike;
}

export const getExamRelatedCoursedApi = post<
  { type?: NumberLike; brand: string; showAll: 1 },
  ServerList<RelatedCourse>
>("/jtvd/m/school/examCenter/examRelatedCoursed");

export interface Question {
  /** 2 for a question with several right answers; other types have one. */
  type: NumberLike;
  title: JsonText<QuestionPart>;
  /** The possible answers, by key. */
  content: JsonText<Record<string, QuestionPart>>;
}

export interface QuestionPart {
  text?: string;
  picUrls?: ServerList<string>;
}

/** A question of a running exam. */
export interface ExamQuestion extends Question {
  id: NumberLike;
  /** The answer so far: the keys of the chosen options, without separators. */
  uanswer?: string | null;
}

export interface ExamPaper {
  paperId: NumberLike;
  /** Name of the exam. */
  typeValue: string;
  /** Minutes to answer the questions, counted from `createTime`. */
  duration: NumberLike;
  createTime: string;
  questions: ServerList<ExamQuestion>;
}

export interface MarkedQuestion extends Question {
  uAnswer?: string | null;
  correct: Flag;
}

export interface ExamResult {
  paper: ServerRecord & { passed: Flag; score?: NumberLike; passedScore?: NumberLike };
  questions: ServerList<MarkedQuestion>;
}

export interface PaperRecord {
  id: NumberLike;
  createTime: string;
  score: NumberLike;
  passed: Flag;
}

interface PaperId {
  paperId: NumberLike;
}

interface ExamAnswer extends PaperId {
  questionId: NumberLike;
  answer: string;
}

/** Starts an exam, or continues the one that is running. */
export const getStartExamData = post<{ examType: NumberLike; brand?: string }, ExamPaper>(
  "/jtvd/m/school/examCenter/startExam",
  { needs: "paperId" },
);
export const submitQuestionApi = post<ExamAnswer>("/jtvd/m/school/examCenter/submitQuestion");
export const submitPaperApi = post<PaperId>("/jtvd/m/school/examCenter/submitPaper");
export const getPaperRecordDetailApi = post<PaperId, ExamResult>(
  "/jtvd/m/school/examCenter/getPaperRecordDetail",
  { needs: "paper" },
);
/** Returns the results of the engineer's exams, the newest last. */
export const getPaperRecordsApi = post<{ type: NumberLike; brand?: string }, ServerList<PaperRecord>>(
  "/jtvd/m/school/examCenter/getPaperRecords",
);

// Below: the same operations for exams that are chosen by their id. They run on the main server

export const paperListConfigApi = postWithoutArgs<{
  notPassedPaperCount: NumberLike;
  passedPaperCount: NumberLike;
}>("/tvd/appdata/paperListConfig");

export interface PaperCard extends ExamInfo {
  id: NumberLike;
  /** -1 if the engineer has never taken the exam. */
  lastScore: NumberLike;
  /** The time left to take the exam, or that it has expired, as text. */
  leftTime?: string;
}

/** Returns the exams that the engineer has to take (1) or has passed (2). */
export const paperListApi = post<{ type: 1 | 2 }, ServerList<PaperCard>>("/tvd/appdata/paperList", {
  loading: true,
  loadingTitle: "加载中",
});
export const paperBriefInfoApi = post<
  { id: NumberLike },
  ExamInfo & { title: string; courses: ServerList<StudyCourse> }
>("/tvd/appdata/paperBriefInfo", { loading: true, loadingTitle: "获取考试信息中", needs: true });
export const startExamNewApi = post<{ id: NumberLike }, ExamPaper>("/tvd/appdata/startExam", {
  loading: true,
  loadingTitle: "开始考试中",
  needs: "paperId",
});
export const submitQuestionNewApi = post<ExamAnswer>("/tvd/appdata/submitQuestion");
export const submitPaperNewApi = post<PaperId>("/tvd/appdata/submitPaper", {
  loading: true,
  loadingTitle: "提交试卷中",
});
export const getPaperRecordDetailNewApi = post<PaperId, ExamResult>("/tvd/appdata/getPaperRecordDetail", {
  needs: "paper",
});
