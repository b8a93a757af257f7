/*
 * Puts up to two notices before the page for booking a visit, first about fees, then about
 * changing a visit. Refusing either one ends the operation.
 */
import BriefDialog from "@/pages/common/dialogs/BriefDialog.vue";
import { openPage } from "./pages";
import { feeNotice, warningOfChange } from "./visitNotices";
import type { Operation, Work } from "./work";

/** The servers' label for a first visit. Any other label changes an existing one. */
const FIRST = "预约";
const isFirst = ({ operates }: Work) => operates.appointOrder === FIRST;

/**
 * The page gets one of two labels, whatever other label the servers sent.
 */
const openVisit = openPage("orderReservation", (work) => ({
  changeAppoint: isFirst(work) ? FIRST : "改约",
}));

export const appointOrder: Operation = async (work) => {
  const { order, ask, seenNotices } = work;
  const agrees = async (title: string, text: string) =>
    (await ask(BriefDialog, { title, text, no: "取消", yes: "继续" })) === "yes";

  const notice = feeNotice(order);
  if (notice && !(await agrees("客户自费提醒", notice))) return;

  const warning = isFirst(work) ? undefined : warningOfChange(order);
  if (warning && !seenNotices.has("changeOfVisit")) {
    // Marked before the answer, so even a refused warning isn't repeated for other orders on this
    // page.
    seenNotices.add("changeOfVisit");
    if (!(await agrees("改约提醒", warning))) return;
  }
  openVisit(work);
};
