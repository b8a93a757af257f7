import { $apis } from "@/apis";
import type { AppCommonConfig, ControlConfig } from "@/apis/records/user";
import type { HallOrder } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { ServerRecord } from "@/apis/types";
import { showFailure } from "@/common/showFailure";
import { uniqId } from "@/common/utils/numbers";
import { phone } from "@/kit";
import { emptyHallLists, forgetSession, deleteDataOfOthers, state, write } from "./state";
import type { CustomerFee, HallKind, PopupNotice, State, StateKey } from "./state";

const MAX_OPENED_CARDS = 80;
const MAX_FEE_RECORDS = 100;

/** Mutations that only set one key of the state. */
const setters = {
  SET_ISTOURIST: "istourist",
  SET_PLATFORMTYPE: "platformType",
  SET_APPCID: "appCid",
  SET_APPVERSION: "appVersion",
  SET_PATH: "urlPath",
  SET_ORDERCONFIG: "orderConfig",
  SET_ORDERCATEGORYCONFIG: "orderCategoryConfig",
  SET_NEW_VERSION_PAGE_LIST_CONFIG: "newVersionPageListConfig",
  SET_USE_NEW_VERSION_PAGE_FLAG: "useNewVersionPageFlag",
  SET_UPDATEAPP: "updateAppData",
  SET_DOWNLOADPROGRESS: "downloadProgress",
  SET_REDIRECTURL: "redirectUrl",
  SET_REDIRECTOBJ: "redirectObj",
  SET_URLINITQUERY: "urlInitQuery",
  SET_ACTIVITYVALIDOBJ: "activityValidObj",
  SET_BANNERLIST: "bannerList",
  SET_CURRENTNOTREADFLAGS: "currentNotReadFlags",
  SET_EXAMCONFIG: "examConfig",
  SET_SCHOOLNOTIFYTAGSLIST: "schoolNotifyTagsList",
  SET_ENGINEERLEVELLIST: "engineerLevelList",
  SET_PROFILE: "profile",
  SET_ENGINEERFIGURES: "engineerFigures",
  SET_SERVICEBASEINFO: "serviceBaseInfo",
  SET_HALFLENGTHPORTRAIT: "halfLengthPortrait",
  SET_SERVICECREDITSCOREINFO: "serviceCreditScoreInfo",
  SET_SERVICEWARNINGCONFIRMDATA: "serviceWarningConfirmData",
  SET_QUERYENGINEERLIMITEDINFO: "queryEngineerLimitedInfo",
  SET_SUBSCRIBETVDFLAG: "subscribeTvdFlag",
  SET_BINDALIPAYINFO: "bindAlipayInfo",
  SET_TASK_CURRENTTYPE: "task_currentType",
  SET_CLICKEDCUROFFERORDERNO: "clickedCurOrderNo",
  SET_CURRENTOFFERORDERDETAIL: "currentOfferOrderDetail",
  SET_ORDERDETAIL: "orderDetail",
  SET_ORDER_LISTS: "orderLists",
  SET_ISSHOWLOCKREPAIRORDERHINT: "isShowLockRepairOrderHint",
  SET_SHOWASAPPOINTDIALOGFLAG: "showAsAppointDialogFlag",
  SET_USER_ORDER_COUNT_BY_ROLE: "userOrderCountByRole",
  SET_MINIPROGRAMSHOW: "miniProgramShow",
  SET_VIDEO_PLAY_INFO: "videoPlayInfo",
  SET_WRITE_OFF_ADDRESS: "writeOffAddress",
  SET_TMP_MEASURING_INFO: "tmpMeasuringInfo",
  SET_EXTRA_FEE_APPLY_DATA: "extraFeeApplyData",
  SET_EXTRA_FEE_APPLY_ORDERNO: "extraFeeApplyOrderNo",
  SET_PROJECTSERVICECONFIG: "projectServiceConfig",
  SET_CURRENTSELECTEDPARTS: "currentSelectedParts",
  SET_CURRENTGENERATEPARTTRADEORDERNO: "currentGeneratePartTradeOrderNo",
  SET_WXCODE: "wxCode",
  SET_WXCONFIG: "wxConfig",
  SET_SUBSCRIPTIONS: "subscriptions",
  SET_IOSINITURL: "initUrl",
  SET_USERINFO: "userInfo",
  SET_ANDROIDMAC: "androidMac",
  SET_MOBILEPHONEBRAND: "mobilePhoneBrand",
} satisfies Record<string, StateKey>;

const session = {
  SET_TOKEN(token: string) {
    if (!token || token !== state.token) forgetSession();
    write("token", token);
  },
  SET_APPCOMMONCONFIG(config: AppCommonConfig) {
    const engineer = config?.userInfo?.id;
    if (engineer) deleteDataOfOthers(engineer);
    write("appCommonConfig", config);
  },
  SET_LOGIN: (login = true) => write("login", login),

  /**
   * Deletes the data of the session, such as customers' addresses and the payout account, which the next engineer must
   * not see. Drafts and the profile stay.
   */
  SET_LOGOUT() {
    write("token", "");
    write("login", false);
    write("appCommonConfig", {});
    write("clickedOfferOrderList", []);
    write("bindAlipayInfo", {});
    write("task_orderLists", emptyHallLists());
    write("clickedCurOrderNo", "");
    write("currentOfferOrderDetail", {});
    write("orderDetail", {});
    write("orderLists", {});
  },

  SET_APPCOMMONCONFIG_ADD: (config: Partial<AppCommonConfig> = {}) =>
    write("appCommonConfig", { ...state.appCommonConfig, ...config }),

  SET_APP_ENTRY_CONFIG: (entries: State["appEntryConfig"]) =>
    write("appEntryConfig", { ...state.appEntryConfig, ...entries }),

  SET_SOME_CONTROL_CONFIG_BY_GO(config: ControlConfig) {
    write("someControlConfigByGo", config);
    write("someControlConfigByGoAt", Date.now());
  },

  SET_OSS: (policy?: ServerRecord) => write("ossConfig", policy || {}),
  SET_SYSTEMINFO: () => write("systemInfo", { ...phone.system.info() }),
  SET_UPDATEX5COREHINTDATE: () => write("updateX5CoreHintDate", Date.now()),
};

