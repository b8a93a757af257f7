import type { ControlConfig } from "@/apis/records/user";
import type { ServerRecord } from "@/apis/types";
import type { SignSheet } from "@/pages/order/components/orderVerification/form";

/** The events by which pages notify each other, and the data of each event. */
declare module "@/kit/events" {
  interface AppEvents {
    // About orders
    updateOrderInfo: [change: { orderNo: string; from?: "writeOff" }];
    remarkAdded: [added: { orderNo: string; remark: string }];
    updateOldPartSendBackList: [];
    updateSearchPageResult: [reviewed: { orderNo: string }];
    resetCustomerSignature: [signed: { handleUrl: string; url: string }];
    setCustomerSignSheet: [sheet: SignSheet];

    // About the hall and the home tab
    updateOfferDetail: [];
    refreshExclusiveList: [];
    hallClosed: [];
    OpenVacationDialog: [];
    showServiceWarningConfirm: [];
    openServiceCreditScore: [];

    // About money: wallet, bills, fines and purchases
    updateWallet: [];
    partsBought: [];
    refreshBillList: [change: { from: "bindSuccess" }];
    setUploadToken: [uploadToken: string];
    updateDeductOrderDetail: [];

    // About courses
    courseReported: [];

    // About teams
    updateTeamIndex: [];
    updateTeamData: [];

    // Answers that web pages and links send. They can contain anything, so check them before use.
    generateImageFromWebview: [answer: ServerRecord];
    uploadFileByMh5: [answer: ServerRecord];
    getDodSignInParams: [answer: ServerRecord];
    alipayUserFaceVerify: [answer: ServerRecord];

    appnewSomeControlConfigUpdated: [config: ControlConfig];
  }
}
