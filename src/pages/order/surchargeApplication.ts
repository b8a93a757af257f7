/** What an extra fee costs, what proves it, and what is still missing. */
import type { ExtraFeeConfig, ExtraFeeRecord, FeeProof, SecondVisit } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { multiplyMoney } from "@/common/money";
import { getObject } from "@/common/utils";
import type { Question } from "@/pages/common/forms/formCheck";
import type { FilledProof, PendingFee } from "./components/extraFeeApplyIndex/pendingFees";
import { isOver, noVisit, type VisitTime } from "./visitTime";

/** Nobody was at home, and the customer may want somebody to come again. */
export interface VisitWish extends VisitTime {
  /** Nothing while it was not asked. */
  needSecondVisit: 0 | 1 | null;
  engineerName: string;
  engineerMobile: string;
}

export const noWish = (): VisitWish => ({
  needSecondVisit: null,
  engineerName: "",
  engineerMobile: "",
  ...noVisit(),
});

export const emptyFee = () => ({
  reason: "",
  subReason: "",
  otherReason: "",
  amount: "" as NumberLike,
  pieces: 1 as NumberLike,
  /** By how many sizes the product does not fit. */
  sizes: 1 as NumberLike,
  remark: "",
  proofs: [] as FilledProof[],
  signed: { key: "", url: "" },
  visit: noWish(),
});

export type FeeEntries = ReturnType<typeof emptyFee>;

const PRICE_PER_SIZE = 20;

/** Set prices count in whole yuan. */
export const wholePart = (price?: NumberLike) => Math.trunc(Number(price)) || "";

const reasonOf = ({ config }: ExtraFeeConfig, reason: string) =>
  listOf(config).find(({ type }) => String(type) === reason);

const nameOfReason = (config: ExtraFeeConfig, reason: string) => reasonOf(config, reason)?.desc ?? "";

export const subReasonsOf = ({ subReasonConfig }: ExtraFeeConfig, reason: string) =>
  subReasonConfig?.[reason];

/** What one piece costs; empty where the engineer says it, or while the sub-reason is missing. */
export function unitPrice(config: ExtraFeeConfig, { reason, subReason }: FeeEntries): number | "" {
  if (reason === "other") return "";
  const subReasons = subReasonsOf(config, reason);
  return wholePart(subReasons ? subReasons[subReason] : reasonOf(config, reason)?.money);
}

export function isAmountTyped(config: ExtraFeeConfig, fee: FeeEntries): boolean {
  if (fee.reason === "other") return true;
  const isWorkedOut = fee.reason === "wrongSize" || subReasonsOf(config, fee.reason);
  return !isWorkedOut && unitPrice(config, fee) === "";
}

/** What follows from reason, pieces and sizes; empty where nothing does. */
export function amountOf(config: ExtraFeeConfig, fee: FeeEntries): number | "" {
  if (fee.reason === "wrongSize") return Number(multiplyMoney(PRICE_PER_SIZE, fee.sizes));
  const price = unitPrice(config, fee);
  if (price === "") return "";
  const priceOfSeveral = fee.reason === "bigChange" && wholePart(config.multiLockBigChangePrice);
  return Number(multiplyMoney((Number(fee.pieces) > 1 && priceOfSeveral) || price, fee.pieces));
}

export const isByPiece = (config: ExtraFeeConfig, reasonName: string) =>
  listOf(config.batchHintExtraFeeList).includes(reasonName);

/** Several locks have a price of their own, also where the whole sum is sent. */
export const takesPieces = (config: ExtraFeeConfig, fee: FeeEntries) =>
  !isAmountTyped(config, fee) &&
  (fee.reason === "bigChange" || isByPiece(config, nameOfReason(config, fee.reason)));

function proofsFor({ extraConfig }: ExtraFeeConfig, reason: string): FilledProof[] {
  const groups = Array.isArray(extraConfig) ? {} : (extraConfig ?? {});
  return listOf<FeeProof>(reason in groups ? groups[reason] : groups.default).map((proof) => ({
    ...proof,
    pics: [],
  }));
}

