import { getRequestParameters } from "@/common/utils";
import { cleanCode } from "@/pages/common/forms/cleanNumber";
import { decodedOnce } from "@/utils/addressParts";

/** Storage key of the code in a customer service's invitation. The launch page stores it for the registration. */
export const INVITATION_KEY = "appnew__inviteRegisterAppointee";

/**
 * Returns the inviter's code from the link that started the app, the store's `redirectUrl`. In a link to join a team,
 * `inviteCode` is the team's code and belongs to no inviter.
 */
export function inviteCodeOfStartLink(redirectUrl: string | null): string {
  const link = decodedOnce(redirectUrl || "");
  const isTeamLink = link.split("?")[0]?.endsWith("/joinTeam");
  return isTeamLink ? "" : cleanCode(getRequestParameters(link).inviteCode ?? "");
}
