import { computed, onScopeDispose, ref } from "vue";
import { wasRefused } from "@/apis/failureText";
import { listOf } from "@/apis/serverList";
import { useRecord } from "@/common/loading";
import { rightNow } from "@/common/utils/clock";
import { onShow } from "@/kit";
import { useAnswers } from "./examAnswers";
import { readQuestion } from "./examQuestion";
import { noteExam, noteUnsent } from "./examRunning";
import { examService, type ExamQuery } from "./examService";

/** The running paper of an exam, what is chosen on it, and its clock. */
export function useExamPaper(query: ExamQuery) {
  const service = examService(query);
  let paperId = "";

  const answers = useAnswers(
    (questionId, answer) => service.answer({ paperId, questionId, answer }),
    (unsent) => noteUnsent(query, unsent),
  );

  const paper = useRecord(async () => {
    const { data } = await service.start();
    const { endsAt, unsent, ...noted } = noteExam(query, data);
    paperId = noted.paperId;
    const questions = listOf(data.questions).map((question) => ({
      ...readQuestion(question),
      id: String(question.id),
    }));
    answers.begin(Object.fromEntries(questions.map(({ id, uanswer }) => [id, uanswer ?? ""])), unsent);
    return { paperId, endsAt, title: data.typeValue, questions };
  });

  const now = ref(rightNow().getTime());
  const tick = () => (now.value = rightNow().getTime());
  const countTimer = setInterval(tick, 1000);
  onScopeDispose(() => clearInterval(countTimer));
  // Timers rest while another app is in front, such as a call.
  onShow(tick);

  /** Undefined until there is a paper. */
  const secondsLeft = computed(
    () => paper.record.value && Math.max(0, (paper.record.value.endsAt - now.value) / 1000),
  );

  /** Its result can be had only then. */
  async function isHandedIn(): Promise<boolean> {
    try {
      await service.result({ paperId });
      return true;
    } catch (reason) {
      if (wasRefused(reason)) return false;
      throw reason;
    }
  }

  /** The servers do it by themselves when the time is over. */
  async function handIn() {
    try {
      await service.handIn({ paperId });
    } catch (reason) {
      if (!wasRefused(reason) || !(await isHandedIn())) throw reason;
    }
  }

  return { paper, answers, secondsLeft, handIn, isHandedIn };
}
