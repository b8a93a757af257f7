// Rules for one extra fee: its amount, the photos that prove it, and what is still missing.
import type { ExtraFeeConfig, ExtraFeeRecord, FeeProof, SecondVisit } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { multiplyMoney } from "@/common/money";
import { getObject } from "@/common/utils";
import type { Question } from "@/pages/common/forms/formCheck";
import type { FilledProof, PendingFee } from "./components/extraFeeApplyIndex/pendingFees";
import { noSignature } from "./customerSignature";
import { isOver, noVisit, type VisitTime } from "./visitTime";

/** After an empty run, because nobody was at home: whether and when the engineer comes again. */
export interface VisitWish extends VisitTime {
  /** 1 if another visit is needed, 0 if not; null until the engineer has answered. */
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
  signed: noSignature(),
  visit: noWish(),
});

export type FeeEntries = ReturnType<typeof emptyFee>;

const PRICE_PER_SIZE = 20;

/** Returns the whole yuan of a fixed price; empty if there is none. */
export const wholePart = (price?: NumberLike) => Math.trunc(Number(price)) || "";

const reasonOf = ({ config }: ExtraFeeConfig, reason: string) =>
  listOf(config).find(({ type }) => String(type) === reason);

const nameOfReason = (config: ExtraFeeConfig, reason: string) => reasonOf(config, reason)?.desc ?? "";

export const subReasonsOf = ({ subReasonConfig }: ExtraFeeConfig, reason: string) =>
  subReasonConfig?.[reason];

/** Returns the price of one piece; empty if the engineer enters it, or while the sub-reason is missing. */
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

/** Returns the amount that follows from reason, pieces and sizes; empty if there is no fixed price. */
export function amountOf(config: ExtraFeeConfig, fee: FeeEntries): number | "" {
  if (fee.reason === "wrongSize") return Number(multiplyMoney(PRICE_PER_SIZE, fee.sizes));
  const price = unitPrice(config, fee);
  if (price === "") return "";
  const priceOfSeveral = fee.reason === "bigChange" && wholePart(config.multiLockBigChangePrice);
  return Number(multiplyMoney((Number(fee.pieces) > 1 && priceOfSeveral) || price, fee.pieces));
}

export const isByPiece = (config: ExtraFeeConfig, reasonName: string) =>
  listOf(config.batchHintExtraFeeList).includes(reasonName);

/**
 * Returns whether the form asks for the number of pieces: always for "bigChange", where several locks have their own
 * price.
 */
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

/** Changes the reason. Only the remark, the sizes and the signature are kept. */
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

/** Returns the reduced commission rate. The servers send 6 or "6%"; only fees paid by the customer are reduced. */
export function commissionText({ customerFeeTaxRate: rate = "" }: ExtraFeeConfig, target: string): string {
  if (target !== "customer" || rate === "" || rate === null) return "";
  return `（抽佣减免至${String(rate).replace(/%?$/, "%")}）`;
}

// Pending fees: entered, but not submitted yet

const copyOf = (proofs: FilledProof[]) => proofs.map((proof) => ({ ...proof, pics: [...proof.pics] }));

const subReasonName = ({ reason, otherReason, subReason }: FeeEntries) =>
  reason === "other" ? otherReason.trim() : subReason;

/** Returns the reason and the detailed reason as one text. The list of pending fees may contain each only once. */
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
    // Remove a decimal point at the end, which the field allows while typing.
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
 * Fills the form from a pending fee, with the amount at today's prices. A reason that is no longer offered has to be
 * chosen again.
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

/** Distributes photos among the groups of the form, because records contain all photos of a fee in one list. */
function withPhotos(proofs: FilledProof[], photos: string[]): FilledProof[] {
  const left = [...photos];
  return proofs.map((proof) => ({ ...proof, pics: left.splice(0, MOST_PHOTOS) }));
}

/** Fills the form from a refused fee, so that the engineer only has to correct it. */
export function entriesOfRecord(config: ExtraFeeConfig, record: ExtraFeeRecord): FeeEntries {
  const { reason: text = "", remark = "", amount = "" } = record;
  const reasons = listOf(config.config).filter(({ desc }) => text.startsWith(desc));
  // Choose the longest name: "开孔" is also the beginning of "开孔加深".
  const reason = reasons.toSorted((one, other) => other.desc.length - one.desc.length)[0];
  const fee = withReason(config, { ...emptyFee(), remark }, reason?.type ?? "");
  const detail = text.slice(reason?.desc.length).trim();
  if (fee.reason === "other") fee.otherReason = detail;
  else if (detail in (subReasonsOf(config, fee.reason) ?? {})) fee.subReason = detail;
  fee.proofs = withPhotos(fee.proofs, listOf(record.pic));
  // The record has the total, but not the number of pieces or sizes, so find the number that gives this total.
  const counts = Array.from({ length: 50 }, (_, place) => place + 1);
  const isMeant = (count: number) =>
    Number(amountOf(config, { ...fee, pieces: count, sizes: count })) === Number(amount);
  const count = counts.find(isMeant) ?? 1;
  Object.assign(fee, fee.reason === "wrongSize" ? { sizes: count } : { pieces: count });
  return { ...fee, amount: amountOf(config, fee) || amount };
}

/** Returns a pending fee at today's price, so that the list shows what will be charged. */
export function withCurrentPrice(config: ExtraFeeConfig, pending: PendingFee): PendingFee {
  const entries = entriesOf(config, pending);
  return { ...pending, amount: entries.amount, initSurcharge: unitPrice(config, entries) };
}

/** Returns the questions in the order in which missing answers are reported. */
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

/** Returns the titles of required photos that are missing. They can still be added until the list is sent. */
export const missingProofs = (proofs: FilledProof[]): string[] =>
  proofs.filter(({ isRequired, pics }) => isRequired && !pics.length).map(({ title }) => title);
