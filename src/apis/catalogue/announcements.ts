import { post, postWithoutArgs } from "../endpoint";
import type { RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Marks the card about the benefits for new engineers as seen. */
export const seeMarchActivityMaskApi = postWithoutArgs("/tvd/applottery/seeMarchActivityMask");

/** A campaign's pop-up. It names the page to open in `page` and `params`, not in `pageName` and `query`. */
export interface CampaignPopup extends RedirectTarget {
  imgUrl: string;
  page?: string;
  params?: ServerRecord;
}

export const getIndexMaskApi = postWithoutArgs<ServerList<CampaignPopup>>("/tvd/apporder/getIndexMask", {
  showFailToast: false,
});

/**
 * Returns what to announce on the home tab: the user agreement if `agree` is not 1, and the new service category that
 * `showNewCategory` names, if any.
 */
export const getAccountTipConfigs = post<void, { agree?: NumberLike; showNewCategory?: string }>(
  "/tvd/appuser/getAccountTipConfigs",
);
