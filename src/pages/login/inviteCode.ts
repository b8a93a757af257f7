import { getRequestParameters } from "@/common/utils";
import { decodedOnce } from "@/utils/addressParts";

/** Kept by the launch page from a customer service's invitation, until a registration takes it along. */
export const INVITATION_KEY = "appnew__inviteRegisterAppointee";

/** The invite code in the link that the app was started with, `redirectUrl` of the store. */
export const inviteCodeOfStartLink = (redirectUrl: string | null): string =>
  getRequestParameters(decodedOnce(redirectUrl || "")).inviteCode ?? "";