/** Another reason asks for everything anew, but for the remark and the sizes. */
export function withReason(config: ExtraFeeConfig, before: FeeEntries, reason: string): FeeEntries {
  const { remark, sizes, signed } = before;
  const isEmptyRun = reason === "emptyRun";
  const visit = isEmptyRun
    ? { ...before.visit, needSecondVisit: before.visit.needSecondVisit ?? 0 }
    : noWish();
  const fee = { ...emptyFee(), reason, remark, sizes, signed, visit, proofs: proofsFor(config, reason) };
  return { ...fee, amount: amountOf(config, fee) };
}

export const remarkHint = ({ remarkHintConfig }: ExtraFeeConfig, reason: string) =>
  remarkHintConfig?.[reason] || remarkHintConfig?.default || "";

export const examplePicture = (config: ExtraFeeConfig, reason: string) =>
  config.premiumPicConfig?.[nameOfReason(config, reason)];

/** "6%", whether the servers send 6 or "6%"; only what the customer pays is reduced. */
export function commissionText({ customerFeeTaxRate: rate = "" }: ExtraFeeConfig, target: string): string {
  if (target !== "customer" || rate === "" || rate === null) return "";
  return `（抽佣减免至${String(rate).replace(/%?$/, "%")}）`;
}

// An entry of the list

const copyOf = (proofs: FilledProof[]) => proofs.map((proof) => ({ ...proof, pics: [...proof.pics] }));

const subReasonName = ({ reason, otherReason, subReason }: FeeEntries) =>
  reason === "other" ? otherReason.trim() : subReason;

/** By which the platform tells whether it was applied for already. */
export const nameOfFee = (config: ExtraFeeConfig, fee: FeeEntries) =>
  nameOfReason(config, fee.reason) + subReasonName(fee);

function secondVisitOf({ reason, visit }: FeeEntries): SecondVisit | null {
  const { needSecondVisit, engineerName, engineerMobile, date, time } = visit;
  const isWanted = reason === "emptyRun" && needSecondVisit === 1 && engineerName && date && time;
  return isWanted ? { engineerName, engineerMobile, date, time } : null;
}

export function pendingFeeOf(
  config: ExtraFeeConfig,
  fee: FeeEntries,
  { uid, orderNo }: Pick<PendingFee, "uid" | "orderNo">,
): PendingFee {
  return {
    uid,
    orderNo,
    reason: fee.reason,
    remark: fee.remark,
    // The field takes a point that no digit has followed yet.
    amount: typeof fee.amount === "string" ? fee.amount.replace(/\.$/, "") : fee.amount,
    reasonName: nameOfReason(config, fee.reason),
    subReasonName: subReasonName(fee),
    screenshot: copyOf(fee.proofs),
    subReason: subReasonName(fee),
    signature: fee.signed.url,
    extraSize: Number(fee.sizes),
    initSurcharge: unitPrice(config, fee),
    addFeeBatch: Number(fee.pieces),
    appointParams: secondVisitOf(fee),
  };
}

/**
 * Fills the form from an entry of the list, with the amount that follows from today's prices. A reason that is no longer
 * offered has to be chosen again.
 */
export function entriesOf(config: ExtraFeeConfig, pending: PendingFee): FeeEntries {
  const { signature, appointParams, subReason } = pending;
  const isOffered = Boolean(reasonOf(config, pending.reason));
  const isOther = pending.reason === "other";
  const entries = {
    reason: isOffered ? pending.reason : "",
    subReason: subReason in (subReasonsOf(config, pending.reason) ?? {}) ? subReason : "",
    otherReason: isOther ? subReason || pending.subReasonName : "",
    amount: pending.amount,
    pieces: pending.addFeeBatch,
    sizes: pending.extraSize,
    remark: pending.remark,
    proofs: copyOf(pending.screenshot),
    signed: { key: getObject(signature), url: signature },
    visit: { ...noWish(), ...appointParams, needSecondVisit: appointParams ? 1 : 0 } as VisitWish,
  };
  return { ...entries, amount: amountOf(config, entries) || pending.amount };
}

