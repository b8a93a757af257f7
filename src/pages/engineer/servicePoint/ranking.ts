import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { useRecord } from "@/common/loading";
import { ROLES, type WorkRole } from "./scores";

interface RankingQuery {
  /** If empty, the servers choose the period. */
  startDate: string;
  endDate: string;
  pageSize: number;
}

/** Loads the outlet's ranking for a role. */
export const useRanking = (role: WorkRole, query: () => RankingQuery) =>
  useRecord(async () => {
    const { name, number: roles } = ROLES[role];
    const { data } = await $apis.userServiceScores({ ...query(), roles, order: "", keywords: "", page: 1 });
    return listOf(data.list?.[name]);
  });
