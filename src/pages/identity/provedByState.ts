import { $apis } from "@/apis";

/**
 * For the submit of a check, whose state tells after a lost answer that the first one has arrived. A further one
 * changes no state for sure; the engineer may send it again.
 */
export function provedByState(check: "idAuth" | "aicAuth" | "dodAuthStatus") {
  const stateThere = async () => Number((await $apis.engineerAuthInfoApi()).data[check]);
  return {
    known: stateThere,
    hasHappened: async (_body: unknown, known?: number) =>
      known === undefined ? undefined : known === 0 && (await stateThere()) !== 0,
  };
}
