import type { NumberLike } from "@/apis/types";
import { ORDERSTATUS } from "@/config/map";

export interface OrderNextHint {
  /** Text before the remaining time on the order's card. */
  listHint: string;
  /** Texts before and after the remaining time on the order's page. */
  orderDetailHint: { head: string; footer: string };
  /** Text on the order's page instead of the remaining time, if the order is overdue. */
  orderDetailTimeoutDesc: string;
}

/** Returns the texts that say what the engineer must do next, and by when. `timeout` is 1 if the order is overdue. */
export function getCurrentOrderNextHint(
  status: NumberLike,
  leftTime: NumberLike,
  timeout: NumberLike,
): OrderNextHint {
  const texts = hintsOf(Number(status));
  const overdue = Number(timeout) === 1;
  const shown = !overdue && Number(leftTime) ? texts : undefined;
  return {
    listHint: shown?.list ?? "",
    orderDetailHint: { head: shown?.head ?? "", footer: shown?.footer ?? "" },
    orderDetailTimeoutDesc: (overdue && texts?.overdue) || "",
  };
}

function hintsOf(status: number) {
  const appoint = {
    list: "距预约超时剩余",
    head: "距预约超时还剩",
    footer: "，超时未预约将影响您的预约及时率",
    overdue: "您已超时未预约，请尽快与客户联系完成预约",
  };
  switch (status) {
    case ORDERSTATUS.ACCEPT:
    case ORDERSTATUS.DISPATCH:
      return appoint;
    case ORDERSTATUS.DELAY_INSTALL:
      return { ...appoint, list: "距下次预约超时剩余" };
    case ORDERSTATUS.APPOINTED:
      return {
        list: "距签到超时剩余",
        head: "距上门签到超时剩余",
        footer: "，超时未打卡将影响您的签到及时率",
        overdue: "您已超时未签到，请尽快上门签到打卡",
      };
    default:
      return undefined;
  }
}
