import { $apis } from "@/apis";
import { NOT_REGISTERED } from "@/apis/errorCodes";
import { wasRefused } from "@/apis/failureText";
import type { ApiResponse } from "@/apis/types";

/** Whether a refusal says that the number or password is wrong. Others come from a busy server or a locked account. */
const isWrongLogin = ({ errorCode, msg = "" }: Partial<ApiResponse>) =>
  Number(errorCode) === NOT_REGISTERED || /未注册|密码(错误|不正确|有误|不对)(?!次数|过多|太多)/.test(msg);

/**
 * Returns whether a password is correct, by signing in with it. Resolves with undefined if the servers refuse for
 * another reason, and rejects if they cannot be reached.
 */
export async function isPasswordCorrect(mobile: string, password: string): Promise<boolean | undefined> {
  try {
    await $apis.login({ mobile, password, loginType: "password" });
    return true;
  } catch (failure) {
    if (!wasRefused(failure)) throw failure;
    return isWrongLogin(failure as Partial<ApiResponse>) ? false : undefined;
  }
}
