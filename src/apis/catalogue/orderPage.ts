import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** The steps that an order has to go through for a campaign's reward: 0 to do, 1 done, 2 missed. */
export interface OrderCampaignSteps {
  offer: NumberLike;
  appointFlag: NumberLike;
  signInFlag: NumberLike;
  /** Seconds left to make an offer that counts for the campaign. */
  activityofferLeftTime: NumberLike;
}

export const get20250618ActivityOrderInfoApi = post<{ orderNo: string }, OrderCampaignSteps>(
  "/tvd/appinvite/get20250618ActivityOrderInfo",
);

export const systemNotifyConfirm = post<{ confirmType: "thirdpartyFiveStar" | "emptyRun" }>(
  "/tvd/appuser/systemNotifyConfirm",
);

export interface OrderCourse {
  id?: NumberLike;
  title: string;
  cover: string;
  /** Address of the video or the PDF file. */
  content: string;
  /** Kind of the course: "视频", "图文" or another one. */
  formatDesc: string;
  isPdf: Flag;
}

export const orderCourseList = post<{ orderNo: string }, { courseList: ServerList<OrderCourse> | false }>(
  "/tvd/apporder/orderCourseList",
);

/** Records that the engineer has shared the picture of the finished work. */
export const installShowApi = post<{ orderNo: string }>("/tvd/apporder/installShow");
