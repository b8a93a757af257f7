import { frontendSetPoint } from "@/utils/frontendSetPoint";

const names: Record<string, string> = {
  newServiceArea: "合约区域",
  serviceCategory: "服务品类",
  contractCategory: "合约品类",
  serviceAddress: "常住地址",
};

/** Reports a tap on a row. `type` is the page or field that it opens. */
export const reportClick = (type: string) =>
  frontendSetPoint({
    type: "userInfoClick",
    remark: "个人信息点击",
    pointData: { name: names[type] ?? type, type },
  });
