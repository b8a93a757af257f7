import type { Option } from "@/pages/common/forms/options";

/** Couriers that can deliver invoices, with the servers' codes. */
export const expressConfig: Option[] = [
  { name: "苏宁", key: "SN" },
  { name: "天天", key: "TT" },
  { name: "韵达", key: "YD" },
  { name: "百世快递", key: "HT" },
  { name: "百世物流", key: "BS" },
  { name: "圆通", key: "YTO" },
  { name: "宅急送", key: "ZJS" },
  { name: "如风达", key: "RFD" },
  { name: "中通", key: "ZTO" },
  { name: "EMS", key: "EMS" },
  { name: "德邦", key: "DBL" },
  { name: "日日顺", key: "RRS" },
  { name: "顺丰", key: "SF" },
  { name: "京东", key: "JD" },
  { name: "申通", key: "STO" },
];
