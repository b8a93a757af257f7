import { shallowRef } from "vue";
import type { DepositRecord } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { formateDate, readDate } from "@/common/utils";
import { serverNow } from "@/common/utils/clock";
import { onShow, reportProgramError, storage } from "@/kit";
import { paidDeposits } from "./deposits";

/**
 * A bank transfer that the engineer has reported. The servers list a deposit only after the back office has confirmed
 * its money, so the phone stores the report until then.
 */
export interface ReportedTransfer {
  serialNo: string;
  amount: NumberLike;
  /** The day on which the engineer transferred the money. */
  day: string;
  reportedAt: number;
}

const KEY = "reportedDepositTransfers";
/** Transfers that aren't confirmed within this time are taken as rejected. */
const CONFIRMED_WITHIN_MS = 14 * 24 * 3600 * 1000;

const stored = () => storage.get<ReportedTransfer[]>(KEY) || [];

/** Stores a reported transfer on the phone. Call it after the servers have accepted the report. */
export function rememberTransfer(serialNo: string, amount: NumberLike, day: string) {
  const others = stored().filter((transfer) => transfer.serialNo !== serialNo);
  storage.set(KEY, [...others, { serialNo, amount, day, reportedAt: serverNow().getTime() }]);
}

/** Returns the reported transfers without those that are now among the paid deposits or too old to be confirmed. */
export function unconfirmedTransfers(
  transfers: ReportedTransfer[],
  paid: DepositRecord[],
  now: Date,
): ReportedTransfer[] {
  const unmatched = [...paid];
  return transfers.filter(({ amount, day, reportedAt }) => {
    const place = unmatched.findIndex(
      (deposit) =>
        toCents(deposit.amount) === toCents(amount) && formateDate(readDate(deposit.tradeTime)) >= day,
    );
    if (place >= 0) unmatched.splice(place, 1);
    return place < 0 && now.getTime() - reportedAt < CONFIRMED_WITHIN_MS;
  });
}

/** Returns the reported transfers that are not confirmed yet, and updates them whenever the page is shown. */
export function useReportedTransfers() {
  const transfers = shallowRef(unconfirmedTransfers(stored(), [], serverNow()));

  async function reload() {
    const reported = stored();
    const paid = reported.length ? await paidDeposits().catch(reportProgramError) : [];
    transfers.value = unconfirmedTransfers(reported, paid ?? [], serverNow());
  }
  onShow(reload);
  return { transfers, reload };
}
