import { sendError } from "@/common/errorHandler";
import { isNotAvailable, messageOf, phone, type DoorSignInAnswer } from "@/kit";

/** Why a door sign-in failed, to be shown and reported. */
export interface DoorSignInFailure {
  code?: string | number;
  msg: string;
}

const noAnswer = (failure: unknown): DoorSignInAnswer => ({
  success: false,
  errorMsg: isNotAvailable(failure) ? "当前手机暂不支持此签到方式" : messageOf(failure),
});

/**
 * Runs the partner platform's own check at the customer's door. `data` is a text from the servers, and the result
 * must be returned to them. Rejects with a `DoorSignInFailure`.
 */
export async function dodSignIn(data: string): Promise<unknown> {
  const { success, result, errorCode, errorMsg } = await phone.doorSignIn(data).catch(noAnswer);
  // Log everything except the result, because the result proves the sign-in.
  console.debug("dodSignIn", { success, errorCode, errorMsg });
  if (success) return result;
  const failure: DoorSignInFailure = { code: errorCode, msg: errorMsg || "未知错误" };
  // Report the code as `errorCode`, because reports leave out every field named "code".
  sendError({ 报错类型: "dod-sdk签到", 入参: data, errorCode, msg: failure.msg });
  throw failure;
}
