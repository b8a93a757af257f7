import type { Flag } from "@/apis/records/common";
import type { NumberLike } from "@/apis/types";
import { reportRead } from "@/common/readReports";
import { getLinkToMh5, escapeForUrl, onClickBannerSkip } from "@/common/utils";
import { reportProgramError } from "@/kit";

/** Opens a tutorial's web page, or its PDF file. */
export function openTutorial({
  id,
  title,
  content,
  isPdf,
}: {
  id?: NumberLike;
  title: string;
  content: string;
  isPdf?: Flag;
}) {
  if (!isPdf) return onClickBannerSkip({ link: getLinkToMh5({ page: "installClassDetail", id }) });
  // The web pages of tutorials report that they were read; the PDF viewer does not.
  if (id) reportRead(String(id)).catch(reportProgramError);
  const query = { url: escapeForUrl(content), title: escapeForUrl(title) };
  onClickBannerSkip({ link: getLinkToMh5({ page: "viewerPdf", ...query }) });
}
