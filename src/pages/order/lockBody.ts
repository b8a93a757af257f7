import type { YsProduct } from "@/apis/catalogue";

/** A lock body as the engineer has entered it, with what the brand's records say of it. */
export interface LockBody {
  /** 0: another brand's; nothing else counts then. */
  isYsLock: number;
  /** What he entered: the serial number, or the material number where he picked the body from the list. */
  snCode: string;
  /** Its name. */
  lockInfo: string;
  skuNo?: string;
}

/**
 * The panel that decides how its lock body is recorded. Where `skuIsLimited`, the brand tracks each lock body by its own
 * serial number; others go by their material number.
 */
export type LockPanel = Pick<YsProduct, "skuNo" | "skuIsLimited">;

/** The serial number on a scanned label, whose lines end with a carriage return alone. */
export const serialOnLabel = (label: string) =>
  label.split("\r").find(({ length }) => length === 9 || length === 11);
export const NO_SERIAL_ON_LABEL = "二维码中未找到9位/11位序列号,请重试或手动输入";

export function lockBodyLine(body: LockBody, { skuIsLimited }: Pick<LockPanel, "skuIsLimited">) {
  if (!body.isYsLock || !body.snCode) return "非萤石锁体";
  return Number(skuIsLimited) ? `序列号：${body.snCode}` : `物料号：${body.skuNo || body.snCode}`;
}
