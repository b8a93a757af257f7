import { getCurrentInstance, inject, onScopeDispose } from "vue";
import { pageKey } from "./hooks";

/**
 * Returns a function that shows or hides a notice on the calling component's page: part of it could not be updated. The
 * notice offers `reload`. Outside of a page nothing is shown.
 */
export function useOutdatedNotice(reload: () => unknown): (isOutdated: boolean) => void {
  const page = getCurrentInstance() ? inject(pageKey, undefined) : undefined;
  if (!page) return () => {};
  const { outdated } = page;
  onScopeDispose(() => outdated.delete(reload));
  return (isOutdated) => {
    if (isOutdated) outdated.add(reload);
    else outdated.delete(reload);
  };
}
