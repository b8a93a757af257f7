// Forms that are filled in at the customer's. What a customer has signed is never sent for another visit, also if the page
// was left open since the last one. All other entries stay if the engineer wants to use them.
import { $apis } from "@/apis";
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

/** Returns whether a visit of an order has ended since `begun` (in ms). Rejects if the order can't be loaded. */
export async function hasVisitEnded(orderNo: string, begun: number): Promise<boolean> {
  const { orderDetail } = (await $apis.getOrderDetail({ orderNo })).data;
  return begun < endOfLastVisit(orderDetail) + PRECISION_MS;
}

/**
 * Returns whether entries that the engineer began at `begun` (in ms) were made at an earlier visit of an order. Rejects if
 * the order can't be loaded: then they must not be sent.
 */
export const isOfEarlierVisit = async (orderNo: string, begun: number): Promise<boolean> =>
  begun < serverNow().getTime() - LONGEST_VISIT_MS || hasVisitEnded(orderNo, begun);

/** The forms that were submitted since the app was started, such as "lockRecord/QL2024...". */
const submitted = new Set<string>();

/**
 * Returns whether the engineer has submitted this form since the app was started. Its other open pages then start again and
 * have to show the stored record, although there was none when they were opened.
 */
export const wasSubmitted = (name: string, orderNo: string) => submitted.has(`${name}/${orderNo}`);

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
    if (await checkOnce().catch(reportProgramError)) await askOnce();
  }
  onShow(askIfOld);
  // The form may appear after its page, which has loaded something first.
  void askIfOld();

  const isOfThisVisit = async () => !(await withLoadingMask("提交中", checkOnce)) || askOnce();

  const createSubmit: typeof entries.createSubmit = (step) =>
    entries.createSubmit({
      ...step,
      before: async (body) => (await isOfThisVisit()) && ((await step.before?.(body)) ?? true),
      after(answer, body) {
        submitted.add(`${name}/${orderNo}`);
        return step.after?.(answer, body);
      },
    });

  return {
    ...entries,
    createSubmit,
    /** Also true if the order can't be loaded: forms that are only stored on the phone must work without a connection. */
    isOfThisVisit: () =>
      isOfThisVisit().catch((reason) => {
        reportProgramError(reason);
        return true;
      }),
  };
}
