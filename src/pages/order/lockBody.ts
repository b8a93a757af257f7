import type { YsProduct } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";

/** A lock body as the engineer has entered it, with what the brand's records say of it. */
export interface LockBody {
  /** 0: another brand's; nothing else counts then. */
  isYsLock: number;
  /** What he entered: the serial number, or the material number where he picked the body from the list. */
  snCode: string;
  /** Its name. */
  lockInfo: string;
  skuNo?: string;
  skuName?: string;
  name?: string;
  sn?: string;
}

/** The panel that decides how its lock body is recorded. */
export interface LockPanel extends Pick<YsProduct, "skuNo"> {
  /** The brand tracks each lock body by its own serial number; others go by their material number. */
  skuIsLimited?: Flag;
}

/** The serial number on a scanned label, whose lines end with a carriage return alone. */
export const serialOnLabel = (label: string) =>
  label.split("\r").find(({ length }) => length === 9 || length === 11);

export function lockBodyLine(body: LockBody | undefined, { skuIsLimited }: Pick<LockPanel, "skuIsLimited">) {
  if (!body?.isYsLock || !body.snCode) return "非萤石锁体";
  return Number(skuIsLimited) ? `序列号：${body.snCode}` : `物料号：${body.skuNo || body.snCode}`;
}
