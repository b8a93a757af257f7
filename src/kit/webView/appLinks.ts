import { showModal, showToast } from "../messages";
import { phone } from "../phone";
import { addressKind } from "../phone/openAddress";
import { askForWebPage } from "./questions";

async function confirmOpening() {
  const { confirm } = await showModal({
    title: "打开其他应用？",
    content: "当前网页想打开手机里的其他应用",
    cancelText: "不打开",
    confirmText: "打开",
  });
  return confirm;
}

/**
 * Returns a function that opens the links by which a web page starts other apps, such as a payment in Alipay. Unless
 * the engineer has just tapped in the page, they are asked first. While `isCurrentPage` returns false, links are ignored.
 */
export const createAppLinkOpener =
  (isCurrentPage: () => boolean) => async (url: string, isTapped: boolean) => {
    if (!addressKind(url) || !isCurrentPage()) return;
    if (isTapped || (await askForWebPage(confirmOpening, { isInFront: true }))) {
      await phone.apps.openUrl(url).catch(() => showToast("无法打开此链接"));
    }
  };
