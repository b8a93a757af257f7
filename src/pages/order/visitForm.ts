// Forms that are filled in at a visit, on pages that may have been opened from an old list or left open since the last visit.
import { toast } from "@/common/utils/messages";
import { navigation, onShow, reportProgramError, useIsCurrentPage, usePage, withLoadingMask } from "@/kit";
import { useForm } from "@/pages/common/forms/form";
import { askForOrder, knownOrder } from "./orderCache";
import { visitNumber, visitPlace } from "./visitDrafts";

const FRESH_MS = 60_000;

/**
 * Loads the order when the page is shown, unless its last known state is fresh. The returned function waits for that and
 * resolves with the number of the order's current visit.
 */
export function useCurrentVisit(orderNo: string) {
  let asked: Promise<unknown> | undefined;
  onShow(() => {
    if (!orderNo || Date.now() - (knownOrder(orderNo)?.at ?? 0) < FRESH_MS) return;
    asked = askForOrder(orderNo).catch(reportProgramError);
  });
  return async () => {
    await asked;
    return visitNumber(orderNo);
  };
}

/**
 * Manages a form like `useForm`, under the place that `visitPlace` returns for `name`. If the order turns out to be at another
 * visit, the page starts again with an empty form. Call `isSameVisit` in `before`.
 */
export function useVisitForm(
  name: string,
  orderNo: string,
  form: object,
  questions: Parameters<typeof useForm>[2],
  settings?: Parameters<typeof useForm>[3],
) {
  const page = usePage();
  const isCurrentPage = useIsCurrentPage();
  const visit = visitNumber(orderNo);
  const empty = JSON.stringify(form);
  const currentVisit = useCurrentVisit(orderNo);
  const entries = useForm(visitPlace(name, orderNo), form, questions, settings);

  async function isSameVisit() {
    if ((await currentVisit()) === visit) return true;
    if (!isCurrentPage()) return false;
    const hasEntries = JSON.stringify(form) !== empty;
    await entries.forget();
    // This function may run twice at once, for `onShow` and for a submission. Only one of them reopens the page.
    if (!isCurrentPage()) return false;
    navigation.redirectTo({ url: page.route, query: page.options });
    // Show the message last, because a page that opens hides older ones.
    if (hasEntries) toast("订单的上门安排已变化，请重新填写");
    return false;
  }
  onShow(() => void isSameVisit().catch(reportProgramError));

  return { ...entries, isSameVisit: () => withLoadingMask("提交中", isSameVisit) };
}
