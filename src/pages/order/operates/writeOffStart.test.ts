import { expect, test } from "vitest";
import type { WriteOffEntry } from "@/apis/catalogue";
import type { Order } from "@/apis/records/order";
import { writeOffStart } from "./writeOffStart";

const installation = { orderNo: "1", orderType: "1" };
const repair = { orderNo: "1", orderType: "0" };

test.each<[WriteOffEntry, Order, string, string?]>([
  [{ normalOrder: true, needUploadRepairVideo: true }, installation, "orderVerification", "normal"],
  [{ normalOrder: true }, repair, "orderFeedback", "normal"],
  [{ needUploadRepairVideo: 1, isYsRepair: 1 }, repair, "repairVideo"],
  [{ isYsRepair: true, needSignConsentSheet: true }, repair, "addMaintainReport"],
  [{ isYsRepair: true }, { ...repair, hasRepairReport: 1 }, "orderFeedback", "ysRepair"],
  [{ needSignConsentSheet: true }, installation, "ysConsentSheet", "ysNotify"],
  [{ needSignConsentSheet: false, isGroundWallMeasure: true }, installation, "orderVerification", "ysNotify"],
  [{ isGongniuRepair: true, isGroundWallMeasure: true }, repair, "gongniuRepairPage"],
  [{ isGongniuRepair: true, hasGongniuRepairInfo: true }, repair, "orderFeedback", "normal"],
  [{ isGroundWallMeasure: true }, { orderNo: "1", orderType: 2 }, "orderMeasuringNew", "normal"],
  [{}, { orderNo: "1" }, "orderVerification", "normal"],
])("starts a write-off with %o of the order %o on the page %s", (entry, order, page, type) => {
  expect(writeOffStart(entry, order)).toEqual(type ? { page, type } : { page });
});
