// Converts the completion form for the servers and finds the answers that are missing.
import type { AnotherVisit } from "@/apis/catalogue";
import type { JsonText } from "@/apis/records/common";
import { getObject } from "@/common/utils/files";
import { isMissing } from "@/pages/common/forms/formCheck";
import { isOffered } from "@/pages/common/forms/options";
import { fieldsOf, isMedia, type Control, type Field } from "./fields";
import {
  emptyWork,
  isByProduct,
  NO_CODE,
  partsOf,
  rowOf,
  type CompletionForm,
  type CompletionInfo,
  type Part,
  type Work,
} from "./form";

/** Why an answer cannot be sent, and the row that asks for it. */
export interface Problem {
  row: string;
  message: string;
}

/** Returns an answer as it is sent. Blanks, and choices that are no longer offered, count as no answer. */
const valuesOf = (field: Field, { answers }: Work): string[] => {
  // The servers may have saved several values of a field that shows only the first.
  const shown = (answers[field.name] ?? []).slice(0, field.control === "pictures" ? undefined : 1);
  const values = shown.filter((value) => !isMissing(value));
  if (isMedia(field)) return values.map(getObject);
  return field.control === "choice" ? values.filter((value) => isOffered(value, field.subList)) : values;
};

const anotherVisit = ({ reason, explanation, feedback }: Work): AnotherVisit => ({
  reInstallReason: reason,
  reInstallReasonContent: explanation,
  reInstallPics: feedback.map(getObject).join(","),
});

const MISSING: Record<Control, string> = {
  pictures: "未上传",
  video: "未上传",
  choice: "未选择",
  day: "未填写",
  text: "未填写",
};

function missingMessage({ title, control }: Field, place?: string): string {
  const isPictures = control === "pictures";
  const name = isPictures && !title.includes("照片") ? `${title}照片` : title;
  return ["必填项", isPictures && place, name, MISSING[control]].filter(Boolean).join("-");
}

const REASONS: [keyof AnotherVisit, title: string][] = [
  ["reInstallReason", "再次上门原因"],
  ["reInstallReasonContent", "具体说明"],
  ["reInstallPics", "反馈照片"],
];

/** Returns the problems of one form in the order of the screen. */
function problemsOfPart({ code, product }: Part, work: Work, fields: Field[], isTmall: boolean): Problem[] {
  if (work.isUnfinished) {
    const visit = anotherVisit(work);
    return REASONS.filter(([name]) => isMissing(visit[name])).map(([name, title]) => ({
      row: rowOf(code, name),
      message: `必填项-${title}-未填写`,
    }));
  }
  const required = fields.filter(({ isRequired }) => isRequired);
  const single = required.find((field) => field.control === "pictures" && valuesOf(field, work).length === 1);
  if (isTmall && single) return [{ row: rowOf(code, single.name), message: `${single.title}-上传至少2张` }];
  return required
    .filter((field) => !valuesOf(field, work).length)
    .map((field) => ({ row: rowOf(code, field.name), message: missingMessage(field, product?.安装位置) }));
}

export function problemsOf(info: CompletionInfo, { works }: CompletionForm): Problem[] {
  const fields = fieldsOf(info);
  return partsOf(info).flatMap((part) =>
    problemsOfPart(part, works[part.code] ?? emptyWork(), fields, Boolean(info.isTmallOrder)),
  );
}

export const isMeasuring = (orderType: string) => orderType === "2";

/** Returns whether another visit is needed. Measuring is never continued on another day. */
export const needsAnotherVisit = (info: CompletionInfo, { works }: CompletionForm, orderType: string) =>
  !isMeasuring(orderType) && partsOf(info).some(({ code }) => works[code]?.isUnfinished);

/** Returns whether the customer has to sign. Customers who were away cannot sign that another visit is needed. */
export const needsSignature = (info: CompletionInfo, { works }: CompletionForm) =>
  Boolean(info.customerSignatureFlag) &&
  !partsOf(info).some(({ code }) => works[code]?.isUnfinished && /客户.*不在/.test(works[code].reason));

type Visits = Record<string, AnotherVisit | (AnotherVisit & { serviceStatus: "0" }) | { serviceStatus: "1" }>;

interface Entered {
  servicePics?: Record<string, string[]>;
  reInstall?: Visits;
}

function entered(info: CompletionInfo, { works }: CompletionForm, orderType: string): Entered {
  const fields = fieldsOf(info);
  const filled = (work: Work, prefix = "") =>
    fields
      .map((field) => [prefix + field.name, valuesOf(field, work)] as const)
      .filter(([, values]) => values.length > 0);

  if (!isByProduct(info)) {
    const work = works[partsOf(info)[0]?.code ?? NO_CODE] ?? emptyWork();
    if (!work.isUnfinished) return { servicePics: Object.fromEntries(filled(work)) };
    return isMeasuring(orderType) ? {} : { reInstall: { [NO_CODE]: anotherVisit(work) } };
  }

  const all = partsOf(info).map(({ code }) => ({ code, work: works[code] ?? emptyWork() }));
  const done = all.filter(({ work }) => !work.isUnfinished);
  const visits = all.map(({ code, work }): [string, Visits[string]] => [
    code,
    work.isUnfinished ? { ...anotherVisit(work), serviceStatus: "0" } : { serviceStatus: "1" },
  ]);
  return {
    servicePics: Object.fromEntries(done.flatMap(({ code, work }) => filled(work, `${code}-`))),
    ...(!isMeasuring(orderType) && { reInstall: Object.fromEntries(visits) }),
  };
}

export interface FormRecord {
  orderNo: string;
  orderTypeExtra?: string;
  servicePics?: JsonText<Entered["servicePics"]>;
  reInstall?: JsonText<Visits>;
  customerSignature?: string;
}

export interface Filled {
  orderNo: string;
  orderType: string;
  info: CompletionInfo;
  form: CompletionForm;
}

/** Converts the completion form to the record that is sent to the servers. */
export function formRecord({ orderNo, orderType, info, form }: Filled): FormRecord {
  const { servicePics, reInstall } = entered(info, form, orderType);
  return {
    orderNo,
    ...(info.orderNeedDifficulty && { orderTypeExtra: form.difficulty }),
    ...(servicePics && { servicePics: JSON.stringify(servicePics) }),
    ...(reInstall && { reInstall: JSON.stringify(reInstall) }),
    ...(info.customerSignatureFlag && { customerSignature: form.signed.key }),
  };
}

/** Returns what the servers store of an unfinished form; undefined if they cannot store it. */
export function temporarySave({ orderNo, orderType, info, form }: Filled) {
  const { servicePics, reInstall } = entered(info, form, orderType);
  if (!servicePics && !reInstall) return undefined;
  return {
    orderNo,
    servicePics: JSON.stringify(servicePics ?? { reInstall }),
    customerSignature: form.signed.key,
  };
}
