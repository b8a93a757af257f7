import { onReconnect, wasLastAnswered } from "@/apis/connection";
import { hideToast, pause, phone, showToast, type NetworkState } from "@/kit";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

const LONGEST_WAIT = 10_000;
/** The servers often answer within this time although the phone reports no network: then say nothing. */
const SILENT_WAIT = 1000;

const report = (remark: string, pointData?: NetworkState) =>
  frontendSetPoint({ type: "appNetworkReady", remark, pointData });

/**
 * Waits for a network, because a phone needs some time to connect after waking up. After ten seconds the start
 * continues without one.
 */
export async function waitNetworkReady(): Promise<void> {
  let network: NetworkState;
  try {
    network = await phone.network.type();
  } catch {
    return report("app启动网络检测失败");
  }
  // Phones report no network in some that work.
  if (network.networkType !== "none" || wasLastAnswered()) return report("app启动网络就绪", network);

  const showWait = () => showToast("当前没有网络，正在等待连接…", { duration: LONGEST_WAIT });
  const timer = setTimeout(showWait, SILENT_WAIT);
  let stopWaiting = () => {};
  const isBack = new Promise<NetworkState>((resolve) => {
    stopWaiting = onReconnect((restored = network) => resolve(restored));
  });
  const restored = await Promise.race([isBack, pause(LONGEST_WAIT)]);
  stopWaiting();
  clearTimeout(timer);
  hideToast();
  if (restored) report("app启动网络恢复", restored);
  else report("app启动网络等待超时");
}
