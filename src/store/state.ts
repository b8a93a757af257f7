import { reactive } from "vue";
import type { NewH5PageEntry } from "@/apis/catalogue/configuration";
import type { ExamConfig } from "@/apis/catalogue/exams";
import type { OrderDetailAnswer } from "@/apis/catalogue/ownOrders";
import type { Profile } from "@/apis/catalogue/profile";
import type { OrderCategoryConfig, ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import type { EngineerFigures } from "@/apis/catalogue/userTab";
import type { Banner, EntryItem, Flag, RedirectTarget } from "@/apis/records/common";
import type { HallOrder, KeptHallOrder, ProgressStep } from "@/apis/records/order";
import type { AppCommonConfig, ControlConfig, EngineerLimits, OrderConfig } from "@/apis/records/user";
import type { ServerList } from "@/apis/serverList";
import type { NumberLike, ServerRecord } from "@/apis/types";
import { $mConfig } from "@/config/index.config";
import { storage } from "@/kit";

export type HallKind = "normal" | "grab" | "offer" | "exclusive" | "other" | "project" | "deposit";
export type HallLists = Record<HallKind, HallOrder[]>;

export const emptyHallLists = (): HallLists => ({
  normal: [],
  grab: [],
  offer: [],
  exclusive: [],
  other: [],
  project: [],
  deposit: [],
});

/** A short notice that slides in from the top; a tap opens its target. */
export interface PopupNotice extends RedirectTarget {
  id: number;
  content?: string;
}

export interface EntryGroup extends ServerRecord {
  children?: ServerList<EntryItem>;
}

/** The order whose page was open last, for the pages that tell more of it. */
export interface OpenOrder extends OrderDetailAnswer {
  timeAxisInfo: ProgressStep[];
  /** The answer as it came. */
  orderDetailBox: OrderDetailAnswer;
}

/** Charged to the customer: one sum with its `detail`, or a line of the price list. */
export type CustomerFee = ServerRecord;

interface Field<T> {
  initial: T;
  /** Where the value survives a restart; fixed, because it is already on the engineers' phones. */
  storageKey?: string;
  /** The part that is worth storing; without it, all. */
  storedPart?(value: T): T;
}

const held = <T>(initial: T): Field<T> => ({ initial });
const kept = <T>(storageKey: string, initial: T, storedPart?: (value: T) => T): Field<T> => ({
  initial,
  storageKey,
  storedPart,
});

/** Hundreds of orders would hold up the hall each time that more of them arrive. */
const firstPages = (lists: HallLists) =>
  Object.fromEntries(Object.entries(lists).map(([kind, orders]) => [kind, orders.slice(0, 20)])) as HallLists;

// Each key of the state with its first value: `kept` ones survive a restart, `held` ones start anew.

/** The same for whoever signs in. */
const ofThePhone = {
  /** The engineer whose work the phone keeps. */
  keptFor: kept<NumberLike>("keptForEngineer", ""),
  token: kept("token", ""),
  login: kept("login", false),
  /** Guest mode: the app is used without an account. */
  istourist: kept("istourist", false),
  /** "app" in the phone app; the web and mini-program builds are "wx", "smallRoutine" and "normalBrowser". */
  platformType: kept("platformType", ""),
  /** The device's push id. */
  appCid: kept("appCid", ""),
  appVersion: kept("appVersion", ""),
  /** The API address in use. */
  urlPath: kept("urlPath", ""),
  /** Host of the production API. */
  proUrl: held(new URL($mConfig.baseAppUrl).host),

  someControlConfigByGo: held<ControlConfig>({}),
  /** When the control configuration last arrived, in milliseconds; 0: not in this run. */
  someControlConfigByGoAt: held(0),
  newVersionPageListConfig: kept<Record<string, NewH5PageEntry>>("appnewUseNewVersionPageListConfig", {}),

  updateAppData: kept<ServerRecord>("updateAppData", {}),
  /** 0 to 100; null while nothing is downloaded. */
  downloadProgress: held<number | null>(null),
  systemInfo: kept<ServerRecord>("systemInfo", {}),
  updateX5CoreHintDate: kept("updateX5CoreHintDate", 0),
  /** URL-encoded address to open once the app has started. */
  redirectUrl: kept<string | null>("redirectUrl", null),
  /** What a push message or link wants opened; the home tab does it once. */
  redirectObj: held<RedirectTarget | null>(null),
  /** Launch address that carried an invite code. */
  urlInitQuery: held(""),

  /** WeChat's id of the platform's mini program. */
  smallRoutineId: held(import.meta.env.APP_MINI_PROGRAM_ID ?? ""),
  customerServiceMobile: held(import.meta.env.APP_SERVICE_PHONE ?? ""),
  tabBarList: held<ServerRecord[]>([]),
  projectServiceConfig: kept<ServerRecord>("projectServiceConfig", {}),
  /** A team's application for project work: it names nobody, and whichever of its engineers signs in goes on with it. */
  projectSubmitInfo: kept<ServerRecord>("projectSubmitInfo", { projectsInfo: [] }),
  androidMac: kept("androidMac", ""),
  mobilePhoneBrand: held(""),
  // Only the web and mini-program builds use these.
  wxConfig: kept<ServerRecord>("wxConfig", {}),
  initUrl: kept("iosInitUrl", ""),
};

/** What the servers have told the engineer who is signed in, and what he does with it. */
const ofTheSession = {
  appCommonConfig: kept<AppCommonConfig>("appCommonConfig", {}),
  orderConfig: kept<OrderConfig>("orderConfig", {}),
  orderCategoryConfig: kept<Partial<OrderCategoryConfig>>("orderCategoryConfig", {}),
  /** By entry type: 1 home shortcuts, 2 user tab, 3 all functions. */
  appEntryConfig: kept<Record<string, ServerList<EntryGroup>>>("appnewEntryConfig", {}),
  /** The upload policy. */
  ossConfig: kept<ServerRecord>("ossConfig", {}),

  /** Which campaigns run. */
  activityValidObj: kept<ServerRecord>("activityValidObj", {}),
  bannerList: kept<ServerList<Banner>>("bannerList", []),
  /** What the red dots stand for. */
  currentNotReadFlags: kept<ServerRecord>("currentNotReadFlags", {}),
  examConfig: kept<Partial<ExamConfig>>("examConfig", {}),
  schoolNotifyTagsList: kept<ServerRecord>("schoolNotifyTagsList", {}),
  engineerLevelList: kept<ServerList<ServerRecord>>("engineerLevelList", []),

  profile: kept<Profile>("profile", {}),
  engineerFigures: kept<Partial<EngineerFigures>>("engineerFigures", {}),
  serviceBaseInfo: kept<Partial<ServiceBaseInfo>>("serviceBaseInfo", {}),
  halfLengthPortrait: held<ServerRecord>({}),
  serviceCreditScoreInfo: held<ServerRecord>({}),
  serviceWarningConfirmData: held<ServerRecord>({}),
  queryEngineerLimitedInfo: held<EngineerLimits>({
    accept: { days: 0, time: 0 },
    grab: { days: 0, time: 0 },
    topCityAccept: { days: 0, time: 0 },
    tmallBlackEndDate: "",
    isInTmallBlackList: false,
    isInTmallNotSelfBlackList: 0,
    needAlipayEbppVerify: 0,
  }),
  /** Follows the WeChat official account. */
  subscribeTvdFlag: held<Flag>(true),
  bindAlipayInfo: held<ServerRecord>({}),

  task_currentType: kept("task_currentType", "normal"),
  task_orderLists: kept("task_orderLists", emptyHallLists(), firstPages),
  /** Order numbers of the hall cards already opened, oldest first. */
  clickedOfferOrderList: kept<string[]>("clickedOfferOrderList", []),
  /** The hall card opened last. */
  clickedCurOrderNo: held(""),
  currentOfferOrderDetail: kept<Partial<KeptHallOrder>>("currentOfferOrderDetail", {}),
  orderDetail: held<Partial<OpenOrder>>({}),
  /** Answers of the engineer's own order lists, by list. */
  orderLists: kept<Record<string, { answer: unknown; at: number }>>("orderLists", {}),
  /** Order just signed in at the door: its detail shows the lock-repair hint once. */
  isShowLockRepairOrderHint: held<string | null>(null),
  /** Which Tmall notice is open. */
  showAsAppointDialogFlag: held<false | "appoint" | "quickInstall">(false),
  curClickOrderFlagStr: held({ title: "", text: "" }),
  /** By role name. */
  userOrderCountByRole: held<
    Record<string, { name: string; key: string; limitCount: NumberLike; count: NumberLike }>
  >({}),
  /** The mini-program picture on the home tab is open while this is not empty. */
  miniProgramShow: held(""),
  videoPlayInfo: held<{ url?: string; cover?: string; title?: string }>({}),

  /** Sent along with pictures taken on the write-off and extra-fee pages. */
  writeOffAddress: held<{ longitude?: NumberLike; latitude?: NumberLike }>({}),
  tmpMeasuringInfo: held<ServerRecord>({}),
  extraFeeApplyData: held<ServerRecord[]>([]),
  extraFeeApplyOrderNo: held(""),
  extraFeeApplyType: held<"platform" | "customer">("platform"),
  /** What the engineer collected from the customer, by order number. */
  customerExtraFeeRecordMap: held<Record<string, CustomerFee[]>>({}),
  popupNotifyData: held<PopupNotice[]>([]),
  // Only the web and mini-program builds use these.
  wxCode: kept("wxCode", ""),
  subscriptions: kept<ServerRecord>("subscriptions", {}),
  userInfo: kept<ServerRecord>("userInfo", {}),
};

/** His own choice and unfinished work, which wait for him through a sign-out. */
const ofTheEngineer = {
  /** Wants the web versions of pages. */
  useNewVersionPageFlag: kept("appnewUseNewVersionPageFlag", true),
  ysProductList: kept<ServerRecord[]>("ysProductList", []),
  currentSelectedParts: kept<ServerRecord[]>("currentSelectedParts", []),
  currentGeneratePartTradeOrderNo: kept("currentGeneratePartTradeOrderNo", ""),
};

const fields = { ...ofThePhone, ...ofTheSession, ...ofTheEngineer };

type Fields = typeof fields;
export type StateKey = keyof Fields;
export type State = { [K in StateKey]: Fields[K]["initial"] };

/** An empty stored value counts as none; only the version flag may be a stored false. */
function firstValue({ initial, storageKey }: Field<unknown>): unknown {
  if (!storageKey) return initial;
  const stored = storage.get<unknown>(storageKey);
  const mayBeFalse = storageKey === fields.useNewVersionPageFlag.storageKey;
  return stored || (mayBeFalse && stored === false) ? stored : initial;
}

const restored = Object.entries(fields).map(([key, field]) => [key, firstValue(field)]);

export const state = reactive(Object.fromEntries(restored)) as State;

/** Changes a key and, when it survives restarts, stores it in the same step. */
export function write<K extends StateKey>(key: K, value: State[K]): void {
  const { initial, storageKey, storedPart } = (fields as { [Key in StateKey]: Field<State[Key]> })[key];
  // An answer without data empties the key: nobody who reads a record or a list here may meet null.
  state[key] = value ?? initial;
  if (storageKey) storage.set(storageKey, storedPart ? storedPart(state[key]) : state[key]);
}

const forget = (some: object) => {
  for (const key of Object.keys(some) as StateKey[]) write(key, fields[key].initial as never);
};

/** Another session may be another engineer's, and what this one was told of his customers is not for him. */
export const forgetSession = () => forget(ofTheSession);

/** Clears the phone of what another engineer has begun here. */
export function keepFor(engineer: NumberLike) {
  if (String(state.keptFor) === String(engineer)) return;
  if (state.keptFor) {
    forget(ofTheEngineer);
    const known = Object.values<Field<unknown>>(fields).map(({ storageKey }) => storageKey);
    const isOfThePhone = (key: string) => known.includes(key) || /^phone\.|^APP_INSTALL_CACHE$/.test(key);
    for (const key of storage.keys()) if (!isOfThePhone(key)) storage.remove(key);
  }
  write("keptFor", engineer);
}
