import type { engineerInvitation } from "@/common/invitation";
import { mixinShare } from "@/config/share";
import { useDialogs } from "@/kit";
import WxShareDialog from "@/pages/common/dialogs/WxShareDialog.vue";
import { $store } from "@/store";

/**
 * Returns a function that shares an invitation from `@/common/invitation`. WeChat's browser has its own share menu, so
 * there a dialog points to it.
 */
export function useInvite() {
  const { shareInfo, share } = mixinShare();
  const { ask } = useDialogs();

  return function invite(invitation: ReturnType<typeof engineerInvitation>) {
    Object.assign(shareInfo, invitation);
    void share();
    if ($store.state.platformType === "wx") void ask(WxShareDialog);
  };
}
