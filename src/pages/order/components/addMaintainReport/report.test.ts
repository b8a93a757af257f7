/*
 * Takes a repair report through its life without a view: entering answers, finding the first
 * problem, building the body to send, and reading a stored report back. `report()` returns a
 * complete report without a problem, and the cases override the fields they are about. The
 * functions that take an answer change the form in place and may clear answers that no longer fit;
 * where a returned message is checked, an empty text means there is nothing to tell the engineer.
 * The numbers of ways and items refer to the shared `options` and `target`.
 */
import { expect, test } from "vitest";
import type { YsRepairOptions, YsRepairReport } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import type { LockBody } from "../../lockBody";
import {
  changeBarcode,
  emptyReport,
  enterSerial,
  problemOfWay,
  takeChoice,
  takeOldLock,
  takeProduct,
  takeReasonType,
  type Report,
} from "./report";
import { bodyOf, questionsOf } from "./reportBody";
import { readReport } from "./storedReport";

/**
 * Derives the title from the type, so way 3 is called 方案3, which a message below quotes.
 */
const ways = (...types: number[]) => types.map((type) => ({ type, title: `方案${type}` }));
/**
 * Lists come bare or wrapped in `{ list }`, and types as numbers or texts, because the code must
 * take both. Reason type 1 offers the ways 1, 2 and 4, type 2 offers 3 and 4, and type 3 offers 5
 * and 6.
 */
const options: YsRepairOptions = {
  optionsList: [
    {
      reasonType: 1,
      reasonList: { list: ways(7, 99), repairProgramList: { list: ways(1, 2, 4) } },
    },
    { reasonType: "2", reasonList: { repairProgramList: ways(3, 4) } },
    { reasonType: 3, reasonList: { repairProgramList: ways(5, 6) } },
  ],
  needReplacementConfig: { 1: "无需配件", 2: "配件已到" },
  ossFolderName: "reports",
};

const target = {
  no: "T1",
  repairItems: [
    { no: "lock", type: 1 },
    { no: "panel", type: "2" },
    { no: "battery", type: 3 },
  ],
};
const own: LockBody = { isYsLock: 1, snCode: "L12345678", lockInfo: "锁体 A", skuNo: "200" };
/**
 * With `isYsLock` 0 the lock body is of another brand. It has no serial number, and the report
 * sends it as an empty `sn`.
 */
const foreign: LockBody = { isYsLock: 0, snCode: "", lockInfo: "" };
const panel = { sn: "P12345678", skuNo: "100", name: "面板 A" };

/**
 * `sendByPart` 1 means that the lock was shipped in parts, so its old lock body is asked for;
 * `validExchange` 1 means that it can still be exchanged whole.
 */
const product = { sn: "S12345678", skuNo: "10", name: "智能锁", sendByPart: 1, validExchange: 1 };

/** A quality problem of a lock that was shipped in parts, repaired with a new battery. */
const report = (changes: Partial<Report> = {}): Report => ({
  ...emptyReport(),
  serial: "S12345678",
  product,
  target,
  logistics: "1",
  reasonType: 1,
  reasons: [7],
  way: 4,
  items: ["battery"],
  oldLock: own,
  ...changes,
});
const whole = { ...product, sendByPart: "2" };
const unknown = { product: {}, target: undefined, oldLock: undefined };
/**
 * A product without a name and with `isFreeCheckSn` 1 has to be picked by hand; the picked name is
 * then sent as `targetName`.
 */
const untracked = { ...product, name: "", isFreeCheckSn: 1 };

