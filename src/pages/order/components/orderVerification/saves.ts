// Stores what is entered on the completion page: on this phone at every change, on the servers when the page closes.
import { $apis } from "@/apis";
import type { AnotherVisit, SavedAnswers } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";
import { reportProgramError } from "@/kit";
import {
  codeOfRow,
  emptyForm,
  emptyWork,
  isByProduct,
  NO_CODE,
  partsOf,
  rowOf,
  type CompletionForm,
  type CompletionInfo,
  type Work,
} from "./form";
import { isMeasuring, temporarySave, type Filled } from "./record";

/**
 * By key, the last versions of each answer that this phone has loaded or sent. It doesn't merge them again.
 */
export type KnownAnswers = Record<string, string[]>;

const MOST_KNOWN = 4;

/** An answer saved on the servers, and its place in the form. */
interface Saved {
  key: string;
  code: string;
  /** The answer as a text to compare. It is the same for a picture's address and its key. */
  text: string;
  read(work: Work): string;
  write(work: Work): void;
}

const textOf = (values: string[]) => (values.length ? JSON.stringify(values.map(getObject)) : "");

const picturesIn = (texts = "") => texts.split(",").filter(Boolean);

const visitText = ({
  reInstallReason = "",
  reInstallReasonContent = "",
  reInstallPics,
}: Partial<AnotherVisit>) =>
  JSON.stringify([reInstallReason, reInstallReasonContent, ...picturesIn(reInstallPics).map(getObject)]);

function savedVisit(visit: Partial<AnotherVisit>): Saved {
  const { reInstallReason = "", reInstallReasonContent = "", reInstallPics } = visit;
  return {
    key: "reInstall",
    code: NO_CODE,
    text: visitText(visit),
    read({ isUnfinished, answers, reason, explanation, feedback }) {
      if (!isUnfinished) return Object.values(answers).some((values) => values.length) ? "finished" : "";
      return visitText({
        reInstallReason: reason,
        reInstallReasonContent: explanation,
        reInstallPics: feedback.join(","),
      });
    },
    write: (work) =>
      Object.assign(work, {
        isUnfinished: true,
        reason: reInstallReason,
        explanation: reInstallReasonContent,
        feedback: picturesIn(reInstallPics),
      }),
  };
}

/** Returns the form and the field of a saved answer; undefined if its product is not on the page. */
function fieldOfSaved(key: string, info: CompletionInfo, codes: string[]) {
  if (!isByProduct(info) && !info.measuresPlaces) return { code: NO_CODE, name: key };
  const code = codeOfRow(key, codes);
  if (code !== undefined) return { code, name: key.slice(rowOf(code, "").length) };
  // Names of fields have no hyphen: this answer was saved when the order had a single position.
  const isOfSingle = info.measuresPlaces && !key.includes("-");
  return isOfSingle ? { code: partsOf(info)[0]?.code ?? NO_CODE, name: key } : undefined;
}

function savedAnswers(
  saved: SavedAnswers | never[] | undefined,
  info: CompletionInfo,
  works: CompletionForm["works"],
): Saved[] {
  const { reInstall, ...answers } = (Array.isArray(saved) ? undefined : saved) ?? {};
  const found = Object.entries(answers).flatMap(([key, list]): Saved[] => {
    const values = listOf(list);
    const field = fieldOfSaved(key, info, Object.keys(works));
    if (!field) return [];
    const { code, name } = field;
    return [
      {
        key,
        code,
        text: textOf(values),
        read: (work) => textOf(work.answers[name] ?? []),
        write: (work) => void (work.answers[name] = values),
      },
    ];
  });
  return reInstall?.default && !isByProduct(info) ? [...found, savedVisit(reInstall.default)] : found;
}

function remember(heard: KnownAnswers, { key, text }: Saved) {
  heard[key] = [...(heard[key] ?? []), text].slice(-MOST_KNOWN);
}

/**
 * Fills the form with answers that were saved on the servers since this phone last loaded them. If the engineer has
 * entered something else in the meantime, that stays; the returned function replaces it by the saved answers.
 */
export function takeSaved(
  info: CompletionInfo,
  form: CompletionForm,
  heard: KnownAnswers,
): (() => void) | undefined {
  const differing: Saved[] = [];
  for (const saved of savedAnswers(info.installPics, info, form.works)) {
    const work = form.works[saved.code];
    if (!work || heard[saved.key]?.includes(saved.text)) continue;
    remember(heard, saved);
    const mine = saved.read(work);
    if (!mine) saved.write(work);
    else if (mine !== saved.text) differing.push(saved);
  }
  return differing.length
    ? () => differing.forEach((saved) => saved.write(form.works[saved.code]))
    : undefined;
}

/** Returns an empty form with what this phone knows of the servers' answers. */
export const keptForm = () => ({
  ...emptyForm(),
  /** Don't rename this field: drafts on phones contain it. */
  heard: {} as KnownAnswers,
});
export type KeptForm = ReturnType<typeof keptForm>;

/** Merges the servers' record into the form once it has loaded. Returns the same as `takeSaved`. */
export function mergeServerRecord(
  info: CompletionInfo,
  kept: KeptForm,
  needRework: boolean,
  orderType: string,
) {
  const { works } = kept;
  for (const { code } of partsOf(info)) {
    const work = (works[code] ??= emptyWork(needRework));
    if (isMeasuring(orderType)) work.isUnfinished = false;
  }
  return takeSaved(info, kept, kept.heard);
}

/**
 * Returns what to save and remembers it, so that this phone doesn't ask about its own answers when the servers return
 * them.
 */
function prepareSave(filled: Filled, { heard }: KeptForm) {
  const body = temporarySave(filled);
  const sent = JSON.parse(body?.servicePics ?? "{}") as SavedAnswers;
  for (const saved of savedAnswers(sent, filled.info, filled.form.works)) remember(heard, saved);
  return body;
}

export function saveOnServers(filled: Filled, kept: KeptForm) {
  const body = prepareSave(filled, kept);
  if (body) $apis.saveTempWriteOffInfo(body).catch(reportProgramError);
}

/** Asks again for what the customer has signed and the engineer has confirmed at an earlier visit. */
function askToConfirmAgain(kept: KeptForm) {
  const { signed, signSheet, envImage, selfChecked, extraFee } = emptyForm();
  Object.assign(kept, { signed, signSheet, envImage, selfChecked, extraFee });
}

/**
 * Prepares the form for the visit that the order is at. Returns false if it was filled in for another one: the engineer then
 * has to confirm the answers again. The reason for another visit stays, if it is still to be submitted.
 */
export function takeVisit(kept: KeptForm, visit: string, needRework: boolean): boolean {
  const isSame = [visit, ""].includes(kept.visit);
  kept.visit = visit;
  if (isSame) return true;
  askToConfirmAgain(kept);
  for (const work of Object.values(kept.works)) work.isUnfinished = needRework;
  return false;
}

/**
 * Prepares the form for the next visit after it was submitted. Photos, answers, serial numbers and used parts stay.
 */
export function startNextVisit(filled: Filled, kept: KeptForm) {
  prepareSave(filled, kept);
  askToConfirmAgain(kept);
  for (const work of Object.values(kept.works)) Object.assign(work, emptyWork(), { answers: work.answers });
}
