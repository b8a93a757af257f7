// Forms that are filled in at the customer's. What a customer has signed is never sent for another visit, also if the page
// was left open since the last one. All other entries stay if the engineer wants to use them.
import { formatDate, readDate } from "@/common/utils/dates";
import { serverNow } from "@/common/utils/clock";
import {
  onShow,
  reportProgramError,
  restartPage,
  useDialogs,
  useIsCurrentPage,
  withLoadingMask,
} from "@/kit";
import type { OrderWork } from "@/apis/records/order";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";
import { useForm } from "@/pages/common/forms/form";
import { askForOrder } from "./orderCache";

/** Visits are shorter than this. */
const LONGEST_VISIT_MS = 12 * 60 * 60 * 1000;
/** How long the result of a check counts. */
const FRESH_MS = 60_000;

/** The servers write times without seconds, so entries from the last minute of a visit seem to be newer than its end. */
const PRECISION_MS = 60_000;

/** Returns when the last visit ended at which the work could not be finished, in ms; 0 if there was none. */
const endOfLastVisit = ({ failWorkInfo }: OrderWork): number =>
  Math.max(
    0,
    ...Object.values(failWorkInfo ?? {}).map(
      ({ installFailedTime = "" }) => readDate(installFailedTime).getTime() || 0,
    ),
  );

/** Returns whether entries that the engineer began at `begun` (in ms) were made at an earlier visit of an order. */
export async function isOfEarlierVisit(orderNo: string, begun: number): Promise<boolean> {
  if (begun < serverNow().getTime() - LONGEST_VISIT_MS) return true;
  const order = await askForOrder(orderNo).catch(reportProgramError);
  return Boolean(order && begun < endOfLastVisit(order.answer.orderDetail) + PRECISION_MS);
}

type VisitSettings = Parameters<typeof useForm>[3] & {
  /** Fields with what the customer has signed. */
  signatures?: string[];
};

/**
 * Manages a form like `useForm`, for example under the place "inspection/QL2024..." for the name "inspection". If the
 * entries are from an earlier visit, deletes the signatures and asks whether to use the rest. That is also checked before
 * each submission; forms without `createSubmit` call `isOfThisVisit` for that.
 */
export function useVisitForm(
  name: string,
  orderNo: string,
  form: object,
  questions: Parameters<typeof useForm>[2],
  { signatures = ["signed"], ...settings }: VisitSettings = {},
) {
  const fields = form as Record<string, unknown>;
  const unsigned = JSON.stringify(
    signatures.filter((field) => field in form).map((field) => [field, fields[field]]),
  );
  const { ask } = useDialogs();
  const isCurrentPage = useIsCurrentPage();
  const entries = useForm(`${name}/${orderNo}`, form, questions, settings);

  let checkedAt = -Infinity;
  async function areOld(): Promise<boolean> {
    await entries.restored;
    const begun = entries.begunAt();
    if (begun === undefined || Date.now() - checkedAt < FRESH_MS) return false;
    const isOld = await isOfEarlierVisit(orderNo, begun);
    if (!isOld) checkedAt = Date.now();
    return isOld;
  }

  /** Asks whether to use the old entries. Resolves with whether the form may be sent as it is. */
  async function askToUse(): Promise<boolean> {
    const time = formatDate("m月d日 H:MM", entries.begunAt());
    const before = JSON.stringify(form);
    Object.assign(form, Object.fromEntries(JSON.parse(unsigned) as [string, unknown][]));
    const wasSigned = JSON.stringify(form) !== before;
    const answer = await ask(HConfirm, {
      title: "继续使用之前填写的内容？",
      text: `这些内容填写于${time}${wasSigned ? "，客户需要重新签名" : ""}。`,
      buttonCancel: "重新填写",
      buttonConfirm: "继续使用",
      showCloseBtn: false,
    });
    if (answer === "cancel") {
      await entries.forget();
      if (isCurrentPage()) restartPage();
    } else if (isCurrentPage()) {
      // Going back from the question keeps the entries too. Asking again would delete what the customer signs now.
      checkedAt = Date.now();
      await entries.renew();
    }
    return answer === "confirm" && !wasSigned;
  }

  let checking: Promise<boolean> | undefined;
  const checkOnce = () => (checking ??= areOld().finally(() => (checking = undefined)));
  let asking: Promise<boolean> | undefined;
  const askOnce = () => (asking ??= askToUse().finally(() => (asking = undefined)));
  async function askIfOld() {
    if (await checkOnce()) await askOnce();
  }
  onShow(askIfOld);
  // The form may appear after its page, which has loaded something first.
  void askIfOld();

  const isOfThisVisit = async () => !(await withLoadingMask("提交中", checkOnce)) || askOnce();

  const createSubmit: typeof entries.createSubmit = (step) =>
    entries.createSubmit({
      ...step,
      before: async (body) => (await isOfThisVisit()) && ((await step.before?.(body)) ?? true),
    });

  return { ...entries, createSubmit, isOfThisVisit };
}
