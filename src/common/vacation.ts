import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { withLoadingMask, showModal } from "@/kit";
import { useUserSwitch } from "./userSwitch";

/**
 * Resolves with whether the change may be sent. Asks for confirmation if an engineer who manages an outlet stops new
 * orders, because the servers then stop them for the whole outlet.
 */
async function agreesToStopOutlet(stops: boolean): Promise<boolean> {
  if (!stops) return true;
  const teams = listOf((await withLoadingMask("提交中", $apis.teamList)).data.teamList);
  const outlet =
    teams.find(({ identity }) => identity === "service") ??
    teams.find(({ identity }) => identity === "dispatcher");
  if (!outlet) return true;
  const { confirm } = await showModal({
    title: "整个网点都会停止接单",
    content: `您管理着“${outlet.serviceName}”。停止接单后，平台不再向该网点派发新订单，网点的其他成员也会受影响。`,
    confirmText: "停止接单",
  });
  return confirm;
}

/** Stops new orders with `submit(true)` and accepts them again with `submit(false)`. */
export const useVacationSwitch = () =>
  useUserSwitch("vacationStatus", $apis.teamVacation, { before: agreesToStopOutlet });
