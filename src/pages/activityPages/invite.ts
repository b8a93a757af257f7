import type { engineerInvitation } from "@/common/invitation";
import { mixinShare } from "@/config/share";
import { useDialogs } from "@/kit";
import WxShareDialog from "@/pages/common/dialogs/WxShareDialog.vue";
import { $store } from "@/store";

/** Shares what `@/common/invitation` makes. WeChat's browser shares by a menu of its own, to which a hint points. */
export function useInvite() {
  const { shareInfo, share } = mixinShare();
  const { ask } = useDialogs();

  return function invite(invitation: ReturnType<typeof engineerInvitation>) {
    Object.assign(shareInfo, invitation);
    void share();
    if ($store.state.platformType === "wx") void ask(WxShareDialog);
  };
}
