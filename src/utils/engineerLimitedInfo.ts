import { shallowRef } from "vue";
import type { EngineerLimits, OrderTakingLimit } from "@/apis/records/user";
import { $store } from "@/store";

const limits = () => $store.state.queryEngineerLimitedInfo;
const timeOf = (limit?: OrderTakingLimit) => Number(limit?.time ?? 0);
const daysOf = (limit?: OrderTakingLimit) => Number(limit?.days ?? 0);

/** Whether the servers have answered in this session. The store begins without limits, which says nothing. */
const asked = shallowRef<{ token: string; isAnswered: boolean }>();
const isAnswered = () => (asked.value?.token === $store.state.token ? asked.value.isAnswered : undefined);

/** What keeps the engineer from taking orders, as the servers last said it. */
export const engineerLimitedInfo = {
  getLimitedInfo: limits,
  areLimitsKnown: () => isAnswered() === true,
  /** The servers were asked in vain. */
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
  /** The real-name check does not match the person: fewer orders come. */
  hasTmallFaceLimited: () => Number(limits().isInTmallNotSelfBlackList ?? 0) !== 0,

  /** 0: he first has to pay a deposit; none when the servers do not say. */
  topRiskCityCanApply: () => limits().topRiskCityCanApply,

  /** Asked before an order is taken. */
  hasAcceptAndGrabOrderLimited(): boolean {
    return this.hasAcceptLimited() || this.hasGrabLimited() || this.hasTopCityAcceptLimited();
  },
  hasAccountOrderLimited(): boolean {
    return this.hasAcceptAndGrabOrderLimited() || this.hasTmallBlackLimited() || this.hasTmallFaceLimited();
  },

  /** The notice of the home tab: the gravest limit only. */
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

  /** Asks the servers again, for one order or in general; then the other questions see the answer. */
  async requestQueryEngineerLimitedInfo(orderNo = ""): Promise<EngineerLimits> {
    const { token } = $store.state;
    try {
      const limits = await $store.dispatch("getQueryEngineerLimitedInfo", orderNo);
      asked.value = { token, isAnswered: true };
      return limits;
    } catch (failure) {
      if (!isAnswered()) asked.value = { token, isAnswered: false };
      throw failure;
    }
  },
};
