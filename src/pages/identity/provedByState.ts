import { $apis } from "@/apis";

const NONE = 0;
const IN_REVIEW = 2;

/**
 * Options of `useSubmit` for an identity or licence check: after a lost answer, a new state of the check proves that it
 * was received. A check that had passed may pass again at once; sending it again does no harm.
 */
export function provedByState(check: "idAuth" | "aicAuth" | "dodAuthStatus") {
  const readState = async () => Number((await $apis.engineerAuthInfoApi()).data[check]);
  return {
    known: readState,
    async wasReceived(_body: unknown, before: number): Promise<boolean> {
      // A new state would prove nothing: only the back office changes a check that is in review.
      if (before === IN_REVIEW) return false;
      const now = await readState();
      return now !== before && now !== NONE;
    },
  };
}
