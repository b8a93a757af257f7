import { $apis } from "@/apis";
import { tellFailure } from "./tellFailure";
import { goOtherPage } from "./utils";

/** Passed, it lifts what a service warning has brought. */
export async function goViolationExam() {
  try {
    const { data } = await $apis.violationExamInfoApi();
    goOtherPage({ path: "examIndex", query: { content: JSON.stringify(data.ruleExamInfo ?? {}) } });
  } catch (failure) {
    tellFailure(failure);
  }
}
