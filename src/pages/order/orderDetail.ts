import type { FeeApplication } from "@/apis/catalogue/feeRecords";
import type { OrderDetail, ProgressStep, TimeAxis, TimeAxisStep } from "@/apis/records/order";
import { listOf, type ServerList } from "@/apis/serverList";
import { getCurrentOrderNextHint } from "@/common/utils";
import { feeKinds } from "./feeKinds";

/** Returns the steps that the order has reached, latest first. */
export function progressOf({ timeAxisInfo }: Pick<OrderDetail, "timeAxisInfo">): ProgressStep[] {
  const { status, timeoutHint, ...steps }: TimeAxis = timeAxisInfo ?? {};
  const isPresent = (step: TimeAxisStep) => step.status != null && Number(step.status) === Number(status);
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

/** Returns the fees that can be applied for in the list on the order's page. */
export function feeEntries(answer: ServerList<FeeApplication>): FeeApplication[] {
  const entries = listOf(answer);
  // Leave out the first fee with this title: it has its own button, `applyExtraFee`.
  const button = entries.find(({ title }) => title === "附加费申请");
  return feeKinds(entries.filter((entry) => entry !== button));
}

/** Returns the texts about the deadline for the next step, such as calling the customer; undefined if there is none. */
export function deadlineOf({ status, nextOpLeftTime, timeout }: OrderDetail) {
  const hint = getCurrentOrderNextHint(status ?? "", nextOpLeftTime ?? 0, timeout ?? 0);
  const { orderDetailTimeoutDesc: overdue, orderDetailHint: left } = hint;
  return overdue || left.head ? { overdue, ...left } : undefined;
}
