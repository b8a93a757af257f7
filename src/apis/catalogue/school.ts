import { mainApiHost } from "@/config/index.config";
import { getBare, post, postBare } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

interface Id {
  id: NumberLike;
}

// Notices and rules

/** A notice, a rule or a course as the lists show it. */
export interface SchoolCard {
  id: NumberLike;
  title: string;
  cover?: string;
  introduction?: string;
  /** Names joined by ", ". */
  tags?: string;
  createTime?: string;
  readCount?: NumberLike;
  likeCount?: NumberLike;
  /** Only courses have one: "word" or "video". */
  format?: string;
}

export interface Notice {
  title: string;
  /** HTML. */
  content: string;
  normalShow?: Flag;
  createTime?: string;
  updateTime?: string;
  likeCount?: NumberLike;
  hasLiked?: Flag;
}

/** The lines that scroll at the top of the school. */
export const getSchoolIndexApi = postBare<{ trumpetList: ServerList<{ content: string }> }>(
  "/jtvd/m/school/school/index",
);

/** All notices when no page is asked for. */
export const getNotifyListApi = post<{ page?: number; pageSize?: number }, ServerList<SchoolCard>>(
  "/jtvd/m/school/schoolNotify/notifyList",
);
export const getNotifyDetail = post<Id, Notice>("/jtvd/m/school/schoolNotify/notifyDetail", {
  loading: true,
  loadingTitle: "获取中",
});

/** For agreements that only the platform's main host knows. */
export const getNotifyDetailFromSaasApi = post<Id, Notice>("/jtvd/m/school/schoolNotify/notifyDetail", {
  loading: true,
  loadingTitle: "获取中",
  baseUrl: mainApiHost,
});
export const setNotifyRead = post<Id>("/jtvd/m/school/schoolNotify/notifyRead");
export const notifyLikeApi = post<Id>("/jtvd/m/school/schoolNotify/notifyLike");
export const notifyCancelLikeApi = post<Id>("/jtvd/m/school/schoolNotify/notifyCancelLike");
export const getNotifyLikeCountApi = post<Id, { likeCount: NumberLike }>(
  "/jtvd/m/school/schoolNotify/getNotifyLike",
);

/** Tag names by the colour they are shown in. */
export const getTagsListApi = postBare<Record<string, ServerList<string>>>(
  "/jtvd/m/school/schoolNotify/getTagsList",
);

/** Which notice explains the notification settings of which phone makers; `all` serves the others. */
export const mobilePushSettingApi = getBare<Record<string, { id: NumberLike; children: ServerList<string> }>>(
  "/jtvd/m/school/schoolNotify/mobilePushSetting",
);

export const getRuleListConfigApi = postBare<NameByCode>("/jtvd/m/school/schoolRule/getRuleListConfig");
export const getRuleListApi = post<
  { type: NumberLike; page: number; pageSize: number },
  { list: ServerList<SchoolCard> }
>("/jtvd/m/school/schoolRule/getRuleList");
export const getRuleDetailApi = post<Id, Notice>("/jtvd/m/school/schoolRule/ruleDetail", {
  loading: true,
  loadingTitle: "获取规则详情中",
});
export const setRuleReadApi = post<Id>("/jtvd/m/school/schoolRule/ruleRead");

// Help centre

export const questionIndex = postBare<{
  list: ServerList<ServerRecord>;
  typeConfig: NameByCode;
  display: NumberLike;
}>("/jtvd/m/question/index");

/** The questions of a type, or one question by its id. */
export const questionList = post<
  { type?: NumberLike; id?: NumberLike },
  ServerList<{ id: NumberLike; title: string; content: string }>
>("/jtvd/m/question/questionList");

// Classroom

export interface ClassroomSection {
  name: string;
  value: { list: Record<string, { name: string; hasChild: Flag }> };
}

export const getClassroomConfig = postBare<ServerList<ClassroomSection>>("/jtvd/m/school/courseCenter/index");

/** Category names by id, or the brands in `brandList`. */
export const getChildTagList = post<{ subType: number }, ServerRecord>(
  "/jtvd/m/school/courseCenter/getChildTagList",
);
export const getCourseList = post<
  { subType: NumberLike; category: NumberLike; brand: string },
  ServerList<SchoolCard>
>("/jtvd/m/school/courseCenter/courseList", { loading: true, loadingTitle: "获取课程中" });

export interface Course {
  format: string;
  title: string;
  cover: string;
  content: string;
  author?: string;
  updateTime?: string;
  likeCount?: NumberLike;
  hasLiked?: Flag;
}

export const getCourseDetailApi = post<Id, Course>("/jtvd/m/school/courseCenter/getCourseDetail", {
  loading: true,
  loadingTitle: "获取课程详情中",
});
export const courseLikeApi = post<Id>("/jtvd/m/school/courseCenter/courseLike");
export const courseCancelLikeApi = post<Id>("/jtvd/m/school/courseCenter/courseCancelLike");

