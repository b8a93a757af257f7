import { post, postWithoutArgs } from "../endpoint";
import type { RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** The engineer has closed the card about the rights of newcomers. */
export const seeMarchActivityMaskApi = postWithoutArgs("/tvd/applottery/seeMarchActivityMask");

/** `page` and `params` say what to open, in place of `pageName` and `query`. */
export interface CampaignPopup extends RedirectTarget {
  imgUrl: string;
  page?: string;
  params?: ServerRecord;
}

export const getIndexMaskApi = postWithoutArgs<ServerList<CampaignPopup>>("/tvd/apporder/getIndexMask", {
  showFailToast: false,
});

/** `agree` other than "1" asks for the agreement; `showNewCategory` names a category to announce. */
export const getAccountTipConfigs = post<void, { agree?: NumberLike; showNewCategory?: string }>(
  "/tvd/appuser/getAccountTipConfigs",
);
