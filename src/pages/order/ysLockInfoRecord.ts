import type { YsLockPart, YsLockRecord, YsLockReport, YsProduct } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { Question } from "@/pages/common/forms/formCheck";
import type { LockBody } from "./lockBody";

/** What the engineer enters about one lock of the order, beginning with the panel's serial number. */
export interface LockEntry {
  serial: string;
  /** 0 if some parts of the lock can't be installed as delivered. */
  canInstall: number;
  badParts: YsLockPart[];
  body?: LockBody;
  /**
   * The answers for the serial number that was entered before. They return if the engineer corrects the number to that one.
   */
  last?: LockEntry;
}

export interface Lock extends LockEntry {
  /** What the brand knows about the panel. Undefined until its serial number was found. */
  panel?: YsProduct;
}

export const emptyLock = (): LockEntry => ({ serial: "", canInstall: 1, badParts: [], body: undefined });

/**
 * Changes the serial number of a panel. The answers belong to the panel, but are kept: after a wrong key, the engineer
 * corrects the number and finds them again.
 */
export function enterSerial(lock: LockEntry, serial: string) {
  if (serial === lock.serial) return;
  const { last, ...entry } = lock;
  const hasAnswers = Boolean(entry.body) || entry.badParts.length > 0 || entry.canInstall !== 1;
  const kept = hasAnswers ? entry : last;
  Object.assign(lock, emptyLock(), { serial, ...(kept?.serial === serial && kept), last: kept });
}

/** Returns whether the lock body has to be entered. Locks that were shipped assembled already include it. */
export const needsBody = ({ panel }: Pick<Lock, "panel">) => Number(panel?.sendByPart) === 1;

export function lockFrom(record: YsLockRecord): LockEntry {
  const { sn, lockCanInstall, cannotInstallPart, isYsLock, lockSnInfo } = record;
  const lock = {
    serial: sn,
    canInstall: Number(lockCanInstall),
    badParts: listOf(cannotInstallPart),
    body: undefined,
  };
  if (!lockSnInfo) return lock;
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
        answer: lock.serial,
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
  const { serial, canInstall, badParts, body } = lock;
  const report = { panelSn: serial, lockCanInstall: canInstall };
  if (!needsBody(lock)) return report;
  if (canInstall === 1) return { ...report, partsInfo: [{ sn: "", ...bodyReport(lock) }] };
  const partsInfo = badParts.map((part) => ({
    cannotInstallPart: part,
    ...(part === "panel" && body?.isYsLock ? { sn: serial } : bodyReport(lock)),
  }));
  return { ...report, partsInfo };
}
