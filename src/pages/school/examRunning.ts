import type { ExamPaper } from "@/apis/catalogue";
import { wasRefused } from "@/apis/failureText";
import { dateToTimestamp } from "@/common/utils";
import { serverNow } from "@/common/utils/clock";
import { reportProgramError, storage } from "@/kit";
import { allHandedIn, examService, type ExamQuery } from "./examService";

/**
 * An exam that the engineer has started. It is stored on the phone, so that it continues after a call or an app
 * restart.
 */
export interface RunningExam {
  query: ExamQuery;
  paperId: string;
  name: string;
  endsAt: number;
  /**
   * When the phone may forget the exam: after its end, but not within a minute after opening, because a paper whose
   * time is over must still be handed in.
   */
  keptUntil: number;
  /** Answers that have not reached the servers yet, by question id. */
  unsent: Record<string, string>;
}

const STORAGE_KEY = "runningExams";
const MINUTE_MS = 60_000;

const now = () => serverNow().getTime();

/** Returns the same text for queries that name the same exam. */
export const examKey = ({ id, examType, brand }: ExamQuery) =>
  id ? `paper ${id}` : `${examType} ${brand || ""}`;

export const runningExams = (): RunningExam[] =>
  Object.values(storage.get<Record<string, RunningExam>>(STORAGE_KEY) || {}).filter(
    ({ keptUntil }) => keptUntil > now(),
  );

/**
 * Asks the servers whether a paper has been handed in: they show its result only then. The phone may not know, because
 * the app ended before the answer arrived or the paper was handed in on another phone.
 */
export async function isHandedIn({
  query,
  paperId,
}: Pick<RunningExam, "query" | "paperId">): Promise<boolean> {
  try {
    const { data } = await examService(query).result({ paperId });
    return data.paper?.passed != null;
  } catch (reason) {
    if (wasRefused(reason)) return false;
    throw reason;
  }
}

/**
 * Finds the running exam that ends first. `isOver` is true if its paper has already been handed in, and undefined if the
 * servers could not be asked.
 */
export async function findRunningExam(): Promise<{ exam: RunningExam; isOver?: boolean } | undefined> {
  await allHandedIn();
  const running = runningExams().filter(({ endsAt }) => endsAt > now());
  const exam = running.sort((one, other) => one.endsAt - other.endsAt)[0];
  if (!exam) return undefined;
  const isOver = await isHandedIn(exam).catch(reportProgramError);
  // The exam is no longer stored if its paper has just been handed in, which a message has said.
  return runningExam(exam.query) && { exam, isOver: isOver ?? undefined };
}

export const runningExam = (query: ExamQuery) =>
  runningExams().find((exam) => examKey(exam.query) === examKey(query));

function keep(exams: RunningExam[]) {
  storage.set(STORAGE_KEY, Object.fromEntries(exams.map((exam) => [examKey(exam.query), exam])));
}

/** Returns when a paper ends. The time counts from its creation, even if it is opened again later. */
export const endOf = ({ createTime, duration }: Pick<ExamPaper, "createTime" | "duration">) =>
  dateToTimestamp(createTime) + Number(duration) * MINUTE_MS;

export function storeExam({ id, examType, brand }: ExamQuery, paper: ExamPaper): RunningExam {
  const query = { id, examType, brand };
  const known = runningExam(query);
  const paperId = String(paper.paperId);
  const endsAt = endOf(paper);
  const exam = {
    query,
    paperId,
    name: paper.typeValue,
    endsAt,
    keptUntil: Math.max(endsAt, now() + MINUTE_MS),
    unsent: known?.paperId === paperId ? known.unsent : {},
  };
  keep([...runningExams(), exam]);
  return exam;
}

export function storeUnsent(query: ExamQuery, unsent: RunningExam["unsent"]) {
  const exam = runningExam(query);
  if (exam) keep([...runningExams(), { ...exam, unsent }]);
}

export const forgetExam = (query: ExamQuery) =>
  keep(runningExams().filter((exam) => examKey(exam.query) !== examKey(query)));
