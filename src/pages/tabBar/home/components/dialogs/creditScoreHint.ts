import type { CreditScoreHint } from "@/apis/catalogue/creditScore";
import { $store } from "@/store";

/** What raises a low credit score soonest. */
export function wayOutOf({ needPayDeposit, needSupDeposit, needExam }: CreditScoreHint) {
  if (needPayDeposit) return { btnText: "去缴纳", path: "payDeposit" } as const;
  if (needSupDeposit) return { btnText: "追加保证金", path: "paySupDeposit" } as const;
  if (needExam) return { btnText: "去考试", path: "examIndex" } as const;
  return { btnText: "查看详情", path: "servicePoint" } as const;
}

/** The store keeps the answer too: while it holds a hint, the hall gives no orders. */
export async function findCreditScoreHint(): Promise<{ hint: CreditScoreHint } | undefined> {
  const { data } = await $store.dispatch("getServiceCreditScoreInfo");
  return data?.maskHint ? { hint: data } : undefined;
}
