// Exams: starting and submitting papers, their scores, and the restrictions that a pass lifts.
import type { ExamInfo, ExamPaper, ExamResult, PaperCard, PaperRecord, Question } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import type { Call } from "../answer";
import { refuse } from "../refusal";
import { hasRead } from "./courses";
import type { Engineer } from "./engineers";
import { BRAND_TYPE, EXAM, EXAMS, PASSED_SCORE, type ExamText, type QuestionText } from "./examTexts";
import { appPicture } from "./pictures";
import { slice } from "./slice";
import { hallStatusOf } from "./hallStatus";
import { minutesAfter, timeText } from "./times";
import type { World } from "./world";

type Candidate = Pick<Call<void>, "world" | "engineer" | "origin">;

interface Paper {
  id: number;
  examId: number;
  begunAt: Date;
  /** The engineer's answers: keys of the chosen options, by question id. */
  answers: Record<number, string>;
  handedInAt?: Date;
}

/** After the end of an exam, its paper stays open this long: answers given in time may still be on their way. */
const LATE_MINUTES = 1;

const examOf = (id: number): ExamText => EXAMS.find((exam) => exam.id === id) ?? refuse("没有这场考试");

export const examByType = (type: NumberLike, brand = ""): ExamText =>
  EXAMS.find((exam) => exam.type === Number(type) && (exam.brand ?? "") === brand) ?? refuse("没有这场考试");

export const examByPaper = (id: NumberLike): ExamText =>
  EXAMS.find((exam) => exam.id === Number(id) && !exam.type) ?? refuse("试卷不存在");

/** Papers that experienced engineers submitted before this world began. `wrong` is the number of wrong answers. */
const EARLIER: { examId: number; daysAgo: number; wrong: number }[] = [
  { examId: EXAM.base, daysAgo: 400, wrong: 1 },
  { examId: EXAM.tmall, daysAgo: 120, wrong: 0 },
  { examId: EXAM.service, daysAgo: 40, wrong: 3 },
  { examId: EXAM.service, daysAgo: 12, wrong: 2 },
  { examId: 24, daysAgo: 9, wrong: 3 },
  { examId: EXAM.dressing, daysAgo: 6, wrong: 0 },
];

function earlierPaper({ examId, daysAgo, wrong }: (typeof EARLIER)[number], index: number): Paper {
  const begunAt = minutesAfter(new Date(), -daysAgo * 24 * 60);
  const answers = examOf(examId).questions.map(({ id, right }, at) => [
    id,
    at < wrong ? (right === "A" ? "B" : "A") : right,
  ]);
  return {
    id: 100 + index,
    examId,
    begunAt,
    answers: Object.fromEntries(answers),
    handedInAt: minutesAfter(begunAt, 6),
  };
}

const papersOf = slice(({ info }: Engineer): Paper[] => (info.newEngineer ? [] : EARLIER.map(earlierPaper)));

/** Restrictions that last until the engineer passes an exam, and how to lift them. */
const RESTRICTIONS: Record<number, { applies(engineer: Engineer): boolean; lift(engineer: Engineer): void }> =
  {
    [EXAM.base]: {
      applies: (engineer) => engineer.info.passBaseExam === 0 || hallStatusOf(engineer).mustPassExam,
      lift: (engineer) => {
        engineer.info.passBaseExam = 1;
        hallStatusOf(engineer).mustPassExam = false;
      },
    },
    [EXAM.violation]: {
      applies: (engineer) => Boolean(hallStatusOf(engineer).warning.needExam),
      lift: (engineer) => (hallStatusOf(engineer).warning = {}),
    },
    [EXAM.credit]: {
      applies: (engineer) => Boolean(hallStatusOf(engineer).creditHint.needExam),
      lift: (engineer) => (hallStatusOf(engineer).creditHint = {}),
    },
    [EXAM.tmall]: {
      applies: ({ info }) => Boolean(info.needTakeTmallRuleExam),
      lift: ({ info }) => (info.needTakeTmallRuleExam = 0),
    },
    [EXAM.jdjz]: {
      applies: ({ info }) => Boolean(info.jdExamShow),
      lift: ({ info }) => (info.jdExamShow = 0),
    },
  };

