import type { AppointBody, AppointInfo } from "@/apis/catalogue";
import type { Order } from "@/apis/records/order";
import { isSameTime, visitIn } from "../visitTime";
import { listedOrder, orderNow } from "./orderNow";

type Listed = Pick<Order, "engineerName"> | undefined;

/**
 * Whether an order has gone to this engineer, by how the lists show it now and showed it before. One that has left them
 * went to somebody whose orders the user does not see; if it was never there, the lists prove nothing.
 */
export const isGivenTo = (engineerName: string, now: Listed, before: Listed): boolean | undefined =>
  now ? now.engineerName === engineerName : before && true;

type Visit = Pick<AppointBody, "date" | "time" | "engineerName">;

/** Finds out whether a visit was booked although the answer was lost: by its time or, if that stays, by who goes. */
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
    // It may have stood there before.
    if (!before) return undefined;
    if (appointTime !== before.appointTime) return true;
    if (before.listed?.engineerName === visit.engineerName) return false;
    return isGivenTo(visit.engineerName, await listedOrder(orderNo), before.listed);
  }

  return { known, wasReceived };
}
