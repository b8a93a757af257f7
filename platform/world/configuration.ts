import type { NewH5PageEntry } from "@/apis/catalogue/configuration";
import type { AppCommonConfig, ControlConfig, OrderConfig } from "@/apis/records/user";
import { membershipFlag } from "./cards";
import { userInfo, type Engineer } from "./engineers";
import { ALL_FUNCTIONS, USER_TAB, type EntryGroup } from "./entries";
import { VISIT_PERIODS } from "./ownOrders/job";
import { REQUESTED_PARTS } from "./ownOrders/partsRequest";
import { slice } from "./slice";
import { isOnVacation, rolesOf } from "./teams";
import type { World } from "./world";

export interface NewVersion {
  versionId: string;
  url: string;
  type: "apk" | "wgt";
  /** What is new in the version, as a JSON text; line feeds separate its paragraphs. */
  description: string;
}

/** Settings that the back office can change while the app is running. */
interface Configuration {
  control: ControlConfig;
  /** Pages that the web front end can show instead of the app, by file name. It shows only those with `isOpen`. */
  nativeToWeb: Record<string, NewH5PageEntry>;
  newVersion?: NewVersion;
  /** Messages that scroll at the top of the order hall. */
  broadcast: string[];
  /** Whether the hall shows a short lesson when it opens. */
  showsLesson: boolean;
  /** Tiles by screen: 2 is the user tab, 3 the all-functions page. */
  entries: Record<string, EntryGroup[]>;
}

export const configuration = slice<World, Configuration>(() => ({
  control: {
    pageAnalyticsEnabled: 0,
    // Without this setting, the app's requests lack the id by which the platform recognises a repeat.
    pageRequestAnalyticsEnabled: 1,
    ossUploadRetryEnabled: 0,
    timeoutRetry: { mode: 0 },
  },
  nativeToWeb: {
    offerOrderDetail: { mh5Page: "offerOrderDetail", titleName: "报价详情", isOpen: false },
    orderOfferPage: { mh5Page: "orderOfferPage", titleName: "提交报价", isOpen: false },
  },
  broadcast: [],
  showsLesson: false,
  entries: { 2: USER_TAB, 3: ALL_FUNCTIONS },
}));

export const CATEGORIES: Record<string, string> = {
  1: "智能锁",
  2: "窗帘",
  3: "晾衣机",
  4: "灯具",
  5: "卫浴",
  6: "家具",
  7: "家电",
  8: "墙纸",
  9: "净水器",
  10: "热水器",
  11: "浴霸",
  12: "空调",
  13: "全屋",
  14: "充电桩",
};

export const ORDER_TYPES: Record<string, string> = { 0: "维修", 1: "安装", 2: "测量" };

export const RADII: Record<string, string> = { 5: "5公里", 10: "10公里", 20: "20公里", 50: "50公里" };

export const commonConfig = (world: World, engineer?: Engineer): AppCommonConfig => ({
  ...(engineer && {
    userInfo: {
      ...userInfo(engineer),
      roleList: rolesOf(world, engineer),
      vacationStatus: isOnVacation(world, engineer),
      vipServiceFlag: membershipFlag(world, engineer),
    },
  }),
  categoryList: CATEGORIES,
  orderTypeArr: ORDER_TYPES,
  // 10 means none: the app then uses the ratio in `depositInfo`.
  depositLevelRatio: 10,
});

export const ORDER_CONFIG: OrderConfig = {
  refuseReasonArr: { 1: "距离太远", 2: "价格太低", 3: "时间冲突", 4: "其他原因" },
  appointFailedReasons: ["客户电话无人接听", "客户暂不需要安装", "客户要求改期", "货物未到"],
  installFailReasons: {
    ...Object.fromEntries(
      Object.keys(CATEGORIES).map((category) => [
        category,
        ["现场不具备安装条件", "缺少配件", "客户临时不在家"],
      ]),
    ),
    1: ["门体不符合安装条件", "缺少配件", "客户临时不在家"],
    2: ["尺寸不符", "缺少配件", "客户临时不在家"],
  },
  appointTimeArr: Object.fromEntries(VISIT_PERIODS.entries()),
  productTypeArr: CATEGORIES,
  orderFilterStatusArr: {
    3: "待接单",
    0: "待预约",
    5: "待上门",
    6: "已核销",
    10: "已挂起",
    1: "已完成",
    2: "已取消",
  },
  orderFilterTypeArr: ORDER_TYPES,
  applyPartsList: REQUESTED_PARTS,
};
