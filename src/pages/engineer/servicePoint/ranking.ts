import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { useRecord } from "@/common/loading";
import { ROLES, type WorkRole } from "./scores";

interface Asked {
  /** Left empty, the servers choose the period. */
  startDate: string;
  endDate: string;
  pageSize: number;
}

/** The outlet's best in a role. */
export const useRanking = (role: WorkRole, asked: () => Asked) =>
  useRecord(async () => {
    const { name, number: roles } = ROLES[role];
    const { data } = await $apis.userServiceScores({ ...asked(), roles, order: "", keywords: "", page: 1 });
    return listOf(data.list?.[name]);
  });
