import type { ControlConfig } from "@/apis/records/user";
import type { ServerRecord } from "@/apis/types";
import type { SignSheet } from "@/pages/order/components/orderVerification/form";

/** What pages tell each other, and what each event brings. */
declare module "@/kit/events" {
  interface AppEvents {
    // Orders
    updateOrderInfo: [change: { orderNo: string; from?: "writeOff" }];
    remarkAdded: [added: { orderNo: string; remark: string }];
    updateOldPartSendBackList: [];
    updateSearchPageResult: [reviewed: { orderNo: string }];
    resetCustomerSignature: [signed: { handleUrl: string; url: string }];
    setCustomerSignSheet: [sheet: SignSheet];

    // The hall
    updateOfferDetail: [];
    refreshExclusiveList: [];
    hallClosed: [];
    OpenVacationDialog: [];
    showServiceWarningConfirm: [];
    openServiceCreditScore: [];

    // Money
    updateWallet: [];
    partsBought: [];
    refreshBillList: [change: { from: "bindSuccess" }];
    setUploadToken: [uploadToken: string];
    updateDeductOrderDetail: [];

    // Teams
    updateTeamIndex: [];
    updateTeamData: [];

    // From outside: web pages and links to the app send what they like.
    generateImageFromWebview: [answer: ServerRecord];
    uploadFileByMh5: [answer: ServerRecord];
    getDodSignInParams: [answer: ServerRecord];
    alipayUserFaceVerify: [answer: ServerRecord];

    appnewSomeControlConfigUpdated: [config: ControlConfig];
  }
}
