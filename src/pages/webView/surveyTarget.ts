import type { RedirectTarget } from "@/apis/records/common";
import { $mServices } from "@/config/services.config";

/** Returns the target that opens a questionnaire: its web address or, inside WeChat, its mini program. */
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
