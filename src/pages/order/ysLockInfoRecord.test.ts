import { expect, test } from "vitest";
import type { YsLockRecord, YsLockReport, YsProduct } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import { lockBodyLine, serialOnLabel, type LockBody } from "./lockBody";
import { emptyLock, enterSerial, lockFrom, lockQuestions, lockReport, type Lock } from "./ysLockInfoRecord";

const shippedInParts: YsProduct = {
  sn: "YSM100001",
  skuNo: "101",
  name: "M1",
  sendByPart: "1",
  skuIsLimited: 0,
};
const tracked: YsProduct = { ...shippedInParts, skuIsLimited: "1" };
const shippedAssembled: YsProduct = { ...shippedInParts, sendByPart: 2 };

const kind = { skuNo: "201", skuName: "6068" };
const body: LockBody = { isYsLock: 1, snCode: "YSL100001", lockInfo: "6068", ...kind };
const otherBrand: LockBody = { isYsLock: 0, snCode: "", lockInfo: "" };

const lock = (panel: YsProduct, more: Partial<Lock> = {}): Lock => ({
  ...emptyLock(),
  serial: "YSM100001",
  panel,
  ...more,
});

test.each([
  ["abc\rYSM100001", "YSM100001"],
  ["abcdef\r12345678901\r123456789", "12345678901"],
  ["abc\nYSM100001", undefined],
  ["YSM1000012", undefined],
])("finds the serial number on the label %j: %s", (label, serial) => {
  expect(serialOnLabel(label)).toBe(serial);
});

test.each<[YsLockReport["partsInfo"], Lock]>([
  [undefined, lock(shippedAssembled, { canInstall: 0 })],
  [[{ sn: "", ...kind }], lock(shippedInParts, { body })],
  [[{ sn: "YSL100001" }], lock(tracked, { body })],
  [[{ sn: "" }], lock(tracked, { body: otherBrand })],
  [
    [
      { cannotInstallPart: "lock", ...kind },
      { cannotInstallPart: "panel", sn: "YSM100001" },
    ],
    lock(shippedInParts, { canInstall: 0, badParts: ["lock", "panel"], body }),
  ],
  [
    [{ cannotInstallPart: "lock", sn: "YSL100001" }],
    lock(tracked, { canInstall: 0, badParts: ["lock"], body }),
  ],
  [
    [{ cannotInstallPart: "panel", sn: "" }],
    lock(shippedInParts, { canInstall: 0, badParts: ["panel"], body: otherBrand }),
  ],
])("reports the parts of a lock as %j", (partsInfo, entered) => {
  expect(lockReport(entered).partsInfo).toEqual(partsInfo);
});

test.each<[string | undefined, Lock]>([
  ["第2组请输入面板序列号", emptyLock()],
  ['第2组请输入正确面板序列号，并点击"立即查询"', { ...emptyLock(), serial: "YSM100001" }],
  ["第2组请勾选不可安装配件", lock(shippedInParts, { canInstall: 0, body })],
  ["第2组请录入锁体信息", lock(shippedInParts)],
  [undefined, lock(shippedInParts, { body: otherBrand })],
  [undefined, lock(shippedAssembled, { canInstall: 0 })],
])("reports what is missing for the second lock: %s", (message, second) => {
  expect(firstProblem(lockQuestions([lock(shippedAssembled), second]))?.message).toBe(message);
});

test.each<[string | undefined, Partial<YsLockRecord>, YsProduct]>([
  ["序列号：YSL100001", { lockSnInfo: { lockSn: "YSL100001", lockSkuNo: "201" } }, tracked],
  ["序列号：201", { lockSnInfo: { lockSn: "other_brand", lockSkuNo: "201" } }, tracked],
  ["物料号：201", { lockSnInfo: { lockSn: "YSL100001", lockSkuNo: "201" } }, shippedInParts],
  ["非萤石锁体", { isYsLock: "0", lockSnInfo: { lockSn: "other_brand" } }, shippedInParts],
  [undefined, { lockSnInfo: null }, shippedInParts],
])("shows a recorded lock body as %s", (line, recorded, panel) => {
  const record = { sn: "YSM100001", lockCanInstall: "1", isYsLock: "1", ...recorded };
  const { body: found, canInstall } = lockFrom(record);
  expect(found && lockBodyLine(found, panel)).toBe(line);
  expect(canInstall).toBe(1);
});

test("keeps the answers about a panel while its serial number is corrected, but not for another panel", () => {
  const answers = { canInstall: 0, badParts: ["lock" as const], body };
  const entry = { ...emptyLock(), serial: "YSM100001", ...answers };
  for (const typed of ["YSM10000", "YSM1000", "YSM10000"]) enterSerial(entry, typed);
  expect(entry).toMatchObject({ canInstall: 1, badParts: [], body: undefined });
  enterSerial(entry, "YSM100001");
  expect(entry).toMatchObject(answers);
  enterSerial(entry, "YSM100002");
  expect(entry).toMatchObject({ canInstall: 1, badParts: [], body: undefined });
});
