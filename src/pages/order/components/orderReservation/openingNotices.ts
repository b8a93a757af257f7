import { $apis } from "@/apis";
import type { AppointInfo } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";
import { reportProgramError, type useDialogs } from "@/kit";
import AppointRuleDialog from "./AppointRuleDialog.vue";
import ChangeAppointNotice from "./ChangeAppointNotice.vue";
import TmallAsAppointRightDialog from "./TmallAsAppointRightDialog.vue";

interface Opened {
  isChange: boolean;
  info: AppointInfo;
}

/** Returns whether a notice must be read. The servers leave out the flag if there is no notice. */
const isUnread = (read?: Flag) => read !== undefined && !read;

/** Reports that a notice was read. If this fails, the notice is shown again next time. */
const markRead = (type: "appoint" | "changeAppoint") =>
  void $apis.readAppointNotifyApi({ type }).catch(reportProgramError);

/** Shows the notices to read before booking a visit. */
export async function showOpeningNotices({ ask }: ReturnType<typeof useDialogs>, { isChange, info }: Opened) {
  if (isChange && isUnread(info.readChangeAppointNotify)) {
    if ((await ask(ChangeAppointNotice)) === "yes") markRead("changeAppoint");
  }
  if (isUnread(info.readAppointNotify)) {
    if ((await ask(AppointRuleDialog)) === "confirm") markRead("appoint");
  }
  if (!isChange && info.tmallAsAppointedFlag) await ask(TmallAsAppointRightDialog);
}