const hall = {
  SET_TASK_ORDERLISTS: ({ type, orders }: { type: HallKind; orders: HallOrder[] }) =>
    write("task_orderLists", { ...state.task_orderLists, [type]: orders }),
  SET_TASK_ORDERLISTS_INIT: () => write("task_orderLists", emptyHallLists()),

  SET_CLICKEDOFFERORDERLIST(orderNo: string) {
    const opened = state.clickedOfferOrderList.slice(-(MAX_OPENED_CARDS - 1));
    write("clickedOfferOrderList", opened.includes(orderNo) ? opened : [...opened, orderNo]);
  },
  SET_CLICKEDOFFERORDERLIST_INIT: () => write("clickedOfferOrderList", []),

  /** Sets the explanation of a flag on an order card. */
  SET_CUR_CLICK_ORDER_FLAG_STR(flag?: string) {
    const meanings = listOf(state.appCommonConfig.userInfo?.flagDescMap);
    const meaning = flag ? meanings.find((entry) => entry.flag === flag) : undefined;
    write("curClickOrderFlagStr", { title: meaning?.flag ?? "", text: meaning?.desc ?? "" });
  },
};

/** Converts a fee for the servers, which name the fields of a price-list item differently. */
const postedFee = (fee: CustomerFee) =>
  fee.detail
    ? { ...fee }
    : {
        name: fee.projectCategoryName,
        count: fee.quantity,
        subName: fee.projectName,
        feeAmount: fee.price,
        unit: fee.unit,
      };

interface CollectedFees {
  orderNo: string;
  /** The fees that were collected. An empty list records that there were none. */
  feeList?: CustomerFee[];
  isDy?: unknown;
}

export const sendCollectedFees = ({ orderNo, feeList = [], isDy }: CollectedFees) =>
  (isDy ? $apis.submitDyAdditionalFeesApi : $apis.submitAdditionalFeesApi)({
    orderNo,
    list: JSON.stringify(feeList.map(postedFee)),
  });

export function keepCollectedFees({ orderNo, feeList = [] }: CollectedFees) {
  const others = Object.entries(state.customerExtraFeeRecordMap).filter(([key]) => key !== orderNo);
  const latest = others.slice(-(MAX_FEE_RECORDS - 1));
  write("customerExtraFeeRecordMap", Object.fromEntries([...latest, [orderNo, feeList]]));
}

const drafts = {
  SET_CUSTOMER_EXTRA_FEE_RECORD(record?: Partial<CollectedFees>) {
    if (!record?.orderNo) return;
    const { orderNo } = record;
    keepCollectedFees({ ...record, orderNo });
    sendCollectedFees({ ...record, orderNo }).catch(showFailure);
  },
  CLEAR_CUSTOMER_EXTRA_FEE_RECORD(orderNo: string) {
    if (!state.customerExtraFeeRecordMap[orderNo]) return;
    write("customerExtraFeeRecordMap", { ...state.customerExtraFeeRecordMap, [orderNo]: [] });
  },

  SET_EXTRA_FEE_APPLY_TYPE: (type?: State["extraFeeApplyType"] | "") =>
    write("extraFeeApplyType", type || "platform"),

  CLEAR_TMP_MEASURING_INFO: () => write("tmpMeasuringInfo", {}),
  SET_YSPRODUCTLIST: (products: ServerRecord[]) => write("ysProductList", [...products]),

  SET_PROJECTSUBMITINFO: (info: ServerRecord) =>
    write("projectSubmitInfo", { ...state.projectSubmitInfo, ...info }),
  CLEAR_PROJECTSUBMITINFO: () => write("projectSubmitInfo", { projectsInfo: [] }),
};

const notices = {
  SET_POPUP_NOTIFY_DATA(added: Omit<PopupNotice, "id">[]) {
    const queued = added.map((notice) => ({ ...notice, id: uniqId() }));
    write("popupNotifyData", [...state.popupNotifyData, ...queued]);
  },
  RM_POPUP_NOTIFY_DATA: (id: number) =>
    write(
      "popupNotifyData",
      state.popupNotifyData.filter((notice) => notice.id !== id),
    ),
  CLEAR_POPUP_NOTIFY_DATA: () => write("popupNotifyData", []),
};

type Setters = typeof setters;
type PlainMutations = { [Name in keyof Setters]: (value: State[Setters[Name]]) => void };

const plain = Object.fromEntries(
  Object.entries(setters).map(([name, key]) => [name, (value: never) => write(key, value)]),
) as PlainMutations;

export const mutations = { ...plain, ...session, ...hall, ...drafts, ...notices };
