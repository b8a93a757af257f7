import { frontendSetPoint } from "@/utils/frontendSetPoint";

const names: Record<string, string> = {
  newServiceArea: "合约区域",
  serviceCategory: "服务品类",
  contractCategory: "合约品类",
  serviceAddress: "常住地址",
};

/** `type` is the page or the field that he opens. */
export const noteClick = (type: string) =>
  frontendSetPoint({
    type: "userInfoClick",
    remark: "个人信息点击",
    pointData: { name: names[type] ?? type, type },
  });
