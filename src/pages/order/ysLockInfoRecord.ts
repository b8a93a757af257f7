import type { YsLockPart, YsLockRecord, YsLockReport, YsProduct } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { Question } from "@/pages/common/forms/formCheck";
import type { LockBody } from "./lockBody";

/**
 * One lock of the order. The engineer enters `snCode`, the panel's serial number, first; the other fields follow once
 * the panel was found.
 */
export interface Lock {
  snCode: string;
  panel?: YsProduct;
  /** 0 if some parts of the lock can't be installed as delivered. */
  canInstall: number;
  badParts: YsLockPart[];
  body?: LockBody;
}

export const emptyLock = (): Lock => ({ snCode: "", canInstall: 1, badParts: [] });

/** Returns whether the lock body has to be entered. Locks that were shipped assembled already include it. */
export const needsBody = ({ panel }: Lock) => Number(panel?.sendByPart) === 1;

/** Returns a recorded lock, with the brand's current data about its panel. */
export function lockFrom(record: YsLockRecord, panel?: YsProduct): Lock {
  const { sn, lockCanInstall, cannotInstallPart, isYsLock, lockSnInfo } = record;
  const lock = {
    snCode: sn,
    panel,
    canInstall: Number(lockCanInstall),
    badParts: listOf(cannotInstallPart),
  };
  if (!panel || !lockSnInfo) return lock;
  const { lockSn = "", lockSkuNo = "", lockSkuName = "" } = lockSnInfo;
  const ownSn = lockSn === "other_brand" ? "" : lockSn;
  const isYs = Number(isYsLock) ? 1 : 0;
  const body = {
    isYsLock: isYs,
    snCode: ownSn || (isYs ? lockSkuNo : ""),
    lockInfo: lockSkuName,
    skuNo: lockSkuNo,
  };
  return { ...lock, body };
}

export const lockQuestions = (locks: Lock[]): Question[] =>
  locks.flatMap((lock, index) => {
    const group = `第${index + 1}组`;
    return [
      {
        name: `panel${index}`,
        answer: lock.snCode,
        missing: `${group}请输入面板序列号`,
        wrong: !lock.panel && `${group}请输入正确面板序列号，并点击"立即查询"`,
      },
      {
        name: `badParts${index}`,
        answer: lock.badParts,
        missing: needsBody(lock) && lock.canInstall !== 1 && `${group}请勾选不可安装配件`,
      },
      {
        name: `body${index}`,
        answer: lock.body,
        missing: needsBody(lock) && `${group}请录入锁体信息`,
      },
    ];
  });

/**
 * Returns the lock body for the report: its serial number if the brand tracks each one, otherwise its model. Lock
 * bodies of other brands are left empty.
 */
function bodyReport({ panel, body }: Lock) {
  if (!body?.isYsLock) return { sn: "" };
  return Number(panel?.skuIsLimited) ? { sn: body.snCode } : { skuNo: body.skuNo, skuName: body.lockInfo };
}

export function lockReport(lock: Lock): YsLockReport {
  const { snCode, canInstall, badParts, body } = lock;
  const report = { panelSn: snCode, lockCanInstall: canInstall };
  if (!needsBody(lock)) return report;
  if (canInstall === 1) return { ...report, partsInfo: [{ sn: "", ...bodyReport(lock) }] };
  const partsInfo = badParts.map((part) => ({
    cannotInstallPart: part,
    ...(part === "panel" && body?.isYsLock ? { sn: snCode } : bodyReport(lock)),
  }));
  return { ...report, partsInfo };
}
