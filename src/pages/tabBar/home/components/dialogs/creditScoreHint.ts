import type { CreditScoreHint } from "@/apis/catalogue/engineer";

/** What raises a low credit score soonest. */
export function wayOutOf({ needPayDeposit, needSupDeposit, needExam }: CreditScoreHint) {
  if (needPayDeposit) return { btnText: "去缴纳", path: "payDeposit" } as const;
  if (needSupDeposit) return { btnText: "追加保证金", path: "paySupDeposit" } as const;
  if (needExam) return { btnText: "去考试", path: "examIndex" } as const;
  return { btnText: "查看详情", path: "servicePoint" } as const;
}
