import { isPlatformPage, isWebAddress } from "@/common/utils";
import { askForWebPage, showModal, useIsCurrentPage, type WebPageRight } from "@/kit";

type Right = WebPageRight | "album" | "map";
export type MayUse = (right: Right, origin: string) => Promise<boolean>;

const names: Record<Right, string> = {
  camera: "相机",
  microphone: "麦克风",
  cameraAndMicrophone: "相机和麦克风",
  position: "位置",
  album: "相册",
  map: "地图",
};

/**
 * Returns a function that asks whether an external page may use an ability of the phone. The answer is kept until the
 * web container is closed. Only the map needs a new answer each time: it covers the app, so a page that opened it again
 * and again would keep the engineer from coming back. Pages of the platform may use everything.
 */
export function useExternalPagePermissions(): MayUse {
  const isCurrentPage = useIsCurrentPage();
  const answers = new Map<string, Promise<boolean | undefined>>();

  async function ask(right: string, origin: string) {
    const { confirm } = await showModal({
      title: `是否允许使用${right}？`,
      content: `${new URL(origin).host} 不是平台的网页，它想使用你手机的${right}`,
      confirmText: "允许",
      cancelText: "不允许",
    });
    return confirm;
  }

  /** The last question. The next one waits for its answer: a page may need the camera and the position at once. */
  let last: Promise<unknown> = Promise.resolve();

  function askInTurn(right: Right, origin: string) {
    const answer = last.then(() =>
      askForWebPage(() => ask(names[right], origin), { isInFront: isCurrentPage() }),
    );
    last = answer;
    return answer;
  }

  return async (right, origin) => {
    if (isPlatformPage(origin)) return true;
    // Refuse if the page's host is unknown, because the question must name it.
    if (!isWebAddress(origin)) return false;
    const question = `${right} ${origin}`;
    const answer = answers.get(question) ?? askInTurn(right, origin);
    answers.set(question, answer);
    if ((await answer) === undefined || right === "map") answers.delete(question);
    return (await answer) ?? false;
  };
}
