import { shallowRef } from "vue";
import type { EngineerLimits, OrderTakingLimit } from "@/apis/records/user";
import { $store } from "@/store";

const limits = () => $store.state.queryEngineerLimitedInfo;
const timeOf = (limit?: OrderTakingLimit) => Number(limit?.time ?? 0);
const daysOf = (limit?: OrderTakingLimit) => Number(limit?.days ?? 0);

/**
 * The session of the last request for the limits, and whether it was answered. Until then the store has no limits, but
 * the engineer may have some.
 */
const lastRequest = shallowRef<{ token: string; isAnswered: boolean }>();
const isAnswered = () =>
  lastRequest.value?.token === $store.state.token ? lastRequest.value.isAnswered : undefined;

/** What keeps the engineer from taking orders, according to the servers' last answer. */
export const engineerLimitedInfo = {
  getLimitedInfo: limits,
  areLimitsKnown: () => isAnswered() === true,
  /** Whether the limits are unknown because the request failed. */
  areLimitsMissing: () => isAnswered() === false,

  getAcceptLimitedTime: () => timeOf(limits().accept),
  getAcceptLimitedDay: () => daysOf(limits().accept),
  hasAcceptLimited: () => timeOf(limits().accept) > 0,

  getGrabLimitedTime: () => timeOf(limits().grab),
  getGrabLimitedDay: () => daysOf(limits().grab),
  hasGrabLimited: () => timeOf(limits().grab) > 0,

  getTopCityAcceptLimitedTime: () => timeOf(limits().topCityAccept),
  getTopCityAcceptLimitedDay: () => daysOf(limits().topCityAccept),
  hasTopCityAcceptLimited: () => timeOf(limits().topCityAccept) > 0,

  getTmallBlackLimitedDate: () => limits().tmallBlackEndDate ?? "",
  hasTmallBlackLimited: () => Boolean(limits().tmallBlackEndDate),
  /** Whether the engineer is offered fewer orders, because the Tmall real-name check did not match them. */
  hasTmallFaceLimited: () => Number(limits().isInTmallNotSelfBlackList ?? 0) !== 0,

  /** Returns 0 if the engineer has to pay a deposit before taking orders, and undefined if the servers do not say. */
  topRiskCityCanApply: () => limits().topRiskCityCanApply,

  /** Whether the engineer may not take orders at the moment. Check it before an order is taken. */
  hasAcceptAndGrabOrderLimited(): boolean {
    return this.hasAcceptLimited() || this.hasGrabLimited() || this.hasTopCityAcceptLimited();
  },
  hasAccountOrderLimited(): boolean {
    return this.hasAcceptAndGrabOrderLimited() || this.hasTmallBlackLimited() || this.hasTmallFaceLimited();
  },

  /** Returns the notice for the home tab, which names only the most serious limit. Empty if there is no limit. */
  getLimitedDescWhenHomePage(): { desc: string } {
    const paused = "您目前处于拉黑暂停接单状态";
    if (this.hasAcceptLimited()) return { desc: paused };
    if (this.hasGrabLimited()) return { desc: "您目前处于限制不可抢单状态" };
    if (this.hasTmallBlackLimited()) {
      return { desc: `目前处于天猫黑名单状态，${this.getTmallBlackLimitedDate()}日前不可接天猫单` };
    }
    if (this.hasTmallFaceLimited()) return { desc: "目前实名认证与本人不符，已减少为您派单" };
    return { desc: this.hasTopCityAcceptLimited() ? paused : "" };
  },

  /** Loads the limits again, for one order or in general. All functions above then use the answer. */
  async requestQueryEngineerLimitedInfo(orderNo = ""): Promise<EngineerLimits> {
    const { token } = $store.state;
    try {
      const limits = await $store.dispatch("getQueryEngineerLimitedInfo", orderNo);
      lastRequest.value = { token, isAnswered: true };
      return limits;
    } catch (failure) {
      if (!isAnswered()) lastRequest.value = { token, isAnswered: false };
      throw failure;
    }
  },
};
