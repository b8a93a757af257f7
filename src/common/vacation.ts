import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { withLoadingMask, showModal } from "@/kit";
import { useUserSwitch } from "./userSwitch";

/** Returns the name of the outlet that stops taking orders with the engineer; undefined if they manage none. */
async function findOutlet(): Promise<string | undefined> {
  const teams = listOf((await $apis.teamList()).data.teamList);
  const managed = teams.filter(({ identity }) => identity !== "normal");
  if (!managed.length) return undefined;
  // If the engineer manages several outlets, the servers stop the one of the current role. `team` returns that one.
  const [outlet] = managed.length > 1 ? [(await $apis.team()).data] : managed;
  return outlet.serviceName || "服务网点";
}

/**
 * Resolves with whether the change may be sent. Asks for confirmation if an engineer who manages an outlet stops new
 * orders, because the servers then stop them for the whole outlet.
 */
async function agreesToStopOutlet(stops: boolean): Promise<boolean> {
  if (!stops) return true;
  const ask = () => withLoadingMask("提交中", findOutlet);
  let outlet = await ask();
  let confirmed: string | undefined;
  while (outlet && outlet !== confirmed) {
    const { confirm } = await showModal({
      title: "整个网点都会停止接单",
      content: `您管理着“${outlet}”。停止接单后，平台不再向该网点派发新订单，网点的其他成员也会受影响。`,
      confirmText: "停止接单",
    });
    if (!confirm) return false;
    confirmed = outlet;
    // The role may have been switched on another phone. Then ask again, about the other outlet.
    outlet = await ask();
  }
  return true;
}

/** Stops new orders with `submit(true)` and accepts them again with `submit(false)`. */
export const useVacationSwitch = () =>
  useUserSwitch("vacationStatus", $apis.teamVacation, { before: agreesToStopOutlet });
