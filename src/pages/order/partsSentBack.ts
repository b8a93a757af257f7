import type { PartsReturnConfig, PartToReturn } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";
import { getObject } from "@/common/utils";
import type { Question } from "@/pages/common/forms/formCheck";
import { isSameKey, type Key } from "@/pages/common/forms/options";

/** How one old part goes back, as the engineer enters it. */
export interface ReturnEntry {
  /** What was entered for one part is never taken for another, though the list of parts has changed. */
  productId: PartToReturn["productId"];
  logisticsType: Key;
  logisticsCom?: Key;
  logisticsNo: string;
  engineerName: string;
  /** Addresses; each takes one picture. */
  logisticsPic: string[];
  partPic: string[];
  fee: string;
  payType: "" | "alipay" | "bank";
  payAccount: string;
}

/** The manufacturer leaves the way of sending to the engineer. */
const FREE = "-1";
const isFree = ({ payType }: PartToReturn) => isSameKey(payType, FREE);

/** He pays the courier, and gets it back. */
export const paysHimself = ({ logisticsType }: ReturnEntry) => Number(logisticsType) === 1;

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

/** The entry for a part that the manufacturer wants entered again: it begins with what was sent before. */
export function entryAgain(part: PartToReturn, sent?: ReturnEntry): ReturnEntry {
  const entry = entryFor(part);
  return { ...entry, ...sent, ...(!isFree(part) && { logisticsType: entry.logisticsType }) };
}

/** Answers why the part may not be sent so. */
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

const wants = (flag: Flag = 0) => Number(flag) !== 0;

export const rowName = (index: number, field: keyof ReturnEntry) => `${index}/${field}`;

export function returnQuestions(parts: PartToReturn[], entries: ReturnEntry[]): Question[] {
  return entries.flatMap((entry, index) => {
    const part = parts[index];
    const ask = (field: keyof ReturnEntry, missing: string | false): Question => ({
      name: rowName(index, field),
      answer: entry[field],
      missing,
    });
    const getsPaid = paysHimself(entry);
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
      ask("partPic", wants(part?.requirePartsPic) && "请上传配件图片"),
      ask("logisticsPic", wants(part?.requireSheetNoPic) && "请上传截图"),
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
    ...(paysHimself(entry) && { fee: entry.fee, payType: entry.payType, payAccount: entry.payAccount }),
  }));
