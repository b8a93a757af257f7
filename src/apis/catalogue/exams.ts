import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { SchoolCard } from "./notices";

// Exams by type

/** What the exam's entry page is opened with. */
export interface ExamInfo extends ServerRecord {
  /** 3: a brand's exam. */
  type?: NumberLike;
  brand?: string;
  name?: string;
  title?: string;
  /** Minutes. */
  duration?: NumberLike;
  questionNum?: NumberLike;
  /** Missing when never taken. */
  lastScore?: NumberLike | null;
  hasPassed?: Flag;
  passedScore?: NumberLike;
  /** False: there is no paper to sit at the moment. */
  hasTmpl?: Flag;
}

/** Names by type of question and of paper, and the brands that have an exam. */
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

/** The exam that opens the order hall, and the courses to read before it. */
export const baseExamInfoApi = postWithoutArgs<{
  list: ServerList<StudyCourse>;
  ruleExamInfo: ExamInfo;
  baseExamPassed?: Flag;
}>("/jtvd/m/school/examCenter/baseExamInfo");

/** The exam that a service warning asks for. */
export const violationExamInfoApi = postWithoutArgs<{ ruleExamInfo?: ExamInfo }>(
  "/jtvd/m/school/examCenter/violationExamInfo",
);

/** The exam that gives back the service credit score. */
export const creditScoreExamInfoApi = postWithoutArgs<{ ruleExamInfo?: ExamInfo }>(
  "/jtvd/m/school/examCenter/creditScoreExamInfo",
);

/** Comes with names of its own for two fields of the card. */
export interface RelatedCourse extends SchoolCard {
  create_time: string;
  read_count: NumberLike;
}

export const getExamRelatedCoursedApi = post<
  { type?: NumberLike; brand: string; showAll: 1 },
  ServerList<RelatedCourse>
>("/jtvd/m/school/examCenter/examRelatedCoursed");

export interface Question {
  /** 2: several answers may be right. */
  type: NumberLike;
  title: JsonText<QuestionPart>;
  /** The options, by key. */
  content: JsonText<Record<string, QuestionPart>>;
}

export interface QuestionPart {
  text?: string;
  picUrls?: ServerList<string>;
}

/** Answers are the keys of the chosen options, joined without anything between. */
export interface ExamQuestion extends Question {
  id: NumberLike;
  /** The answer so far. */
  uanswer?: string | null;
}

export interface ExamPaper {
  paperId: NumberLike;
  /** The paper's name. */
  typeValue: string;
  /** Minutes, from `createTime` on. */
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

/** Begins a paper, or goes on with the one begun. */
export const getStartExamData = post<{ examType: NumberLike; brand?: string }, ExamPaper>(
  "/jtvd/m/school/examCenter/startExam",
);
export const submitQuestionApi = post<ExamAnswer>("/jtvd/m/school/examCenter/submitQuestion");
export const submitPaperApi = post<PaperId>("/jtvd/m/school/examCenter/submitPaper");
export const getPaperRecordDetailApi = post<PaperId, ExamResult>(
  "/jtvd/m/school/examCenter/getPaperRecordDetail",
);
/** The newest comes last. */
export const getPaperRecordsApi = post<{ type: NumberLike; brand?: string }, ServerList<PaperRecord>>(
  "/jtvd/m/school/examCenter/getPaperRecords",
);

// Exams by paper: the same steps on the main service

export const paperListConfigApi = postWithoutArgs<{
  notPassedPaperCount: NumberLike;
  passedPaperCount: NumberLike;
}>("/tvd/appdata/paperListConfig");

export interface PaperCard extends ExamInfo {
  id: NumberLike;
  /** -1: never taken. */
  lastScore: NumberLike;
  /** Until the paper has to be taken, or that this is over. */
  leftTime?: string;
}

/** 1 to take, 2 passed. */
export const paperListApi = post<{ type: 1 | 2 }, ServerList<PaperCard>>("/tvd/appdata/paperList", {
  loading: true,
  loadingTitle: "加载中",
});
export const paperBriefInfoApi = post<
  { id: NumberLike },
  ExamInfo & { title: string; courses: ServerList<StudyCourse> }
>("/tvd/appdata/paperBriefInfo", { loading: true, loadingTitle: "获取考试信息中" });
export const startExamNewApi = post<{ id: NumberLike }, ExamPaper>("/tvd/appdata/startExam", {
  loading: true,
  loadingTitle: "开始考试中",
});
export const submitQuestionNewApi = post<ExamAnswer>("/tvd/appdata/submitQuestion");
export const submitPaperNewApi = post<PaperId>("/tvd/appdata/submitPaper", {
  loading: true,
  loadingTitle: "提交试卷中",
});
export const getPaperRecordDetailNewApi = post<PaperId, ExamResult>("/tvd/appdata/getPaperRecordDetail");
