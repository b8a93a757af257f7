import { getCurrentInstance, inject, onScopeDispose } from "vue";
import { pageKey } from "./hooks";

const findPage = () => (getCurrentInstance() ? inject(pageKey, undefined) : undefined);

/** Returns a function that says whether the calling component's page shows the notice about outdated content. */
export function useIsOutdated(): () => boolean {
  const page = findPage();
  return () => Boolean(page?.outdated.size);
}

/**
 * Returns a function that shows on the calling component's page why part of it could not be updated, with a button for
 * `reload`; without a reason it hides the notice. Outside of a page nothing is shown.
 */
export function useOutdatedNotice(reload: () => unknown): (reason?: string) => void {
  const page = findPage();
  if (!page) return () => {};
  const { outdated } = page;
  onScopeDispose(() => outdated.delete(reload));
  return (reason) => {
    outdated.delete(reload);
    if (reason) outdated.set(reload, reason);
  };
}
