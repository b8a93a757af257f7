// Repair reports, which the lock brand of `locks.ts` requires before a repair order is completed.
import type {
  YsRepairItem,
  YsRepairOptions,
  YsRepairReport,
  YsRepairReportBody,
  YsRepairTarget,
  YsReportedParts,
} from "@/apis/catalogue";
import type { Sent } from "../answer";
import { refuse } from "../refusal";
import { checkSerial, PANELS } from "./locks";
import type { Order } from "./orders";
import { factsOf } from "./ownOrders/facts";
import { slice } from "./slice";

/**
 * Object keys are text, so they are turned back into numbers: `{ 5: "指导使用" }` becomes type 5 with
 * that title.
 */
const choices = (titles: Record<number, string>) =>
  Object.entries(titles).map(([type, title]) => ({ type: Number(type), title }));

/**
 * The shape differs by reason: type 1 wraps its lists in `list` and offers specific reasons, while
 * types 2 and 3 hold the programs directly. `refuseIncomplete` matches this by asking for specific
 * reasons only for type 1.
 */
export const REPAIR_OPTIONS: YsRepairOptions = {
  optionsList: [
    {
      reasonType: 1,
      reasonList: {
        list: choices({ 1: "指纹识别不灵敏", 2: "面板黑屏", 3: "锁舌卡滞", 4: "异常耗电", 99: "其他" }),
        repairProgramList: { list: choices({ 1: "整机包换", 2: "现场调试", 4: "更换配件" }) },
      },
    },
    { reasonType: 2, reasonList: { repairProgramList: choices({ 3: "客户不修", 4: "更换配件" }) } },
    { reasonType: 3, reasonList: { repairProgramList: choices({ 5: "指导使用", 6: "重新设置" }) } },
  ],
  needReplacementConfig: { 1: "无需配件", 2: "配件已到", 3: "配件未到" },
  ossFolderName: "ysRepairReport",
};

const ITEMS: YsRepairItem[] = [
  { no: "R101", type: 1, name: "锁体" },
  { no: "R102", type: 2, name: "面板" },
  { no: "R103", type: 3, name: "电池盒" },
  { no: "R104", type: 3, name: "把手" },
];

/** Older models without serial numbers. */
const UNTRACKED = ["智能锁 A1", "智能锁 A2 指纹版", "智能锁 B1"];

/**
 * Numbers follow the position, so the three untracked models are T1 to T3 and named panels start
 * at T4. A panel without a name adds nothing, because `flatMap` flattens the empty array away.
 */
const TARGETS = [...UNTRACKED, ...Object.values(PANELS).flatMap(({ name }) => name || [])].map(
  (name, place) => ({ no: `T${place + 1}`, name }),
);

export const untrackedProducts = () => TARGETS.filter(({ name }) => UNTRACKED.includes(name));

/**
 * Each known product gets the same repair items; only its number differs.
 */
export function repairTarget(name: string): YsRepairTarget {
  const { no } = TARGETS.find((target) => target.name === name) ?? refuse("未查询到该产品的维修项");
  return { no, repairItems: ITEMS };
}

/**
 * An order starts with an empty object, so a missing `report` means that none has been saved.
 */
const reportOf = slice<Order, { report?: YsRepairReport }>(() => ({}));

export const storedReport = (order: Order) => reportOf(order).report ?? null;

/**
 * Absent or empty text gives undefined, since `JSON.parse` would throw on it. The type is a cast,
 * so the parsed content is not checked.
 */
const read = <Content>(text = ""): Content | undefined => (text ? (JSON.parse(text) as Content) : undefined);

function refuseIncomplete({ reasonType, programType, needReplacement, ...body }: Sent<YsRepairReportBody>) {
  const isQuality = Number(reasonType) === 1;
  if (!reasonType || !programType || !needReplacement) refuse("维修报告不完整");
  // The text "[]" parses to an empty list and is refused like a missing one.
  if (isQuality && !read<unknown[]>(body.specificReasonItems)?.length) refuse("请选择维修具体原因");
  // Program 1, 整机包换, replaces the whole lock, so it needs no repair items. Programs are compared
  // as text.
  if (isQuality && programType !== "1" && !body.repairItems) refuse("请选择维修项");
}

/** Saves the repair report of an order. Without `reportNo` it is a new report. */
export function saveReport(
  order: Order,
  body: Sent<YsRepairReportBody>,
  fileAddress: (key: string) => string,
) {
  const kept = reportOf(order);
  // The checks run before `kept.report` is assigned, so a refusal leaves the former report and the
  // order's facts as they were.
  refuseIncomplete(body);
  // An edit must name the stored report. If none is stored, any number is refused.
  if (body.reportNo && body.reportNo !== kept.report?.report_no) refuse("维修报告不存在");
  if (!body.reportNo && kept.report) refuse("该订单已有维修报告，请在订单详情中修改");
  const panel = body.serialNo ? checkSerial(body.serialNo, "oldPanel") : undefined;
  // The report is replaced, not merged: a field left out of an edit is lost. Without a serial
  // number the warranty fields are null, which keeps "not looked up" apart from 0.
  kept.report = {
    report_no: body.reportNo || `WX${order.orderNo}`,
    sn: body.serialNo,
    sku_no: panel?.skuNo,
    name: panel?.name,
    valid_warranty: panel ? Number(panel.validWarranty) : null,
    valid_exchange: panel ? Number(panel.validExchange) : null,
    is_free_check_sn: panel ? Number(panel.isFreeCheckSn ?? 0) : null,
    delivery_time: panel?.deliveryTime,
    skuIsLimited: panel?.skuIsLimited,
    sendByPart: panel?.sendByPart,
    needReplacement: body.needReplacement,
    voucher_type: body.voucherContent ? 2 : 1,
    voucher_content: body.voucherContent && fileAddress(body.voucherContent),
    real_buy_date: body.realBuyDate,
    reason_type: body.reasonType,
    specific_reason_items: read(body.specificReasonItems),
    program_type: body.programType,
    target_no: body.targetNo,
    target_name: body.targetName,
    repair_items: read(body.repairItems),
    qr_code: body.qrCode && fileAddress(body.qrCode),
    lockBodyInfo: read<YsReportedParts>(body.lockBodyInfo),
  };
  // Set last, so the order counts as reported only once a report is really stored.
  factsOf(order).hasRepairReport = true;
}

/** Returns whether the customer pays for the visit, because the warranty has ended. */
export const isVisitCharged = (order: Order) => Number(reportOf(order).report?.reason_type) === 2;
