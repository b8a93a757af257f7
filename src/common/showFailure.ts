import { onScopeDispose } from "vue";
import { failureText } from "@/apis/failureText";
import { reportProgramError } from "@/kit";
import { toast } from "./utils/messages";

const listeners = new Set<(text: string) => void>();

/** Calls `listener` with the text of each failure that is shown, until the calling component is removed. */
export function onShownFailure(listener: (text: string) => void) {
  listeners.add(listener);
  onScopeDispose(() => listeners.delete(listener));
}

/** Shows why a request failed, and logs the failure if it is a program error. */
export function showFailure(failure: unknown) {
  reportProgramError(failure);
  const text = failureText(failure);
  toast(text);
  for (const listener of listeners) listener(text);
}
