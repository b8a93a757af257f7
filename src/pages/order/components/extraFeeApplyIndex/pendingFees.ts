// Extra fees of an order that the engineer has entered but not submitted yet. Each payer has a list.
import type { ExtraFeeConfig, FeeProof, SecondVisit } from "@/apis/catalogue";
import { $apis } from "@/apis";
import type { NumberLike } from "@/apis/types";
import { Failure, keptRecords, reportProgramError } from "@/kit";
import { engineerKeyPrefix, warnIfStorageFull } from "@/pages/common/forms/draft";
import { $store } from "@/store";

/** Who pays: the platform after a review, or the customer at once. */
export type FeeTarget = "platform" | "customer";

/** A proof that the form asks for, with the full addresses of its pictures. */
export interface FilledProof extends FeeProof {
  pics: string[];
}

/** A fee in the format in which the servers store the list. */
export interface PendingFee {
  uid: NumberLike;
  orderNo: string;
  reason: string;
  remark: string;
  /** Price of all pieces together. */
  amount: NumberLike;
  reasonName: string;
  subReasonName: string;
  screenshot: FilledProof[];
  subReason: string;
  /** Full address of the customer's signature. */
  signature: string;
  extraSize: number;
  /** Price of one piece; empty if the engineer sets it. */
  initSurcharge: number | "";
  addFeeBatch: number;
  appointParams: SecondVisit | null;
}

/** Compares two ids of fees. An id from a page's address is a text. */
export const isSameFee = (one: NumberLike, other: NumberLike) => Number(one) === Number(other);

const { state } = $store;

export const pendingFees = () => state.extraFeeApplyData as PendingFee[];

/** Stores a value on the phone as a draft, which other engineers on this phone never see. */
export function keepOnPhone<Content>(name: string) {
  const place = `${engineerKeyPrefix()}draft/extraFees/${name}`;
  return {
    place,
    async read() {
      const kept = await keptRecords.get(place).catch(reportProgramError);
      return (kept as { content: Content } | undefined)?.content;
    },
    write(content: Content) {
      // Copy as JSON, because the phone's database cannot store the store's reactive records.
      const copy = JSON.parse(JSON.stringify(content)) as Content;
      return keptRecords.put(place, { at: Date.now(), content: copy }).catch(warnIfStorageFull);
    },
    forget: () => keptRecords.remove(place).catch(reportProgramError),
  };
}

/** Where the phone stores a list until the servers have received it, also across app restarts. */
const unsavedFees = (orderNo: string, target: FeeTarget) => keepOnPhone<PendingFee[]>(`${target}/${orderNo}`);

export async function feeConfig(orderNo: string, target: FeeTarget): Promise<ExtraFeeConfig> {
  const ask = target === "customer" ? $apis.getCustomerExtraFeeConfig : $apis.getApplyExtraFeeConfig;
  const { data } = await ask({ orderNo });
  return data ?? Promise.reject(new Failure("The order has no settings for extra fees."));
}

function readList(info?: string): PendingFee[] {
  try {
    const list: unknown = JSON.parse(info || "[]");
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

export async function readPendingFees(orderNo: string, target: FeeTarget): Promise<PendingFee[]> {
  const unsaved = await unsavedFees(orderNo, target).read();
  if (unsaved) return unsaved;
  const { data } = await $apis.getTempExtraFeeInfoApi({ orderNo, type: target });
  return readList(data?.info);
}

function setOpenFees(orderNo: string, target: FeeTarget, fees: PendingFee[]) {
  $store.commit("SET_EXTRA_FEE_APPLY_TYPE", target);
  $store.commit("SET_EXTRA_FEE_APPLY_ORDERNO", orderNo);
  $store.commit("SET_EXTRA_FEE_APPLY_DATA", fees);
}

let openings = 0;

export function closePendingFees() {
  openings += 1;
  setOpenFees("", "platform", []);
}

/** Returns whether this list of fees is loaded. Saving before that would overwrite the list on the servers. */
export const areFeesOpen = (orderNo: string, target: FeeTarget) =>
  state.extraFeeApplyOrderNo === orderNo && state.extraFeeApplyType === target;

export async function openPendingFees(orderNo: string, target: FeeTarget) {
  if (areFeesOpen(orderNo, target)) return;
  closePendingFees();
  const opening = openings;
  const fees = await readPendingFees(orderNo, target);
  if (opening === openings) setOpenFees(orderNo, target, fees);
}

/** The latest version of each list of pending fees, by the list's storage key. */
const newest = new Map<string, PendingFee[]>();

async function save(orderNo: string, target: FeeTarget, fees: PendingFee[], send: () => Promise<unknown>) {
  const unsaved = unsavedFees(orderNo, target);
  newest.set(unsaved.place, fees);
  await Promise.all([unsaved.write(fees), send()]);
  // Keep the copy on the phone while a newer change is still being sent.
  if (newest.get(unsaved.place) === fees) await unsaved.forget();
}

/**
 * Changes the open list at once and saves it on the servers. Rejects if that fails. `reason` says in the analytics what
 * the engineer did.
 */
export async function savePendingFees(fees: PendingFee[], reason: string) {
  const { extraFeeApplyOrderNo: orderNo, extraFeeApplyType: target } = state;
  if (!orderNo) throw new Error("No list of extra fees is open.");
  $store.commit("SET_EXTRA_FEE_APPLY_DATA", fees);
  await save(orderNo, target, fees, () => $store.dispatch("saveTempExtraFeeInfo", reason));
}

/** Removes submitted fees from their list, even if the engineer has left its page in the meantime. */
export async function dropSentFees(orderNo: string, target: FeeTarget, sent: NumberLike[]) {
  const isOpen = areFeesOpen(orderNo, target);
  // Ignore a list that is still loading: it would contain the submitted fees.
  if (!isOpen) openings += 1;
  const fees = isOpen ? pendingFees() : await readPendingFees(orderNo, target);
  const left = fees.filter(({ uid }) => !sent.some((one) => isSameFee(one, uid)));
  if (isOpen) await savePendingFees(left, "goBack");
  else {
    const draft = { orderNo, type: target, info: JSON.stringify(left) };
    await save(orderNo, target, left, () => $apis.saveTempExtraFeeInfoApi(draft));
  }
}
