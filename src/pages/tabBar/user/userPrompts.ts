import { defineComponent, watch } from "vue";
import { $apis } from "@/apis";
import type { GuideHint } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { onShow, reportProgramError, useDialogs } from "@/kit";
import { $store } from "@/store";
import { queueEntry, useDialogQueue } from "../dialogQueue";
import { isPortraitWanted } from "./portrait";

const nextGuide = async () => listOf((await $apis.queryGuideHintListApi()).data)[0];

/**
 * Puts before the engineer what the servers want to ask or to show him on his tab, one thing after the other, the most
 * pressing first. It draws nothing itself, so that its code can come after the page.
 */
export default defineComponent(() => {
  const { ask } = useDialogs();

  /** Each is marked as read before the next one is asked for; they end where one was left unread. */
  async function showGuides(first: GuideHint) {
    for (let guide: GuideHint | undefined = first; guide; guide = await nextGuide()) {
      const { id, elementId: idName, guideContext: context } = guide;
      const answer = await ask(import("./components/UserInfoGuideMask.vue"), {
        idName,
        context,
        isFirst: guide === first,
        markRead: () => $apis.readGuideHintApi({ id }),
      });
      if (!answer) return;
    }
  }

  /** The rest waits for this answer, as it may be the most pressing matter. */
  const portrait = $store.dispatch("getHalfLengthPortrait").catch(reportProgramError);
  /** How often the servers have told about his portrait: put off, the question comes back with the next time. */
  let tellings = 0;

  const line = useDialogQueue([
    queueEntry({
      name: "portrait",
      when: "record",
      find: async () => {
        await portrait;
        return isPortraitWanted() ? {} : undefined;
      },
      idOf: () => tellings,
      show: () => ask(import("./dialogs/PersonFrontImgDialog.vue")),
    }),
    queueEntry({
      name: "avatar",
      when: "start",
      find: async () => ((await $apis.avatarHintApi()).data.avatarHint ? undefined : {}),
      show: () => ask(import("./dialogs/ChangeProfileGuideDialog.vue")),
    }),
    queueEntry({
      name: "rating",
      when: "start",
      find: async () => ((await $apis.appReviewHintApi()).data.appReviewHint ? {} : undefined),
      show: () => ask(import("./dialogs/InviteUserEval.vue")),
    }),
    queueEntry({ name: "guides", when: "start", find: nextGuide, show: showGuides }),
  ]);

  watch(
    () => $store.state.halfLengthPortrait,
    () => {
      tellings += 1;
      void line.look("record");
    },
  );
  void $store.dispatch("getAppnewSomeControlConfig");
  void line.look("show");
  // He may have been on another page when the answers came.
  onShow(() => line.goOn());
  return () => null;
});
