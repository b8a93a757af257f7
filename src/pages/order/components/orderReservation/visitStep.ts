import { $apis } from "@/apis";
import type { AppointInfo, Engineer } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { getObject, toast } from "@/common/utils";
import { events } from "@/kit";
import { outcomeOf, type Outcome } from "../../operates/booking";
import { isInHistory, orderNow } from "../../operates/orderNow";
import { visitProof } from "../../operates/visitProof";
import type { VisitEntries, Way } from "../../orderReservation";

export interface Planned {
  way: Way;
  form: VisitEntries;
  /** Why a visit that was already booked is changed: a code or the engineer's own text. */
  reason: NumberLike;
  engineer: Pick<Engineer, "name" | "mobile">;
}

/**
 * Returns the options with which `createSubmit` books a visit or suspends the order. `send` resolves with the notice to
 * show afterwards, if any.
 */
export function visitStep(orderNo: string, info: AppointInfo) {
  function common({ form }: Planned) {
    const pic = getObject(form.lockSize[0] ?? "");
    return { orderNo, lockSizeInfo: pic && JSON.stringify({ pic }) };
  }

  async function book(visit: Planned): Promise<Outcome["notice"]> {
    const { form, reason, engineer } = visit;
    const body = {
      ...common(visit),
      engineerName: engineer.name,
      engineerMobile: engineer.mobile,
      date: form.visit.date,
      time: form.visit.time,
      reAppointReason: reason,
      appointRecordPic: getObject(form.callRecord[0] ?? ""),
    };
    const { isBooked, notice } = outcomeOf((await $apis.appointOrder(body)).data, body);
    if (!isBooked) throw { success: false, msg: notice?.text ?? "预约未成功，请稍后重试" };
    return notice;
  }

  async function suspend(visit: Planned): Promise<undefined> {
    const { form } = visit;
    await $apis.delayAppoint({
      ...common(visit),
      pic: form.problemPictures.map(getObject).join(","),
      expectTime: form.visit.date,
      expectPeriod: form.visit.time,
      delayInstallType: form.suspensionType ?? "",
      delayInstallRemark: form.detail,
    });
  }

  const proof = visitProof(orderNo, info.appointTimeConfig);
  const momentOf = ({ form, engineer }: Planned) => ({ ...form.visit, engineerName: engineer.name });

  return {
    send: (visit: Planned) => (visit.way === "appointOrder" ? book(visit) : suspend(visit)),
    known: (visit: Planned) => proof.known(momentOf(visit)),
    wasReceived: async (visit: Planned, before: Awaited<ReturnType<typeof proof.known>>) =>
      visit.way === "appointOrder"
        ? proof.wasReceived(momentOf(visit), before)
        : isInHistory(visit.form.detail, await orderNow(orderNo), before),
    whereToLook: "订单跟踪",
    showsSuccess: true,
    after(_notice: unknown, { way }: Planned) {
      toast(way === "appointOrder" ? "预约成功" : "已异常挂起");
      events.emit("updateOrderInfo", { orderNo });
    },
  };
}
