import { $mUtils } from "@/common/utils";
import { decodedOnce } from "@/utils/addressParts";

/** The invite code in the link that the app was started with, `redirectUrl` of the store. */
export const inviteCodeOfStartLink = (redirectUrl: string | null): string =>
  $mUtils.getRequestParameters(decodedOnce(redirectUrl || "")).inviteCode ?? "";
