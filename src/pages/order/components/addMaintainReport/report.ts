import type {
  YsProduct,
  YsRepairChoice,
  YsRepairItem,
  YsRepairOption,
  YsRepairOptions,
  YsRepairTarget,
} from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import { isSameKey, type Key, type Option } from "@/pages/common/forms/options";
import type { LockBody } from "../../lockBody";

/** What the engineer reports about a repaired lock. Choices are stored by the servers' keys. */
export interface Report {
  /** Empty until the report has been submitted. */
  reportNo: string;
  /** The serial number as typed; `product` is what the brand knows about it. */
  serial: string;
  product: Partial<YsProduct>;
  target?: YsRepairTarget;
  /** Name of the product that the engineer chose because the serial number doesn't identify it. */
  pickedProduct: string;
  /** Both `barcode` and `voucher` hold at most one picture. */
  barcode: string[];
  voucher: string[];
  boughtOn: string;
  /** Key of the choice that says whether new parts are needed and have arrived. */
  logistics?: Key;
  reasonType?: Key;
  reasons: Key[];
  otherReason: string;
  way?: Key;
  items: Key[];
  oldLock?: LockBody;
  newLock?: LockBody;
  newPanelSerial: string;
  newPanel?: Partial<YsProduct>;
  /** What belongs to the last serial number that was found: see `enterSerial`. */
  lastFound?: Partial<Report>;
}

export const emptyReport = (): Report => ({
  reportNo: "",
  serial: "",
  product: {},
  target: undefined,
  pickedProduct: "",
  barcode: [],
  voucher: [],
  boughtOn: "",
  logistics: undefined,
  reasonType: undefined,
  reasons: [],
  otherReason: "",
  way: undefined,
  items: [],
  oldLock: undefined,
  newLock: undefined,
  newPanelSerial: "",
  newPanel: undefined,
});

export const REASON_TYPES: Record<string, string> = {
  1: "质量问题",
  2: "人为问题或过保",
  3: "操作或设置问题",
};
export const QUALITY = 1;
/** Key of the reason that engineers describe in their own words. */
export const OTHER = 99;

export const NEW_UNIT = 1;
export const NEW_PARTS = 4;
const WAYS_WITHOUT_ITEMS = [1, 3, 5];

const LOCK_BODY = 1;
const PANEL = 2;

const SHIPPED_IN_PARTS = 1;
const SHIPPED_ASSEMBLED = 2;
export const shippedInParts = ({ product }: Report) => Number(product.sendByPart) === SHIPPED_IN_PARTS;
export const shippedAssembled = ({ product }: Report) => Number(product.sendByPart) === SHIPPED_ASSEMBLED;

/**
 * Returns whether the old lock body is of the same brand. Locks that were shipped assembled always have the brand's
 * own.
 */
const isOldLockOwn = (report: Report) => shippedAssembled(report) || Boolean(report.oldLock?.isYsLock);

/** Returns whether the brand knows the serial number that was entered. */
export const isFound = ({ product }: Report) => Boolean(product.sn);

/**
 * Returns whether the engineer chooses the product, because its serial number doesn't identify it or there is only a
 * photo.
 */
export const isPickedByHand = (report: Report) =>
  Boolean(report.product.isFreeCheckSn) || (!isFound(report) && report.barcode.length > 0);

/** Returns the lock's name and warranty; undefined until its serial number has been found. */
export function productSummary({ product }: Report) {
  const { sn, name, validWarranty, validExchange } = product;
  if (!sn) return undefined;
  const terms = [validWarranty ? "保修期内" : "已过保", validExchange ? "包换期内" : "已过包换期"];
  return { name: name || sn, message: terms.join(" · ") };
}

// Available choices

const titleOf = ({ title, name }: { title?: string; name?: string }) => title || name || "";
export const titlesOf = (choices: Parameters<typeof titleOf>[0][]) => choices.map(titleOf).join("、");

const optionOf = (options: YsRepairOptions, { reasonType }: Report): YsRepairOption | undefined =>
  listOf(options.optionsList).find((option) => isSameKey(option.reasonType, reasonType ?? ""));

const reasonsFor = (options: YsRepairOptions, report: Report) =>
  listOf(optionOf(options, report)?.reasonList?.list);

function waysFor(options: YsRepairOptions, report: Report): YsRepairChoice[] {
  const ways = optionOf(options, report)?.reasonList?.repairProgramList;
  return listOf((ways && "list" in ways ? ways.list : ways) as ServerList<YsRepairChoice>);
}

const itemsFor = ({ target }: Report) => listOf(target?.repairItems);

// Selected choices

const byType = (choices: YsRepairChoice[], key?: Key) =>
  choices.find(({ type }) => key !== undefined && isSameKey(type, key));

export const chosenReasons = (options: YsRepairOptions, report: Report) =>
  report.reasons.flatMap((key) => byType(reasonsFor(options, report), key) ?? []);

export const chosenWay = (options: YsRepairOptions, report: Report) =>
  byType(waysFor(options, report), report.way);

