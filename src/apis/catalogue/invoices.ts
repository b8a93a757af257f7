import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface InvoiceParty {
  company: string;
  companyId: string;
  registerAddr: string;
  contactTel: string;
  account: string;
  bankAccount: string;
  receiver: string;
  deliveryAddr: string;
}

/** Whom to write the invoice to; `baseTaxRatio` in percent. */
export const receiptInfo = post<
  { billId?: NumberLike; channelCode?: string },
  { invoiceInfo: InvoiceParty; baseTaxRatio: NumberLike }
>("/tvd/appbill/receiptInfo");

/** An invoice as the servers have read it from a picture. */
export interface ReadInvoice {
  invoiceNo?: string;
  invoiceDate?: string;
  /** Who it is made out to. */
  company?: string;
  amount?: NumberLike;
}

/** Starts to read the pictures; `object` holds their object keys. */
export const precheckInvoice = post<{ billId?: NumberLike; object: JsonText<string[]> }, { token: string }>(
  "/tvd/appbill/precheckInvoice",
  { loading: true, loadingTitle: "发票识别中" },
);

/** To be asked again while `continue` is set. */
export const pollServiceBillInvoiceApi = post<
  { token: string },
  { continue: Flag; uploadToken?: string; invoiceInfo?: ServerList<ReadInvoice> }
>("/tvd/appbill/pollServiceBillInvoice");

export interface InvoiceBody {
  uploadToken: string;
  /** The courier. */
  express: string;
  trackNo: string;
  /** Object keys. */
  object: JsonText<string[]>;
}

export const uploadReceipt = post<InvoiceBody & { billId: NumberLike }>("/tvd/appbill/uploadReceipt");
export const withdrawUploadReceipt = post<InvoiceBody>("/tvd/appbill/withdrawUploadReceipt");

export interface InvoiceReceipt {
  invoiceInfoList?: ServerList<ReadInvoice>;
  express?: string;
  trackNo?: string;
}

/** The invoice that was handed in before. */
export const getUploadReceiptInfo = post<{ billId: NumberLike }, { receipt?: InvoiceReceipt | null }>(
  "/tvd/appbill/getUploadReceiptInfo",
);
