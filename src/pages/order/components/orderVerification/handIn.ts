// Submits the completion form if another visit is needed; finished work continues to the customer's acceptance.
import { $apis } from "@/apis";
import type { WriteOffInfo } from "@/apis/catalogue";
import { showFailure } from "@/common/showFailure";
import { useSubmit } from "@/common/submit";
import { getObject, goOtherPage, toast } from "@/common/utils";
import { forgetFilledForm, keepFilledForm } from "@/config/filledForms";
import { events, useIsCurrentPage, usePage, withLoadingMask } from "@/kit";
import { backToOrder } from "../../backToOrder";
import { hasHandedIn } from "../../jobProof";
import { forgetReportedRepair } from "../../reportedRepair";
import { partsRecord } from "../usedParts";
import { takeSteps, type Act, type Completion } from "./checks";
import { lacksFeeRecord } from "./fees";
import { serialsOf, type CompletionForm } from "./form";
import { formRecord, needsAnotherVisit, type FormRecord } from "./record";

/** Returns what the page for the customer's acceptance, and the code page after it, add to the record. */
function handOverQuery({ info, form }: Pick<Completion, "info" | "form">) {
  const { signSheet, envImage } = form;
  const { sheetPic } = signSheet;
  const sheet = {
    ...signSheet,
    ...(info.customerSignSheetFlag && { sheetPic: getObject(sheetPic) }),
    ...(envImage && { envImage }),
  };
  return {
    customerSignature: form.signed.key,
    finishSelfCheck: JSON.stringify(Object.fromEntries(form.selfChecked.map((name) => [name, 1]))),
    extraRenderData: JSON.stringify(serialRecord(info, form)),
    customerSignSheet: JSON.stringify(sheet),
    useParts: JSON.stringify(info.partsMallHint ? partsRecord(form.usedParts) : {}),
  };
}

const serialRecord = (info: WriteOffInfo, { serials }: CompletionForm) =>
  Object.fromEntries(
    serialsOf(info).map(([key]) => {
      const { replaceSn = "", photo = [] } = serials[key] ?? {};
      return [key, { replaceSn, snImg: getObject(photo[0]) }];
    }),
  );

interface Given {
  look(): Completion;
  place(): { longitude: string; latitude: string };
  /** Prepares the form for this visit if it was filled in at an earlier one. Resolves with whether it was. */
  beginVisit(): Promise<boolean>;
  remindOfFees(info: WriteOffInfo): unknown;
  /** Resolves with whether the order may be completed without the extra fee that the engineer needs. */
  mayGoWithoutFee(): Promise<boolean>;
  /** Saves the form on the servers. */
  save(): void;
}

/**
 * Returns `submitForm`, which resolves with the problem that prevents the submission, if any, and `clearUp` of
 * `useSubmit`.
 */
export function useHandIn({ look, place, beginVisit, remindOfFees, mayGoWithoutFee, save }: Given) {
  const { orderNo = "", content = "", measureInfo = "" } = usePage().options;
  const isCurrentPage = useIsCurrentPage();

  const { submit: handIn, clearUp } = useSubmit({
    // The form's own files are the proof, so `wasReceived` needs nothing from before.
    known: () => Promise.resolve(null),
    send: (record: FormRecord) => $apis.writeOff(record),
    wasReceived: hasHandedIn,
    whereToLook: "订单详情",
    after() {
      forgetFilledForm(orderNo);
      events.emit("updateOrderInfo", { from: "writeOff", orderNo });
    },
    done: "提交成功",
    next(answer) {
      toast(answer?.msg || "提交成功");
      forgetReportedRepair();
      // Skips the repair reports that may be open between the order and this page.
      backToOrder();
    },
  });

  const handOver = () => ({
    orderNo,
    writeOffOrderType: content,
    ...handOverQuery(look()),
    location: JSON.stringify(place()),
    ...(measureInfo && { measureInfo }),
  });

  const acts: Record<Act, () => Promise<boolean>> = {
    async checkVisit() {
      try {
        if (!(await withLoadingMask("请稍候", beginVisit))) return true;
        toast("填写这些内容的上门已经结束，请重新确认后提交");
      } catch (failure) {
        showFailure(failure);
      }
      return false;
    },
    async checkCollectedFees() {
      try {
        const { data } = await $apis.getWriteOffInfo({ orderNo });
        if (!lacksFeeRecord(data ?? {})) return true;
        toast("请先完成向客户收取费用的登记");
        void remindOfFees(data);
      } catch {
        toast("校验附加费登记状态失败,请稍后重试");
      }
      return false;
    },
    async handInUnfinished() {
      const { info, form, orderType } = look();
      if (!needsAnotherVisit(info, form, orderType)) return true;
      await handIn(formRecord(look()));
      return false;
    },
    checkAppliedFees: async () =>
      !look().asksExtraFee || look().form.extraFee !== "是" || (await mayGoWithoutFee()),
    async keepRecord() {
      keepFilledForm(formRecord(look()), handOver());
      return true;
    },
    async handOver() {
      save();
      // During the checks, a notification may have opened another customer's form above this one.
      if (isCurrentPage()) goOtherPage({ path: "orderVerificationFinish", query: handOver() });
      return true;
    },
  };

  return { submitForm: () => takeSteps(look, acts), clearUp };
}
