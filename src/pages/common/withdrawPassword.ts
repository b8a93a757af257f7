import type { ApiResponse } from "@/apis/types";
import { useDialogs } from "@/kit";

const LOCKED = "未通过密码验证";

const isLocked = (failure: unknown) => (failure as Partial<ApiResponse> | undefined)?.msg === LOCKED;

/** Money and payout accounts stand behind the withdrawal password. */
export function useWithdrawPassword() {
  const { choose } = useDialogs();

  /** Whether the engineer has typed the right one just now. */
  const confirmPassword = async () =>
    Boolean(await choose(import("@/pages/common/dialogs/WithdrawPassword.vue")));

  /** Reads what the servers give out only after the password; asks for it where they want it. */
  async function readLocked<Answer>(read: () => Promise<Answer>): Promise<Answer> {
    try {
      return await read();
    } catch (failure) {
      if (!isLocked(failure) || !(await confirmPassword())) throw failure;
      return read();
    }
  }
  return { confirmPassword, readLocked };
}
