// Rules for the extra fees of an order: how they are compared, checked and sent.
import type { ExtraFeeConfig, ExtraFeeRecord, SentFee } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { addMoney, toCents } from "@/common/money";
import { getObject } from "@/common/utils";
import { isSameFee, type FeeTarget, type PendingFee } from "./components/extraFeeApplyIndex/pendingFees";
import { firstProblem } from "@/pages/common/forms/formCheck";
import { appliedSince, isCustomerType, REFUSED } from "./extraFeeList";
import { entriesOf, feeQuestions, isByPiece, subReasonsOf } from "./surchargeApplication";

export interface FeeTab {
  key: FeeTarget;
  name: string;
}

const BOTH: FeeTab[] = [
  { key: "platform", name: "向平台申请" },
  { key: "customer", name: "向客户收费" },
];

/** Returns the tabs to show. An empty list from the servers means that only the platform pays: no tabs. */
export const tabsOf = ({ tabs }: ExtraFeeConfig) => (tabs ? (listOf(tabs) as FeeTab[]) : BOTH);

export const firstTarget = (tabs: FeeTab[], asked?: string): FeeTarget =>
  (tabs.find(({ key }) => key === asked) ?? tabs[0])?.key ?? "platform";

export const totalOf = (fees: PendingFee[]) => addMoney(...fees.map(({ amount }) => amount));

/** Returns, by the id of the fee, a notice for each fee that repeats an earlier reason. */
export function repeatsIn(fees: PendingFee[]): Record<string, string> {
  const names = fees.map(({ reasonName, subReasonName }) => reasonName + subReasonName);
  return Object.fromEntries(
    fees.flatMap(({ uid }, place) => {
      const first = names.indexOf(names[place] ?? "");
      return first < place ? [[uid, `与第${first + 1}条申费原因重复，请删除一条`]] : [];
    }),
  );
}

export function sentFee(config: ExtraFeeConfig, fee: PendingFee): SentFee {
  const { reason, remark, amount, subReason, initSurcharge, addFeeBatch } = fee;
  const isSub = subReasonsOf(config, reason) || (reason === "other" && subReason);
  const byPiece = isByPiece(config, fee.reasonName);
  return {
    reason,
    remark,
    // Without a price per piece, the engineer has entered the total for all pieces.
    amount: byPiece && initSurcharge !== "" ? initSurcharge : amount,
    ...(isSub && { subReason }),
    ...(reason === "emptyRun" && { signature: getObject(fee.signature), appointParams: fee.appointParams }),
    ...(reason === "wrongSize" && { extraSize: fee.extraSize }),
    ...(byPiece && { addFeeBatch }),
    ...Object.fromEntries(fee.screenshot.map(({ key, pics }) => [key, JSON.stringify(pics.map(getObject))])),
  };
}

/**
 * Returns why a pending fee can't be sent any more, such as a withdrawn reason or a second visit in the past; undefined
 * if it can. `periods`: names of the visit periods by key.
 */
export function problemOf(config: ExtraFeeConfig, fee: PendingFee, periods: Record<string, string> = {}) {
  const entries = entriesOf(config, fee);
  const { visit } = entries;
  const periodText = periods[visit.time] ?? "";
  return firstProblem(feeQuestions(config, { ...entries, visit: { ...visit, periodText } }))?.message;
}

type IsRecordOf = (fee: PendingFee, record: ExtraFeeRecord) => boolean;

/** Finds the records of these fees. Each record is used for one fee only. */
function recordsFor(fees: PendingFee[], records: ExtraFeeRecord[], isRecordOf: IsRecordOf) {
  const left = [...records];
  return fees.flatMap((fee) => {
    const place = left.findIndex((record) => isRecordOf(fee, record));
    return place < 0 ? [] : left.splice(place, 1).map((record) => ({ fee, record }));
  });
}

const hasSameEntries: IsRecordOf = (fee, { amount, remark }) =>
  toCents(amount) === toCents(fee.amount) && (remark ?? "").trim() === fee.remark.trim();

const lettersOf = (text: string) => text.replace(/[^\p{L}\p{N}]/gu, "");

/**
 * Returns whether a record is for the same reason, even if price or remark differ. Records name reason and detail in
 * one text, such as "高空作业 3-5米". If the detail is missing there, amount and remark must be equal.
 */
const hasSameReason: IsRecordOf = (fee, record) => {
  const name = lettersOf(fee.reasonName + fee.subReasonName);
  const recorded = lettersOf(record.reason ?? "");
  return name === recorded || (name.startsWith(recorded) && hasSameEntries(fee, record));
};

/**
 * Returns whether the servers have a separate new application for each of these fees. `known`: ids of the older
 * applications.
 */
export const areAppliedFor = (fees: PendingFee[], records: ExtraFeeRecord[], known: string[]) =>
  recordsFor(fees, appliedSince(records, known), hasSameEntries).length === fees.length;

/**
 * Returns the ids of submitted fees that the engineer has not changed since. After a lost answer a fee can be changed
 * before the app knows that it was submitted: it then stays in the list, because its changes were not sent.
 */
export const unchangedFees = (sent: PendingFee[], fees: PendingFee[]) =>
  sent
    .filter((one) => {
      const now = fees.find(({ uid }) => isSameFee(uid, one.uid));
      return !now || JSON.stringify(now) === JSON.stringify(one);
    })
    .map(({ uid }) => uid);

/** The fees that a payment code was made for: their ids (`sent`) and, in the same order, their amounts. */
export interface ChargedFees {
  sent: NumberLike[];
  amounts?: NumberLike[];
}

/**
 * Returns the ids of the fees that a payment has settled. A fee whose amount was changed after the code was shown stays
 * in the list, because the customer has not paid the new amount.
 */
export const settledBy = ({ sent, amounts }: ChargedFees, fees: PendingFee[]) =>
  sent.filter((uid, place) => {
    const fee = fees.find((one) => isSameFee(one.uid, uid));
    return !fee || !amounts || toCents(fee.amount) === toCents(amounts[place]);
  });

/**
 * Returns the fees that the customer seems to have paid already, for example with a code on another phone, each with
 * the record that shows this.
 */
export const paidBefore = (fees: PendingFee[], records: ExtraFeeRecord[]) =>
  recordsFor(
    fees,
    records.filter((record) => isCustomerType(record) && Number(record.status) !== REFUSED),
    hasSameReason,
  );
