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

/** The servers say so of a notice that has to be read. */
const isUnread = (read?: Flag) => read !== undefined && !read;

/** Should it fail, the notice comes again. */
const markRead = (type: "appoint" | "changeAppoint") =>
  void $apis.readAppointNotifyApi({ type }).catch(reportProgramError);

/** What an engineer reads before he agrees a visit. Resolves with whether he would rather put the order off. */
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
