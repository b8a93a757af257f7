import type { ApplicationRecord } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import type { ApiResponse } from "@/apis/types";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";

interface Programme {
  loading?: string;
  /** "province|city|district", with a street where the programme asks for those; none where it asks for no areas. */
  send(areas: string[]): Promise<ApiResponse<unknown>>;
  history(): Promise<ServerList<ApplicationRecord>>;
}

const DONE = "申请已提交";

/** Applies to a programme. Its records do not say what for, so one more than before is the proof of a lost answer. */
export function useApplication({ history, ...programme }: Programme) {
  const count = async () => listOf(await history()).length;
  return useSubmit({
    ...programme,
    known: count,
    wasReceived: async (_, before) => (before === undefined ? undefined : (await count()) > before),
    done: DONE,
    next: (answer) => toast(answer?.msg || DONE),
  });
}