// Only the first problem is returned, so the order of the questions counts, and several rows leave
// two answers open to pin it down. The second row lacks the old lock body and the logistics, and
// must name the lock body. New parts are asked for only when logistics is 2, and the row with
// reason type 2 shows that they are not needed there even then.
test.each<[Partial<Report>, string | undefined]>([
  [{}, undefined],
  [{ oldLock: undefined, logistics: undefined }, "请录入旧锁体信息"],
  [{ logistics: undefined, voucher: ["a"] }, "请选择配件物流状态"],
  [{ voucher: ["a"], reasonType: undefined }, "请选择凭证上的购买日期"],
  [{ reasonType: undefined }, "请选择维修原因"],
  [{ reasons: [], way: undefined }, "请选择维修具体原因"],
  [{ reasons: [7, "99"], way: undefined }, "请填写其他具体维修原因"],
  [{ way: undefined }, "请选择维修方案"],
  [{ product: untracked, items: [] }, "请选择维修产品"],
  [{ items: [] }, "请选择维修项"],
  [{ way: 1, items: [] }, undefined],
  [{ way: 1, items: [], logistics: 2 }, "请录入新面板信息"],
  [{ items: ["lock", "panel"], logistics: "2" }, "请录入新面板信息"],
  [{ items: ["lock"], logistics: "2" }, "请录入新门锁信息"],
  [{ items: ["lock", "panel"] }, undefined],
  [{ reasonType: 2, way: 4, items: [] }, "请选择维修项"],
  [{ reasonType: 2, way: 3, items: [] }, undefined],
  [{ reasonType: 2, items: ["panel"], logistics: "2" }, undefined],
  [{ reasonType: 3, way: 6, items: [] }, undefined],
  // Without a serial number, the report is complete although nothing is known about the lock.
  [{ ...unknown, serial: "", reasonType: 3, way: 6 }, undefined],
  [{ ...unknown, reasonType: 3, way: 6 }, "序列号还没有查到，请核对后重试，或上传条码照片"],
  [{ ...unknown, barcode: ["a"] }, "请选择维修产品"],
  [{ ...unknown, barcode: ["a"], pickedProduct: "A1", target }, undefined],
])("finds in a report with %j the problem: %s", (changes, problem) => {
  expect(firstProblem(questionsOf(report(changes), options))?.message).toBe(problem);
});

/**
 * The form in which `own` is sent without its serial number: `lockInfo` becomes `skuName`.
 */
const oldLock = { skuNo: "200", skuName: "锁体 A" };

/**
 * A report as the servers return it, with numbers as texts, nulls and full picture addresses. The
 * item `gone` does not exist in `target`, so reading the report must drop it.
 */
const stored: YsRepairReport = {
  report_no: "W1",
  sn: "S12345678",
  name: "",
  is_free_check_sn: "1",
  valid_exchange: null,
  sendByPart: "1",
  needReplacement: 2,
  voucher_type: "2",
  voucher_content: "https://x.com/a/v.jpg",
  real_buy_date: "2026-05-01",
  reason_type: "1",
  specific_reason_items: [{ type: "99", content: "进水" }],
  program_type: "4",
  target_no: "T1",
  target_name: "A1",
  repair_items: [{ no: "lock" }, { no: "gone" }],
  qr_code: "https://x.com/a/b.jpg",
  lockBodyInfo: { oldLock: { sn: "" }, newLock: oldLock },
};

