import { $apis } from "@/apis";
import { toast } from "@/common/utils";
import { hideLoading, messageOf, phone, showLoading, showModal } from "@/kit";
import { $store } from "@/store";
import { frontendSetPoint } from "./frontendSetPoint";

/** Whether the phone's web view is older than `limitVersion`, and a newer engine can be loaded but is not installed. */
export async function needUpdateX5Core(limitVersion = 89): Promise<boolean> {
  const isUsable = await phone.webKernel.usable().catch(() => true);
  const version = Number.parseInt($store.state.systemInfo.browserVersion, 10);
  return !isUsable && version < limitVersion;
}

const agrees = () =>
  showModal({
    title: "温馨提示",
    content:
      "您当前webview版本较低，可能会影响显示效果，可选择性更新内核版本(不会影响手机其他操作)，更新成功后请重启APP",
    confirmText: "确认更新",
    confirmColor: "#4666FD",
    cancelText: "取消更新",
    cancelColor: "#999999",
  });

const toastLater = (text: string) => setTimeout(() => toast(text), 2000);

/** Offers a newer engine for the platform's web pages and loads it if the engineer agrees. */
export async function updateX5Core(): Promise<void> {
  const answer = await $apis.getX5ConfigApi().catch(() => undefined);
  if (!answer?.data?.url) return;
  if (!(await agrees()).confirm) return toast('可前往"我的->设置"中手动更新');

  const { version, url } = answer.data;
  showLoading("可能会有卡顿，请耐心等待...");
  try {
    await loadKernel(Number(version), url);
    toastLater("更新成功，请关闭app重新进入");
    $store.commit("SET_SYSTEMINFO");
    frontendSetPoint({ type: "updateX5Core", remark: "更新98内核成功" });
  } catch (failure) {
    toastLater("更新失败");
    const { errorCode: code } = failure as { errorCode?: unknown };
    const pointData = { code, msg: messageOf(failure) };
    frontendSetPoint({ type: "updateX5Core", remark: "更新x5内核失败", pointData });
  } finally {
    hideLoading();
  }
}

/** Loads a web engine. The download must be encrypted, because the engine runs the app's web pages. */
export async function loadKernel(version: number, url: string) {
  if (!url.startsWith("https://")) throw new Error(`not over https: ${url}`);
  await phone.webKernel.load(version, url, (percent) => console.debug("内核下载进度--->", percent));
}
