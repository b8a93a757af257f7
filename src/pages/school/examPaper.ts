import { computed, onScopeDispose, ref, watch } from "vue";
import { wasRefused } from "@/apis/failureText";
import { listOf } from "@/apis/serverList";
import { useRecord } from "@/common/loading";
import { serverNow } from "@/common/utils/clock";
import { showFailure } from "@/common/showFailure";
import { onShow, pause, reportProgramError } from "@/kit";
import { $store } from "@/store";
import { useAnswers } from "./examAnswers";
import { readQuestion } from "./examQuestion";
import { forgetExam, isHandedIn, examKey, storeExam, storeUnsent, runningExam } from "./examRunning";
import { examService, type ExamQuery } from "./examService";

/** The running paper of an exam and its answers, which are sent even after the engineer has left the page. */
function createExam(query: ExamQuery) {
  /** Id of the running paper; empty before it has loaded, and once it has been handed in. */
  const runningId = ref("");

  /** Forgets a paper that has been handed in, unless the next one has already begun. */
  function end(paperId: string) {
    if (runningExam(query)?.paperId === paperId) forgetExam(query);
    if (runningId.value !== paperId) return;
    runningId.value = "";
    answers.end();
  }

  async function sendAnswer(questionId: string, answer: string) {
    const paperId = runningId.value;
    try {
      await examService(query).answer({ paperId, questionId, answer });
    } catch (failure) {
      if (wasRefused(failure)) {
        if (await isHandedIn({ query, paperId })) end(paperId);
        else showFailure(failure);
      }
      throw failure;
    }
  }
  const answers = useAnswers(sendAnswer, (unsent) => storeUnsent(query, unsent));
  return { runningId, answers, end };
}

/** The exams that were opened in this session. The pages of an exam share its answers. */
const exams = new Map<string, ReturnType<typeof createExam>>();

watch(
  () => $store.state.token,
  () => {
    for (const { answers } of exams.values()) answers.stop();
    exams.clear();
  },
  { flush: "sync" },
);

function examOf(query: ExamQuery) {
  const exam = exams.get(examKey(query)) ?? createExam(query);
  exams.set(examKey(query), exam);
  return exam;
}

/** How long the end of the time waits for the servers, in ms. */
const LONGEST_WAIT_MS = 3000;

/**
 * Manages the running paper of an exam, its answers and the time left. `over` is called once the paper has been handed
 * in elsewhere, for example on another phone.
 */
export function useExamPaper(query: ExamQuery, over: () => unknown) {
  const service = examService(query);
  const { runningId, answers, end } = examOf(query);
  let paperId = "";
  const isOver = () => isHandedIn({ query, paperId });
  watch(runningId, (running) => paperId && running !== paperId && over());

  const paper = useRecord(async () => {
    const begun = runningExam(query);
    if (begun) {
      ({ paperId } = begun);
      // Ask first: starting an exam whose paper is closed begins a new paper.
      if (await isOver()) {
        over();
        throw { msg: "试卷已提交" };
      }
    }
    const onTheWay = Object.keys(answers.unsent.value);
    const { data } = await service.start();
    const { endsAt, unsent, ...noted } = storeExam(query, data);
    paperId = noted.paperId;
    const questions = listOf(data.questions).map((question) => ({
      ...readQuestion(question),
      id: String(question.id),
    }));
    const known = Object.fromEntries(questions.map(({ id, uanswer }) => [id, uanswer ?? ""]));
    // An answer that arrived during this request may be missing in what the servers know.
    const own = runningId.value === paperId ? onTheWay.map((id) => [id, answers.given.value[id]]) : [];
    runningId.value = paperId;
    answers.begin(known, { ...Object.fromEntries(own), ...unsent });
    return { paperId, endsAt, title: data.typeValue, questions };
  });

  const now = ref(serverNow().getTime());
  const tick = () => (now.value = serverNow().getTime());
  const countTimer = setInterval(tick, 1000);
  onScopeDispose(() => clearInterval(countTimer));
  // Update the time left on return, because timers pause while another app is open, such as a phone call.
  onShow(tick);

  /** Undefined until the paper has loaded. */
  const secondsLeft = computed(
    () => paper.record.value && Math.max(0, (paper.record.value.endsAt - now.value) / 1000),
  );

  /**
   * Returns whether the time is over. Asks the servers first, because their answer sets the clock: that of the phone may
   * have been changed since the last one.
   */
  async function isTimeOver(): Promise<boolean> {
    await Promise.race([isOver().catch(reportProgramError), pause(LONGEST_WAIT_MS)]);
    tick();
    return secondsLeft.value === 0;
  }

  /**
   * Hands in the paper. The servers do that themselves when the time is over, so a refusal may mean that it is
   * done.
   */
  async function handIn() {
    try {
      await service.handIn({ paperId });
    } catch (reason) {
      if (!wasRefused(reason) || !(await isOver())) throw reason;
    }
  }

  return {
    paper,
    answers,
    secondsLeft,
    isTimeOver,
    handIn,
    isOver,
    paperId: () => paperId,
    /** Forgets the paper once it has been handed in. */
    end: () => end(paperId),
  };
}
