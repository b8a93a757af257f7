import type { OrderSearch } from "@/apis/catalogue/ownOrders";
import type { AppRole } from "@/apis/records/user";
import { listOf, type ServerList } from "@/apis/serverList";
import { orderManageListMap } from "@/config/map";

/** The titles of the parts into which a list can be divided. */
const partNames: Record<string, string | undefined> = {
  deadOrder: "严重超时订单",
  timeout: "超时订单",
  willTimeout: "即将超时订单",
  appointTimeout: "超时未预约",
  writeOffTimeout: "超时未核销",
  mayTimeout: "可能超时订单",
  reService: "返工单",
  urge: "催单列表",
  toAccept: "待接订单",
  hasClosed: "已关闭订单",
  recentBadReview: "近期中差评订单",
  timeoutNotWriteOff: "超时未核销订单",
  toDispatch: "待派订单",
  toAppoint: "待预约订单",
  channelRefund: "退款管理",
  appointFailed: "预约失败订单",
  total: "总订单",
  active: "活跃订单",
  delayInstall: "异常挂起",
  toWriteOff: "待核销订单",
  hasWriteOff: "待验收订单",
  finished: "待验收订单",
  paid: "已结款订单",
  unpaid: "未结款订单",
  waitSettle: "待结款订单",
  logisticsReturn: "旧件寄回",
  suspend: "异常挂起订单",
  nonSaasUnpaid: "待结款",
  saasUnpaid: "无需结款",
  all: "全部",
};

/** The query of the results page. All values are texts. */
export type ListQuery = Record<string, string> & {
  orderTypeLimit?: string;
  /** The keys of the list's parts, joined by ",". */
  children?: string;
  /** The role that the engineer is switched to before the list is loaded. */
  roleName?: AppRole;
};

export const isStatus = (list = "") => orderManageListMap.some(({ key }) => key === list);

/** Returns the parts of a list. Those from the servers take precedence over those in the query. */
export function partsOf(
  { orderTypeLimit: list, children }: ListQuery,
  config: Record<string, ServerList<string>>,
) {
  if (!list) return [];
  const given = isStatus(list) ? "" : children;
  const keys = Object.hasOwn(config, list) ? listOf(config[list]) : (given ?? "").split(",").filter(Boolean);
  return keys.map((key) => ({ key, name: partNames[key] ?? key }));
}

/** Returns the search for the servers. If the list is a status, the rest of the query is ignored. */
export function searchFor(query: ListQuery, part?: string): OrderSearch {
  const { orderTypeLimit: list, children: _parts, ...others } = query;
  if (!list) return query as OrderSearch;
  const limits = part ? { type: list, subType: part } : { orderTypeLimit: list };
  return isStatus(list) ? limits : { ...others, ...limits };
}
