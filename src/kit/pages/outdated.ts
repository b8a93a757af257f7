import { getCurrentInstance, inject, onScopeDispose } from "vue";
import { pageKey } from "./hooks";

/**
 * Returns a function that shows on the calling component's page why part of it could not be updated, with a button for
 * `reload`; without a reason it hides the notice. Outside of a page nothing is shown.
 */
export function useOutdatedNotice(reload: () => unknown): (reason?: string) => void {
  const page = getCurrentInstance() ? inject(pageKey, undefined) : undefined;
  if (!page) return () => {};
  const { outdated } = page;
  onScopeDispose(() => outdated.delete(reload));
  return (reason) => {
    outdated.delete(reload);
    if (reason) outdated.set(reload, reason);
  };
}
