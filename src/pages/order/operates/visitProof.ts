import type { AppointBody, AppointInfo } from "@/apis/catalogue";
import type { Order } from "@/apis/records/order";
import { ORDERSTATUS } from "@/config/map";
import { isSameTime, visitIn } from "../visitTime";
import { listedOrder, orderNow } from "./orderNow";

type Listed = Pick<Order, "engineerName"> | null | undefined;

/**
 * Returns whether an order was assigned to this engineer, judging by how the lists show it now and showed it before.
 * Undefined if that is no proof: the order had an engineer of the same name before, or has left the lists.
 */
export function isGivenTo(engineerName: string, now: Listed, before: Listed): boolean | undefined {
  if (!now || !before) return undefined;
  if (now.engineerName !== engineerName) return false;
  return before.engineerName !== engineerName || undefined;
}

type Visit = Pick<AppointBody, "date" | "time" | "engineerName">;

/**
 * Returns `known` and `wasReceived` for booking a visit: after a lost answer, the order's time or, if that is
 * unchanged, its engineer shows whether the booking arrived.
 */
export function visitProof(orderNo: string, periods: AppointInfo["appointTimeConfig"]) {
  const isAt = (appointTime: string, visit: Visit) => isSameTime(visitIn(appointTime, periods), visit);

  async function known(visit: Visit) {
    const now = await orderNow(orderNo);
    const listed = isAt(now.appointTime, visit) ? await listedOrder(orderNo) : undefined;
    return { ...now, listed };
  }

  async function wasReceived(visit: Visit, before: { appointTime: string; status: number; listed: Listed }) {
    const { appointTime, status } = await orderNow(orderNo);
    if (status !== ORDERSTATUS.APPOINTED || !isAt(appointTime, visit)) return false;
    if (appointTime !== before.appointTime || status !== before.status) return true;
    return isGivenTo(visit.engineerName, await listedOrder(orderNo), before.listed);
  }

  return { known, wasReceived };
}
