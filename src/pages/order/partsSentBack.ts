import type { PartsReturnConfig, PartToReturn } from "@/apis/catalogue";
import { getObject } from "@/common/utils";
import type { Question } from "@/pages/common/forms/formCheck";
import { isSameKey, type Key } from "@/pages/common/forms/options";

/** How one old part is returned, as entered by the engineer. */
export interface ReturnEntry {
  /** Ensures that an entry is never used for another part after the list of parts has changed. */
  productId: PartToReturn["productId"];
  logisticsType: Key;
  logisticsCom?: Key;
  logisticsNo: string;
  engineerName: string;
  /** This and `partPic` hold the full address of one picture each. */
  logisticsPic: string[];
  partPic: string[];
  fee: string;
  payType: "" | "alipay" | "bank";
  payAccount: string;
}

/** The `payType` of parts for which the manufacturer lets the engineer choose the shipping. */
const FREE = "-1";
const isFree = ({ payType }: PartToReturn) => isSameKey(payType, FREE);

/** Returns whether the engineer pays the courier, which is refunded later. */
export const paysCourier = ({ logisticsType }: ReturnEntry) => Number(logisticsType) === 1;

export const entryFor = (part: PartToReturn): ReturnEntry => ({
  productId: part.productId,
  logisticsType: String(part.payType),
  logisticsNo: "",
  engineerName: "",
  logisticsPic: [],
  partPic: [],
  fee: "",
  payType: "",
  payAccount: "",
});

/** Returns the entry for a part. If the manufacturer wants it entered again, it starts with what was sent before. */
export function entryAgain(part: PartToReturn, sent?: ReturnEntry): ReturnEntry {
  const entry = entryFor(part);
  return { ...entry, ...sent, ...(!isFree(part) && { logisticsType: entry.logisticsType }) };
}

/** Sets the shipping, or returns why the manufacturer does not allow it. */
export function chooseWay(
  entry: ReturnEntry,
  way: Key,
  part: PartToReturn,
  { logisticsTypeMap }: PartsReturnConfig,
): string | undefined {
  if (!isFree(part)) return `当前厂家要求只支持快递${logisticsTypeMap[part.payType] ?? ""}方式`;
  entry.logisticsType = way;
  return undefined;
}

/** An old part and the number under which its entry and its photos are stored. */
interface NumberedPart {
  part: PartToReturn;
  number: number;
}

/**
 * Numbers the parts. `products` are the products by their numbers so far: a part keeps its number when the servers send
 * more parts or another order.
 */
export function numberParts(parts: PartToReturn[], products: string[]): NumberedPart[] {
  const left: (string | undefined)[] = [...products];
  return parts.map((part) => {
    const known = left.indexOf(String(part.productId));
    const number = known < 0 ? left.length : known;
    // The next part of the same product gets another number.
    left[number] = undefined;
    return { part, number };
  });
}

export const rowName = (number: number, field: keyof ReturnEntry) => `${number}/${field}`;

export function returnQuestions(
  parts: NumberedPart[],
  entries: Partial<Record<number, ReturnEntry>>,
): Question[] {
  return parts.flatMap(({ part, number }) => {
    const entry = entries[number] ?? entryFor(part);
    const ask = (field: keyof ReturnEntry, missing: string | false): Question => ({
      name: rowName(number, field),
      answer: entry[field],
      missing,
    });
    const getsPaid = paysCourier(entry);
    return [
      {
        ...ask("logisticsType", "请选择寄件方式"),
        answer: entry.logisticsType === FREE ? "" : entry.logisticsType,
      },
      ask("logisticsNo", "请输入快递单号"),
      ask("engineerName", "请输入寄件人姓名"),
      ask("fee", getsPaid && "快递费用未填写"),
      ask("payType", getsPaid && "收款方式未填写"),
      ask("payAccount", getsPaid && "收款账号未填写"),
      ask("partPic", Boolean(part.requirePartsPic) && "请上传配件图片"),
      ask("logisticsPic", Boolean(part.requireSheetNoPic) && "请上传截图"),
    ];
  });
}

export const returnInfos = (entries: ReturnEntry[]) =>
  entries.map((entry) => ({
    logisticsNo: entry.logisticsNo,
    logisticsCom: entry.logisticsCom ?? "",
    logisticsPic: getObject(entry.logisticsPic[0]),
    logisticsType: String(entry.logisticsType),
    engineerName: entry.engineerName,
    partsPic: getObject(entry.partPic[0]),
    productId: entry.productId,
    ...(paysCourier(entry) && { fee: entry.fee, payType: entry.payType, payAccount: entry.payAccount }),
  }));
