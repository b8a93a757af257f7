/** The extra fees of an order that the engineer has entered and not sent yet, a list for each who pays. */
import type { ExtraFeeConfig, FeeProof, SecondVisit } from "@/apis/catalogue";
import { $apis } from "@/apis";
import type { NumberLike } from "@/apis/types";
import { Failure, keptRecords, reportProgramError } from "@/kit";
import { placeOfEngineer, tellIfNotKept } from "@/pages/common/forms/draft";
import { $store } from "@/store";

/** The platform pays after a review, or the customer at once. */
export type FeeTarget = "platform" | "customer";

/** A group of pictures with what was taken for it; full addresses. */
export interface FilledProof extends FeeProof {
  pics: string[];
}

/** As the list is kept on the servers. */
export interface PendingFee {
  uid: NumberLike;
  orderNo: string;
  reason: string;
  remark: string;
  /** For all pieces together. */
  amount: NumberLike;
  reasonName: string;
  subReasonName: string;
  screenshot: FilledProof[];
  subReason: string;
  /** Full address. */
  signature: string;
  extraSize: number;
  /** Of one piece; empty where the engineer says what it costs. */
  initSurcharge: number | "";
  addFeeBatch: number;
  appointParams: SecondVisit | null;
}

/** An id that has been in an address is a text. */
export const isSameFee = (one: NumberLike, other: NumberLike) => Number(one) === Number(other);

const { state } = $store;

export const pendingFees = () => state.extraFeeApplyData as PendingFee[];

/** Among the drafts, which the next engineer on this phone does not get to see. */
export function keepOnPhone<Content>(name: string) {
  const place = `${placeOfEngineer()}draft/extraFees/${name}`;
  return {
    place,
    async read() {
      const kept = await keptRecords.get(place).catch(reportProgramError);
      return (kept as { content: Content } | undefined)?.content;
    },
    write(content: Content) {
      // The store's own records cannot be kept as they are.
      const copy = JSON.parse(JSON.stringify(content)) as Content;
      return keptRecords.put(place, { at: Date.now(), content: copy }).catch(tellIfNotKept);
    },
    forget: () => keptRecords.remove(place).catch(reportProgramError),
  };
}

/** What the servers have not taken yet outlives a lost line and a killed app. */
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

function hold(orderNo: string, target: FeeTarget, fees: PendingFee[]) {
  $store.commit("SET_EXTRA_FEE_APPLY_TYPE", target);
  $store.commit("SET_EXTRA_FEE_APPLY_ORDERNO", orderNo);
  $store.commit("SET_EXTRA_FEE_APPLY_DATA", fees);
}

let openings = 0;

export function closePendingFees() {
  openings += 1;
  hold("", "platform", []);
}

/** The store names an order only while it holds what was read of it: nothing is saved over an unread list. */
export const areFeesOpen = (orderNo: string, target: FeeTarget) =>
  state.extraFeeApplyOrderNo === orderNo && state.extraFeeApplyType === target;

export async function openPendingFees(orderNo: string, target: FeeTarget) {
  if (areFeesOpen(orderNo, target)) return;
  closePendingFees();
  const opening = openings;
  const fees = await readPendingFees(orderNo, target);
  if (opening === openings) hold(orderNo, target, fees);
}

/** The last change of each list, by its place on the phone. */
const newest = new Map<string, PendingFee[]>();

async function save(orderNo: string, target: FeeTarget, fees: PendingFee[], send: () => Promise<unknown>) {
  const unsaved = unsavedFees(orderNo, target);
  newest.set(unsaved.place, fees);
  await Promise.all([unsaved.write(fees), send()]);
  // A later change may still be on its way.
  if (newest.get(unsaved.place) === fees) await unsaved.forget();
}

/** Takes the open list at once; rejects when the servers could not be told. */
export async function savePendingFees(fees: PendingFee[], reason: string) {
  const { extraFeeApplyOrderNo: orderNo, extraFeeApplyType: target } = state;
  if (!orderNo) throw new Error("No list of extra fees is open.");
  $store.commit("SET_EXTRA_FEE_APPLY_DATA", fees);
  await save(orderNo, target, fees, () => $store.dispatch("saveTempExtraFeeInfo", reason));
}

/** What was sent leaves the list, also when the engineer has left its page meanwhile. */
export async function dropSentFees(orderNo: string, target: FeeTarget, sent: NumberLike[]) {
  const isOpen = areFeesOpen(orderNo, target);
  // An opening under way would still bring them.
  if (!isOpen) openings += 1;
  const fees = isOpen ? pendingFees() : await readPendingFees(orderNo, target);
  const left = fees.filter(({ uid }) => !sent.some((one) => isSameFee(one, uid)));
  if (isOpen) await savePendingFees(left, "goBack");
  else {
    const draft = { orderNo, type: target, info: JSON.stringify(left) };
    await save(orderNo, target, left, () => $apis.saveTempExtraFeeInfoApi(draft));
  }
}
