import type { InvoiceBody, InvoiceReceipt, ReadInvoice } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";
import { listOf } from "@/apis/serverList";
import { pause } from "@/kit";

const numbersOf = (invoices: ReadInvoice[]) => JSON.stringify(invoices.map(({ invoiceNo }) => invoiceNo));

/** Whether the servers have exactly these invoices, sent by this courier. */
export const isOnRecord = (
  { invoiceInfoList, express, trackNo }: InvoiceReceipt,
  sent: Pick<InvoiceBody, "express" | "trackNo">,
  invoices: ReadInvoice[],
) =>
  numbersOf(listOf(invoiceInfoList)) === numbersOf(invoices) &&
  express === sent.express &&
  trackNo === sent.trackNo;

const POLL_MS = 3000;
const MOST_POLLS = 40;

/**
 * Asks until the invoices are read, about two minutes at most; nothing when that was not enough, or when nobody waits
 * any more.
 */
export async function pollUntilRead<Answer extends { continue: Flag }>(
  poll: () => Promise<Answer>,
  isAwaited: () => boolean,
): Promise<Answer | undefined> {
  for (let polls = 1; isAwaited(); polls += 1) {
    const answer = await poll();
    if (!answer.continue) return answer;
    if (polls === MOST_POLLS) return undefined;
    await pause(POLL_MS);
  }
  return undefined;
}
