/** What the engineer enters stands on his phone at every change, and with the servers when he leaves the page. */
import { $apis } from "@/apis";
import type { AnotherVisit, SavedAnswers, WriteOffInfo } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";
import { reportProgramError } from "@/kit";
import { emptyForm, emptyWork, isByProduct, NO_CODE, partsOf, type CompletionForm, type Work } from "./form";
import { temporarySave, type Filled } from "./record";

/** The states of the servers' answers that this phone has taken over or sent: it has nothing to learn from them. */
export type Heard = Record<string, string[]>;

const MOST_HEARD = 4;

/** An answer of the servers, and its place in the form. */
interface Saved {
  key: string;
  code: string;
  /** The same for a picture's address and its key. */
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

function savedAnswers(saved: SavedAnswers | never[] | undefined, byProduct: boolean): Saved[] {
  const { reInstall, ...answers } = (Array.isArray(saved) ? undefined : saved) ?? {};
  const found = Object.entries(answers).map(([key, list]): Saved => {
    const values = listOf(list);
    const [code = "", name = ""] = byProduct ? key.split("-") : [NO_CODE, key];
    return {
      key,
      code,
      text: textOf(values),
      read: (work) => textOf(work.answers[name] ?? []),
      write: (work) => void (work.answers[name] = values),
    };
  });
  return reInstall?.default && !byProduct ? [...found, savedVisit(reInstall.default)] : found;
}

function note(heard: Heard, { key, text }: Saved) {
  heard[key] = [...(heard[key] ?? []), text].slice(-MOST_HEARD);
}

/**
 * Fills the form with what the servers have saved since this phone last heard of it. Where the engineer has entered
 * something else here meanwhile, that stays, and the answer puts the servers' in its place.
 */
export function takeSaved(info: WriteOffInfo, form: CompletionForm, heard: Heard): (() => void) | undefined {
  const differing: Saved[] = [];
  for (const saved of savedAnswers(info.installPics, isByProduct(info))) {
    const work = form.works[saved.code];
    if (!work || heard[saved.key]?.includes(saved.text)) continue;
    note(heard, saved);
    const mine = saved.read(work);
    if (!mine) saved.write(work);
    else if (mine !== saved.text) differing.push(saved);
  }
  return differing.length
    ? () => differing.forEach((saved) => saved.write(form.works[saved.code]))
    : undefined;
}

/** What has been entered, and what this phone knows of the servers' answers. */
export const keptForm = () => ({ ...emptyForm(), heard: {} as Heard });
export type KeptForm = ReturnType<typeof keptForm>;

/** The servers' record has come; answers like `takeSaved`. */
export function meet(info: WriteOffInfo, kept: KeptForm, needRework: boolean) {
  for (const { code } of partsOf(info)) kept.works[code] ??= emptyWork(needRework);
  return takeSaved(info, kept, kept.heard);
}

export function saveOnServers(filled: Filled, { heard }: KeptForm) {
  const body = temporarySave(filled);
  if (!body) return;
  const sent = JSON.parse(body.servicePics) as SavedAnswers;
  // Heard before it is answered: the servers may have it though their answer is lost.
  for (const saved of savedAnswers(sent, isByProduct(filled.info))) note(heard, saved);
  $apis.saveTempWriteOffInfo(body).catch(reportProgramError);
}
