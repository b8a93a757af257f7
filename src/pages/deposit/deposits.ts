import { $apis } from "@/apis";
import type { DepositPayment } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { useSubmit } from "@/common/submit";
import { events, hideToast, reportProgramError } from "@/kit";
import { usePurchase, type Purchase, type PurchaseEnds } from "@/pages/common/purchase";
import { openPaymentPage } from "@/pages/identity/components/PayMiddle";
import { $store } from "@/store";

/** Reloads the engineer's record in the store, which contains their deposit and is shown on other pages. */
export const refreshEngineer = () => $store.dispatch("getAppCommonConfig").catch(reportProgramError);

export const paidDeposits = async () => listOf((await $apis.getDepositRecords()).data.depositRecords);

/** Creates an Alipay payment and returns the order string that opens Alipay. */
export async function orderByAlipay(payment: DepositPayment): Promise<string> {
  const { alipayToken } = (await $apis.alipayDepositPost(payment)).data;
  return (await $apis.alipayDepositGet({ alipayToken })).data.url;
}

type Then = PurchaseEnds<DepositPayment> & Pick<Purchase<DepositPayment, NumberLike[]>, "remember">;

/** Pays a deposit. All deposit pages share one `place`, so each page knows of payments begun on the others. */
export const useDepositPurchase = (then: Then) =>
  usePurchase<DepositPayment, NumberLike[]>({
    place: "payDeposit",
    alipay: orderByAlipay,
    wechat: async (payment) => (await $apis.wxPayDeposit(payment)).data.jsApiKey,
    balance: { loading: "缴纳中", send: $apis.balanceDeposit },
    known: async () => (await paidDeposits()).map(({ tradeId }) => tradeId),
    wasReceived: async ({ moneyToPay }, known) =>
      known &&
      (await paidDeposits()).some(
        ({ tradeId, amount }) => !known.includes(tradeId) && toCents(amount) === toCents(moneyToPay),
      ),
    inBrowser: ({ moneyToPay }) => openPaymentPage("payMiddle", { price: moneyToPay }),
    ...then,
    paid(way, bought) {
      // Hide the notice about changed figures: the page may have loaded them first, and it would cover the success.
      hideToast();
      events.emit("updateWallet");
      then.paid(way, bought);
    },
  });

export const isDeferred = async () =>
  Number((await $apis.getDepositAmountAndLevel({})).data.depositCacheActive) === 1;

/** Ends a deferral: the servers move the money set aside for the deposit back to the wallet. */
export const useDeferralEnd = (given: { before?(): Promise<boolean>; leave?(): unknown }) =>
  useSubmit({
    loading: "关闭中",
    send: $apis.closeDepositCacheApi,
    isInPlace: async () => !(await isDeferred()),
    done: "缓缴已关闭",
    after() {
      events.emit("updateWallet");
      void refreshEngineer();
    },
    leave: () => {},
    ...given,
  });