const inKeyOrder = (answer = "") => [...answer].sort().join("");
const isRight = ({ answers }: Paper, { id, right }: QuestionText) => inKeyOrder(answers[id]) === right;

function scoreOf(paper: Paper): number {
  const { questions } = examOf(paper.examId);
  return Math.round(
    (100 * questions.filter((question) => isRight(paper, question)).length) / questions.length,
  );
}
const isPassed = (paper: Paper) => scoreOf(paper) >= PASSED_SCORE;

const endOf = ({ begunAt, examId }: Paper) => minutesAfter(begunAt, examOf(examId).duration);

function close(engineer: Engineer, paper: Paper, at: Date) {
  paper.handedInAt = at;
  if (isPassed(paper)) RESTRICTIONS[paper.examId]?.lift(engineer);
}

/** Returns the engineer's papers of one exam or of all, newest last. Submits running papers whose time is over. */
export function papers({ world, engineer }: Candidate, exam?: ExamText): Paper[] {
  for (const paper of papersOf(engineer)) {
    const end = endOf(paper);
    if (!paper.handedInAt && world.now() > minutesAfter(end, LATE_MINUTES)) close(engineer, paper, end);
  }
  return papersOf(engineer).filter(({ examId }) => !exam || examId === exam.id);
}

const paperNamed = (candidate: Candidate, id: NumberLike): Paper =>
  papers(candidate).find((paper) => paper.id === Number(id)) ?? refuse("没有这份试卷");

const handedIn = (candidate: Candidate, exam: ExamText) =>
  papers(candidate, exam).filter(({ handedInAt }) => handedInAt);

export function hasPassed(candidate: Candidate, exam: ExamText): boolean {
  if (RESTRICTIONS[exam.id]?.applies(candidate.engineer)) return false;
  return exam.id === EXAM.base || handedIn(candidate, exam).some(isPassed);
}

const KEYS = "ABCDEFGH";
const isPicture = (option: string) => option.endsWith(".svg");

function questionRecord(
  { origin }: Candidate,
  { text, pictures = [], options = ["正确", "错误"], right }: QuestionText,
): Question {
  const urls = (files: string[]) => files.map((file) => appPicture(file, origin));
  const parts = options.map((option, index) => [
    KEYS[index],
    isPicture(option) ? { picUrls: urls([option]) } : { text: option, picUrls: [] },
  ]);
  return {
    type: right.length > 1 ? 2 : options.length > 2 ? 1 : 3,
    title: JSON.stringify({ text, ...(pictures.length && { picUrls: urls(pictures) }) }),
    content: JSON.stringify(Object.fromEntries(parts)),
  };
}

/** Starts an exam, or returns the engineer's paper if it is still running. */
export function start(candidate: Candidate, exam: ExamText): ExamPaper {
  const { world, engineer } = candidate;
  let paper = papers(candidate, exam).find(({ handedInAt }) => !handedInAt);
  if (!paper) {
    if (exam.isClosed) refuse("系统维护中，暂不支持考试");
    if (hasPassed(candidate, exam)) refuse("您已通过考试，无需重复参加");
    const isPrepared = exam.id !== EXAM.base || exam.courses.every((id) => hasRead(engineer, id));
    if (!isPrepared) refuse("请学完上述课程，再进行考试");
    const all = papersOf(engineer);
    paper = { id: 100 + all.length, examId: exam.id, begunAt: world.now(), answers: {} };
    all.push(paper);
  }
  const { id, begunAt, answers } = paper;
  return {
    paperId: id,
    typeValue: exam.name,
    duration: exam.duration,
    createTime: timeText(begunAt),
    questions: exam.questions.map((question) => ({
      ...questionRecord(candidate, question),
      id: question.id,
      uanswer: answers[question.id] ?? null,
    })),
  };
}

