// Repair reports for a brand that has its own list of faults.
import type { GongniuProduct, GongniuReport } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Order } from "../orders";
import { slice } from "../slice";
import { factsOf } from "./facts";
import { writeOffEntryOf } from "./writeOffEntry";

const fault = (id: number, type: string, name: string, code: string, description: string) => ({
  id,
  code,
  name,
  typeId: type === "电气故障" ? 1 : 2,
  type,
  description,
});

const CHOICES: Pick<GongniuProduct, "phenomenon" | "action" | "part"> = {
  phenomenon: [
    fault(101, "电气故障", "漏电", "03", "外壳带电，试电笔发亮"),
    fault(102, "电气故障", "漏电", "03", "一插电器就跳闸"),
    fault(103, "电气故障", "不通电", "01", "指示灯不亮，全部插孔无电"),
    fault(201, "外观故障", "面板破损", "11", "面板开裂"),
    fault(202, "外观故障", "按键失灵", "12", "按下后不回弹"),
  ],
  action: [
    { id: 1, name: "更换整机" },
    { id: 2, name: "更换配件" },
    { id: 3, name: "重新接线" },
  ],
  part: [
    { id: 11, name: "漏电保护器" },
    { id: 12, name: "面板" },
    { id: 13, name: "无需配件" },
  ],
};

export const gongniuRepairOf = slice<Order, { products: GongniuProduct[]; report: GongniuReport }>(() => ({
  products: [
    { id: 31, productName: "墙壁开关插座 G12", ...CHOICES },
    { id: 32, productName: "轨道插座 1 米", ...CHOICES },
  ],
  report: {},
}));

export const askForGongniuReport = (order: Order) =>
  Object.assign(writeOffEntryOf(order), {
    normalOrder: false,
    isGongniuRepair: true,
    hasGongniuRepairInfo: false,
  });

export const mayChangeReport = ({ job }: Order) => job?.stage === "signedIn";

export function saveGongniuReport(order: Order, report: GongniuReport) {
  if (!mayChangeReport(order)) refuse("订单已核销，不能再修改维修反馈");
  const repair = gongniuRepairOf(order);
  const isComplete = repair.products.every(({ id }) => report[id]?.action1Id && report[id].part1Id);
  if (!isComplete) refuse("请将所有故障信息填写完整");
  repair.report = report;
  writeOffEntryOf(order).hasGongniuRepairInfo = true;
  factsOf(order).hasGongniuRepairInfo = true;
}
