// What customers sign or confirm on other pages for the completion form.
import type { WriteOffInfo } from "@/apis/catalogue";
import { $apis } from "@/apis";
import { showFailure } from "@/common/showFailure";
import { getLinkToMh5, goOtherPage, objParseUrlAndParam, onClickBannerSkip, toast } from "@/common/utils";
import { events, getCurrentPages, withLoadingSign, phone, throttle, usePage } from "@/kit";
import type { CompletionForm } from "./form";

const READING_MS = 2000;

interface Given {
  form: CompletionForm;
  info: () => WriteOffInfo;
}

export function useSheets({ form, info }: Given) {
  const page = usePage();
  const { orderNo, category, orderType } = page.options;

  /** Returns whether an event is for this form. Events name no order, so they belong to the topmost completion page. */
  const isMeant = () =>
    getCurrentPages()
      .filter(({ route }) => route === page.route)
      .at(-1) === page;

  events.on("resetCustomerSignature", ({ handleUrl, url }) => {
    // Ignore signatures for an extra fee: with them, the customer doesn't confirm finished work.
    const isForFee = getCurrentPages().some(({ route }) => route === "pages/order/surchargeApplication");
    if (isMeant() && !isForFee) form.signed = { key: handleUrl, url };
  });
  events.on("setCustomerSignSheet", (sheet) => {
    if (!isMeant()) return;
    const { signature: key = "" } = sheet;
    form.signSheet = { ...sheet };
    if (key !== form.signed.key) form.signed = { key, url: "" };
  });
  events.on("generateImageFromWebview", ({ imageUrl }) => {
    if (isMeant()) form.envImage = imageUrl;
  });

  function openSignSheet() {
    const { customerName } = info();
    goOtherPage({ path: "serviceReceipt", query: { orderNo, customerName, serviceType: orderType } });
  }

  const environmentPage = getLinkToMh5({ page: "generateDodEnvironment", orderNo, category });

  const openEnvironment = () =>
    onClickBannerSkip({ link: environmentPage, query: { title: "ziv环境确认书", hasTitle: true } });

  /**
   * Opens the confirmation in the browser. The servers then receive it directly and don't ask for it again when this
   * page is reopened.
   */
  const openEnvironmentInBrowser = () =>
    throttle(async () => {
      const answer = await withLoadingSign("请稍候", $apis.getAppTokenApi).catch(showFailure);
      if (!answer) return;
      const address = objParseUrlAndParam(environmentPage, { token: answer.data.token }, true);
      toast("即将在浏览器打开，操作完成后，请重新进入订单核销页", "none", READING_MS);
      setTimeout(
        () => void phone.apps.openUrl(address).catch(() => toast("无法打开浏览器")),
        READING_MS + 100,
      );
    }, 2000);

  return { openSignSheet, openEnvironment, openEnvironmentInBrowser };
}
