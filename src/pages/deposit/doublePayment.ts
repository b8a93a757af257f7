import type { DepositInfo } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { money, toCents } from "@/common/money";
import { useBusy, useDialogs } from "@/kit";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";
import { useReportedTransfers, type ReportedTransfer } from "./reportedTransfers";

function describeDue(due: NumberLike | undefined): string {
  if (due === undefined || due === "") return "";
  return toCents(due) ? `，只需再缴 ${money(due)} 元` : "，已经缴足";
}

/** Returns warnings to show before the engineer pays `amount`: deposits already paid, deferred or transferred. */
export function warningsBeforePaying(
  amount: NumberLike,
  deposit: Partial<DepositInfo> | undefined,
  transfers: Pick<ReportedTransfer, "amount">[],
): string[] {
  if (!deposit) return ["没有查到您的缴纳情况，可能会重复缴纳。"];
  const { totalDepositAmount: paid, leftDepositAmount: due, depositCacheActive } = deposit;
  const reported = transfers.map((transfer) => `${money(transfer.amount)} 元`).join("、");
  const warnings: string[] = [];
  if (Number(depositCacheActive) === 1) warnings.push("您正在缓缴保证金，订单收入会自动转为保证金。");
  if (reported) warnings.push(`您提交的线下转账（${reported}）正在核实。`);
  // An unknown amount due counts as 0 here, so that the warning is shown.
  if (toCents(paid) > 0 && toCents(due) < toCents(amount))
    warnings.push(`您已缴纳 ${money(paid)} 元${describeDue(due)}。`);
  return warnings;
}

/** Returns the unconfirmed transfers, and `mayPay`, which asks for confirmation if a deposit might be paid twice. */
export function useDoublePaymentCheck() {
  const { ask } = useDialogs();
  const { transfers, reload: reloadTransfers } = useReportedTransfers();

  // `useBusy`: a second tap must not open a second dialog.
  const { run: mayPay } = useBusy(async (amount: NumberLike, deposit?: Partial<DepositInfo>) => {
    const warnings = warningsBeforePaying(amount, deposit, transfers.value);
    if (!warnings.length) return true;
    const answer = await ask(HConfirm, {
      title: "请确认是否重复缴纳",
      text: [...warnings, `本次将支付 ${money(amount)} 元，确定继续缴纳吗？`].join("\n"),
      buttonCancel: "暂不缴纳",
      buttonConfirm: "继续缴纳",
    });
    return answer === "confirm";
  });
  return { transfers, reloadTransfers, mayPay };
}
