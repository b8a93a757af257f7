// Dialogs that open above the home tab.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { announcementsFor, newCategoryFor } from "../world/announcements";
import { frontPage } from "../world/frontPage";
import { appPicture } from "../world/pictures";
import { termsOf } from "../world/terms";

/**
 * `splice(0)` empties the popup list while returning its content, so popups handed out here are no
 * longer in that list. The spread copies each popup, which keeps its own `imgUrl` as it was.
 */
export default [
  answer(catalogue.getIndexMaskApi, ({ engineer, origin }) =>
    announcementsFor(engineer)
      .popups.splice(0)
      .map((popup) => ({ ...popup, imgUrl: appPicture(popup.imgUrl, origin) })),
  ),
  answer(catalogue.getAccountTipConfigs, ({ engineer }) => ({
    agree: termsOf(engineer).agreed ? "1" : "0",
    showNewCategory: newCategoryFor(engineer),
  })),
  answer(catalogue.seeMarchActivityMaskApi, ({ world }) => {
    // The hint is set rather than lowered, so repeated calls leave it at 0.
    frontPage(world).running.marchInviteHint = 0;
  }),
];
