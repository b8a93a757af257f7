import type { DeliveryAddress, ShopPart } from "@/apis/catalogue";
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

    // About the hall and the home tab
    updateOfferDetail: [];
    refreshExclusiveList: [];
    hallOpened: [];
    OpenVacationDialog: [];
    showServiceWarningConfirm: [];
    openServiceCreditScore: [];

    // About money: wallet, bills, fines and purchases
    updateWallet: [];
    partsPaid: [parts: ShopPart[]];
    refreshBillList: [change: { from: "bindSuccess" }];
    setUploadToken: [uploadToken: string];
    updateDeductOrderDetail: [appealed: { deductId: string }];

    // About courses
    courseReported: [];

    // About teams
    updateTeamIndex: [];
    updateTeamData: [];

    // The parameters of a link, which can contain anything
    alipayUserFaceVerify: [answer: ServerRecord];

    appnewSomeControlConfigUpdated: [config: ControlConfig];
  }
}

/** The answers of a page to the one that has opened it: `sendAnswer` gives them, `useAnswer` receives them. */
declare module "@/kit/pages/hooks" {
  interface PageAnswers {
    resetCustomerSignature: { handleUrl: string; url: string };
    setCustomerSignSheet: SignSheet;
    addressChosen: DeliveryAddress;
    partsBought: ShopPart[];
    /**
     * Never sent: the pages that an application opens change its draft. The application only waits for this answer so that
     * it is opened again below them if the system ends the web view.
     */
    areasChosen: never;
    // Answers of web pages. They can contain anything, so check them before use.
    generateImageFromWebview: ServerRecord;
    uploadFileByMh5: ServerRecord;
    getDodSignInParams: ServerRecord;
  }
}