/** Marks a course or an installation tutorial as read. */
export const courseReadApi = post<Id>("/tvd/appschool/courseRead");
export const beginnerCourseListApi = postBare<
  ServerList<{ name: string; list: ServerList<SchoolCard & { isNew?: Flag; hasRead?: Flag }> }>
>("/jtvd/m/school/courseCenter/beginnerCourseList");

// Tutorials

export interface Tutorial {
  id: NumberLike;
  title: string;
  format: string;
  isPdf?: Flag;
  content: string;
  isRead?: Flag;
}

export const getSchoolTutorialTabConfigApi = postBare<{
  config: ServerList<{
    val: NumberLike;
    name: string;
    subList: ServerList<{ val: NumberLike; name: string }>;
  }>;
}>("/tvd/appcourse/getSchoolTutorialTabConfig");

/** By keyword, or by category. */
export const getSchoolTutorialListApi = post<
  { keyword?: string; category?: NumberLike; subCategory?: NumberLike; page: number; pageSize: number },
  { list: ServerList<Tutorial>; count: number }
>("/tvd/appcourse/getSchoolTutorialList", { loading: true, loadingTitle: "数据获取中" });
export const getRecommendTutorialApi = post<void, ServerList<Tutorial>>(
  "/tvd/appcourse/getRecommendTutorial",
  { loading: true, loadingTitle: "数据获取中" },
);

/** A lesson of the tutorial centre. */
export interface Lesson {
  id: NumberLike;
  title: string;
  url: string;
  /** Date and time with a blank between them. */
  create_time: string;
  hits: NumberLike;
  extra: { cover?: string; duration?: NumberLike; content?: string };
  /** Found lessons: their category, and the ids above it joined by "-". */
  category_id?: NumberLike;
  category_parents_id?: string;
}

export interface LessonCategory {
  id: NumberLike;
  title: string;
  create_time?: string;
  hits?: NumberLike;
  childCategory?: ServerList<LessonCategory>;
}

/** The server's own choice when no product category is given. */
export const categoryList = post<
  { productCategory?: number },
  ServerList<{ id: string; secondLevelInfo: ServerList<LessonCategory> }>
>("/tvd/appcourse/categoryList", { loading: true, loadingTitle: "加载中" });
export const getThreeLevelCourseInfo = post<
  { categoryId: NumberLike },
  { category: { title: string; parent_id: NumberLike }; list: ServerList<Lesson> }
>("/tvd/appcourse/getThreeLevelCourseInfo", { loading: true, loadingTitle: "加载中" });
export const courseSearch = post<{ keyword: string }, ServerList<Lesson>>("/tvd/appcourse/courseSearch", {
  loading: true,
  loadingTitle: "加载中",
});

/** Counts a view of the lesson. */
export const setAsRead = post<{ courseId: NumberLike }>("/tvd/appcourse/setAsRead");
export const redirect = post<ServerRecord>("/tvd/appcourse/redirect");

// Live broadcasts

export interface LiveBroadcast {
  roomid: NumberLike;
  name: string;
  coverImg: string;
  /** 101 running, 102 not begun, 103 over. */
  liveStatus: NumberLike;
  subscribed: Flag;
  mediaUrl?: string;
  /** Like "2024-05-20 09:30". */
  startTime: string;
  readCount?: NumberLike;
}

export const queryCurrentLiveInfoApi = postBare<LiveBroadcast>("/tvd/appcourse/queryCurrentLiveInfo");
export const queryLiveReplayListApi = post<
  { type: "new" | "old"; page: number; pageSize: number },
  { list: ServerList<LiveBroadcast> }
>("/tvd/appcourse/queryLiveReplayList", { loading: true, loadingTitle: "数据获取中" });
export const subscribeLiveApi = post<{ roomid: NumberLike; opt: "add" | "cancel" }>(
  "/tvd/appcourse/subscribeLive",
);
export const liveReadApi = post<ServerRecord>("/jtvd/m/school/courseCenter/liveRead");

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

export const getExamConfigApi = postBare("/jtvd/m/school/examCenter/getExamConfig");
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
  Id,
  ServerRecord & { title: string; courses: ServerList<{ id: NumberLike; hasRead: Flag }> }
>("/tvd/appdata/paperBriefInfo", { loading: true, loadingTitle: "获取考试信息中" });
export const startExamNewApi = post<Id, ExamPaper>("/tvd/appdata/startExam", {
  loading: true,
  loadingTitle: "开始考试中",
});
export const submitQuestionNewApi = post<ExamAnswer>("/tvd/appdata/submitQuestion");
export const submitPaperNewApi = post<PaperId>("/tvd/appdata/submitPaper", {
  loading: true,
  loadingTitle: "提交试卷中",
});
export const getPaperRecordDetailNewApi = post<PaperId, ExamResult>("/tvd/appdata/getPaperRecordDetail");
