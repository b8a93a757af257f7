import type { EntryItem } from "@/apis/records/common";
import type { AssetName } from "@/config/assets.config";
import type { RouteKey } from "@/config/routes.config";

/** File name of one of the app's own pictures. */
type PictureFile<Name = AssetName> = Name extends `${infer File}Png` ? `${File}.svg` : never;

interface Tile extends EntryItem {
  name: string;
  pic: PictureFile;
  pageName?: RouteKey;
}

export interface EntryGroup {
  id: number;
  name: string;
  sub_type?: number;
  children: Tile[];
}

/** Tiles of the all-functions page. They also open the pages that no other screen opens. */
export const ALL_FUNCTIONS: EntryGroup[] = [
  {
    id: 1,
    name: "订单与收入",
    children: [
      { name: "全部订单", pageName: "allOrder", pic: "questionOrder.svg" },
      { name: "订单概览", pageName: "overview", pic: "bill.svg" },
      { name: "自动报价", pageName: "autoOffer", pic: "rightsGrab.svg" },
      { name: "收入明细", pageName: "accountBalance", pic: "walletCase2.svg" },
      { name: "收支明细", pageName: "incomeAndExpend", pic: "walletCase1.svg" },
      { name: "余额提现", pageName: "myBalance", pic: "walletCase4.svg" },
      { name: "对公收款账户", pageName: "bankCard", pic: "classBrand.svg" },
      { name: "提现密码", pageName: "verifyResetpswdsms", pic: "classOperation.svg" },
      { name: "结算记录", pageName: "settlementHistory", pic: "walletCase3.svg" },
      { name: "已结款订单", pageName: "settlmentOrderlist", pic: "rightsOrder.svg" },
      { name: "活动收入", pageName: "activeIncome", pic: "order_case9.svg" },
    ],
  },
  {
    id: 2,
    name: "身份与资质",
    children: [
      { name: "认证中心", pageName: "auth", pic: "classStandard.svg" },
      { name: "人像核验", pageName: "personFrontImg", pic: "questionUser.svg" },
      { name: "车辆认证", pageName: "carAuth", pic: "order_case6.svg" },
      { name: "资质证书", pageName: "servicedCatesProof", pic: "ruleCenter.svg" },
      { name: "ziv认证", pageName: "dodAuth", pic: "cate1.svg" },
      { name: "岗位考试", pageName: "testCenterNew", pic: "testCenter_new.svg" },
    ],
  },
  {
    id: 3,
    name: "保证金",
    children: [
      { name: "我的保证金", pageName: "myDeposit", pic: "home_deposit2.svg" },
      { name: "缴纳保证金", pageName: "payAllPackageDeposit", pic: "deposit_icon1.svg" },
      { name: "追加保证金", pageName: "paySupDeposit", pic: "walletCase6.svg" },
      { name: "保证金条款", pageName: "terms", pic: "questionRule.svg" },
      { name: "退还详情", pageName: "backDepositDetail", pic: "order_case7.svg" },
    ],
  },
  {
    id: 6,
    name: "会员与商户",
    children: [
      { name: "购买会员", pageName: "payVip", pic: "vipCenter_icon.svg" },
      { name: "报价卡", pageName: "subCardList", query: { type: 1 }, pic: "rightsOffer.svg" },
      { name: "看价卡", pageName: "subCardList", query: { type: 2 }, pic: "rightsGrab.svg" },
      { name: "会员卡", pageName: "subCardList", query: { type: 3 }, pic: "rightsCommission.svg" },
      { name: "商户绑定", pageName: "businessList", pic: "home_part.svg" },
    ],
  },
  {
    id: 4,
    name: "我的服务",
    children: [
      { name: "合约能力", pageName: "userContractCapacity", pic: "classCategory.svg" },
      { name: "合约与电信区域", pageName: "newServiceArea", pic: "iconArea.svg" },
      { name: "师傅成就", pageName: "serviceAchievement", pic: "dravoRuleNew_reward.svg" },
      { name: "客户评价", pageName: "customerEval", pic: "order_case10.svg" },
      { name: "常住地址", pageName: "userAddress", pic: "serviceWeekData_icon_2.svg" },
      { name: "手机号验证", pageName: "validMobile", pic: "classOperation.svg" },
    ],
  },
  {
    id: 9,
    name: "团队与服务分",
    children: [
      { name: "我的团队", pageName: "teamIndex", pic: "groupManage.svg" },
      { name: "服务分", pageName: "servicePointIndex", pic: "point1.svg" },
      { name: "网点服务数据", pageName: "scoreStatistics", pic: "serviceWeekData_icon_2.svg" },
    ],
  },
  {
    id: 7,
    name: "学习与公告",
    children: [
      { name: "Brelo学院", pageName: "school", pic: "home_school.svg" },
      { name: "Brelo课堂", pageName: "classroom", pic: "classroom_new.svg" },
      { name: "教程库", pageName: "courseIndex", pic: "courseVideo.svg" },
      { name: "通知公告", pageName: "notification", pic: "newPeopleClass.svg" },
      { name: "规则分类", pageName: "dravoRule", pic: "ruleCenter.svg" },
    ],
  },
  {
    id: 10,
    name: "抽奖活动",
    children: [
      { name: "幸运大转盘", pageName: "luckyDrawIndex", pic: "hasPrize.svg" },
      { name: "报价抽好礼", pageName: "offerOrderLimitActivity", pic: "activity2025061802_gift.svg" },
      { name: "刮刮乐", pageName: "guaguaCardIndex", pic: "flipDraw9.svg" },
      { name: "翻牌抽奖", pageName: "flipDrawIndex", pic: "cash.svg" },
    ],
  },
  {
    id: 11,
    name: "活动奖励",
    children: [
      { name: "全部活动", pageName: "allActivityPage", pic: "activity2025061802_gift.svg" },
      { name: "邀请分红", pageName: "inviteFirmAndEngineerIndex", pic: "inviteIndex2025_money.svg" },
      { name: "组队得Brelo币", pageName: "inviteFormTeamIndex", pic: "dravoshopCoin.svg" },
      { name: "限时返现金", pageName: "limitTimeActivity", pic: "getPrice.svg" },
    ],
  },
  {
    id: 5,
    name: "帮助与更多",
    children: [
      { name: "邀请好友", pageName: "invite", pic: "home_invite.svg", cornerMark: "有奖" },
      { name: "招募活动", pageName: "inviteEntrance", pic: "teamFunc01.svg" },
      { name: "在线客服", pic: "order_case3.svg", cornerMark: "联系客服" },
      { name: "小程序", pic: "courseApp.svg", cornerMark: "微信小程序" },
      { name: "客服微信", pageName: "serviceWx", pic: "teamFunc02.svg" },
      { name: "区域经理", pageName: "areaServicer", pic: "questionUser.svg" },
      { name: "问题反馈", pageName: "question", pic: "questionAnswer.svg" },
    ],
  },
  {
    id: 8,
    name: "常见问题",
    children: [
      { name: "费用相关", pageName: "questionList", query: { type: 1 }, pic: "questionFee.svg" },
      { name: "订单相关", pageName: "questionList", query: { type: 2 }, pic: "questionOrder.svg" },
      { name: "账户相关", pageName: "questionList", query: { type: 3 }, pic: "questionUser.svg" },
      { name: "规则相关", pageName: "questionList", query: { type: 4 }, pic: "questionRule.svg" },
      { name: "异常相关", pageName: "questionList", query: { type: 5 }, pic: "questionAnswer.svg" },
    ],
  },
];

