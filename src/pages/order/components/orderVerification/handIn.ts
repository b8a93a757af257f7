// Submits the completion form if another visit is needed; finished work continues to the customer's acceptance.
import { $apis } from "@/apis";
import type { WriteOffInfo } from "@/apis/catalogue";
import { showFailure } from "@/common/showFailure";
import { useSubmit } from "@/common/submit";
import { goOtherPage, toast } from "@/common/utils";
import { hasSameJson } from "@/common/utils/records";
import { filledForm, forgetFilledForm, keepFilledForm } from "@/config/filledForms";
import { events, useIsCurrentPage, usePage, withLoadingMask } from "@/kit";
import { rememberEntries } from "@/pages/common/forms/form";
import { backToOrder } from "../../backToOrder";
import { hasHandedIn } from "../../jobProof";
import { forgetReportedRepair } from "../../reportedRepair";
import { roomsOf } from "../measuring/keptRooms";
import { measuredRoom, problemOfRooms } from "../measuring/rooms";
import { takeSteps, type Act, type Completion } from "./checks";
import { lacksFeeRecord } from "./fees";
import { formRecord, needsAnotherVisit, type FormRecord } from "./record";
import { writeOffBody } from "./writeOffBody";

interface Given {
  look(): Completion;
  place(): { longitude: string; latitude: string };
  /** Resolves with whether the form was filled in for the order's present visit. Rejects if the order can't be loaded. */
  isSameVisit(): Promise<boolean>;
  remindOfFees(info: WriteOffInfo): unknown;
  /** Resolves with whether the order may be completed without the extra fee that the engineer needs. */
  mayGoWithoutFee(): Promise<boolean>;
  /** Saves the form on the servers. */
  save(): void;
}

/**
 * Returns `submitForm`, which resolves with the problem that prevents the submission, if any, `clearUp` of `useSubmit`, and
 * `dropOutdated`, to call when the form closes.
 */
export function useHandIn({ look, place, isSameVisit, remindOfFees, mayGoWithoutFee, save }: Given) {
  const { orderNo = "", measureInfo } = usePage().options;
  const isCurrentPage = useIsCurrentPage();

  const { submit: handIn, clearUp } = useSubmit({
    // The form's own files are the proof, so `wasReceived` needs nothing from before.
    known: () => Promise.resolve(null),
    send: (record: FormRecord) => $apis.writeOff(record),
    wasReceived: hasHandedIn,
    whereToLook: "订单详情",
    after() {
      forgetFilledForm(orderNo);
      events.emit("updateOrderInfo", { from: "writeOff", orderNo });
    },
    done: "提交成功",
    leave() {
      forgetReportedRepair();
      // Skips the repair reports that may be open between the order and this page.
      backToOrder();
    },
  });

  /**
   * Returns the measured rooms as JSON text; empty if the order has none, undefined if they can't be sent. `measureInfo` only
   * says that there are rooms: anybody can write a link with other ones, and another phone may have changed them since.
   */
  async function measuredRooms(): Promise<string | undefined> {
    if (!measureInfo) return "";
    const { rooms, sync } = roomsOf(orderNo);
    try {
      await withLoadingMask("请稍候", sync);
    } catch (failure) {
      return void showFailure(failure);
    }
    const problem = problemOfRooms(rooms.value);
    return problem ? void toast(problem) : JSON.stringify(rooms.value.map(measuredRoom));
  }

  const acts: Record<Act, () => Promise<boolean>> = {
    checkVisit: () =>
      isSameVisit().catch((failure) => {
        showFailure(failure);
        return false;
      }),
    async checkCollectedFees() {
      try {
        const { data } = await $apis.getWriteOffInfo({ orderNo });
        if (!lacksFeeRecord(data ?? {})) return true;
        toast("请先完成向客户收取费用的登记");
        void remindOfFees(data);
      } catch {
        toast("校验附加费登记状态失败,请稍后重试");
      }
      return false;
    },
    async handInUnfinished() {
      const { info, form, orderType } = look();
      if (!needsAnotherVisit(info, form, orderType)) return true;
      await handIn(formRecord(look()));
      return false;
    },
    async checkAppliedFees() {
      if (!look().asksExtraFee || look().form.extraFee !== "是") return true;
      const areUnchanged = rememberEntries(() => formRecord(look()));
      return (await mayGoWithoutFee()) && areUnchanged();
    },
    async handOver() {
      const rooms = await measuredRooms();
      if (rooms === undefined) return false;
      const surroundings = { place: place(), measureInfo: rooms };
      keepFilledForm(writeOffBody(look(), surroundings), look().form.visit);
      save();
      // During the checks, a notification may have opened another customer's form above this one.
      if (isCurrentPage()) goOtherPage({ path: "orderVerificationFinish", query: { orderNo } });
      return true;
    },
  };

  /**
   * Deletes the write-off that waits for the customer's acceptance if the form was changed since: the page that sends it may
   * be open below this one.
   */
  function dropOutdated() {
    const { body, sentAt } = filledForm(orderNo) ?? {};
    if (!body || sentAt) return;
    // The position and the measured rooms are not entered in the form, so they don't count as a change.
    const { location, groundWallMeasureInfo } = body;
    const now = writeOffBody(look(), { place: place(), measureInfo: "" });
    if (!hasSameJson(body, { ...now, location, groundWallMeasureInfo })) forgetFilledForm(orderNo);
  }

  return { submitForm: () => takeSteps(look, acts), clearUp, dropOutdated };
}