// Each row gives the changes, the expected fields and the expected lock bodies. For the last, ""
// means that `lockBodyInfo` itself is empty, while {} means that it is sent as an empty JSON
// object. New parts are left out while logistics is 1, even if they were entered, and a new lock
// body goes with its serial number in the row where `skuIsLimited` is 1.
test.each<[string, Partial<Report>, object, object | ""]>([
  ["a new battery", {}, { repairItems: '[{"no":"battery"}]', programType: "4" }, { oldLock }],
  ["an old lock body of another brand", { oldLock: foreign }, {}, { oldLock: { sn: "" } }],
  [
    "new parts that have arrived",
    { logistics: 2, items: ["lock", "panel"], newLock: own, newPanel: panel, newPanelSerial: "P12345678" },
    {},
    { oldLock, newPanel: { sn: "P12345678", skuNo: "100", skuName: "面板 A" }, newLock: oldLock },
  ],
  ["new parts that have not arrived", { logistics: 1, items: ["lock"], newLock: own }, {}, { oldLock }],
  [
    "a new lock body that is known by its serial number",
    { product: { ...whole, skuIsLimited: 1 }, logistics: 2, items: ["lock"], newLock: own },
    {},
    { newLock: { sn: "L12345678", ...oldLock } },
  ],
  ["a lock that was shipped assembled", { product: whole }, {}, ""],
  [
    "a lock that was shipped assembled, not covered by the warranty",
    { product: whole, reasonType: 2 },
    {},
    {},
  ],
  [
    "a whole new lock",
    { product: whole, way: 1, items: [], logistics: 2, newPanel: panel, newPanelSerial: "P12345678" },
    { repairItems: "", targetNo: "T1" },
    { newPanel: { sn: "P12345678", skuNo: "100", skuName: "面板 A" } },
  ],
  [
    "a product chosen by hand",
    { product: untracked, pickedProduct: "A1" },
    { targetName: "A1" },
    { oldLock },
  ],
  [
    "a solution without repair items",
    { product: untracked, pickedProduct: "A1", reasonType: 2, way: 3 },
    { repairItems: "", targetName: "", targetNo: "T1" },
    { oldLock },
  ],
  [
    "a reason in the engineer's own words",
    { reasons: ["99"], otherReason: "进水" },
    { specificReasonItems: '[{"type":99,"content":"进水"}]' },
    { oldLock },
  ],
  [
    "a purchase date without its proof",
    { boughtOn: "2026-05-01" },
    { voucherContent: "", realBuyDate: "" },
    { oldLock },
  ],
  [
    "pictures",
    { voucher: ["https://x.com/a/v.jpg"], boughtOn: "2026-05-01", barcode: ["https://x.com/a/b.jpg"] },
    { voucherContent: "a/v.jpg", realBuyDate: "2026-05-01", qrCode: "a/b.jpg" },
    { oldLock },
  ],
])("sends a report with %s", (_, changes, fields, lockBodies) => {
  const { lockBodyInfo, ...body } = bodyOf("QL1", report(changes), options);
  // `toMatchObject` ignores fields that are not listed, so a row names just those it is about.
  expect(body).toMatchObject({ orderNo: "QL1", serialNo: "S12345678", reportNo: "", ...fields });
  // The `&&` passes an empty text through, which `JSON.parse` would throw on.
  expect(lockBodyInfo && JSON.parse(lockBodyInfo)).toEqual(lockBodies);
});

test("exchanges a whole lock only if it is of the same brand and within the exchange period", () => {
  // Both obstacles apply here, and the brand is the one reported.
  expect(problemOfWay(report({ oldLock: foreign, product: { ...product, validExchange: 0 } }), 1)).toBe(
    "当前非萤石锁体，不可整机包换",
  );
  expect(problemOfWay(report({ product: { ...product, validExchange: 0 } }), 1)).toBe(
    "当前已过包换期，不可整机包换",
  );
  expect(problemOfWay(report(), "1")).toBe("");
  // Way 4 is not an exchange of the whole lock, so another brand is no obstacle.
  expect(problemOfWay(report({ oldLock: foreign }), 4)).toBe("");
  // This lock was shipped assembled, so no old lock body was entered.
  expect(
    problemOfWay(readReport({ ...stored, sendByPart: 2, valid_exchange: "1", lockBodyInfo: null }), 1),
  ).toBe("");
});

test("clears the answers that a new choice rules out", () => {
  const form = report({ logistics: 2, newPanel: panel, newLock: own });
  // The new selection drops the parts entered for the previous one, without a message.
  expect(takeChoice(form, options, "items", ["lock", "panel"])).toBe("");
  expect(form).toMatchObject({ newLock: undefined, newPanel: undefined });

  form.newLock = own;
  // Only `lock` depends on the brand, so it leaves the items together with the new lock body,
  // while `panel` stays.
  expect(takeOldLock(form, foreign)).toBe("当前非萤石锁体，不支持包换锁体配件");
  expect(form).toMatchObject({ items: ["panel"], newLock: undefined });

  // Type 1 was already chosen, as a number. The text "1" must count as the same choice, or the
  // items would be lost.
  takeReasonType(form, "1");
  expect(form.items).toEqual(["panel"]);
  // A real change clears what depends on the reason type, but keeps `target`, because the lock is
  // still the same.
  takeReasonType(form, 2);
  expect(form).toMatchObject({ reasons: [], way: undefined, items: [], target });
  form.items = ["battery"];
  // A way is passed as a list too, although there is only one. Way 3 takes no repair items, so
  // `battery` is removed.
  expect(takeChoice(form, options, "way", [3])).toBe("方案3不支持选择维修项");
  expect(form.items).toEqual([]);
});

