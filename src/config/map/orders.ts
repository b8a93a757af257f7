import { $mAssetsPath } from "@/config/assets.config";
import { $mConfig } from "@/config/index.config";

/** The values of `status` in an order record. */
export const ORDERSTATUS = {
  NEW: -1,
  ACCEPT: 0,
  FINISH: 1,
  CANCEL: 2,
  /** Assigned to the engineer by the platform. */
  DISPATCH: 3,
  APPOINTED: 5,
  /** Written off: the work is done and reported. */
  INSTALLED: 6,
  /** Suspended: the visit was postponed. */
  DELAY_INSTALL: 10,
} as const;

/** Names of the order types, by `orderType`. */
export const ORDERTYPEMAP: Readonly<Record<string, string>> = { 0: "维修", 1: "安装", 2: "测量" };

/** Tabs of the order hall, in their order; `key` names the tab's count. */
export const taskList = [
  { name: "一口价", type: "grab", key: "grabOrdersCount" },
  { name: "立即报价", type: "offer", key: "offerOrdersCount" },
  { name: "专属订单", type: "exclusive", key: "exclusiveOrdersCount" },
  { name: "更多订单", type: "other", key: "otherCount" },
] as const;

/** Tabs of order management, in their order; `key` is the search's `orderTypeLimit`. */
export const orderManageListMap = [
  { key: "toAccept", name: "待接单" },
  { key: "toAppoint", name: "待预约" },
  { key: "toWriteOff", name: "待核销" },
  { key: "suspend", name: "异常挂起" },
  { key: "hasWriteOff", name: "待验收" },
  { key: "waitSettle", name: "待结款" },
  { key: "paid", name: "已结款" },
  { key: "hasClosed", name: "已关闭" },
] as const;

/** Notices about fees that the customer pays. `desc` is shown before the appointment, `dialog` before the write-off. */
export const feeNotifyList = {
  改装自费: {
    desc: "该订单的改装费用需要客户自己承担，师傅预约上门前请确认客户是否愿意承担相关改装费用。当产生相关改装费用，将在核销前向客户提供收费码，收费后才能完成核销。",
    dialog: "该订单改装费用需客户自己承担，为不影响核销，请师傅在核销订单前先选择是否需要收取改装费用。",
  },
  客户自费: {
    desc: "该订单包含基础安装费用和改装费用，师傅预约上门前请确认客户是否愿意承担相关安装及改装费用，若不愿意，请及时联系客服处理，避免空跑。当产生安装及改装费用时，将在核销前向客户提供收费码，收费后才能完成核销。",
    dialog:
      "该订单基础费用和改装费用都需客户自费，为不影响核销，请师傅在核销订单前先选择是否需要收取改装费用。",
  },
} as const;

const categories = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14] as const;

const categoryPictures = (set: "orderDetailCate" | "verificationCate"): Readonly<Record<string, string>> =>
  Object.fromEntries(categories.map((category) => [category, $mAssetsPath[`${set}${category}Png` as const]]));

/** Pictures of the service categories 1 to 14 on order pages. */
export const categoryIconNameMap = categoryPictures("orderDetailCate");

/** Pictures of the service categories on the completion page. */
export const orderVerificationCategoryIconNameMap = categoryPictures("verificationCate");

/** Picture of the order card in the customer-service chat, which loads it from the web. */
export const defaultH5CustomerServiceImageUrl = `${$mConfig.staticUrlPath}${$mConfig.assetsH5Path}qlvnIcon.png`;
