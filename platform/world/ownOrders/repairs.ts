// The engineer's report about a repair, before the order is completed.
import type { RepairFeedbackBody, RepairInfo } from "@/apis/catalogue";
import type { ServerRecord } from "@/apis/types";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { slice } from "../slice";
import type { World } from "../world";
import { comeAgain, orderFor, ownOrder } from "./moves";
import { HTT_ITEMS, HTT_RESULTS, YUNMI_RESULTS } from "./repairBrands";
import { writeOffEntryOf } from "./writeOffEntry";

interface Repair {
  /** Fields with which some brands ask for more information. */
  brand: Partial<RepairInfo>;
  told: Partial<RepairFeedbackBody>;
}

export const repairOf = slice<Order, Repair>(() => ({ brand: {}, told: {} }));

export const BRANDS: Record<string, Partial<RepairInfo>> = {
  好太太维修单: { isHttOrder: 1, httErrAssemblyId: "ZJ01", httCheckRepairResultList: HTT_RESULTS },
  好太太检修单: { isHttOrder: 1, httErrAssemblyId: "", httCheckRepairResultList: HTT_RESULTS },
  云米维修单: { isYunmiOrder: 1, yunmiFinishResultArr: YUNMI_RESULTS },
};

const REASONS = [
  {
    name: "产品故障",
    subReasons: [{ name: "电路或电机故障" }, { name: "机械部件损坏" }, { name: "程序异常" }],
  },
  { name: "安装问题", subReasons: [{ name: "固定松动" }, { name: "位置不当" }] },
  { name: "使用不当" },
];

export function repairInfo(world: World, engineer: Engineer, orderNo: string): RepairInfo {
  const order = ownOrder(world, engineer, orderNo);
  const { brand, told } = repairOf(order);
  return {
    category: String(order.category),
    subOrderType: order.type,
    isInstallReasons: Object.fromEntries(REASONS.entries()),
    isHttOrder: 0,
    isYunmiOrder: 0,
    repairInfo: told,
    ...brand,
  };
}

/** Saves the video of the fault. It is taken before the repair, as a proof. */
export function takeVideo(world: World, engineer: Engineer, orderNo: string, repairVideo: string) {
  const order = ownOrder(world, engineer, orderNo);
  if (!repairVideo) refuse("请先上传维修前的故障视频");
  repairOf(order).told.repairVideo = repairVideo;
  writeOffEntryOf(order).needUploadRepairVideo = false;
}

export function takeFeedback(world: World, engineer: Engineer, told: ServerRecord) {
  const order = orderFor(world, engineer, String(told.orderNo), "complete");
  if (!told.textFeedback) refuse("请填写维修说明");
  if (order.category === 1 && !told.repairVideo) refuse("请上传现场故障视频");
  Object.assign(repairOf(order), { told });
  const { finishResult } = JSON.parse(told.yunmiRepairExtraInfo || "{}") as { finishResult?: string };
  if (finishResult === "申请配件") comeAgain(world, engineer, order.orderNo, "等待配件");
}

/** Returns the repair options (brand 好太太) that belong to the parent option whose id was sent. */
export function httItems(asked: ServerRecord) {
  const field = Object.keys(HTT_ITEMS).find((name) => name in asked) ?? "";
  return HTT_ITEMS[field]?.[String(asked[field])] ?? refuse("没有找到该维修项目");
}
