import { $apis } from "@/apis";
import { useUserSwitch } from "./userSwitch";

/** `submit(true)` sends the engineer on vacation, `submit(false)` brings him back to work. */
export const useVacationSwitch = () =>
  useUserSwitch(({ vacationStatus }) => Boolean(vacationStatus), $apis.teamVacation);