/** Tiles of the user tab. The app recognises the two groups by their `sub_type`. */
export const USER_TAB: EntryGroup[] = [
  {
    id: 1,
    sub_type: 1,
    name: "常用工具",
    children: [
      { name: "认证中心", pageName: "auth", pic: "classStandard.svg" },
      { name: "自动报价", pageName: "autoOffer", pic: "rightsGrab.svg" },
      { name: "客户评价", pageName: "customerEval", pic: "order_case10.svg" },
      { name: "我的团队", pageName: "teamIndex", pic: "groupManage.svg" },
      { name: "罚款申诉", pageName: "deductOrderList", pic: "walletCase7.svg" },
      { name: "账号预警", pageName: "warningAccountInfo", pic: "questionAnswer.svg" },
      { name: "Brelo学院", pageName: "school", pic: "home_school.svg" },
      { name: "全部功能", pageName: "userAllFunction", pic: "classCategory.svg" },
    ],
  },
  {
    id: 2,
    sub_type: 2,
    name: "帮助与服务",
    children: [
      { name: "在线客服", pic: "order_case3.svg", cornerMark: "联系客服" },
      { name: "平台规则", pageName: "dravoRuleNew", pic: "questionRule.svg" },
      { name: "安装教程", pageName: "installCourse", pic: "courseVideo.svg" },
      { name: "意见反馈", pageName: "feedback", pic: "order_case5.svg" },
      { name: "智能助手", pic: "order_case4.svg", cornerMark: "AI客服" },
      { name: "小程序", pic: "courseApp.svg", cornerMark: "微信小程序" },
    ],
  },
];
