/** What the engineer enters stands on his phone at every change, and with the servers when he leaves the page. */
import { reactive, watch } from "vue";
import { $apis } from "@/apis";
import type { AnotherVisit, SavedAnswers, WriteOffInfo } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";
import { reportProgramError } from "@/kit";
import { useDraft } from "@/pages/common/forms/draft";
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

interface Kept {
  form: CompletionForm;
  heard: Heard;
}

/** An order that is reopened for another visit has a form of its own. */
export function useKeptForm(orderNo: string, needRework: boolean) {
  // As one text: the draft leaves out fields with names of secrets, and the servers name these fields.
  const kept = reactive({ text: "" });
  const { clear } = useDraft(`${needRework ? "rework" : "completion"}/${orderNo}`, kept);
  const restored = kept.text ? (JSON.parse(kept.text) as Kept) : undefined;
  const state = reactive<Kept>({ form: { ...emptyForm(), ...restored?.form }, heard: restored?.heard ?? {} });
  const stop = watch(state, () => (kept.text = JSON.stringify(state)), { deep: true });

  return {
    state,
    /** The servers' record has come; answers like `takeSaved`. */
    meet(info: WriteOffInfo) {
      for (const { code } of partsOf(info)) state.form.works[code] ??= emptyWork(needRework);
      return takeSaved(info, state.form, state.heard);
    },
    saveOnServers(filled: Filled) {
      const body = temporarySave(filled);
      if (!body) return;
      const sent = JSON.parse(body.servicePics) as SavedAnswers;
      // Heard before it is answered: the servers may have it though their answer is lost.
      for (const saved of savedAnswers(sent, isByProduct(filled.info))) note(state.heard, saved);
      kept.text = JSON.stringify(state);
      $apis.saveTempWriteOffInfo(body).catch(reportProgramError);
    },
    /** The order has been handed in. */
    forget() {
      stop();
      clear();
    },
  };
}
