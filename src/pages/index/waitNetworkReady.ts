import { hideToast, phone, showToast, type NetworkState } from "@/kit";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

const LONGEST_WAIT = 10_000;

const report = (remark: string, pointData?: NetworkState) =>
  frontendSetPoint({ type: "appNetworkReady", remark, pointData });

/** Gives a waking phone time to find its network; without one the start goes on all the same. */
export async function waitNetworkReady(): Promise<void> {
  let network: NetworkState;
  try {
    network = await phone.network.type();
  } catch {
    return report("app启动网络检测失败");
  }
  if (network.networkType !== "none") return report("app启动网络就绪", network);

  showToast("当前没有网络，正在等待连接…", { duration: LONGEST_WAIT });
  const restored = await connection(LONGEST_WAIT);
  hideToast();
  if (restored) report("app启动网络恢复", restored);
  else report("app启动网络等待超时");
}

/** The network that comes up within the time, if any. */
function connection(withinMs: number): Promise<NetworkState | undefined> {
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
