/*
 * Holds the static tables behind a wallet page and the check that decides whether a withdrawal can
 * start. Rows of both tables carry an `open` handler built by one of two helpers: one turns a web
 * page's name into a link for `onClickBannerSkip`, the other passes a route to `goOtherPage`. The
 * helpers return functions, so importing the tables navigates nowhere; the jump happens when a
 * handler is called. The check uses none of the tables: it takes the wallet and one flag, and
 * names a single obstacle.
 */
import type { Wallet } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";
import { toCents } from "@/common/money";
import { getLinkToMh5, goOtherPage, onClickBannerSkip } from "@/common/utils";
import { $mAssetsPath } from "@/config/assets.config";
import type { RouteKey } from "@/config/routes.config";

/**
 * The link is built inside the inner function, so `getLinkToMh5` runs at each call of the handler
 * and not once at import.
 */
const openWebPage = (page: string, query?: { title: string; hasTitle: boolean }) => () =>
  onClickBannerSkip({ link: getLinkToMh5({ page }), query });
const openPage =
  (path: RouteKey, query: Record<string, string> = {}) =>
  () =>
    goOtherPage({ path, query });

export const seeTaxNotice = openWebPage("personalTaxNotice");
/**
 * Shared by the amount "罚款未扣除" and the entrance "罚款记录", so both lead to the same list.
 */
const seeFines = openPage("deductOrderList");

interface Amount {
  name: string;
  field: "totalBalance" | "frozenBalance" | "toDeductAmount";
  explanation?: { title: string; text: string };
  open?(): void;
}

export const amounts: Amount[] = [
  {
    name: "账户金额",
    field: "totalBalance",
    explanation: { title: "什么是账户金额", text: "账户总余额=可提现金额+反馈期金额" },
  },
  {
    name: "反馈期金额",
    field: "frozenBalance",
    explanation: {
      title: "什么是反馈期",
      text: "由于家居售后问题往往出现在用户试用过程中，如开不了门、指纹头失灵、固定松动等，因此订单完结后平台设定7天售后反馈期，如果反馈期内无售后或非安装原因导致的售后，反馈期结束后该笔订单金额自动转入可提现余额。",
    },
  },
  { name: "罚款未扣除", field: "toDeductAmount", open: seeFines },
];

interface Entrance {
  name: string;
  picture: string;
  open(): void;
  /** Engineers who were never members don't see this entrance. */
  forMembers?: boolean;
  isDeposit?: boolean;
}

export const entrances: Entrance[] = [
  { name: "预扣税额", picture: $mAssetsPath.taxPng, open: openWebPage("personalTaxDetail") },
  { name: "收入明细", picture: $mAssetsPath.walletCase1Png, open: openWebPage("balanceRecord") },
  {
    name: "提现记录",
    picture: $mAssetsPath.walletCase2Png,
    open: openPage("billList", { type: "withdrawHistory" }),
  },
  {
    name: "月结对账",
    picture: $mAssetsPath.walletCase3Png,
    open: openPage("billList", { type: "billList" }),
  },
  {
    name: "会员补贴明细",
    picture: $mAssetsPath.walletCase5Png,
    open: openWebPage("vipSubsidyList", { title: "累计补贴明细列表", hasTitle: true }),
    forMembers: true,
  },
  { name: "我的保证金", picture: $mAssetsPath.walletCase6Png, open: openPage("myDeposit"), isDeposit: true },
  { name: "我的账户", picture: $mAssetsPath.walletCase4Png, open: openPage("withdrawSetting") },
  { name: "罚款记录", picture: $mAssetsPath.walletCase7Png, open: seeFines },
];

export type Obstacle = "amount" | "accounts" | "oldParts";

/** Returns the first thing that prevents a withdrawal; undefined if the engineer can withdraw. */
export function obstacleToWithdrawal(
  wallet: Partial<Wallet>,
  { toReturnOverSevenDayFlag }: { toReturnOverSevenDayFlag?: Flag },
): Obstacle | undefined {
  // The order decides which obstacle is reported: with a balance of 0 and no payout account the
  // result is "amount". A missing balance counts as 0 and ends here, too.
  if (toCents(wallet.enableBalance) <= 0) return "amount";
  // Either flag is enough; "accounts" is returned only if both are unset.
  if (!wallet.payAccountWithOne && !wallet.alipayAndBankBothExist) return "accounts";
  return toReturnOverSevenDayFlag ? "oldParts" : undefined;
}
