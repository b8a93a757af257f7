import type { ApiResponse } from "@/apis/types";
import { hideToast, useDialogs } from "@/kit";

const LOCKED = ["未通过密码验证", "未授权操作,请重新验证提现密码"];

const isLocked = (failure: unknown) =>
  LOCKED.includes((failure as Partial<ApiResponse> | undefined)?.msg ?? "");

/** Money and payout accounts stand behind the withdrawal password. */
export function useWithdrawPassword() {
  const { choose } = useDialogs();
  let asked: Promise<boolean> | undefined;

  /** Whether the engineer has typed the right one just now. */
  function confirmPassword(): Promise<boolean> {
    const answer = () => choose(import("@/pages/common/dialogs/WithdrawPassword.vue")).then(Boolean);
    asked ??= answer().finally(() => (asked = undefined));
    return asked;
  }

  /** Calls what the servers do only after the password; asks for it where they want it. */
  async function withPassword<Answer>(call: () => Promise<Answer>): Promise<Answer> {
    try {
      return await call();
    } catch (failure) {
      if (!isLocked(failure)) throw failure;
      // The refusal's toast, which comes now, would lie on the keypad.
      setTimeout(hideToast);
      if (!(await confirmPassword())) throw failure;
      return call();
    }
  }
  return { confirmPassword, withPassword };
}
