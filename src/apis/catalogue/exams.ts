import { post, postBare } from "../endpoint";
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
}

/** Names by type of question and of paper, and the brands that have an exam. */
export interface ExamConfig {
  questionTypeConfig: NameByCode;
  paperTypeConfig: NameByCode;
  brandList: ServerList<string>;
}

export const getExamConfigApi = postBare<ExamConfig>("/jtvd/m/school/examCenter/getExamConfig");
export const getExamListApi = postBare<ServerList<ExamInfo>>("/jtvd/m/school/examCenter/examList");
export const getBrandExamListApi = postBare<ServerList<ExamInfo>>("/jtvd/m/school/examCenter/brandExamList");
export const brandExamDetailApi = post<{ title: string }, ExamInfo>(
  "/jtvd/m/school/examCenter/brandExamDetail",
);

/** The exam that opens the order hall, and the courses to read before it. */
export const baseExamInfoApi = postBare<{
  list: ServerList<SchoolCard & { hasRead?: Flag }>;
  ruleExamInfo: ExamInfo;
  baseExamPassed?: Flag;
}>("/jtvd/m/school/examCenter/baseExamInfo");

/** The exam that a service warning asks for. */
export const violationExamInfoApi = postBare<{ ruleExamInfo?: ExamInfo }>(
  "/jtvd/m/school/examCenter/violationExamInfo",
);

/** The exam that gives back the service credit score. */
export const creditScoreExamInfoApi = postBare<{ ruleExamInfo?: ExamInfo }>(
  "/jtvd/m/school/examCenter/creditScoreExamInfo",
);

/** Comes with `create_time` and `read_count` in place of the card's own names. */
export const getExamRelatedCoursedApi = post<
  { type: NumberLike; brand: string; showAll: 1 },
  ServerList<SchoolCard & { create_time: string; read_count: NumberLike }>
>("/jtvd/m/school/examCenter/examRelatedCoursed");

interface Question {
  /** 2: several answers may be right. */
  type: NumberLike;
  title: JsonText<QuestionPart>;
  /** The options, by key. */
  content: JsonText<Record<string, QuestionPart>>;
}

interface QuestionPart {
  text: string;
  picUrls?: ServerList<string>;
}

/** Answers are the keys of the chosen options, joined without anything between. */
export interface ExamQuestion extends Question {
  id: NumberLike;
  /** The answer so far. */
  uanswer?: string;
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

export interface ExamResult {
  paper: ServerRecord & { passed: Flag };
  questions: ServerList<Question & { uAnswer: string; correct: Flag }>;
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
export const getPaperRecordsApi = post<
  { type: NumberLike; brand: string },
  ServerList<{ id: NumberLike; createTime: string; score: NumberLike; passed: Flag }>
>("/jtvd/m/school/examCenter/getPaperRecords");

// Exams by paper: the same steps on the main service

export const paperListConfigApi = postBare<{ notPassedPaperCount: NumberLike; passedPaperCount: NumberLike }>(
  "/tvd/appdata/paperListConfig",
);

/** 1 to take, 2 passed. `lastScore` -1: never taken. */
export const paperListApi = post<
  { type: 1 | 2 },
  ServerList<ServerRecord & { id: NumberLike; lastScore: NumberLike; leftTime?: string }>
>("/tvd/appdata/paperList", { loading: true, loadingTitle: "加载中" });
export const paperBriefInfoApi = post<
  { id: NumberLike },
  ServerRecord & { title: string; courses: ServerList<{ id: NumberLike; hasRead: Flag }> }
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
