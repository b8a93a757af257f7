// Repair options of two brands, as their servers return them.
import type { FaultType } from "@/apis/catalogue";

/** Repair options of 好太太: by the field that asks for them and by the id of the option chosen before. */
export const HTT_ITEMS: Record<string, Record<string, Record<string, string>[]>> = {
  srcErrorAssemblyId: {
    ZJ01: [
      { errormoduleid: "MK1", name: "升降系统" },
      { errormoduleid: "MK2", name: "照明系统" },
    ],
    "": [
      { new_service_question_one_id: "WT1", new_service_question_one_idname: "不能升降" },
      { new_service_question_one_id: "WT2", new_service_question_one_idname: "遥控失灵" },
    ],
  },
  errorModuleId: {
    MK1: [
      { errorgroupid: "GZ1", name: "电机" },
      { errorgroupid: "GZ2", name: "钢丝绳" },
    ],
    MK2: [{ errorgroupid: "GZ3", name: "灯板" }],
  },
  errorGroupId: {
    GZ1: [
      { errorid: "E1", name: "电机异响", description: "升降时有摩擦声", solution: "更换电机" },
      { errorid: "E2", name: "电机不转", description: "通电后无反应", solution: "检查线路，必要时更换电机" },
    ],
    GZ2: [{ errorid: "E3", name: "钢丝绳断裂", description: "一侧下垂", solution: "更换两侧钢丝绳" }],
    GZ3: [{ errorid: "E4", name: "灯板不亮", description: "其他功能正常", solution: "更换灯板" }],
  },
  questionOneId: {
    WT1: [
      { new_service_question_two_id: "WT11", new_service_question_two_idname: "电源故障" },
      { new_service_question_two_id: "WT12", new_service_question_two_idname: "电机故障" },
    ],
    WT2: [{ new_service_question_two_id: "WT21", new_service_question_two_idname: "对码丢失" }],
  },
};

export const HTT_PROGRAMS = [
  { srv_projectid: "FW1", name: "保内上门维修" },
  { srv_projectid: "FW2", name: "保外上门维修" },
  { srv_projectid: "FW3", name: "上门检测" },
];

export const HTT_RESULTS = { 1: "已修复", 2: "缺少配件，需二次上门", 3: "无法维修" };

export const YUNMI_RESULTS = ["维修完成", "上门检测", "故障鉴定完成", "申请配件", "客户取消维修"];

export const YUNMI_FAULTS: FaultType[] = [
  {
    name: "净水器",
    data: [
      { name: "不出水", fwcs: [{ name: "更换增压泵" }, { name: "疏通管路" }] },
      { name: "漏水", data: [{ name: "接头漏水", fwcs: [{ name: "更换密封圈" }] }, { name: "机身漏水" }] },
    ],
  },
  { name: "外观损坏" },
];

export const YUNMI_PARTS = [
  { parts_name: "增压泵 600G", yunmi_code: "YM-P600", price_sale: "128.00" },
  { parts_name: "进水电磁阀", yunmi_code: "YM-V24", price_sale: "35.00" },
  { parts_name: "复合滤芯", yunmi_code: "YM-F3", price_sale: "99.00" },
];
