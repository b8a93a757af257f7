// What customers sign or confirm on other pages for the completion form.
import { $apis } from "@/apis";
import { showFailure } from "@/common/showFailure";
import { getLinkToMh5, goOtherPage, objParseUrlAndParam, onClickBannerSkip, toast } from "@/common/utils";
import { withLoadingSign, phone, throttle, useAnswer, usePage } from "@/kit";
import type { CompletionForm } from "./form";

const READING_MS = 2000;

export function useSheets(form: CompletionForm) {
  const { orderNo, category } = usePage().options;

  const askForSheet = useAnswer("setCustomerSignSheet", (sheet) => {
    const { signature: key = "" } = sheet;
    form.signSheet = { ...sheet };
    if (key !== form.signed.key) form.signed = { key, url: "" };
  });
  // The sheet's page passes on the signature, also before the sheet is complete.
  const askForSignature = useAnswer("resetCustomerSignature", ({ handleUrl, url }) => {
    form.signed = { key: handleUrl, url };
  });
  const openSignSheet = () =>
    askForSheet(() => askForSignature(() => goOtherPage({ path: "serviceReceipt", query: { orderNo } })));

  const environmentPage = getLinkToMh5({ page: "generateDodEnvironment", orderNo, category });

  const askForImage = useAnswer("generateImageFromWebview", ({ imageUrl }) => {
    if (typeof imageUrl === "string") form.envImage = imageUrl;
  });
  const openEnvironment = () =>
    askForImage(() =>
      onClickBannerSkip({ link: environmentPage, query: { title: "ziv环境确认书", hasTitle: true } }),
    );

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
