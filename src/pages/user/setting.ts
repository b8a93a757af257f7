import type { protocolList } from "@/config/map/account";
import type { RouteKey } from "@/config/routes.config";

/** A row of the settings page, which handles rows without `page`, `agreement` and `isWebPage` itself. */
export interface SettingRow {
  optName: string;
  optKey: string;
  /** The kinds of client that show the row. All do if this is missing. */
  platformType?: string[];
  page?: RouteKey;
  agreement?: keyof typeof protocolList;
  /** Opens the page of the web front end that is named like `optKey`. */
  isWebPage?: boolean;
}

/** The rows in the order in which they are shown, one block for each subject. */
const blocks: SettingRow[][] = [
  [
    { optName: "个人信息", optKey: "userInfo", page: "userInfo" },
    { optName: "变更微信号", optKey: "changeWX", platformType: ["wx"], page: "changeWechat" },
    { optName: "修改登录密码", optKey: "changePassword", page: "modifyLoginPwd" },
    { optName: "提现设置", optKey: "withdrawSetting", page: "withdrawSetting" },
    { optName: "消息通知管理", optKey: "subscribeMsgManage", page: "subscribeMsgManage" },
    { optName: "小程序权限授权", optKey: "wxChatAuth", platformType: ["smallRoutine"] },
  ],
  [
    { optName: "服务协议", optKey: "dravoProtocol", agreement: "serviceProtocol" },
    { optName: "隐私协议", optKey: "privacyAgreement", agreement: "privacyProtocol" },
    { optName: "意见反馈", optKey: "feedback", page: "feedback" },
    { optName: "隐私设置", optKey: "privacySetting", page: "privacySetting" },
    { optName: "个人信息清单", optKey: "userPrivacyList", isWebPage: true },
    { optName: "关于Qelvano", optKey: "aboutUs", isWebPage: true },
    { optName: "第三方SDK目录", optKey: "thirdSDKList", platformType: ["app"], isWebPage: true },
  ],
  [
    { optName: "检查更新", optKey: "updateApp", platformType: ["app"] },
    { optName: "更新内核(可选)", optKey: "updateX5Core", platformType: ["app"] },
    { optName: "体验新版页面(测试阶段)", optKey: "updateNewH5Page" },
    { optName: "去好评", optKey: "evaluateApp", platformType: ["app"] },
  ],
];

export const settingsOn = (clientKind: string) =>
  blocks.map((rows) => rows.filter(({ platformType }) => platformType?.includes(clientKind) ?? true));
