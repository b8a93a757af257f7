import { $apis } from "@/apis";
import type { Win } from "@/apis/catalogue";
import { recordsOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { money, multiplyMoney, toCents } from "@/common/money";
import { showFailure } from "@/common/showFailure";
import { formateDate, toast } from "@/common/utils";
import { onShow } from "@/kit";
import { useDraw } from "./draw";

interface CashAnswer {
  lotteryAmount?: NumberLike;
  multilpleFactor?: NumberLike;
  totalAmount?: NumberLike;
}

export interface CashPrize {
  /** The prize as drawn, before an amount is multiplied. */
  drawn: string;
  /** The prize that the engineer gets. */
  won: string;
  /** How the drawn amount was multiplied, such as "8.80元 × 2倍". */
  raised?: string;
}

export const yuan = (amount: NumberLike) => `${money(amount)}元`;

/** Returns the prize to show, or undefined if nothing was won. Records of earlier wins contain the drawn amount in a text. */
export function cashPrizeOf(won: CashAnswer | Win): CashPrize | undefined {
  if ("prizeName" in won) {
    const { prizeName, multipleFactor = 1 } = won;
    const [amount] = /\d+(\.\d+)?/.exec(prizeName) ?? [];
    if (!amount || Number(multipleFactor) <= 1) return { drawn: prizeName, won: prizeName };
    return {
      drawn: prizeName,
      won: yuan(multiplyMoney(amount, multipleFactor)),
      raised: `${yuan(amount)} × ${multipleFactor}倍`,
    };
  }
  const { lotteryAmount = 0, multilpleFactor, totalAmount = lotteryAmount } = won as CashAnswer;
  if (toCents(lotteryAmount) <= 0) return undefined;
  const drawn = yuan(lotteryAmount);
  const raised = multilpleFactor === undefined ? undefined : `${drawn} × ${multilpleFactor}倍`;
  return { drawn, won: yuan(totalAmount), raised };
}

interface CampaignDates {
  beginDate?: NumberLike;
  endDate?: NumberLike;
}

export const periodOf = ({ beginDate, endDate }: CampaignDates) =>
  beginDate && endDate ? `${formateDate(beginDate, true)}--${formateDate(endDate, true)}` : "";

export const loadCampaignDraws = async (activity: string) => {
  const { data } = await $apis.getEngineerLotteryInfoApi({ activity });
  return { left: Number(data?.remainLotteryNum ?? 0), wins: recordsOf(data?.lotteryRecords) };
};

/**
 * Loads and makes the draws of a campaign that pays money; `activity` is its code on the servers. After a draw, `show`
 * gets the prize, or undefined if nothing was won.
 */
export function useCampaign(activity: string, show: (prize?: CashPrize) => unknown) {
  const period = useRecord(async () => {
    const { data } = await $apis.getLotteryConfigApi({ activity });
    if (!Number(data.activityStatus) && data.msg) toast(data.msg);
    return periodOf(data);
  });
  async function loadPeriod() {
    if (!(await period.reload()) && period.failure.value) showFailure(period.failure.value);
  }
  const winners = useRecord(async () => {
    const { data } = await $apis.getLotteryReportsApi({ activity });
    return recordsOf(data?.reports).map(({ prize }) => prize);
  });

  const draws = useDraw({
    load() {
      if (period.record.value === undefined) void loadPeriod();
      if (winners.record.value === undefined) void winners.reload();
      return loadCampaignDraws(activity);
    },
    send: () => $apis.lotteryApi({ activity }),
    show: (won: CashAnswer | Win) => show(cashPrizeOf(won)),
  });
  // Load the number of draws again: friends may have accepted an invitation, which earns the engineer draws.
  onShow(draws.drawState.reload);

  return { ...draws, period: period.record, winners: winners.record };
}
