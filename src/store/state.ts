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

/** The order whose page was opened last. Pages that know the number of their order load that one instead. */
export interface OpenOrder extends OrderDetailAnswer {
  timeAxisInfo: ProgressStep[];
  /** The servers' answer about this order, unchanged. */
  orderDetailBox: OrderDetailAnswer;
}

/** A fee that the customer pays: one sum with its `detail`, or an item of the price list. */
export type CustomerFee = ServerRecord;

interface Field<T> {
  initial: T;
  /** The key under which phones store the value. Never change it, or engineers would lose what is stored there. */
  storageKey?: string;
  /** Returns the part of the value that is stored on the phone. Without it, the whole value is stored. */
  storedPart?(value: T): T;
}

const inMemory = <T>(initial: T): Field<T> => ({ initial });
const persisted = <T>(storageKey: string, initial: T, storedPart?: (value: T) => T): Field<T> => ({
  initial,
  storageKey,
  storedPart,
});

/** Returns the first 20 orders of each list. Storing hundreds would delay the hall whenever more of them arrive. */
const firstPages = (lists: HallLists) =>
  Object.fromEntries(Object.entries(lists).map(([kind, orders]) => [kind, orders.slice(0, 20)])) as HallLists;

// Each key of the state with its first value. `persisted` values survive an app restart, `inMemory` ones do not.

/** What belongs to the phone. It stays when another engineer signs in. */
const ofThePhone = {
  /** Id of the engineer whose data is stored on this phone. */
  keptFor: persisted<NumberLike>("keptForEngineer", ""),
  token: persisted("token", ""),
  login: persisted("login", false),
  /** Guest mode: the app is used without an account. */
  istourist: persisted("istourist", false),
  /** "app" in the phone app; the web and mini-program builds are "wx", "smallRoutine" and "normalBrowser". */
  platformType: persisted("platformType", ""),
  /** The phone's id for push notices. */
  appCid: persisted("appCid", ""),
  appVersion: persisted("appVersion", ""),
  /** The API address in use. */
  urlPath: persisted("urlPath", ""),
  /** Host of the production API. */
  proUrl: inMemory(new URL($mConfig.baseAppUrl).host),

  someControlConfigByGo: inMemory<ControlConfig>({}),
  /** When the control configuration last arrived, in milliseconds; 0 if it has not arrived since the app started. */
  someControlConfigByGoAt: inMemory(0),
  newVersionPageListConfig: persisted<Record<string, NewH5PageEntry>>(
    "appnewUseNewVersionPageListConfig",
    {},
  ),

  updateAppData: persisted<ServerRecord>("updateAppData", {}),
  /** Progress of the download of an app update, from 0 to 100; null while nothing is downloaded. */
  downloadProgress: inMemory<number | null>(null),
  systemInfo: persisted<ServerRecord>("systemInfo", {}),
  updateX5CoreHintDate: persisted("updateX5CoreHintDate", 0),
  /** URL-encoded address to open once the app has started. */
  redirectUrl: persisted<string | null>("redirectUrl", null),
  /** The target of a push message or link, which the home tab opens once. */
  redirectObj: inMemory<RedirectTarget | null>(null),
  /** An address with only the invite code of the link that opened the app; empty without a code. */
  urlInitQuery: inMemory(""),

  /** WeChat's id of the platform's mini program. */
  smallRoutineId: inMemory(import.meta.env.APP_MINI_PROGRAM_ID ?? ""),
  /** A telephone number that no page of the app shows. The deposit page shows `hotline` of `services.config.ts`. */
  customerServiceMobile: inMemory(import.meta.env.APP_SERVICE_PHONE ?? ""),
  tabBarList: inMemory<ServerRecord[]>([]),
  projectServiceConfig: persisted<ServerRecord>("projectServiceConfig", {}),
  /** A team's application for project work. It contains no names, and any engineer of the team can continue it. */
  projectSubmitInfo: persisted<ServerRecord>("projectSubmitInfo", { projectsInfo: [] }),
  androidMac: persisted("androidMac", ""),
  mobilePhoneBrand: inMemory(""),
  // Only the web and mini-program builds use the following keys.
  wxConfig: persisted<ServerRecord>("wxConfig", {}),
  initUrl: persisted("iosInitUrl", ""),
};

