import type { YsRepairOptions, YsRepairReportBody, YsReportedPart, YsReportedParts } from "@/apis/catalogue";
import { getObject } from "@/common/utils/files";
import type { Question } from "@/pages/common/forms/formCheck";
import type { LockBody } from "../../lockBody";
import {
  shippedInParts,
  shippedAssembled,
  chosenItems,
  chosenReasons,
  chosenWay,
  isFound,
  isPickedByHand,
  needsNewLock,
  needsNewPanel,
  NEW_PARTS,
  NEW_UNIT,
  OTHER,
  QUALITY,
  type Report,
} from "./report";

/** The key of `logistics` for new parts that have arrived. Their serial numbers are then part of the report. */
const NEW_PARTS_ARRIVED = 2;
const NOT_COVERED = 2;

const isFor = (reasonType: number, report: Report) => Number(report.reasonType) === reasonType;

const reportsNewParts = (report: Report) =>
  isFor(QUALITY, report) && Number(report.logistics) === NEW_PARTS_ARRIVED;

/** Returns whether the chosen repair items belong in the report. Some solutions have none. */
function takesItems(report: Report): boolean {
  const way = Number(report.way);
  if (isFor(QUALITY, report)) return way !== NEW_UNIT;
  return isFor(NOT_COVERED, report) ? way === NEW_PARTS : true;
}

const needsItems = (report: Report) =>
  (isFor(QUALITY, report) || isFor(NOT_COVERED, report)) && takesItems(report);

/** Returns the questions of the report, in the order in which they are checked. */
export function questionsOf(report: Report, options: YsRepairOptions): Question[] {
  const { voucher, reasonType } = report;
  const isQuality = isFor(QUALITY, report);
  const reasons = chosenReasons(options, report);
  const hasOtherReason = reasons.some(({ type }) => Number(type) === OTHER);
  const newParts = reportsNewParts(report);
  const needsProduct = isQuality && takesItems(report) && isPickedByHand(report);
  const isUnknown = Boolean(report.serial) && !isFound(report) && !report.barcode.length;
  return [
    {
      name: "serial",
      answer: report.serial,
      wrong: isUnknown && "序列号还没有查到，请核对后重试，或上传条码照片",
    },
    { name: "oldLock", answer: report.oldLock, missing: shippedInParts(report) && "请录入旧锁体信息" },
    { name: "logistics", answer: report.logistics, missing: "请选择配件物流状态" },
    {
      name: "boughtOn",
      answer: report.boughtOn,
      missing: voucher.length > 0 && "请选择凭证上的购买日期",
    },
    { name: "reasonType", answer: reasonType, missing: "请选择维修原因" },
    { name: "reasons", answer: reasons, missing: isQuality && "请选择维修具体原因" },
    { name: "otherReason", answer: report.otherReason, missing: hasOtherReason && "请填写其他具体维修原因" },
    { name: "way", answer: chosenWay(options, report), missing: "请选择维修方案" },
    { name: "product", answer: report.pickedProduct, missing: needsProduct && "请选择维修产品" },
    { name: "items", answer: chosenItems(report), missing: needsItems(report) && "请选择维修项" },
    {
      name: "newPanel",
      answer: report.newPanel,
      missing: newParts && needsNewPanel(report) && "请录入新面板信息",
    },
    {
      name: "newLock",
      answer: report.newLock,
      missing: newParts && needsNewLock(report) && "请录入新门锁信息",
    },
  ];
}

function lockPart(lock: LockBody | undefined, isBySerial = false): YsReportedPart {
  if (!lock?.isYsLock) return { sn: "" };
  const { skuNo, lockInfo: skuName, snCode: sn } = lock;
  return isBySerial ? { sn, skuNo, skuName } : { skuNo, skuName };
}

function partsOf(report: Report): YsReportedParts | undefined {
  const { product, newPanel, newLock, newPanelSerial } = report;
  const newParts = reportsNewParts(report);
  if (isFor(QUALITY, report) && shippedAssembled(report) && !newParts) return undefined;
  return {
    ...(shippedInParts(report) && { oldLock: lockPart(report.oldLock) }),
    ...(newParts &&
      newPanel && {
        newPanel: { sn: newPanelSerial, skuNo: newPanel.skuNo, skuName: newPanel.name },
      }),
    ...(newParts && newLock && { newLock: lockPart(newLock, Boolean(product.skuIsLimited)) }),
  };
}

export function bodyOf(orderNo: string, report: Report, options: YsRepairOptions): YsRepairReportBody {
  const { voucher, barcode, target } = report;
  const items = takesItems(report) ? chosenItems(report).map(({ no }) => ({ no })) : [];
  const parts = partsOf(report);
  const reasons = chosenReasons(options, report).map(({ type }) => ({
    type,
    content: Number(type) === OTHER ? report.otherReason : "",
  }));
  return {
    orderNo,
    reasonType: String(report.reasonType ?? ""),
    serialNo: report.product.sn ?? "",
    reportNo: report.reportNo,
    needReplacement: String(report.logistics ?? ""),
    ...(isFor(QUALITY, report) && { specificReasonItems: JSON.stringify(reasons) }),
    programType: String(report.way ?? ""),
    repairItems: items.length ? JSON.stringify(items) : "",
    targetNo: target?.no ?? "",
    targetName: items.length && isPickedByHand(report) ? report.pickedProduct : "",
    lockBodyInfo: parts ? JSON.stringify(parts) : "",
    voucherContent: getObject(voucher[0]),
    realBuyDate: voucher.length ? report.boughtOn : "",
    ...(barcode[0] && { qrCode: getObject(barcode[0]) }),
  };
}
