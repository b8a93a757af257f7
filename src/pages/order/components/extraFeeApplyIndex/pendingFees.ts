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

/** A list with the engineer's changes. `from` is the servers' list without them. */
interface ChangedList {
  from: PendingFee[];
  fees: PendingFee[];
}

/** Where the phone stores a list until the servers have received it, also across app restarts. */
const unsavedFees = (orderNo: string, target: FeeTarget) =>
  keepOnPhone<ChangedList>(`unsaved/${target}/${orderNo}`);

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

/** Repeats the engineer's changes in the servers' list, which may have been changed on another phone since. */
export function mergeFees({ from, fees }: ChangedList, onServers: PendingFee[]): PendingFee[] {
  const find = (list: PendingFee[], { uid }: PendingFee) => list.find((one) => isSameFee(one.uid, uid));
  const isChanged = (fee: PendingFee) => JSON.stringify(fee) !== JSON.stringify(find(from, fee));
  const present = onServers.flatMap((fee) => {
    const own = find(fees, fee);
    if (!own) return find(from, fee) ? [] : fee;
    return isChanged(own) ? own : fee;
  });
  return [...present, ...fees.filter((fee) => !find(onServers, fee) && isChanged(fee))];
}

async function readFromServers(orderNo: string, target: FeeTarget): Promise<PendingFee[]> {
  const { data } = await $apis.getTempExtraFeeInfoApi({ orderNo, type: target });
  return readList(data?.info);
}

/** The lists that were read, by their storage key. */
const lists = new Map<string, ChangedList>();

export async function readPendingFees(orderNo: string, target: FeeTarget): Promise<PendingFee[]> {
  const { place, read } = unsavedFees(orderNo, target);
  const unsaved = await read();
  const from = await readFromServers(orderNo, target).catch((reason: unknown) => {
    if (!unsaved) throw reason;
    return unsaved.from;
  });
  const fees = unsaved ? mergeFees(unsaved, from) : from;
  lists.set(place, { from, fees });
  return fees;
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

/** Sends the latest version of a list, with the changes that were made on another phone meanwhile. */
async function send(orderNo: string, target: FeeTarget, list: ChangedList, reason: string) {
  const from = await readFromServers(orderNo, target);
  const fees = mergeFees(list, from);
  Object.assign(list, { from, fees });
  if (areFeesOpen(orderNo, target)) {
    $store.commit("SET_EXTRA_FEE_APPLY_DATA", fees);
    await $store.dispatch("saveTempExtraFeeInfo", reason);
  } else {
    await $apis.saveTempExtraFeeInfoApi({ orderNo, type: target, info: JSON.stringify(fees) });
  }
  list.from = fees;
  // Keep the copy on the phone if the engineer has changed the list meanwhile: that change is sent next.
  if (list.fees === fees) await unsavedFees(orderNo, target).forget();
}

/** The last save of each list, by its storage key. The next one waits for it. */
const saves = new Map<string, Promise<unknown>>();

async function save(orderNo: string, target: FeeTarget, fees: PendingFee[], reason: string) {
  const { place, write } = unsavedFees(orderNo, target);
  const list = Object.assign(lists.get(place) ?? { from: [] }, { fees });
  lists.set(place, list);
  const isKept = write(list);
  const isSent = Promise.allSettled([saves.get(place)]).then(() => send(orderNo, target, list, reason));
  saves.set(place, isSent);
  await Promise.all([isKept, isSent]);
}

/**
 * Changes the open list at once and saves it on the servers. Rejects if that fails. `reason` says in the analytics what
 * the engineer did.
 */
export async function savePendingFees(fees: PendingFee[], reason: string) {
  const { extraFeeApplyOrderNo: orderNo, extraFeeApplyType: target } = state;
  if (!orderNo) throw new Error("No list of extra fees is open.");
  $store.commit("SET_EXTRA_FEE_APPLY_DATA", fees);
  await save(orderNo, target, fees, reason);
}

/** Removes submitted fees from their list, even if the engineer has left its page in the meantime. */
export async function dropSentFees(orderNo: string, target: FeeTarget, sent: NumberLike[]) {
  const isOpen = areFeesOpen(orderNo, target);
  // Ignore a list that is still loading: it would contain the submitted fees.
  if (!isOpen) openings += 1;
  const fees = isOpen ? pendingFees() : await readPendingFees(orderNo, target);
  const left = fees.filter(({ uid }) => !sent.some((one) => isSameFee(one, uid)));
  if (isOpen) await savePendingFees(left, "goBack");
  else await save(orderNo, target, left, "goBack");
}
