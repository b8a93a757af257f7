// Questions from the back office that an engineer must answer on a certain screen of the app.
import { randomUUID } from "node:crypto";
import type { ConfirmMask } from "@/apis/catalogue/checks";
import type { Engineer } from "./engineers";
import { removeFirst } from "./lists";
import { slice } from "./slice";

interface Confirmation {
  id: string;
  /** The key of the screen that shows the question. */
  screen: string;
  title: string;
  content: string;
  sureName: string;
  cancelName: string;
}

export const ANSWER_PATH = "/tvd/appdata/answerFrontConfigMask";

export const confirmationsFor = slice<Engineer, Confirmation[]>(() => []);

export function askToConfirm(engineer: Engineer, what: Omit<Confirmation, "id">) {
  confirmationsFor(engineer).push({ ...what, id: randomUUID() });
}

/** Returns the open questions for a screen. */
export const confirmMasks = (engineer: Engineer, screen: string): ConfirmMask[] =>
  confirmationsFor(engineer)
    .filter((one) => one.screen === screen)
    .map(({ id, title, content, sureName, cancelName }) => ({
      title,
      content,
      sureName,
      cancelName,
      sureApi: ANSWER_PATH,
      sureParams: { id },
      cancelApi: ANSWER_PATH,
      cancelParams: { id },
    }));

export function takeAnswer(engineer: Engineer, id: string) {
  removeFirst(confirmationsFor(engineer), (one) => one.id === id);
}