export function answerQuestion(
  candidate: Candidate,
  given: { paperId: NumberLike; questionId: NumberLike; answer: string },
) {
  const paper = paperNamed(candidate, given.paperId);
  if (paper.handedInAt) refuse("考试已结束，答案不能再修改");
  paper.answers[Number(given.questionId)] = given.answer;
}

/** Submits the answers to an exam. A second call changes nothing. */
export function submitPaper(candidate: Candidate, id: NumberLike) {
  const paper = paperNamed(candidate, id);
  if (!paper.handedInAt) close(candidate.engineer, paper, candidate.world.now());
}

export function result(candidate: Candidate, id: NumberLike): ExamResult {
  const paper = paperNamed(candidate, id);
  if (!paper.handedInAt) refuse("试卷还没有提交");
  return {
    paper: { passed: isPassed(paper), score: scoreOf(paper), passedScore: PASSED_SCORE },
    questions: examOf(paper.examId).questions.map((question) => ({
      ...questionRecord(candidate, question),
      uAnswer: paper.answers[question.id] ?? "",
      correct: isRight(paper, question),
    })),
  };
}

export const paperRecords = (candidate: Candidate, exam: ExamText): PaperRecord[] =>
  handedIn(candidate, exam).map((paper) => ({
    id: paper.id,
    createTime: timeText(paper.begunAt),
    score: scoreOf(paper),
    passed: isPassed(paper),
  }));

/** Returns an exam's description and the engineer's last score, for lists and the exam's start page. */
export function examCard(candidate: Candidate, exam: ExamText): ExamInfo {
  const last = handedIn(candidate, exam).at(-1);
  return {
    type: exam.type,
    brand: exam.brand,
    title: exam.title,
    name: exam.name,
    duration: exam.duration,
    questionNum: exam.questions.length,
    passedScore: PASSED_SCORE,
    lastScore: last ? scoreOf(last) : null,
    hasPassed: hasPassed(candidate, exam),
    hasTmpl: !exam.isClosed,
  };
}

export const brandExams = () => EXAMS.filter(({ type }) => type === BRAND_TYPE);

/** Exams that only the platform assigns; engineers cannot choose them. */
const IMPOSED = [EXAM.violation, EXAM.credit];
const isOpenToAll = ({ id, type }: ExamText) => type && type !== BRAND_TYPE && !IMPOSED.includes(id);

/** Returns the exams that every engineer can choose. All brand exams share one entry. */
export const examList = (candidate: Candidate): ExamInfo[] => [
  ...EXAMS.filter(isOpenToAll).map((exam) => examCard(candidate, exam)),
  { type: BRAND_TYPE, title: "品牌考试", lastScore: null, hasPassed: false },
];

function leftTime({ dueInDays }: ExamText): string | undefined {
  if (dueInDays === undefined) return undefined;
  return dueInDays < 0 ? "已超时" : `剩余${dueInDays}天`;
}

export const paperCards = (candidate: Candidate, isPassed: boolean): PaperCard[] =>
  EXAMS.filter((exam) => !exam.type && hasPassed(candidate, exam) === isPassed).map((exam) => {
    const card = examCard(candidate, exam);
    return { ...card, id: exam.id, lastScore: card.lastScore ?? -1, leftTime: leftTime(exam) };
  });

/** Returns the exam papers of all engineers, for the back office. */
export const papersIn = (world: World) =>
  world.engineers.flatMap((engineer) =>
    papers({ world, engineer, origin: "" }).map((paper) => ({
      engineer: engineer.info.name,
      mobile: engineer.mobile,
      exam: examOf(paper.examId).name,
      answers: paper.answers,
      score: scoreOf(paper),
      isRunning: !paper.handedInAt,
    })),
  );
