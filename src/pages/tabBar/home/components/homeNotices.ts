import type { RedirectTarget } from "@/apis/records/common";
import { isEmpty } from "@/common/utils";

export interface HomeNotice extends Pick<RedirectTarget, "pageName" | "query"> {
  content?: string | null;
  /** Address of a web page. */
  webView?: string;
}

const ROOM = 22;

/** As much of a notice as fits on its line. */
export function noticeLine({ content }: HomeNotice): string {
  const text = content ?? "";
  return text.length > ROOM ? `${text.slice(0, ROOM)}...` : text;
}

/** Whether there is more to see than the line. */
export const leadsOn = ({ webView, pageName, query }: HomeNotice) =>
  Boolean(webView || pageName || !isEmpty(query));
