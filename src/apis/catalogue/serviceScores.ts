import { post } from "../endpoint";
import type { NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// In all requests for service scores, dates are like "2024-05-20"; role 1 is engineer, 2 is dispatcher

export interface ServiceScore {
  /** Set if the score is that of a service provider. */
  vendorId?: NumberLike;
  engineerId: NumberLike;
  averageScore: NumberLike;
  scores: { daily: ServerList<[date: string, score: NumberLike]> };
  /** The people whose scores can be shown. Each record has a person's id as key and the name as value. */
  roles?: { engineer?: ServerList<NameByCode>; assigner?: ServerList<NameByCode> };
}

export const getMyServiceScore = post<
  { startDate: string; endDate: string; role?: 1 | 2 | ""; engineerId?: NumberLike },
  ServiceScore
>("/tvd/wxServiceScore/getMyServiceScore");

/** The orders that changed the score, by order number. `scoreDetail` has the time of each change as key. */
export interface ScoredOrders {
  list: Record<string, { pointTotal: NumberLike; scoreDetail: Record<string, ScoreByDate> }>;
}

interface ScoreByDate {
  score: NumberLike;
  engineer?: string;
  assigner?: string;
  description?: string;
}

export const userServiceScoreDetail = post<
  { role: 1 | 2; engineerId: NumberLike; date: string; contactMobile?: string },
  ScoredOrders
>("/tvd/wxServiceScore/userServiceScoreDetail");
export const vendorServiceScoreDetail = post<
  {
    date: string;
    page?: number;
    pageSize?: number;
    engineerId?: NumberLike;
    contactMobile?: string;
    role?: 1 | 2;
  },
  ScoredOrders
>("/tvd/wxServiceScore/vendorServiceScoreDetail");

export interface ScoreRankingRow {
  engineerId: NumberLike;
  name: string;
  mobile: string;
  headerImgUrl: string;
  averageScore: NumberLike;
}

/** Returns a page of the ranking, under the name of the role: "工程师" or "派单员". */
export const userServiceScores = post<
  {
    startDate: string;
    endDate: string;
    roles: 1 | 2;
    order: string;
    keywords: string;
    page: number;
    pageSize: number;
  },
  { list: Record<string, ServerList<ScoreRankingRow>> }
>("/tvd/wxServiceScore/userServiceScores");
export const scoreStatistics = post<ServerRecord>("/tvd/appteam/scoreStatistics");
