import { showModal } from "../messages";
import { phone } from "../phone";
import { addressKind } from "../phone/openAddress";

/**
 * After the engineer has refused a link, further links that open without a tap are ignored for this time, so that the
 * engineer can close the page.
 */
const PAUSE_AFTER_REFUSAL_MS = 3000;

/**
 * Returns a function that opens the links by which a web page starts other apps, such as a payment in Alipay. Unless
 * the engineer has just tapped in the page, they are asked first. While `isCurrentPage` returns false, links are ignored.
 */
export function createAppLinkOpener(isCurrentPage: () => boolean) {
  let isAsking = false;
  let refusedAt = -Infinity;

  async function confirmOpening() {
    if (isAsking || performance.now() - refusedAt < PAUSE_AFTER_REFUSAL_MS) return false;
    isAsking = true;
    const { confirm } = await showModal({
      title: "打开其他应用？",
      content: "当前网页想打开手机里的其他应用",
      cancelText: "不打开",
      confirmText: "打开",
    });
    isAsking = false;
    if (!confirm) refusedAt = performance.now();
    return confirm;
  }

  return async (url: string, isTapped: boolean) => {
    if (!addressKind(url) || !isCurrentPage() || !(isTapped || (await confirmOpening()))) return;
    await phone.apps.openUrl(url).catch(() => {});
  };
}
