import { CODE_LOST, Failure } from "./failure";
import { showModal } from "./messages";
import { useBusy } from "./timing";

const { run: offerReload } = useBusy(async () => {
  const { confirm } = await showModal({
    content: "内容加载失败，请检查网络后重新加载",
    confirmText: "重新加载",
  });
  if (confirm) location.reload();
});

/**
 * Waits for code that is loaded when it is first needed, as in `waitForCode(import("./Scanner.vue"))`. If it cannot be
 * loaded, offers to reload the app, which opens the same page again: a release may have removed the old files. Nothing
 * is offered if `isWanted` returns false by then.
 */
export async function waitForCode<Code>(code: Promise<Code>, isWanted = () => true): Promise<Code> {
  try {
    return await code;
  } catch {
    if (isWanted()) void offerReload();
    throw new Failure(CODE_LOST);
  }
}
