// Extra fees of an order that the engineer has entered but not submitted yet. Each payer has a list.
import { shallowRef } from "vue";
import type { ExtraFeeConfig, FeeProof, SecondVisit } from "@/apis/catalogue";
import { $apis } from "@/apis";
import type { NumberLike } from "@/apis/types";
import { serverNow } from "@/common/utils/clock";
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
      return keptRecords.put(place, { at: serverNow().getTime(), content: copy }).catch(warnIfStorageFull);
    },
    forget: () => keptRecords.remove(place).catch(reportProgramError),
  };
}

type Identity = Pick<PendingFee, "uid">;

/** A list with the engineer's changes. `from` is the servers' list without them. */
interface ChangedList {
  from: Identity[];
  fees: PendingFee[];
  /** The engineer's last step, for the analytics. */
  reason?: string;
}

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
  const find = <Fee extends Identity>(list: Fee[], { uid }: Identity) =>
    list.find((one) => isSameFee(one.uid, uid));
  const isChanged = (fee: PendingFee) => JSON.stringify(fee) !== JSON.stringify(find(from, fee));
  const present = onServers.flatMap((fee) => {
    const own = find(fees, fee);
    if (!own) return find(from, fee) ? [] : fee;
    return isChanged(own) ? own : fee;
  });
  return [...present, ...fees.filter((fee) => !find(onServers, fee) && isChanged(fee))];
}

function createFeeList(orderNo: string, target: FeeTarget) {
  /** Keeps changes on the phone until the servers have received them, also across app restarts. */
  const copy = keepOnPhone<ChangedList>(`unsaved/${target}/${orderNo}`);
  const fees = shallowRef<PendingFee[]>();
  let list: ChangedList = { from: [], fees: [] };

  const restored = copy.read().then((unsaved) => (list = unsaved ?? list));
  let last: Promise<unknown> = restored;
  /** Runs `work` after the earlier requests, so that no old answer replaces a newer list. */
  function inTurn(work: () => Promise<void>): Promise<void> {
    const mine = last.then(work);
    last = mine.catch(() => {});
    return mine;
  }

  const isSaved = () => JSON.stringify(list.fees) === JSON.stringify(list.from);

  function setList(changed: ChangedList) {
    list = changed;
    return isSaved() ? copy.forget() : copy.write(list);
  }

  async function read() {
    const { data } = await $apis.getTempExtraFeeInfoApi({ orderNo, type: target });
    const from = readList(data?.info);
    const isStored = setList({ ...list, from, fees: mergeFees(list, from) });
    fees.value = list.fees;
    await isStored;
  }

  /** Sends the list, with the changes that were made on another phone meanwhile. */
  async function save() {
    await read();
    if (isSaved()) return;
    const { fees: sent, reason = "" } = list;
    await $store.dispatch("saveTempExtraFeeInfo", reason, { orderNo, type: target, fees: sent });
    // The engineer may have changed the list meanwhile. That change is sent next.
    await setList({ ...list, from: sent });
  }

  const saveLater = () => void inTurn(save).catch(reportProgramError);

  /** Loads the list, which may have been changed on another phone, and saves what the servers have not received yet. */
  async function refresh() {
    await inTurn(read);
    if (!isSaved()) saveLater();
  }

  async function change(reason: string, update: (before: ChangedList) => ChangedList) {
    await restored;
    const isStored = setList({ ...update(list), reason });
    if (fees.value) fees.value = list.fees;
    saveLater();
    await isStored;
  }

  return {
    /** The fees, with changes that the servers have not received yet; undefined until the list has been loaded. */
    fees,
    /** Loads the list, unless another page has done so. */
    open: async () => fees.value ?? refresh(),
    refresh,
    /** Adds a fee, or replaces the one with its id. */
    put: (fee: PendingFee, reason: string) =>
      change(reason, ({ from, fees: before }) => {
        const isKnown = before.some(({ uid }) => isSameFee(uid, fee.uid));
        const replaced = before.map((one) => (isSameFee(one.uid, fee.uid) ? fee : one));
        return { from, fees: isKnown ? replaced : [...before, fee] };
      }),
    /** Removes fees by their ids, even if the list has not been loaded. */
    remove: (uids: NumberLike[], reason: string) =>
      change(reason, ({ from, fees: before }) => ({
        from: [...from, ...uids.map((uid) => ({ uid }))],
        fees: before.filter(({ uid }) => !uids.some((one) => isSameFee(one, uid))),
      })),
  };
}

const lists = new Map<string, ReturnType<typeof createFeeList>>();

/**
 * Returns an order's list of pending fees for one payer, which all open pages share. Its changes are shown at once and
 * stored on the phone when their promise resolves. The servers receive them in the background; `reason` says in the
 * analytics what the engineer did.
 */
export function feeListOf(orderNo: string, target: FeeTarget) {
  const key = `${engineerKeyPrefix()}${target}/${orderNo}`;
  const list = lists.get(key) ?? createFeeList(orderNo, target);
  lists.set(key, list);
  return list;
}
