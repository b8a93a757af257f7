import { computed, onScopeDispose, ref } from "vue";
import { wasRefused } from "@/apis/failureText";
import { listOf } from "@/apis/serverList";
import { useRecord } from "@/common/loading";
import { serverNow } from "@/common/utils/clock";
import { showFailure } from "@/common/showFailure";
import { onShow } from "@/kit";
import { useAnswers } from "./examAnswers";
import { readQuestion } from "./examQuestion";
import { isHandedIn, storeExam, storeUnsent, runningExam } from "./examRunning";
import { examService, type ExamQuery } from "./examService";

/**
 * Manages the running paper of an exam, its answers and the time left. `over` is called if the paper has already
 * been handed in, for example on another phone.
 */
export function useExamPaper(query: ExamQuery, over: () => unknown) {
  const service = examService(query);
  let paperId = "";
  const isOver = () => isHandedIn({ query, paperId });

  async function sendAnswer(questionId: string, answer: string) {
    try {
      await service.answer({ paperId, questionId, answer });
    } catch (failure) {
      if (wasRefused(failure)) {
        if (await isOver()) over();
        else showFailure(failure);
      }
      throw failure;
    }
  }
  const answers = useAnswers(sendAnswer, (unsent) => storeUnsent(query, unsent));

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
    const { data } = await service.start();
    const { endsAt, unsent, ...noted } = storeExam(query, data);
    paperId = noted.paperId;
    const questions = listOf(data.questions).map((question) => ({
      ...readQuestion(question),
      id: String(question.id),
    }));
    answers.begin(Object.fromEntries(questions.map(({ id, uanswer }) => [id, uanswer ?? ""])), unsent);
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

  return { paper, answers, secondsLeft, handIn, isOver, paperId: () => paperId };
}
