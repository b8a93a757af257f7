import type { YsRepairReport, YsRepairTarget, YsReportedPart } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { isSameKey } from "@/pages/common/forms/options";
import type { LockBody } from "../../lockBody";
import { emptyReport, OTHER, type Report } from "./report";

const PICTURE = 2;

/** Returns the product name by which the repair items are loaded. */
export const productNameOf = ({ name, target_name }: YsRepairReport) => name || target_name || "";

const numberOf = (value?: NumberLike | null) => (value == null ? undefined : Number(value));

function lockOf({ sn, skuNo, skuName = "" }: YsReportedPart): LockBody {
  return { isYsLock: sn || skuNo ? 1 : 0, snCode: sn || skuNo || "", lockInfo: skuName, skuNo };
}

/** Converts a stored report for the form. */
export function readReport(stored: YsRepairReport, target?: YsRepairTarget): Report {
  const { oldLock, newLock, newPanel } = stored.lockBodyInfo ?? {};
  const reasons = listOf(stored.specific_reason_items);
  const isSameTarget = target && isSameKey(target.no, stored.target_no ?? "");
  return {
    ...emptyReport(),
    reportNo: stored.report_no,
    serial: stored.sn ?? "",
    product: {
      sn: stored.sn,
      skuNo: stored.sku_no,
      name: stored.name,
      sendByPart: Number(stored.sendByPart),
      skuIsLimited: stored.skuIsLimited,
      isFreeCheckSn: numberOf(stored.is_free_check_sn),
      validExchange: numberOf(stored.valid_exchange),
      validWarranty: numberOf(stored.valid_warranty),
      deliveryTime: stored.delivery_time,
    },
    target,
    pickedProduct: stored.target_name ?? "",
    barcode: stored.qr_code ? [stored.qr_code] : [],
    voucher:
      Number(stored.voucher_type) === PICTURE && stored.voucher_content ? [stored.voucher_content] : [],
    boughtOn: stored.real_buy_date ?? "",
    logistics: stored.needReplacement,
    reasonType: stored.reason_type,
    reasons: reasons.map(({ type }) => type),
    otherReason: reasons.find(({ type }) => Number(type) === OTHER)?.content ?? "",
    way: stored.program_type,
    items: isSameTarget ? listOf(stored.repair_items).map(({ no }) => no) : [],
    oldLock: oldLock && lockOf(oldLock),
    newLock: newLock && lockOf(newLock),
    newPanelSerial: newPanel?.sn ?? "",
    newPanel: newPanel && { ...newPanel, name: newPanel.skuName },
  };
}
