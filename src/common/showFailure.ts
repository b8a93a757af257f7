import { onScopeDispose } from "vue";
import { failureText } from "@/apis/failureText";
import { CODE_LOST, messageOf, reportProgramError } from "@/kit";
import { toast } from "./utils/messages";

type Listener = (text: string) => boolean | void;
const listeners = new Set<Listener>();

/**
 * Calls `listener` with the text of each failure, until the calling component is removed. If the listener shows the text
 * itself, it returns true, and there is no toast.
 */
export function onShownFailure(listener: Listener) {
  listeners.add(listener);
  onScopeDispose(() => listeners.delete(listener));
}

/**
 * Shows why a request failed, and logs the failure if it is a program error. If part of the app's code could not be
 * loaded, the engineer is already being asked to reload the app.
 */
export function showFailure(failure: unknown) {
  if (messageOf(failure) === CODE_LOST) return;
  reportProgramError(failure);
  const text = failureText(failure);
  const answers = [...listeners].map((listener) => listener(text));
  if (!answers.includes(true)) toast(text);
}
