import type { YsProduct } from "@/apis/catalogue";

/** A lock body as entered by the engineer, with the brand's data about it. */
export interface LockBody {
  /** 0 for another brand's lock body; the other fields are then ignored. */
  isYsLock: number;
  /** The serial number that was entered, or the material number if the engineer picked the body from the list. */
  snCode: string;
  /** Name of the lock body. */
  lockInfo: string;
  skuNo?: string;
}

/**
 * The panel of the lock decides how its lock body is recorded: with `skuIsLimited` by serial number, because the brand
 * tracks each body; otherwise by material number.
 */
export type LockPanel = Pick<YsProduct, "skuNo" | "skuIsLimited">;

/**
 * Returns the serial number on a scanned label: the line with 9 or 11 characters. Lines are separated by carriage
 * returns only.
 */
export const serialOnLabel = (label: string) =>
  label.split("\r").find(({ length }) => length === 9 || length === 11);
export const NO_SERIAL_ON_LABEL = "二维码中未找到9位/11位序列号,请重试或手动输入";

export function lockBodyLine(body: LockBody, { skuIsLimited }: Pick<LockPanel, "skuIsLimited">) {
  if (!body.isYsLock || !body.snCode) return "非萤石锁体";
  return Number(skuIsLimited) ? `序列号：${body.snCode}` : `物料号：${body.skuNo || body.snCode}`;
}
