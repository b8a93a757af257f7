// The inspection of the goods before the work starts: its questions and the request to the servers.
import type { AppointBody, InspectionBody, InspectionConfig, InspectionField } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";
import type { Question } from "@/pages/common/forms/formCheck";
import { noSignature } from "./customerSignature";

export const emptyInspection = () => ({
  result: "normal" as InspectionBody["type"],
  /** Only for abnormal goods: what is wrong, and whether the work continues. */
  reason: "",
  next: "continue" as "continue" | "suspend",
  unpacking: [] as string[],
  /** Codes and pictures that the servers ask for, by row. */
  items: {} as Record<string, string[]>,
  /** The chosen labels by question. */
  answers: {} as Record<string, string>,
  signed: noSignature(),
  oldDoor: [] as string[],
  callRecord: [] as string[],
});

export type Inspection = ReturnType<typeof emptyInspection>;

export const itemsOf = ({ snConfigInfo }: InspectionConfig): InspectionField[] =>
  Array.isArray(snConfigInfo) ? [] : Object.values(snConfigInfo ?? {}).flatMap((group) => listOf(group));

export const rowOf = ({ name }: InspectionField) => `item/${name}`;
export const isPictures = ({ type }: InspectionField) => type === "pic";
export const isCode = ({ type }: InspectionField) => type === "text" || type === "barcode";

export const isSuspended = ({ result, next }: Inspection) => result === "abnormal" && next === "suspend";
export const needsCallRecord = (config: InspectionConfig, inspection: Inspection) =>
  isSuspended(inspection) && Boolean(config.requireAppointRecordPic);
export const needsConsent = ({ needSignConsentSheet }: InspectionConfig) => Boolean(needSignConsentSheet);

/** Returns the questions in the order in which missing answers are reported. */
export function inspectionQuestions(config: InspectionConfig, inspection: Inspection): Question[] {
  const { result, reason, unpacking, items, answers, callRecord } = inspection;
  const twoPictures = "请上传拆包前后2张照片";
  return [
    {
      name: "unpacking",
      answer: unpacking,
      missing: twoPictures,
      wrong: unpacking.length !== 2 && twoPictures,
    },
    ...itemsOf(config)
      .filter((item) => item.required && (isPictures(item) || isCode(item)))
      .map((item) => ({
        name: rowOf(item),
        answer: items[rowOf(item)]?.join(""),
        missing: `${isPictures(item) ? "请上传" : "请填写"}${item.title}`,
      })),
    ...listOf(config.questions).map(({ question, options }) => ({
      name: question,
      // Undefined if the stored answer is no longer offered.
      answer: listOf(options).find(({ label }) => label === answers[question]),
      missing: `请选择${question}`,
    })),
    { name: "reason", answer: reason, missing: result === "abnormal" && "请填写异常原因" },
    {
      name: "callRecord",
      answer: callRecord,
      missing: needsCallRecord(config, inspection) && "请上传通话记录截图",
    },
  ];
}

const keysOf = (pictures: string[]) => pictures.map(getObject).join(",");

const itemAnswers = (items: InspectionField[], entered: Inspection["items"]) =>
  items
    .filter((item) => isPictures(item) || isCode(item))
    .map((item) => {
      const values = entered[rowOf(item)] ?? [];
      return [item.name, isPictures(item) ? values.map(getObject) : [values[0] ?? ""]];
    });

/** Returns the request to the servers. `visit`: the next visit, if the work is suspended. */
export function inspectionBody(
  orderNo: string,
  config: InspectionConfig,
  inspection: Inspection,
  visit?: AppointBody,
): InspectionBody {
  const { result, reason, unpacking, answers, signed, oldDoor, callRecord } = inspection;
  const items = itemsOf(config);
  const questions = listOf(config.questions).map(({ question }) => question);
  return {
    orderNo,
    type: result,
    pics: keysOf(unpacking),
    ...(result === "abnormal" && { reason }),
    ...(questions.length > 0 && { questions: JSON.stringify(answers, questions) }),
    ...(needsConsent(config) && { signUrl: signed.key, oldDoorPics: keysOf(oldDoor) }),
    ...(visit && {
      engineerName: visit.engineerName,
      engineerMobile: visit.engineerMobile,
      date: visit.date,
      time: visit.time,
    }),
    ...(visit && config.requireAppointRecordPic && { appointRecordPic: getObject(callRecord[0]) }),
    ...(!visit && result === "abnormal" && { continue: 1 }),
    ...(!visit &&
      items.length > 0 && {
        servicePics: JSON.stringify(Object.fromEntries(itemAnswers(items, inspection.items))),
      }),
  };
}
