// Engineers' invoices: read from photos, then saved with the courier's tracking number.
import { randomUUID } from "node:crypto";
import type { InvoiceParty, ReadInvoice } from "@/apis/catalogue";
import { money, multiplyMoney, subtractMoney } from "@/common/money";
import { refuse } from "../../refusal";
import { billOf, billRecord } from "./bills";
import type { Engineer } from "../engineers";
import { files } from "../storage";
import { slice } from "../slice";
import { dayText } from "../times";
import { walletOf } from "./wallet";
import { withdrawalsOf } from "./withdrawals";
import type { World } from "../world";

/** The company to which invoices must be addressed. */
export const INVOICE_PARTY: InvoiceParty = {
  company: "杭州启维诺网络科技有限公司",
  companyId: "91330110MA00000X0Q",
  registerAddr: "浙江省杭州市余杭区文一西路 998 号 12 幢 6 楼",
  contactTel: "0571-88000000",
  account: "571900000010000",
  bankAccount: "招商银行杭州余杭支行",
  receiver: "财务部 0571-88000001",
  deliveryAddr: "浙江省杭州市余杭区文一西路 998 号 12 幢 1 楼收发室",
};

/** Tax on invoices, in percent. */
export const INVOICE_TAX = 6;

interface Reading {
  readonly engineerId: number;
  readonly invoices: ReadInvoice[];
  pollsLeft: number;
}

/** Invoices that are being read, by token. `polls` is how often the app must ask before the result is ready. */
export const invoiceDesk = slice<World, { polls: number; readings: Map<string, Reading> }>(() => ({
  polls: 2,
  readings: new Map(),
}));

interface Receipt {
  readonly uploadToken: string;
  readonly invoiceInfoList: ReadInvoice[];
  readonly express: string;
  readonly trackNo: string;
  /** The bill for which the invoices are; undefined for a withdrawal from the balance. */
  readonly billId?: number;
}

const receiptsOf = slice<Engineer, { list: Receipt[] }>(() => ({ list: [] }));

function amountToInvoice(world: World, engineer: Engineer, billId?: unknown) {
  if (billId) return billRecord(world, engineer, billOf(world, engineer, billId)).payAmount;
  return withdrawalsOf(engineer).list.at(-1)?.amount ?? walletOf(world, engineer).enableBalance;
}

/**
 * Starts reading invoices and returns the token with which the app asks for the result. The text of the photos is
 * ignored: the amount due is divided equally among them.
 */
export function startReading(world: World, engineer: Engineer, objects: string[], billId?: unknown): string {
  if (!objects.length || !objects.every((key) => files(world).has(key))) refuse("请上传发票图片");
  const amount = amountToInvoice(world, engineer, billId);
  const others = objects.slice(1).map(() => multiplyMoney(amount, 1 / objects.length));
  const token = randomUUID();
  const { polls, readings } = invoiceDesk(world);
  readings.set(token, {
    engineerId: engineer.id,
    pollsLeft: polls,
    invoices: [subtractMoney(amount, ...others), ...others].map((part, place) => ({
      invoiceNo: String(26330000 + readings.size * 10 + place),
      invoiceDate: dayText(world.now()),
      company: INVOICE_PARTY.company,
      amount: money(part),
    })),
  });
  return token;
}

const readingOf = (world: World, engineer: Engineer, token: string): Reading => {
  const reading = invoiceDesk(world).readings.get(token);
  return reading?.engineerId === engineer.id ? reading : refuse("发票识别已失效，请重新提交");
};

export function pollReading(world: World, engineer: Engineer, token: string) {
  const reading = readingOf(world, engineer, token);
  if (reading.pollsLeft > 0) {
    reading.pollsLeft -= 1;
    return { continue: true };
  }
  return { continue: false, uploadToken: token, invoiceInfo: reading.invoices };
}

/** Saves invoices with their tracking number. Sending the same ones again changes nothing. */
export function recordInvoice(
  world: World,
  engineer: Engineer,
  { uploadToken, express, trackNo }: Pick<Receipt, "uploadToken" | "express" | "trackNo">,
  billId?: unknown,
) {
  const { invoices: invoiceInfoList } = readingOf(world, engineer, uploadToken);
  if (!express || !trackNo) refuse("请填写快递公司和快递单号");
  const { list } = receiptsOf(engineer);
  if (list.some((receipt) => receipt.uploadToken === uploadToken)) return;
  const bill = billId ? billOf(world, engineer, billId).id : undefined;
  list.push({ uploadToken, express, trackNo, invoiceInfoList, billId: bill });
}

export const receiptFor = (engineer: Engineer, billId: unknown) =>
  receiptsOf(engineer).list.findLast((receipt) => receipt.billId === Number(billId));

export const allReceipts = (world: World) => world.engineers.flatMap((engineer) => receiptsOf(engineer).list);
