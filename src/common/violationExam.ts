import { $apis } from "@/apis";
import { getCurrentPages, withLoadingMask } from "@/kit";
import { showFailure } from "./showFailure";
import { goOtherPage } from "./utils";

/** Opens the exam that lifts the restrictions of a service warning, unless the engineer has left the page meanwhile. */
export async function goViolationExam() {
  const page = getCurrentPages().at(-1);
  try {
    const { data } = await withLoadingMask("获取试卷中", $apis.violationExamInfoApi);
    if (getCurrentPages().at(-1) !== page) return;
    goOtherPage({ path: "examIndex", query: { content: JSON.stringify(data.ruleExamInfo ?? {}) } });
  } catch (failure) {
    showFailure(failure);
  }
}
