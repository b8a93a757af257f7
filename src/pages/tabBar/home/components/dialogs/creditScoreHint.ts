import type { CreditScoreHint } from "@/apis/catalogue/creditScore";
import { $store } from "@/store";

/** Returns the page that helps most to raise a low credit score, with the text of its button. */
export function remedyFor({ needPayDeposit, needSupDeposit, needExam }: CreditScoreHint) {
  if (needPayDeposit) return { btnText: "去缴纳", path: "payDeposit" } as const;
  if (needSupDeposit) return { btnText: "追加保证金", path: "paySupDeposit" } as const;
  if (needExam) return { btnText: "去考试", path: "examIndex" } as const;
  return { btnText: "查看详情", path: "servicePoint" } as const;
}

/** Loads the hint into the store as well: while it is there, the order hall gives the engineer no orders. */
export async function findCreditScoreHint(): Promise<{ hint: CreditScoreHint } | undefined> {
  const { data } = await $store.dispatch("getServiceCreditScoreInfo");
  return data?.maskHint ? { hint: data } : undefined;
}
