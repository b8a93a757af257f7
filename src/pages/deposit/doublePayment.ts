import type { DepositInfo } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { rememberFigures, type useRecord } from "@/common/loading";
import { money, toCents } from "@/common/money";
import { toast } from "@/common/utils";
import { useBusy, useDialogs, withLoadingMask } from "@/kit";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";
import { useRecordDialog } from "@/pages/common/dialogs/recordDialog";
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

type Deposit = Partial<DepositInfo>;

const CHANGED = "缴纳情况已更新，请核对后再支付";

/** The figures that count for a payment. If one of them changes, the engineer must decide again. */
const figuresOf = (deposit: Deposit) =>
  [
    deposit.cityLevelDeposit,
    deposit.totalDepositAmount,
    deposit.leftDepositAmount,
    deposit.depositCacheActive,
  ].map(toCents);

/**
 * Manages the choice of how to pay a deposit. `choose` opens it, after a question if the deposit might be paid twice.
 * It closes when the servers' figures change, for example because the deposit was paid on another phone.
 */
export function useDepositPayChoice(
  info: Pick<ReturnType<typeof useRecord<Deposit>>, "record" | "failure" | "reload">,
) {
  const { ask } = useDialogs();
  const { transfers, reload: reloadTransfers } = useReportedTransfers();
  const shownFigures = () => (info.record.value ? figuresOf(info.record.value) : []);
  const { isOpen: isChoosing, open } = useRecordDialog(shownFigures, CHANGED);

  async function mayPay(amount: NumberLike): Promise<boolean> {
    const figures = shownFigures();
    const warnings = warningsBeforePaying(amount, info.record.value, transfers.value);
    if (!warnings.length) return true;
    const answer = await ask(HConfirm, {
      title: "请确认是否重复缴纳",
      text: [...warnings, `本次将支付 ${money(amount)} 元，确定继续缴纳吗？`].join("\n"),
      buttonCancel: "暂不缴纳",
      buttonConfirm: "继续缴纳",
    });
    if (answer !== "confirm") return false;
    const isSame = JSON.stringify(shownFigures()) === JSON.stringify(figures);
    if (!isSame) toast(CHANGED);
    return isSame;
  }

  // `useBusy`: a second tap must not open a second dialog.
  const { run: choose } = useBusy(async (amount: NumberLike) => {
    if (await mayPay(amount)) open();
  });

  /** Like `rememberFigures`. If the figures still can't be loaded, the engineer may pay the usual amount. */
  const remember = () =>
    info.record.value
      ? rememberFigures(info, figuresOf)
      : async () => !(await withLoadingMask("核对中", info.reload));

  return { transfers, reloadTransfers, isChoosing, choose, remember };
}
