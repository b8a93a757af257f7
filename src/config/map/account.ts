import type { NumberLike } from "@/apis/types";
import { $mConfig } from "@/config/index.config";
import type { RouteKey } from "@/config/routes.config";

/** Returns the address of the web page that shows a notice. */
export const noticeAddress = (id: NumberLike) =>
  `${$mConfig.staticUrlPath}/tvd/mh5/pages/appnewWeb/common/notifyDetail?id=${id}`;

const agreement = (id: number, title: string) => ({ id, title, link: noticeAddress(id) });

/** The agreements; `id` is the number of the notice that contains the text. */
export const protocolList = {
  serviceProtocol: agreement(26, "Qelvano工程师服务协议"),
  depositProtocol: agreement(27, "Qelvano诚信保证金条款"),
  privacyProtocol: agreement(86, "Qelvano师傅端隐私协议"),
} as const;

/** Medals by kind; an empty `route` opens nothing. */
export const medalWallLanguage: Readonly<Record<string, { name: string; route: RouteKey | "" }>> = {
  cityService: { name: "城市服务商", route: "finishRecords" },
  depositService: { name: "合约保证金", route: "" },
  projectService: { name: "工程师傅", route: "projectApplyRecord" },
  telecomService: { name: "电信区域服务商", route: "dxServiceApplyRecord" },
};

/** The benefits of a membership, in the order of the list. */
export const vipRightsBox = [
  {
    title: "完单补贴2%",
    desc: "会员卡生效期内接的订单（一口价订单除外），90天内核销，当所有订单均完成结款后，系统将在次日凌晨计算该周期的改派率，改派率＜5%，可获得订单金额2%的完单补贴。补贴金额直接结算到账户余额，师傅可进入【我的钱包】-【补贴收入】中查看补贴明细。",
  },
  {
    title: "时效补贴2%",
    desc: "在一个结算周期内接的订单（一口价订单除外），当所有订单均完成结款后，系统将在次日凌晨计算该周期的订单预约及时率与上门及时率。若两项指标均≥98%，可获得订单金额2%的时效补贴，批量结算到师傅余额。",
  },
  {
    title: "5天可提现",
    desc: "订单核销后，等待商家审核，审核通过后订单完结。订单完结次日订单结款，结款金额直接进入可提现金额。",
  },
  { title: "报价无限次", desc: "会员尊享报价无限次、一口价抢单无限次" },
  {
    title: "周二会员日",
    desc: "每周二会员日，报价奖励3倍积分；每周二晚20点，积分商城会员专属好礼限量抢兑。",
  },
  { title: "生日好礼", desc: "生日祝福，赠送神秘好礼。" },
] as const;

/** Tabs of the account warnings, in their order. */
export const SERVICEWARNINGTYPE = [
  { name: "月度总结处罚", type: 2 },
  { name: "月度实时处罚", type: 1 },
] as const;
