import type { AppointBody, AppointInfo } from "@/apis/catalogue";
import { isSameTime, visitIn } from "../visitTime";
import { orderNow, ownOrder } from "./orderNow";

type Visit = Pick<AppointBody, "date" | "time" | "engineerName">;

/** Whether a visit was booked although the answer was lost: told by its time or, where that stays, by who goes. */
export function visitProof(orderNo: string, periods: AppointInfo["appointTimeConfig"]) {
  const isAt = (appointTime: string, visit: Visit) => isSameTime(visitIn(appointTime, periods), visit);

  async function known(visit: Visit) {
    const now = await orderNow(orderNo);
    const own = isAt(now.appointTime, visit) ? await ownOrder(orderNo) : undefined;
    return { ...now, engineerName: own?.engineerName };
  }

  async function hasHappened(visit: Visit, before?: { appointTime: string; engineerName?: string }) {
    const { appointTime } = await orderNow(orderNo);
    if (!isAt(appointTime, visit)) return false;
    // It may have stood there before.
    if (!before) return undefined;
    if (appointTime !== before.appointTime) return true;
    if (before.engineerName === visit.engineerName) return false;
    const own = await ownOrder(orderNo);
    // An order of somebody else leaves his own list.
    return own ? own.engineerName === visit.engineerName : Boolean(before.engineerName);
  }

  return { known, hasHappened };
}
