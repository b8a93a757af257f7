import { post } from "../endpoint";
import type { RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { ServerRecord } from "../types";

/** A question that the back office puts before a screen or a step. */
export interface ConfirmMask {
  title: string;
  /** HTML. */
  content: string;
  sureName?: string;
  cancelName?: string;
  btnName?: string;
  /** Paths to post to, and what to send there. */
  sureApi?: string;
  cancelApi?: string;
  sureParams?: ServerRecord;
  cancelParams?: ServerRecord;
  sureRoute?: RedirectTarget;
}

/** By screen; `orderNo` may be empty. */
export const queryFrontConfigMaskApi = post<{ type: string; orderNo: string }, ServerList<ConfirmMask>>(
  "/tvd/appdata/queryFrontConfigMask",
);

/** The link or picture that starts the face check, and the number to ask for its result. */
export const queryEbppUrlInfoApi = post<
  { type: "signIn" | "offer" },
  { url: string; code: string; outRegisterNo: string }
>("/tvd/appuser/queryEbppUrlInfo");
export const queryEbppRegisterResultApi = post<{ outRegisterNo: string }, { isSelf: boolean }>(
  "/tvd/appuser/queryEbppRegisterResult",
  { loading: true, loadingTitle: "查询中" },
);
