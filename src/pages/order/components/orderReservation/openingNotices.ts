import { $apis } from "@/apis";
import type { AppointInfo, AppointOperates } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";
import { reportProgramError, type useDialogs } from "@/kit";
import { isChangedTooOften } from "../../orderReservation";
import AppointRuleDialog from "./AppointRuleDialog.vue";
import ChangeAppointNotice from "./ChangeAppointNotice.vue";
import ChangeAppointRemindDialog from "./ChangeAppointRemindDialog.vue";
import TmallAsAppointRightDialog from "./TmallAsAppointRightDialog.vue";

interface Opened {
  isChange: boolean;
  info: AppointInfo;
  offered: AppointOperates;
}

/** Returns whether a notice must be read. The servers leave out the flag if there is no notice. */
const isUnread = (read?: Flag) => read !== undefined && !read;

/** Reports that a notice was read. If this fails, the notice is shown again next time. */
const markRead = (type: "appoint" | "changeAppoint") =>
  void $apis.readAppointNotifyApi({ type }).catch(reportProgramError);

/**
 * Shows the notices to read before booking a visit. Resolves with whether the engineer prefers to suspend the order.
 */
export async function showOpeningNotices(
  { ask }: ReturnType<typeof useDialogs>,
  { isChange, info, offered }: Opened,
): Promise<boolean> {
  if (isChange && isUnread(info.readChangeAppointNotify)) {
    if ((await ask(ChangeAppointNotice)) === "yes") markRead("changeAppoint");
  }
  if (isUnread(info.readAppointNotify)) {
    if ((await ask(AppointRuleDialog)) === "confirm") markRead("appoint");
  }
  if (!isChange && info.tmallAsAppointedFlag) await ask(TmallAsAppointRightDialog);
  if (!isChange || !isChangedTooOften(info, offered)) return false;
  const { changeAppointCount } = info;
  return (await ask(ChangeAppointRemindDialog, { changeAppointCount })) === "suspend";
}