/** What the servers have sent about the signed-in engineer, and their current work. It is deleted with the session. */
const ofTheSession = {
  appCommonConfig: persisted<AppCommonConfig>("appCommonConfig", {}),
  orderConfig: persisted<OrderConfig>("orderConfig", {}),
  orderCategoryConfig: persisted<Partial<OrderCategoryConfig>>("orderCategoryConfig", {}),
  /** The tiles of each screen, by entry type: 1 home shortcuts, 2 user tab, 3 all functions. */
  appEntryConfig: persisted<Record<string, ServerList<EntryGroup>>>("appnewEntryConfig", {}),
  /** The signed upload policy, with which files can be sent to the object storage. */
  ossConfig: persisted<ServerRecord>("ossConfig", {}),

  /** The campaigns that are running. */
  activityValidObj: persisted<ServerRecord>("activityValidObj", {}),
  bannerList: persisted<ServerList<Banner>>("bannerList", []),
  /** Flags for red dots and hints, such as for unread messages or points that expire soon. */
  currentNotReadFlags: persisted<ServerRecord>("currentNotReadFlags", {}),
  examConfig: persisted<Partial<ExamConfig>>("examConfig", {}),
  schoolNotifyTagsList: persisted<ServerRecord>("schoolNotifyTagsList", {}),
  engineerLevelList: persisted<ServerList<ServerRecord>>("engineerLevelList", []),

  profile: persisted<Profile>("profile", {}),
  engineerFigures: persisted<Partial<EngineerFigures>>("engineerFigures", {}),
  serviceBaseInfo: persisted<Partial<ServiceBaseInfo>>("serviceBaseInfo", {}),
  halfLengthPortrait: inMemory<ServerRecord>({}),
  serviceCreditScoreInfo: inMemory<ServerRecord>({}),
  serviceWarningConfirmData: inMemory<ServerRecord>({}),
  queryEngineerLimitedInfo: inMemory<EngineerLimits>({
    accept: { days: 0, time: 0 },
    grab: { days: 0, time: 0 },
    topCityAccept: { days: 0, time: 0 },
    tmallBlackEndDate: "",
    isInTmallBlackList: false,
    isInTmallNotSelfBlackList: 0,
    needAlipayEbppVerify: 0,
  }),
  /** Whether the engineer follows the platform's official account in WeChat. */
  subscribeTvdFlag: inMemory<Flag>(true),
  bindAlipayInfo: inMemory<ServerRecord>({}),

  task_currentType: persisted("task_currentType", "normal"),
  task_orderLists: persisted("task_orderLists", emptyHallLists(), firstPages),
  /** Order numbers of the hall cards that were opened, oldest first. */
  clickedOfferOrderList: persisted<string[]>("clickedOfferOrderList", []),
  /** Number of the opened order whose card the hall updates when it is shown again; empty if there is none. */
  clickedCurOrderNo: inMemory(""),
  currentOfferOrderDetail: persisted<Partial<KeptHallOrder>>("currentOfferOrderDetail", {}),
  orderDetail: inMemory<Partial<OpenOrder>>({}),
  /** The last answer for each of the engineer's own order lists, and when it arrived. */
  orderLists: persisted<Record<string, { answer: unknown; at: number; count?: number }>>("orderLists", {}),
  /**
   * Number of the order for which the engineer has just signed in at the door. Its page shows the lock-repair hint
   * once.
   */
  isShowLockRepairOrderHint: inMemory<string | null>(null),
  /** Set this to open the notice about the visit to a Tmall customer. It is reset to false at once. */
  showAsAppointDialogFlag: inMemory<false | "appoint" | "quickInstall">(false),
  curClickOrderFlagStr: inMemory({ title: "", text: "" }),
  userOrderCountByRole: inMemory<
    Record<string, { name: string; key: string; limitCount: NumberLike; count: NumberLike }>
  >({}),
  /**
   * Title of the dialog with the mini-program picture. The home tab shows the dialog unless this is empty. Web pages
   * set it.
   */
  miniProgramShow: inMemory(""),
  /** The video that the next video page shows. */
  videoPlayInfo: inMemory<{ url?: string; cover?: string; title?: string }>({}),

  /** The position that is sent with pictures taken on the write-off and extra-fee pages. */
  writeOffAddress: inMemory<{ longitude?: NumberLike; latitude?: NumberLike }>({}),
  tmpMeasuringInfo: inMemory<ServerRecord>({}),
  extraFeeApplyData: inMemory<ServerRecord[]>([]),
  extraFeeApplyOrderNo: inMemory(""),
  extraFeeApplyType: inMemory<"platform" | "customer">("platform"),
  popupNotifyData: inMemory<PopupNotice[]>([]),
  // Only the web and mini-program builds use the following keys.
  wxCode: persisted("wxCode", ""),
  subscriptions: persisted<ServerRecord>("subscriptions", {}),
  userInfo: persisted<ServerRecord>("userInfo", {}),
};

