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
 * Shows what the servers want to ask or explain on the user tab, one dialog after the other, the most urgent first. The
 * component has no content of its own, so its code can load after the page.
 */
export default defineComponent(() => {
  const { ask } = useDialogs();

  /**
   * Shows the guides one after the other. Each is reported as read before the next one loads. Stops if one was left
   * unread or could not be reported: it is shown again another time.
   */
  async function showGuides(first: GuideHint) {
    try {
      for (let guide: GuideHint | undefined = first; guide; guide = await nextGuide()) {
        const { id, elementId: idName, guideContext: context } = guide;
        const isFirst = guide === first;
        const isRead = await ask(import("./components/UserInfoGuideMask.vue"), { idName, context, isFirst });
        if (!isRead) return;
        await $apis.readGuideHintApi({ id });
      }
    } catch (failure) {
      reportProgramError(failure);
    }
  }

  /** The request for the state of the portrait. Its dialog comes first, so the other dialogs wait for the answer. */
  const portrait = $store.dispatch("getHalfLengthPortrait").catch(reportProgramError);
  /** Counts the answers about the portrait. If the dialog was postponed, it is shown again after the next answer. */
  let portraitAnswers = 0;

  const queue = useDialogQueue([
    queueEntry({
      name: "portrait",
      when: "record",
      find: async () => {
        await portrait;
        return isPortraitWanted() ? {} : undefined;
      },
      idOf: () => portraitAnswers,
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
      portraitAnswers += 1;
      void queue.check("record");
    },
  );
  void $store.dispatch("getAppnewSomeControlConfig");
  void queue.check("show");
  // Show the dialogs that were found while the engineer was on another page.
  onShow(() => queue.showNext());
  return () => null;
});
