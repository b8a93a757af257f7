// Serial numbers of a lock brand that registers every panel and lock body, and the locks recorded for an order.
import type { YsLockRecord, YsLockReport, YsProduct, YsSnType } from "@/apis/catalogue";
import type { Sent } from "../answer";
import { refuse } from "../refusal";
import type { Order } from "./orders";
import { factsOf } from "./ownOrders/facts";
import { slice } from "./slice";

type Model = Omit<YsProduct, "sn">;

/**
 * Defaults that models spread first, so that a field written after it, such as `sendByPart: 2` in
 * YSM2, wins.
 */
const GOOD: Pick<Model, "sendByPart" | "validExchange" | "validWarranty" | "deliveryTime"> = {
  sendByPart: 1,
  validExchange: 1,
  validWarranty: 1,
  deliveryTime: "2026-09-18",
};

/** Lock models by the first four characters of a serial number. Any five characters may follow, as in "YSM100001". */
export const PANELS: Record<string, Model & { about: string }> = {
  YSM1: { ...GOOD, skuNo: "101000001", name: "智能锁 M1", about: "面板和锁体分开发货" },
  YSM2: { ...GOOD, skuNo: "102000002", name: "智能锁 M2", about: "整机发货", sendByPart: 2 },
  YSM3: {
    ...GOOD,
    skuNo: "103000003",
    name: "智能锁 M3",
    about: "强管控，锁体按序列号登记",
    skuIsLimited: 1,
  },
  YSM4: { ...GOOD, skuNo: "104000004", name: "", about: "免查，由师傅选择维修产品", isFreeCheckSn: 1 },
  YSM5: {
    ...GOOD,
    skuNo: "105000005",
    name: "智能锁 M5",
    about: "已过保",
    validExchange: 0,
    validWarranty: 0,
    deliveryTime: "2022-03-02",
  },
};

export const LOCK_BODIES: Record<string, { skuNo: string; name: string }> = {
  YSL1: { skuNo: "201000001", name: "锁体 6068 带天地钩" },
  YSL2: { skuNo: "202000002", name: "锁体 6068 无天地钩" },
  YSL3: { skuNo: "203000003", name: "锁体 5050 霸王锁体" },
};

/**
 * Accepts exactly nine word characters and looks up the first four, in matching case: "YSM100001"
 * finds `YSM1`. A missing, malformed or unknown number gives undefined, and the caller decides
 * whether that is refused.
 */
const findBy = <Found>(models: Record<string, Found>, sn = "") =>
  /^\w{9}$/.test(sn) ? models[sn.slice(0, 4)] : undefined;

const panelOf = (sn: string) => findBy(PANELS, sn) ?? refuse("未查询到该面板序列号，请核对后重试");

/**
 * Lock types are looked up among the lock bodies and any other type among the panels. Lock bodies
 * carry no warranty data of their own and take it from `GOOD`.
 */
export function checkSerial(sn: string, type: YsSnType): YsProduct {
  if (type === "newLock" || type === "oldLock") {
    const body = findBy(LOCK_BODIES, sn) ?? refuse("未查询到该锁体序列号，请核对后重试");
    return { ...GOOD, ...body, sn };
  }
  // Drops `about`, which is not part of `YsProduct`, from the answer.
  const { about: _, ...panel } = panelOf(sn);
  return { ...panel, sn };
}

/**
 * The SKU only has to belong to a known panel; each of them gets the full list of lock bodies. An
 * unknown SKU gives an empty list.
 */
export const lockBodiesFor = (panelSku: string) =>
  Object.values(PANELS).some(({ skuNo }) => skuNo === panelSku)
    ? Object.values(LOCK_BODIES).map(({ skuNo, name }) => ({ skuNo, skuName: name }))
    : [];

/** How many locks of the brand an order installs, and what the engineer has recorded about them. */
export const locksOf = slice<Order, { count: number; recorded?: YsLockRecord[] }>(() => ({ count: 0 }));

/**
 * With the default count of 0 no record is wanted. Once `recordLocks` has stored one, this turns
 * false for good measure of the order's locks.
 */
export const wantsLockRecord = (order: Order) => locksOf(order).count > 0 && !locksOf(order).recorded;

function recordOf({ panelSn, lockCanInstall, partsInfo = [] }: Sent<YsLockReport>): YsLockRecord {
  const panel = panelOf(panelSn);
  const canInstall = Number(lockCanInstall) === 1;
  // A panel that isn't sent in parts, such as YSM2, needs no lock body, so `partsInfo` is ignored.
  // The panel's number has already been checked by then.
  if (Number(panel.sendByPart) !== 1) return { sn: panelSn, lockCanInstall: canInstall ? 1 : 0 };
  if (!partsInfo.length) refuse("请录入锁体信息");
  // Takes the first part that isn't reported as an uninstallable panel; a part without any reason
  // qualifies too.
  const body = partsInfo.find(({ cannotInstallPart }) => cannotInstallPart !== "panel");
  // Registered SKU and name take precedence over what was sent. For an unregistered number, the
  // sent values are kept.
  const known = findBy(LOCK_BODIES, body?.sn);
  const isYsLock = partsInfo.some(({ sn, skuNo }) => sn || skuNo);
  return {
    sn: panelSn,
    lockCanInstall: canInstall ? 1 : 0,
    cannotInstallPart: partsInfo.flatMap(({ cannotInstallPart }) => cannotInstallPart ?? []),
    isYsLock: isYsLock ? 1 : 0,
    // Undefined if the panel can't be installed: the app then reports no lock body.
    lockSnInfo: body && {
      lockSn: body.sn || "other_brand",
      lockSkuNo: known?.skuNo ?? body.skuNo,
      lockSkuName: known?.name ?? body.skuName,
    },
  };
}

/**
 * `recordLocks` calls this after `recordOf` has looked up the same panels, so no number is refused
 * here. YSM5 has 0 in both fields and gives "已过保" and "不可以换货".
 */
const warrantyOf = (sn: string) => {
  const { name, skuNo, validWarranty, validExchange, deliveryTime } = panelOf(sn);
  return {
    name,
    model: skuNo,
    sn,
    validWarranty: validWarranty ? "在保" : "已过保",
    validExchange: validExchange ? "可以换货" : "不可以换货",
    warrantyTime: "3 年",
    deliveryTime,
  };
};

export function recordLocks(order: Order, sent: Sent<YsLockReport>[]) {
  const locks = locksOf(order);
  if (sent.length !== locks.count) refuse(`该订单有${locks.count}把锁，请全部录入`);
  // A set drops repeated numbers, so two locks with the same panel number give size 1 against
  // length 2 and are refused.
  if (new Set(sent.map(({ panelSn }) => panelSn)).size < sent.length) refuse("面板序列号重复，请核对后重试");
  // The assignment happens only after every lock has been converted. If one is refused, the order
  // keeps its earlier state and its facts stay untouched.
  locks.recorded = sent.map(recordOf);
  Object.assign(factsOf(order), {
    hasLockInfo: true,
    ysProductInfo: sent.map(({ panelSn }) => warrantyOf(panelSn)),
  });
}
