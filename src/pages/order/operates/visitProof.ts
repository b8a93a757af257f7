import type { AppointBody, AppointInfo } from "@/apis/catalogue";
import type { Order } from "@/apis/records/order";
import { isSameTime, visitIn } from "../visitTime";
import { listedOrder, orderNow } from "./orderNow";

type Listed = Pick<Order, "engineerName"> | undefined;

/**
 * Returns whether an order was assigned to this engineer, judging by how the lists show it now and showed it before. If
 * it has left the lists, it went to an engineer whose orders the user does not see. If it was never listed, the lists
 * prove nothing: undefined.
 */
export const isGivenTo = (engineerName: string, now: Listed, before: Listed): boolean | undefined =>
  now ? now.engineerName === engineerName : before && true;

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

  async function wasReceived(visit: Visit, before?: { appointTime: string; listed: Listed }) {
    const { appointTime } = await orderNow(orderNo);
    if (!isAt(appointTime, visit)) return false;
    // Without the state before the request, this could also be a visit that was booked earlier.
    if (!before) return undefined;
    if (appointTime !== before.appointTime) return true;
    if (before.listed?.engineerName === visit.engineerName) return false;
    return isGivenTo(visit.engineerName, await listedOrder(orderNo), before.listed);
  }

  return { known, wasReceived };
}