test("keeps nothing of the last lock when another serial number is entered", () => {
  const form = report({ way: 1, logistics: 2, newPanel: panel });
  enterSerial(form, "S12345679");
  expect(form).toMatchObject({ product: {}, target: undefined, items: [], newPanel: undefined });
  // Way 1 outlasts the change of number, because only the new product can tell whether it is still
  // allowed. Here the exchange period is over, so the way is cleared and the engineer is told.
  expect(takeProduct(form, { ...product, validExchange: 0 })).toBe("当前已过包换期，不可整机包换");
  expect(form.way).toBeUndefined();
});

// The answers leave the form while the number is wrong, but must not be lost, because a single
// wrong key would otherwise cost the engineer all the work.
test("finds everything again when a wrong key in the serial number was corrected", () => {
  const form = report({ items: ["lock", "panel"], newLock: own, newPanel: panel, newPanelSerial: panel.sn });
  const before = bodyOf("QL1", form, options);
  enterSerial(form, "S1234567");
  // A second wrong number in a row must not replace the remembered answers with the emptied ones.
  enterSerial(form, "S123456");
  expect(form).toMatchObject({ product: {}, items: [], newLock: undefined, newPanelSerial: "" });
  enterSerial(form, "S12345678");
  // Nothing calls `takeProduct` again, so the product has to come back with the other answers.
  expect(bodyOf("QL1", form, options)).toEqual(before);
});

test("removes a product that was chosen for a barcode photo together with the photo", () => {
  const form = report({ ...unknown, target, pickedProduct: "A1", barcode: ["https://x.com/a/b.jpg"] });
  expect(bodyOf("QL1", form, options)).toMatchObject({ targetName: "A1", targetNo: "T1", qrCode: "a/b.jpg" });
  // The picked product rests on the photo, so it goes with it, and so do the repair items loaded
  // for it.
  changeBarcode(form, []);
  expect(form).toMatchObject({ pickedProduct: "", target: undefined, items: [] });
});

test("can send a stored report again unchanged", () => {
  const form = readReport(stored, target);
  expect(firstProblem(questionsOf(form, options))).toBeUndefined();
  // `toEqual` compares the whole body, so it also shows what reading and sending convert:
  // `needReplacement` 2 becomes a text, the reason type "99" a number, and the pictures lose their
  // host.
  expect(bodyOf("QL1", form, options)).toEqual({
    orderNo: "QL1",
    reportNo: "W1",
    serialNo: "S12345678",
    reasonType: "1",
    needReplacement: "2",
    specificReasonItems: '[{"type":99,"content":"进水"}]',
    programType: "4",
    repairItems: '[{"no":"lock"}]',
    targetNo: "T1",
    targetName: "A1",
    voucherContent: "a/v.jpg",
    realBuyDate: "2026-05-01",
    qrCode: "a/b.jpg",
    lockBodyInfo: JSON.stringify({ oldLock: { sn: "" }, newLock: oldLock }),
  });
  // With voucher type 1 the stored picture is not taken over as proof.
  expect(readReport({ ...stored, voucher_type: 1 }, target).voucher).toEqual([]);
  // The stored items were chosen for target T1. Under T2 none may be selected, even though T2 has
  // an item `lock` as well.
  expect(readReport(stored, { ...target, no: "T2" }).items).toEqual([]);
});
