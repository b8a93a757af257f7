import { onScopeDispose } from "vue";
import { failureText } from "@/apis/failureText";
import { DIALOG_LOST, messageOf, reportProgramError } from "@/kit";
import { toast } from "./utils/messages";

const listeners = new Set<(text: string) => void>();

/** Calls `listener` with the text of each failure that is shown, until the calling component is removed. */
export function onShownFailure(listener: (text: string) => void) {
  listeners.add(listener);
  onScopeDispose(() => listeners.delete(listener));
}

/**
 * Shows why a request failed, and logs the failure if it is a program error. If the code of a dialog could not be
 * loaded, the engineer is already being asked to reload the app.
 */
export function showFailure(failure: unknown) {
  if (messageOf(failure) === DIALOG_LOST) return;
  reportProgramError(failure);
  const text = failureText(failure);
  toast(text);
  for (const listener of listeners) listener(text);
}
