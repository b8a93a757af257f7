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

/** Returns the recipient for an invoice. `baseTaxRatio` is in percent. */
export const receiptInfo = post<
  { billId?: NumberLike; channelCode?: string },
  { invoiceInfo: InvoiceParty; baseTaxRatio: NumberLike }
>("/tvd/appbill/receiptInfo");

/** The data that the servers have read from the picture of an invoice. */
export interface ReadInvoice {
  invoiceNo?: string;
  invoiceDate?: string;
  /** The recipient of the invoice. */
  company?: string;
  amount?: NumberLike;
}

/** Makes the servers read pictures of invoices. `object` contains their object keys. */
export const precheckInvoice = post<{ billId?: NumberLike; object: JsonText<string[]> }, { token: string }>(
  "/tvd/appbill/precheckInvoice",
  { loading: true, loadingTitle: "发票识别中" },
);

/** Returns the result of `precheckInvoice`. Call it again while `continue` is set. */
export const pollServiceBillInvoiceApi = post<
  { token: string },
  { continue: Flag; uploadToken?: string; invoiceInfo?: ServerList<ReadInvoice> }
>("/tvd/appbill/pollServiceBillInvoice");

export interface InvoiceBody {
  uploadToken: string;
  /** Name of the courier who brings the paper invoice. */
  express: string;
  trackNo: string;
  /** Object keys of the invoice pictures. */
  object: JsonText<string[]>;
}

export const uploadReceipt = post<InvoiceBody & { billId: NumberLike }>("/tvd/appbill/uploadReceipt");
export const withdrawUploadReceipt = post<InvoiceBody>("/tvd/appbill/withdrawUploadReceipt");

export interface InvoiceReceipt {
  invoiceInfoList?: ServerList<ReadInvoice>;
  express?: string;
  trackNo?: string;
}

/** Returns the invoice that was submitted before. */
export const getUploadReceiptInfo = post<{ billId: NumberLike }, { receipt?: InvoiceReceipt | null }>(
  "/tvd/appbill/getUploadReceiptInfo",
);
