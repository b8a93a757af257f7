import { $apis } from "@/apis";
import { wasRefused } from "@/apis/failureText";

/** Whether the servers take this password, which then signs the engineer in; nothing while they cannot be asked. */
export async function knowsPassword(mobile: string, password: string): Promise<boolean | undefined> {
  try {
    await $apis.login({ mobile, password, loginType: "password" });
    return true;
  } catch (failure) {
    return wasRefused(failure) ? false : undefined;
  }
}
