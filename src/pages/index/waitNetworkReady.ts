import { hideToast, phone, showToast, type NetworkState } from "@/kit";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

const LONGEST_WAIT = 10_000;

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
  if (network.networkType !== "none") return report("app启动网络就绪", network);

  showToast("当前没有网络，正在等待连接…", { duration: LONGEST_WAIT });
  const restored = await waitForConnection(LONGEST_WAIT);
  hideToast();
  if (restored) report("app启动网络恢复", restored);
  else report("app启动网络等待超时");
}

/** Resolves with the network that comes up within this time, or with undefined. */
function waitForConnection(withinMs: number): Promise<NetworkState | undefined> {
  return new Promise((resolve) => {
    const stopListening = phone.network.onChange((state) => {
      if (state.isConnected) end(state);
    });
    const timer = setTimeout(() => end(), withinMs);
    function end(state?: NetworkState) {
      clearTimeout(timer);
      stopListening();
      resolve(state);
    }
  });
}
