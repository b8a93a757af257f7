import type { IdAuthBody } from "@/apis/catalogue/identity";
import { getObject } from "@/common/utils/files";

/** What he hands in; pictures are full addresses. */
export interface IdentityPapers {
  front: string[];
  behind: string[];
  portrait: string;
  name: string;
  idCardNo: string;
  /** As it was read off the photo. */
  originalIdCardNo: string;
}

const withoutBlanks = (text: string) => text.replace(/\s/g, "");

/** Place, birthday and the rest, so that it can be compared with the card. */
export const inGroups = (idCardNo: string) =>
  withoutBlanks(idCardNo).replace(/^(\d{6})(\d{8})(?=\w)/, "$1 $2 ");

/** `from` is the page that asked for the check. */
export function identityRequest(papers: IdentityPapers, from?: string): IdAuthBody {
  const photos = {
    front: getObject(papers.front[0]),
    behind: getObject(papers.behind[0]),
    // The servers expect a third photo that no page takes.
    topHalf: "",
  };
  return {
    name: papers.name.trim(),
    idCardNo: withoutBlanks(papers.idCardNo),
    originalIdCardNo: withoutBlanks(papers.originalIdCardNo),
    idPics: JSON.stringify(photos),
    halfLengthPortrait: getObject(papers.portrait),
    type: from === "doorClock" ? "tmall" : "",
  };
}
