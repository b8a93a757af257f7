import type { RedirectTarget } from "@/apis/records/common";
import { isEmpty } from "@/common/utils";

export interface HomeNotice extends Pick<RedirectTarget, "pageName" | "query"> {
  content?: string | null;
  /** Address of the web page that a tap on the notice opens. */
  webView?: string;
}

const MAX_LENGTH = 22;

/** Returns as much of a notice as fits on one line. */
export function noticeLine({ content }: HomeNotice): string {
  const text = content ?? "";
  return text.length > MAX_LENGTH ? `${text.slice(0, MAX_LENGTH)}...` : text;
}

/** Whether a tap on the notice opens a page. */
export const opensPage = ({ webView, pageName, query }: HomeNotice) =>
  Boolean(webView || pageName || !isEmpty(query));
