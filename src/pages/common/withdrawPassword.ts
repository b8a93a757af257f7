import type { ApiResponse } from "@/apis/types";
import { hideToast, useDialogs } from "@/kit";

const LOCKED = ["未通过密码验证", "未授权操作,请重新验证提现密码"];

const isLocked = (failure: unknown) =>
  LOCKED.includes((failure as Partial<ApiResponse> | undefined)?.msg ?? "");

/** Returns functions that ask for the withdrawal password, which protects money and payout accounts. */
export function useWithdrawPassword() {
  const { choose } = useDialogs();
  let asked: Promise<boolean> | undefined;

  /** Asks for the password and returns whether the right one was entered. */
  function confirmPassword(): Promise<boolean> {
    const answer = () => choose(import("@/pages/common/dialogs/WithdrawPassword.vue")).then(Boolean);
    asked ??= answer().finally(() => (asked = undefined));
    return asked;
  }

  /** Runs a call that needs the password: if the server refuses it for that reason, asks for it and calls again. */
  async function withPassword<Answer>(call: () => Promise<Answer>): Promise<Answer> {
    try {
      return await call();
    } catch (failure) {
      if (!isLocked(failure)) throw failure;
      // Hide the toast of the refusal, which appears right after this: it would cover the keypad.
      setTimeout(hideToast);
      if (!(await confirmPassword())) throw failure;
      return call();
    }
  }
  return { confirmPassword, withPassword };
}