/** The engineer's own settings and unfinished work, which are still there after signing out and in again. */
const ofTheEngineer = {
  /** Whether the engineer wants the web versions of pages. */
  useNewVersionPageFlag: persisted("appnewUseNewVersionPageFlag", true),
  ysProductList: persisted<ServerRecord[]>("ysProductList", []),
  /** The parts that the engineer has chosen last. A purchase page takes them when it opens, and then keeps its own. */
  currentSelectedParts: persisted<ServerRecord[]>("currentSelectedParts", []),
  currentGeneratePartTradeOrderNo: persisted("currentGeneratePartTradeOrderNo", ""),
  /**
   * The fees that the engineer has collected from customers, by order number. The servers replace the fees of an order by
   * the next ones that are sent, and don't return them.
   */
  customerExtraFeeRecordMap: persisted<Record<string, CustomerFee[]>>("customerExtraFeeRecordMap", {}),
};

const fields = { ...ofThePhone, ...ofTheSession, ...ofTheEngineer };

type Fields = typeof fields;
export type StateKey = keyof Fields;
export type State = { [K in StateKey]: Fields[K]["initial"] };

/** Returns the stored value, or the initial one if it is empty. Only the version flag may be a stored false. */
function firstValue({ initial, storageKey }: Field<unknown>): unknown {
  if (!storageKey) return initial;
  const stored = storage.get<unknown>(storageKey);
  const mayBeFalse = storageKey === fields.useNewVersionPageFlag.storageKey;
  return stored || (mayBeFalse && stored === false) ? stored : initial;
}

const restored = Object.entries(fields).map(([key, field]) => [key, firstValue(field)]);

export const state = reactive(Object.fromEntries(restored)) as State;

/** Changes a key of the state, and stores it on the phone if it survives a restart. */
export function write<K extends StateKey>(key: K, value: State[K]): void {
  const { initial, storageKey, storedPart } = (fields as { [Key in StateKey]: Field<State[Key]> })[key];
  // An answer without data resets the key, so that pages never read null instead of a record or a list.
  state[key] = value ?? initial;
  if (storageKey) storage.set(storageKey, storedPart ? storedPart(state[key]) : state[key]);
}

const forget = (some: object) => {
  for (const key of Object.keys(some) as StateKey[]) write(key, fields[key].initial as never);
};

/** Deletes the data of a session. The next one may belong to another engineer, who must not see these customers. */
export const forgetSession = () => forget(ofTheSession);

/** Deletes what other engineers have stored on this phone. `engineer` is the id of the one who is signed in now. */
export function deleteDataOfOthers(engineer: NumberLike) {
  if (String(state.keptFor) === String(engineer)) return;
  if (state.keptFor) {
    forget(ofTheEngineer);
    const known = Object.values<Field<unknown>>(fields).map(({ storageKey }) => storageKey);
    const isOfThePhone = (key: string) => known.includes(key) || /^phone\.|^APP_INSTALL_CACHE$/.test(key);
    for (const key of storage.keys()) if (!isOfThePhone(key)) storage.remove(key);
  }
  write("keptFor", engineer);
}