const MOST_PHOTOS = 4;

/** The records keep all photos of a fee in one list. */
function withPhotos(proofs: FilledProof[], photos: string[]): FilledProof[] {
  const left = [...photos];
  return proofs.map((proof) => ({ ...proof, pics: left.splice(0, MOST_PHOTOS) }));
}

/** Fills the form from a refused fee, so that the engineer only has to correct it. */
export function entriesOfRecord(config: ExtraFeeConfig, record: ExtraFeeRecord): FeeEntries {
  const { reason: text = "", remark = "", amount = "" } = record;
  const reasons = listOf(config.config).filter(({ desc }) => text.startsWith(desc));
  // "开孔" also begins the name of "开孔加深".
  const reason = reasons.toSorted((one, other) => other.desc.length - one.desc.length)[0];
  const fee = withReason(config, { ...emptyFee(), remark }, reason?.type ?? "");
  const detail = text.slice(reason?.desc.length).trim();
  if (fee.reason === "other") fee.otherReason = detail;
  else if (detail in (subReasonsOf(config, fee.reason) ?? {})) fee.subReason = detail;
  fee.proofs = withPhotos(fee.proofs, listOf(record.pic));
  // The record has the whole amount, but not the number of pieces or sizes.
  const counts = Array.from({ length: 50 }, (_, place) => place + 1);
  const isMeant = (count: number) =>
    Number(amountOf(config, { ...fee, pieces: count, sizes: count })) === Number(amount);
  const count = counts.find(isMeant) ?? 1;
  Object.assign(fee, fee.reason === "wrongSize" ? { sizes: count } : { pieces: count });
  return { ...fee, amount: amountOf(config, fee) || amount };
}

/** Prices change while a fee waits in the list; what the list shows must be what is charged. */
export function withCurrentPrice(config: ExtraFeeConfig, pending: PendingFee): PendingFee {
  const entries = entriesOf(config, pending);
  return { ...pending, amount: entries.amount, initSurcharge: unitPrice(config, entries) };
}

/** What keeps an entry from being saved, in the order in which it is told. */
export function feeQuestions(config: ExtraFeeConfig, fee: FeeEntries): Question[] {
  const { reason, visit } = fee;
  const isEmptyRun = reason === "emptyRun";
  const comesAgain = isEmptyRun && visit.needSecondVisit === 1;
  return [
    { name: "reason", answer: reason, missing: "请选择附加费原因" },
    {
      name: "otherReason",
      answer: fee.otherReason.trim(),
      missing: reason === "other" && "请填写附加费原因",
    },
    {
      name: "subReason",
      answer: fee.subReason,
      missing: Boolean(subReasonsOf(config, reason)) && "请选择具体原因",
    },
    { name: "amount", answer: fee.amount || "", missing: "请输入加费金额" },
    { name: "signature", answer: fee.signed.key, missing: isEmptyRun && "空跑必须上传客户签名" },
    { name: "engineer", answer: visit.engineerName, missing: comesAgain && "请选择师傅" },
    { name: "visit", answer: visit.date, missing: comesAgain && "请选择预约日期" },
    {
      name: "visit",
      answer: visit.time,
      missing: comesAgain && "请选择预约时间段",
      wrong: comesAgain && isOver(visit) && "预约时间不能在当前时间之前",
    },
  ];
}

/** The photos that the reviewers require; they may be added until the list is sent. */
export const missingProofs = (proofs: FilledProof[]): string[] =>
  proofs.filter(({ isRequired, pics }) => Number(isRequired) && !pics.length).map(({ title }) => title);
