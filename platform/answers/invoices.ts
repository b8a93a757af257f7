import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import {
  INVOICE_PARTY,
  INVOICE_TAX,
  pollReading,
  receiptFor,
  recordInvoice,
  startReading,
} from "../world/money/invoices";
import { listIn } from "../world/lists";

export default [
  answer(catalogue.receiptInfo, () => ({ invoiceInfo: INVOICE_PARTY, baseTaxRatio: INVOICE_TAX })),
  answer(catalogue.getUploadReceiptInfo, ({ engineer, body }) => ({
    receipt: receiptFor(engineer, body.billId) ?? {},
  })),
  answer(catalogue.precheckInvoice, ({ world, engineer, body }) => ({
    token: startReading(world, engineer, listIn(body.object), body.billId),
  })),
  answer(catalogue.pollServiceBillInvoiceApi, ({ world, engineer, body }) =>
    pollReading(world, engineer, body.token),
  ),
  answer(catalogue.uploadReceipt, ({ world, engineer, body }) =>
    recordInvoice(world, engineer, body, body.billId),
  ),
  answer(catalogue.withdrawUploadReceipt, ({ world, engineer, body }) =>
    recordInvoice(world, engineer, body),
  ),
];
