import type { WriteOffInfo } from "@/apis/catalogue";
import type { OrderProduct } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import type { UsedParts } from "../usedParts";

/** The work on one product, or on the whole order where it has one form. */
export interface Work {
  /** Another visit is needed; the answers below then wait for it. */
  isUnfinished: boolean;
  /** By field name: addresses of pictures, or one text. */
  answers: Record<string, string[]>;

  reason: string;
  explanation: string;
  /** Addresses. */
  feedback: string[];
}

export interface SignSheet {
  isNormalUse?: NumberLike;
  hasDamage?: NumberLike;
  isFinished?: NumberLike;
  isSatisfied?: NumberLike;
  /** Object key. */
  signature?: string;
  remark?: string;
  /** Address. */
  sheetPic?: string;
}

/** The customer's signature: its object key, and its address where one is known. */
export interface Signed {
  key: string;
  url: string;
}

export interface NewSerial {
  replaceSn: string;
  /** Address of the one photo. */
  photo: string[];
}

/** All that the engineer enters on the completion page. */
export interface CompletionForm {
  /** By product code. */
  works: Record<string, Work>;
  difficulty: string;
  /** Whether an extra fee is to be applied for: "是" or "否". */
  extraFee: string;
  selfChecked: string[];
  signed: Signed;
  signSheet: SignSheet;
  /** Picture of the partner platform's confirmation of the surroundings. */
  envImage: string;
  /** By the key of the replaced one. */
  serials: Record<string, NewSerial>;
  usedParts: UsedParts;
}

export const emptyWork = (isUnfinished = false): Work => ({
  isUnfinished,
  answers: {},
  reason: "",
  explanation: "",
  feedback: [],
});

export const emptyForm = (): CompletionForm => ({
  works: {},
  difficulty: "",
  extraFee: "",
  selfChecked: [],
  signed: { key: "", url: "" },
  signSheet: {},
  envImage: "",
  serials: {},
  usedParts: { rows: [], reason: "" },
});

/** The servers file what belongs to no product under it. */
export const NO_CODE = "default";

/** One form to fill: for each product, or for the whole order with its first product. */
export interface Part {
  code: string;
  product?: OrderProduct;
}

export const isByProduct = ({ multipleProductWriteOff }: WriteOffInfo) =>
  String(multipleProductWriteOff) === "1";

export function partsOf(info: WriteOffInfo): Part[] {
  const products = listOf(info.productInfo);
  if (!isByProduct(info)) return [{ code: NO_CODE, product: products[0] }];
  const parts = products.map((product) => ({ code: product.productCode || NO_CODE, product }));
  // Answers are filed by code: two products of one code have one form.
  return parts.filter(({ code }, index) => parts.findIndex((other) => other.code === code) === index);
}

/** The name of a field's row on the page, and the key of its saved answer. */
export const rowOf = (code: string, field: string) => `${code}-${field}`;

/**
 * Finds the product code that a row or a saved answer's key begins with. Engineers name the places that they measure,
 * so a code can contain hyphens: "主卧-飘窗" wins over "主卧".
 */
export const codeOfRow = (row: string, codes: string[]): string | undefined =>
  codes
    .filter((code) => row.startsWith(rowOf(code, "")))
    .toSorted((one, other) => other.length - one.length)[0];

/** The row that asks for a new serial number; `rowOf("serials", key)` asks for its photo. */
export const numberRowOf = (key: string) => rowOf("serials", `${key}/number`);

export const serialsOf = ({ extraRenderConf }: WriteOffInfo) => {
  const conf = Array.isArray(extraRenderConf) ? undefined : extraRenderConf;
  const serials = conf?.["ruzuva-sns"];
  return Object.entries(!serials || Array.isArray(serials) ? {} : serials);
};

export const selfChecksOf = ({ finishSelfCheck }: WriteOffInfo): Record<string, string> =>
  Array.isArray(finishSelfCheck) ? {} : (finishSelfCheck ?? {});
