import { $apis } from "@/apis";
import type { Win } from "@/apis/catalogue";
import { recordsOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { money, toCents } from "@/common/money";
import { formateDate, toast } from "@/common/utils";
import { onShow } from "@/kit";
import { useDraw } from "./draw";

interface CashAnswer {
  lotteryAmount?: NumberLike;
  multilpleFactor?: NumberLike;
  totalAmount?: NumberLike;
}

export interface CashPrize {
  /** What lay under the scratched layer or on the card. */
  nextPaint: string;
  /** What the engineer gets. */
  won: string;
  /** How the one became the other. */
  raised?: string;
}

export const yuan = (amount: NumberLike) => `${money(amount)}元`;

/** Nothing where nothing was won. A record of a win tells its prize in words. */
export function cashPrizeOf(won: CashAnswer | Win): CashPrize | undefined {
  if ("prizeName" in won) {
    const { prizeName, multipleFactor } = won;
    const raised = Number(multipleFactor) > 1 ? `已翻${multipleFactor}倍` : undefined;
    return { nextPaint: prizeName, won: prizeName, raised };
  }
  const { lotteryAmount = 0, multilpleFactor, totalAmount = lotteryAmount } = won as CashAnswer;
  if (toCents(lotteryAmount) <= 0) return undefined;
  const nextPaint = yuan(lotteryAmount);
  const raised = multilpleFactor === undefined ? undefined : `${nextPaint} × ${multilpleFactor}倍`;
  return { nextPaint, won: yuan(totalAmount), raised };
}

export const loadCampaignDraws = async (activity: string) => {
  const { data } = await $apis.getEngineerLotteryInfoApi({ activity });
  return { left: Number(data?.remainLotteryNum ?? 0), wins: recordsOf(data?.lotteryRecords) };
};

/** The draws for money that the servers know by a campaign's code. */
export function useCampaign(activity: string, show: (prize?: CashPrize) => unknown) {
  const period = useRecord(async () => {
    const { data } = await $apis.getLotteryConfigApi({ activity });
    const { activityStatus, beginDate, endDate, msg } = data;
    if (!Number(activityStatus) && msg) toast(msg);
    return beginDate && endDate ? `${formateDate(beginDate, true)}--${formateDate(endDate, true)}` : "";
  });
  const winners = useRecord(async () => {
    const { data } = await $apis.getLotteryReportsApi({ activity });
    return recordsOf(data?.reports).map(({ prize }) => prize);
  });

  const draws = useDraw({
    load() {
      if (period.record.value === undefined) void period.reload();
      if (winners.record.value === undefined) void winners.reload();
      return loadCampaignDraws(activity);
    },
    send: () => $apis.lotteryApi({ activity }),
    show: (won: CashAnswer | Win) => show(cashPrizeOf(won)),
  });
  // Friends may have earned him a draw meanwhile.
  onShow(draws.standing.reload);

  return { ...draws, period: period.record, winners: winners.record };
}
