import type { RedirectTarget } from "@/apis/records/common";
import { $mServices } from "@/config/services.config";

/** Opens a questionnaire by its web address; a host inside WeChat shows the same one in its mini program. */
export function surveyTarget(link: string): RedirectTarget {
  const [address = ""] = link.split(/[?#]/);
  const [id = "", hash = ""] = address.split("/").filter(Boolean).slice(-2);
  const page = `pages/survey/index?sid=${id}&hash=${hash}&navigateBackMiniProgram=true`;
  return {
    link,
    query: {
      openEmbeddedMiniProgram: true,
      openEmbeddedMiniProgramId: $mServices.surveyProgramId,
      openEmbeddedMiniProgramPath: encodeURIComponent(page),
    },
  };
}
