// Parts of the engineer's own stock that were used on an order: what can be entered, what is paid, and what is sent.
import type { PartsStock, PartsUse, StockPart, UsedParts as SentParts } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { money } from "@/common/money";
import { getObject, textToCompare } from "@/common/utils/files";
import { accMul } from "@/common/utils/numbers";
import { isMissing } from "@/pages/common/forms/formCheck";

export interface UsedPart {
  /** Identifies the row in the form. */
  id: string;
  /** Addresses of the photos that prove the use of the part. */
  images: string[];
  partsInfo: [kind: string, model: string] | [];
  count: NumberLike;
}

export interface UsedParts {
  rows: UsedPart[];
  /** Why parts were used: one reason for all rows. */
  reason: string;
}

export const newPart = (id = String(Date.now())): UsedPart => ({ id, images: [], partsInfo: [], count: 1 });

/** Returns the name of a part's form field. Its unsent photos are stored under the same name. */
export const partField = (id: string, field: "images" | "partsInfo" | "count") => `parts-${id}-${field}`;
export const REASON_FIELD = "parts-reason";

export const stockedPart = (stock: PartsStock, [kind = "", model]: UsedPart["partsInfo"]) =>
  listOf(stock[kind]).find(({ name }) => name === model);

const left = (part?: StockPart) => Number(part?.count ?? 0);

/** Returns the keys of pictures, whose addresses or keys are separated by commas. */
const keysOf = (pictures: string) => pictures.split(",").map(getObject).join(",");

/** Returns whether the servers have a new record of the parts that were sent. They may leave out fields. */
export function isNewUse({ parts }: SentParts, before: PartsUse[], now: PartsUse[]): boolean {
  const isSent = ({ name, count, pic }: Partial<SentParts["parts"][number]>) =>
    parts.some(
      (part) =>
        part.name === (name ?? part.name) &&
        Number(part.count) === Number(count ?? part.count) &&
        part.pic === keysOf(pic || part.pic),
    );
  const known = before.map(textToCompare);
  return now.some((use) => !known.includes(textToCompare(use)) && listOf(use.detail).every(isSent));
}

/** Limits the counts to the engineer's stock. `shortage` is the message if a count was too high. */
export function withinStock(rows: UsedPart[], stock: PartsStock): { rows: UsedPart[]; shortage?: string } {
  const isShort = ({ partsInfo, count }: UsedPart) =>
    partsInfo.length > 0 && Number(count) > left(stockedPart(stock, partsInfo));
  const short = rows.find(isShort);
  if (!short) return { rows };
  return {
    rows: rows.map((row) =>
      isShort(row) ? { ...row, count: left(stockedPart(stock, row.partsInfo)) } : row,
    ),
    shortage: `${short.partsInfo[1]}库存不足,当前库存${left(stockedPart(stock, short.partsInfo))}`,
  };
}

/** Yuan that the engineer is paid for each used piece, in addition to its price. */
const EXTRA_PER_PIECE = 3;

/** Prices may have more than two decimals, and only the sum is rounded, so it is calculated in hundredths of a cent. */
const UNITS_PER_YUAN = 10_000;

/**
 * Returns what the engineer is paid for the parts. The first row without a part and all rows below it don't count yet.
 */
export function partsFee(rows: UsedPart[], stock: PartsStock): string {
  const open = rows.findIndex(({ partsInfo }) => !partsInfo.length);
  const counted = open < 0 ? rows : rows.slice(0, open);
  const units = counted.map(({ partsInfo, count }) => {
    const part = stockedPart(stock, partsInfo);
    if (!part) return 0;
    const price = accMul(part.price, UNITS_PER_YUAN) + EXTRA_PER_PIECE * UNITS_PER_YUAN;
    return Math.round(price) * Number(count);
  });
  return money(units.reduce((sum, one) => sum + one, 0) / UNITS_PER_YUAN);
}

/** Fills the form from a refused record, so that the engineer only has to correct it. */
export const usedPartsIn = ({ detail, reason = "" }: PartsUse): UsedParts => ({
  rows: listOf(detail).map(({ type, name, count = 1, pic = "" }, place) => ({
    id: String(place + 1),
    images: pic.split(",").filter(Boolean),
    partsInfo: type && name ? [type, name] : [],
    count,
  })),
  reason,
});

/**
 * Joins rows with the same photos, which are about the same part: a refused application, and the entries that it was sent
 * from if its answer was lost. The later row has the newer entries.
 */
export function joinRepeated(rows: UsedPart[]): UsedPart[] {
  const joined = new Map<string, UsedPart>();
  for (const row of rows) {
    const photos = keysOf(row.images.join(",")) || row.id;
    joined.set(photos, { ...row, id: joined.get(photos)?.id ?? row.id });
  }
  return [...joined.values()];
}

/** Returns the first missing answer and the field that asks for it. */
export function partsProblem({ rows, reason }: UsedParts): { row: string; message: string } | undefined {
  for (const [index, { id, images, partsInfo, count }] of rows.entries()) {
    const problem = (field: Parameters<typeof partField>[1], message: string) => ({
      row: partField(id, field),
      message: `第${index + 1}个的${message}`,
    });
    if (!images.length) return problem("images", "证明照片未上传");
    if (!partsInfo.length) return problem("partsInfo", "使用配件未选择");
    if (!Number(count)) return problem("count", "配件个数未输入");
  }
  return rows.length && isMissing(reason) ? { row: REASON_FIELD, message: "请输入配件使用原因" } : undefined;
}

/** Converts the parts for the servers; an empty record if none were used. */
export function partsRecord({ rows, reason }: UsedParts): SentParts | Record<string, never> {
  if (!rows.length) return {};
  const parts = rows.map(({ partsInfo: [type = "", name = ""], count, images }) => ({
    name,
    type,
    count,
    pic: images.map(getObject).join(","),
  }));
  return { reason, parts };
}
