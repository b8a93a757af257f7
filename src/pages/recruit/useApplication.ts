import type { ApplicationRecord } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import type { ApiResponse } from "@/apis/types";
import { useSubmit } from "@/common/submit";

interface Programme {
  loading?: string;
  /**
   * `areas` are texts "province|city|district", with a street if the programme asks for streets. Empty if it
   * asks for no areas.
   */
  send(areas: string[]): Promise<ApiResponse<unknown>>;
  history(): Promise<ServerList<ApplicationRecord>>;
}

const DONE = "申请已提交";

/**
 * Submits an application to a programme. After a lost answer, one more record than before proves that the
 * application has arrived: the records do not name its content.
 */
export function useApplication({ history, ...programme }: Programme) {
  const count = async () => listOf(await history()).length;
  return useSubmit({
    ...programme,
    known: count,
    wasReceived: async (_, before) => (await count()) > before,
    done: DONE,
    // Shows the servers' message, and stays on the page.
    leave() {},
  });
}
