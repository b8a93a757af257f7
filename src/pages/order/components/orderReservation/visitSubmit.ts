import { $apis } from "@/apis";
import type { AppointInfo, Engineer } from "@/apis/catalogue";
import { useSubmit } from "@/common/submit";
import { getObject, toast } from "@/common/utils";
import { ORDERSTATUS } from "@/config/map";
import { events } from "@/kit";
import { knownOrder } from "../../knownOrders";
import { outcomeOf, type Outcome } from "../../operates/booking";
import { orderNow } from "../../operates/orderNow";
import type { VisitEntries, Way } from "../../orderReservation";
import { isSameTime, visitIn } from "../../visitTime";

interface Planned {
  way: Way;
  form: VisitEntries;
  engineer: Pick<Engineer, "name" | "mobile">;
}

/** Sends what the engineer has agreed with the customer; `outcome` tells what became of it. */
export function useVisitSubmit(orderNo: string, info: AppointInfo, planned: () => Planned) {
  const before = knownOrder(orderNo)?.answer.orderDetail;
  let outcome: Outcome = { isBooked: false };

  function common({ form }: Planned) {
    const pic = getObject(form.lockSize[0] ?? "");
    return { orderNo, lockSizeInfo: pic && JSON.stringify({ pic }) };
  }

  async function book(visit: Planned): Promise<Outcome> {
    const { form, engineer } = visit;
    const body = {
      ...common(visit),
      engineerName: engineer.name,
      engineerMobile: engineer.mobile,
      date: form.visit.date,
      time: form.visit.time,
      reAppointReason: form.reason,
      appointRecordPic: getObject(form.callRecord[0] ?? ""),
    };
    return outcomeOf((await $apis.appointOrder(body)).data, body);
  }

  async function suspend(visit: Planned): Promise<Outcome> {
    const { form } = visit;
    await $apis.delayAppoint({
      ...common(visit),
      pic: form.problemPictures.map(getObject).join(","),
      expectTime: form.visit.date,
      expectPeriod: form.visit.time,
      delayInstallType: form.suspensionType ?? "",
      delayInstallRemark: form.detail,
    });
    return { isBooked: true };
  }

  const { submit } = useSubmit({
    send: () => (planned().way === "appointOrder" ? book(planned()) : suspend(planned())),
    async hasHappened() {
      const { way, form } = planned();
      const { status, appointTime } = await orderNow(orderNo);
      if (way === "appointOrder") {
        // With the old time on it, the order does not tell whether another engineer goes.
        const isMoved = appointTime !== before?.appointTime;
        return isMoved && isSameTime(visitIn(appointTime, info.appointTimeConfig), form.visit);
      }
      // An order that was put off before looks the same; once more does no harm.
      const wasSuspended = before === undefined || Number(before.status) === ORDERSTATUS.DELAY_INSTALL;
      return status === ORDERSTATUS.DELAY_INSTALL && !wasSuspended;
    },
    after(answer = { isBooked: true }) {
      outcome = answer;
      if (!outcome.isBooked) return toast(outcome.notice?.text ?? "预约未成功，请稍后重试");
      toast(planned().way === "appointOrder" ? "预约成功" : "已异常挂起");
      events.emit("updateOrderInfo", { orderNo });
    },
  });

  return {
    /** Resolves with whether the servers have it. */
    submit: async () => Boolean(await submit()) && outcome.isBooked,
    outcome: () => outcome,
  };
}
