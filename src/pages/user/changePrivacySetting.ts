/** An action on the engineer's personal information, with the texts to read before agreeing. */
interface PrivacyAction {
  name: string;
  effects: string[];
  question: string;
  /** The action's name in `deleteProfileApi`. Missing for a change of name and ID number. */
  type?: "delete" | "cancel";
}

const ACCOUNT_EFFECTS = [
  "提交后账号将退出登录，不能再登录和接单",
  "请先完成手上的订单，提现账户余额并退还保证金",
];

const actions: Record<string, PrivacyAction> = {
  delUserInfo: {
    name: "删除个人信息",
    effects: ["平台将删除您的姓名、证件和地址等个人信息，删除后无法恢复", ...ACCOUNT_EFFECTS],
    question: "确认删除个人信息吗？删除后无法恢复",
    type: "delete",
  },
  cancelUserService: {
    name: "注销服务",
    effects: ["平台将停止为您提供接单、结算等全部服务", ...ACCOUNT_EFFECTS],
    question: "确认注销服务吗？注销后不能再登录和接单",
    type: "cancel",
  },
  changeUserInfo: {
    name: "变更姓名和身份证号",
    effects: ["请填写本人身份证上的姓名和号码", "提交后账号将退出登录，需要重新登录"],
    question: "确认变更姓名和身份证号吗？",
  },
};

/** Returns the action with this key. The key comes from a link, so there may be none. */
export const privacyAction = (optKey = "") => (Object.hasOwn(actions, optKey) ? actions[optKey] : undefined);
