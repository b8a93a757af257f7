// Finds dialogs about what the engineer's account still lacks.
import { $apis } from "@/apis";
import type { UserInfo } from "@/apis/records/user";
import { isEmpty } from "@/common/utils/records";
import { serverPicture } from "@/config/index.config";
import { $store } from "@/store";

const user = () => $store.state.appCommonConfig.userInfo;

/**
 * Exams on the rules of brands, whose orders only engineers who passed can take. `paper` is the exam's name on the
 * servers.
 */
export const brandExams = {
  tmall: { paper: "天猫规则考试", picture: serverPicture("tmallRuleTest.png") },
  jdjz: { paper: "京东京造考试", picture: serverPicture("jdRuleTest.png") },
} as const;
export type BrandExam = keyof typeof brandExams;

export function dueBrandExam(record: Partial<UserInfo> = {}): BrandExam | undefined {
  if (record.needTakeTmallRuleExam) return "tmall";
  return record.jdExamShow ? "jdjz" : undefined;
}

export function findTmallRuleTestHint() {
  const exam = dueBrandExam(user());
  return exam && { exam };
}

/** Whether required information is missing. Without the field, nothing is assumed to be missing. */
export const lacksRequiredInfo = (record: Partial<UserInfo> = {}) =>
  "hasAllRequiredInfo" in record && !record.hasAllRequiredInfo;

export const findRegGuide = () => (lacksRequiredInfo(user()) ? {} : undefined);

export const findWxPrivacyCheck = () => ($store.state.istourist ? {} : undefined);

/**
 * Finds out whether to ask for streets. Only engineers under contract are asked, because only they are sent orders by
 * street.
 */
export async function findNewServiceArea() {
  if (!user()?.isContractService) return undefined;
  const { data } = await $apis.getServiceCityInfoApi();
  return isEmpty(data?.info?.defaultAreas) ? {} : undefined;
}
