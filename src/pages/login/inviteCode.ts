import { getRequestParameters } from "@/common/utils";
import { decodedOnce } from "@/utils/addressParts";

/** Kept by the launch page from a customer service's invitation, until a registration takes it along. */
export const INVITATION_KEY = "appnew__inviteRegisterAppointee";

/**
 * The inviter's code in the link that the app was started with, `redirectUrl` of the store. In a link to join a team,
 * `inviteCode` is the team's code, which belongs to no inviter.
 */
export function inviteCodeOfStartLink(redirectUrl: string | null): string {
  const link = decodedOnce(redirectUrl || "");
  const isTeamLink = link.split("?")[0]?.endsWith("/joinTeam");
  return isTeamLink ? "" : (getRequestParameters(link).inviteCode ?? "");
}
