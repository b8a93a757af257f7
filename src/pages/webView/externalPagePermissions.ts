import { isPlatformPage, isWebAddress } from "@/common/utils";
import { showModal, type WebPageRight } from "@/kit";

type Right = WebPageRight | "album";
export type MayUse = (right: Right, origin: string) => Promise<boolean>;

const names: Record<Right, string> = {
  camera: "相机",
  microphone: "麦克风",
  cameraAndMicrophone: "相机和麦克风",
  position: "位置",
  album: "相册",
};

/**
 * Returns a function that asks whether an external page may use an ability of the phone. The answer is kept
 * until the web container is closed. Pages of the platform may use everything.
 */
export function useExternalPagePermissions(): MayUse {
  const answers = new Map<string, Promise<boolean>>();

  async function ask(right: string, origin: string) {
    const { confirm } = await showModal({
      title: `是否允许使用${right}？`,
      content: `${new URL(origin).host} 不是平台的网页，它想使用你手机的${right}`,
      confirmText: "允许",
      cancelText: "不允许",
    });
    return confirm;
  }

  return async (right, origin) => {
    if (isPlatformPage(origin)) return true;
    // Refuse if the page's host is unknown, because the question must name it.
    if (!isWebAddress(origin)) return false;
    const question = `${right} ${origin}`;
    const answer = answers.get(question) ?? ask(names[right], origin);
    answers.set(question, answer);
    return answer;
  };
}
