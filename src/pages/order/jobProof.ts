// Finds out after a lost answer whether the servers have received a form of a job from this phone. Another phone of the
// engineer or of the team may have submitted the same form with other photos, answers and signatures.
import { $apis } from "@/apis";
import type { AnotherVisit } from "@/apis/catalogue";
import type { OrderWork } from "@/apis/records/order";
import { listOf, type ServerList } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";
import { ORDERSTATUS } from "@/config/map";
import { hasDone } from "./operates/orderNow";

/** The parts of a completion form that contain files. */
interface SentForm {
  servicePics?: string;
  reInstall?: string;
  customerSignature?: string;
}

const isFile = (value: string) => /\/.+\.\w+$/.test(value);
const parsed = <Content>(text?: string): Content => JSON.parse(text || "{}") as Content;

/**
 * Returns whether an order's record of the work was made from this completion form. The customer's signature decides,
 * because each one has its own file. Without a signature, the record must contain all photos of the form; otherwise the
 * result is undefined.
 */
export function isRecorded(sent: SentForm, work: OrderWork): boolean | undefined {
  const { customerSignature } = sent;
  if (customerSignature && work.customerSignaturePic) {
    return getObject(work.customerSignaturePic) === getObject(customerSignature);
  }
  const answers = Object.values(parsed<Record<string, string[]>>(sent.servicePics)).flat();
  const visits = Object.values(parsed<Record<string, Partial<AnotherVisit>>>(sent.reInstall));
  const photos = [...answers, ...visits.flatMap(({ reInstallPics = "" }) => reInstallPics.split(","))];
  const recorded = [
    ...listOf(work.servicePics as ServerList<ServerList<string>>).flatMap((values) => listOf(values)),
    ...Object.values(work.failWorkInfo ?? {}).flatMap(({ imgs }) => listOf(imgs)),
  ].map((address) => getObject(address));
  const files = photos.filter(isFile);
  return (files.length > 0 && files.every((file) => recorded.includes(file))) || undefined;
}

/** Returns whether an order's visit has ended with this completion form, finished or not. */
export async function hasHandedIn({ orderNo, ...form }: SentForm & { orderNo: string }) {
  const { orderDetail, operates } = (await $apis.getOrderDetail({ orderNo })).data;
  const isOver = Number(orderDetail.status) !== ORDERSTATUS.CANCEL && !operates?.writeOff;
  return isOver && isRecorded(form, orderDetail);
}

export interface StepBefore {
  isDone: boolean;
  /** When the order was looked at, in ms. 0 if the step was still open after this phone had submitted it. */
  at: number;
}

/** Looks whether a step was already taken, right before it is submitted. */
export const lookAtStep = async (orderNo: string, step: string): Promise<StepBefore> => ({
  isDone: await hasDone(orderNo, step),
  at: Date.now(),
});

/** From the look at a step to the check after its answer was lost: three requests at most, which end after 20 s. */
const ATTEMPT_MS = 90_000;

/**
 * Returns whether this phone has taken a step. The servers only say that somebody has, so the result is undefined if that
 * may have been another phone: the attempt is long ago, or an earlier call has found the step still open and noted that in
 * `before`.
 */
export async function hasTaken(orderNo: string, step: string, before: StepBefore) {
  if (before.isDone) return false;
  if (await hasDone(orderNo, step)) return Math.abs(Date.now() - before.at) < ATTEMPT_MS || undefined;
  before.at = 0;
  return false;
}
