import { post } from "../endpoint";
import type { RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { ServerRecord } from "../types";

/** A confirmation that the back office requires before a screen or a step. */
export interface ConfirmMask {
  title: string;
  /** What the engineer has to confirm, as HTML. */
  content: string;
  sureName?: string;
  cancelName?: string;
  btnName?: string;
  /** For each of the two buttons: the path of the request that it sends, and its content. */
  sureApi?: string;
  cancelApi?: string;
  sureParams?: ServerRecord;
  cancelParams?: ServerRecord;
  sureRoute?: RedirectTarget;
}

/** Returns the confirmations for the screen `type`. `orderNo` may be empty. */
export const queryFrontConfigMaskApi = post<{ type: string; orderNo: string }, ServerList<ConfirmMask>>(
  "/tvd/appdata/queryFrontConfigMask",
);

/** Returns a link or QR code that starts a face check, and the number to pass to `queryEbppRegisterResultApi`. */
export const queryEbppUrlInfoApi = post<
  { type: "signIn" | "offer" },
  { url: string; code: string; outRegisterNo: string }
>("/tvd/appuser/queryEbppUrlInfo");
export const queryEbppRegisterResultApi = post<{ outRegisterNo: string }, { isSelf: boolean }>(
  "/tvd/appuser/queryEbppRegisterResult",
  { loading: true, loadingTitle: "查询中" },
);