export const chosenItems = (report: Report): YsRepairItem[] =>
  itemsFor(report).filter(({ no }) => report.items.some((key) => isSameKey(key, no)));

const hasItem = (report: Report, type: number) =>
  chosenItems(report).some((item) => Number(item.type) === type);

export const needsNewLock = (report: Report) => hasItem(report, LOCK_BODY);

export const needsNewPanel = (report: Report) =>
  hasItem(report, PANEL) || (Number(report.way) === NEW_UNIT && !problemOfNewUnit(report));

// Effects of one answer on the others

/** Returns why the whole lock cannot be exchanged, or an empty text. */
function problemOfNewUnit(report: Report): string {
  if (!isOldLockOwn(report)) return "当前非萤石锁体，不可整机包换";
  return report.product.validExchange ? "" : "当前已过包换期，不可整机包换";
}

export const problemOfWay = (report: Report, way?: Key): string =>
  Number(way) === NEW_UNIT ? problemOfNewUnit(report) : "";

function dropNewLockBody(report: Report): string {
  if (isOldLockOwn(report) || !needsNewLock(report)) return "";
  report.items = chosenItems(report).flatMap(({ no, type }) => (Number(type) === LOCK_BODY ? [] : no));
  return "当前非萤石锁体，不支持包换锁体配件";
}

/** Removes new parts that are no longer needed, so that they are not sent with the report. */
function dropNewParts(report: Report) {
  if (!needsNewLock(report)) report.newLock = undefined;
  if (!needsNewPanel(report)) Object.assign(report, { newPanel: undefined, newPanelSerial: "" });
}

/** Removes choices that this lock does not allow. Returns the message for the engineer, or an empty text. */
function fitToLock(report: Report): string {
  const problem = problemOfWay(report, report.way);
  if (problem) report.way = undefined;
  const message = dropNewLockBody(report) || problem;
  dropNewParts(report);
  return message;
}

const ofProduct = (report: Report): Partial<Report> => {
  const { serial, product, target, pickedProduct, items, newLock, newPanel, newPanelSerial } = report;
  return { serial, product, target, pickedProduct, items, newLock, newPanel, newPanelSerial };
};

/**
 * Changes the serial number. The product that was found or chosen for the last one no longer counts, nor do its repair
 * items and new parts. They are kept: after a wrong key, the engineer corrects the number and finds them again.
 */
export function enterSerial(report: Report, serial: string) {
  if (serial === report.serial) return;
  if (isFound(report)) report.lastFound = ofProduct(report);
  const { product, target, pickedProduct, items } = emptyReport();
  Object.assign(report, { serial, product, target, pickedProduct, items });
  dropNewParts(report);
  if (report.lastFound?.serial === serial) Object.assign(report, report.lastFound);
}

export function takeProduct(report: Report, product: Partial<YsProduct>): string {
  report.product = product;
  return fitToLock(report);
}

export function takeOldLock(report: Report, lock: LockBody): string {
  report.oldLock = lock;
  return fitToLock(report);
}

export function takePickedProduct(report: Report, name: string) {
  Object.assign(report, { pickedProduct: name, target: undefined, items: [] });
  dropNewParts(report);
}

export function changeBarcode(report: Report, barcode: string[]) {
  const wasPicked = isPickedByHand(report);
  report.barcode = barcode;
  if (wasPicked && !isPickedByHand(report)) takePickedProduct(report, "");
}

export function takeReasonType(report: Report, reasonType?: Key) {
  if (isSameKey(reasonType ?? "", report.reasonType ?? "")) return;
  const isFirst = report.reasonType === undefined;
  report.reasonType = reasonType;
  // Answers entered before the first reason type don't depend on it, so they stay.
  if (isFirst) return;
  const { reasons, otherReason, way, items, pickedProduct } = emptyReport();
  Object.assign(report, { reasons, otherReason, way, items, pickedProduct });
  if (isPickedByHand(report)) report.target = undefined;
  dropNewParts(report);
}

export type Choice = "reasons" | "way" | "items";

export function offeredFor(choice: Choice, options: YsRepairOptions, report: Report): Option[] {
  if (choice === "items") return itemsFor(report).map((item) => ({ key: item.no, name: titleOf(item) }));
  const offered = choice === "way" ? waysFor(options, report) : reasonsFor(options, report);
  return offered.map((one) => ({ key: one.type, name: titleOf(one) }));
}

/** Stores the confirmed keys of one choice. Returns the message for the engineer, or an empty text. */
export function takeChoice(report: Report, options: YsRepairOptions, choice: Choice, keys: Key[]): string {
  let message = "";
  if (choice === "reasons") report.reasons = keys;
  if (choice === "way") report.way = keys[0];
  if (choice === "items") {
    Object.assign(report, { items: keys, newLock: undefined, newPanel: undefined });
    message = dropNewLockBody(report);
  }
  const way = chosenWay(options, report);
  if (way && WAYS_WITHOUT_ITEMS.includes(Number(way.type))) {
    report.items = [];
    message = `${titleOf(way)}不支持选择维修项`;
  }
  dropNewParts(report);
  return message;
}
