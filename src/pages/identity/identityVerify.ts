import type { IdAuthBody } from "@/apis/catalogue/identity";
import { getObject } from "@/common/utils/files";

/** What the engineer submits. Pictures are full addresses. */
export interface IdentityPapers {
  front: string[];
  behind: string[];
  portrait: string;
  name: string;
  idCardNo: string;
  /** The number as it was recognised on the photo; empty if it was not. */
  originalIdCardNo: string;
}

const withoutBlanks = (text: string) => text.replace(/\s/g, "");

/** Separates region, birthday and the rest of an identity card number by blanks, so that it is easier to compare. */
export const inGroups = (idCardNo: string) =>
  withoutBlanks(idCardNo).replace(/^(\d{6})(\d{8})(?=\w)/, "$1 $2 ");

/** Builds the request of an identity check. `from` is the page that asked for the check. */
export function identityRequest(papers: IdentityPapers, from?: string): IdAuthBody {
  const photos = {
    front: getObject(papers.front[0]),
    behind: getObject(papers.behind[0]),
    // The servers expect a third photo, but no page takes it.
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
