import type { FeeApplication } from "@/apis/catalogue/feeRecords";
import type { OrderDetail, ProgressStep, TimeAxis, TimeAxisStep } from "@/apis/records/order";
import { listOf, type ServerList } from "@/apis/serverList";
import { getCurrentOrderNextHint } from "@/common/utils";
import { feeKinds } from "./feeKinds";

/** The steps that the order has reached, the latest first. */
export function progressOf({ timeAxisInfo }: Pick<OrderDetail, "timeAxisInfo">): ProgressStep[] {
  const { status, timeoutHint, ...steps }: TimeAxis = timeAxisInfo ?? {};
  // Steps tell it as a number, the axis itself as text.
  const isPresent = (step: TimeAxisStep) => step.status === Number(status);
  return listOf<TimeAxisStep>(steps)
    .filter((step) => step.active)
    .map((step) => ({
      desc: step.desc ?? "",
      time: step.time ?? "",
      timeout: Boolean(step.timeoutFlag),
      timeDesc: (isPresent(step) && timeoutHint?.text?.msg) || "",
    }))
    .reverse();
}

/** The fees that can be applied for on the order's page. */
export function feeEntries(answer: ServerList<FeeApplication>): FeeApplication[] {
  const entries = listOf(answer);
  // The first of these is a button of its own, `applyExtraFee`.
  const button = entries.find(({ title }) => title === "附加费申请");
  return feeKinds(entries.filter((entry) => entry !== button));
}

/** What is said of the time by which the engineer has to call or to visit the customer. */
export function deadlineOf({ status, nextOpLeftTime, timeout }: OrderDetail) {
  const hint = getCurrentOrderNextHint(status ?? "", nextOpLeftTime ?? 0, timeout ?? 0);
  const { orderDetailTimeoutDesc: overdue, orderDetailHint: left } = hint;
  return overdue || left.head ? { overdue, ...left } : undefined;
}
