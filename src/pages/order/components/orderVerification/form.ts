import type { WriteOffInfo } from "@/apis/catalogue";
import type { OrderProduct } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { noSignature, type Signed, type SignedByCustomer } from "../../customerSignature";
import type { UsedParts } from "../usedParts";

/** The work on one product, or on the whole order if it has a single form. */
export interface Work {
  /** Whether another visit is needed. The answers are then kept for that visit. */
  isUnfinished: boolean;
  /** Answers by field name: addresses of pictures, or a single text. */
  answers: Record<string, string[]>;

  reason: string;
  explanation: string;
  /** Addresses of the photos that explain why another visit is needed. */
  feedback: string[];
}

export interface SignSheet extends SignedByCustomer {
  isNormalUse?: NumberLike;
  hasDamage?: NumberLike;
  isFinished?: NumberLike;
  isSatisfied?: NumberLike;
  /** Storage key of the signature. */
  signature?: string;
  remark?: string;
  /** Full address of the picture of the whole signed sheet. */
  sheetPic?: string;
}

export interface NewSerial {
  replaceSn: string;
  /** Address of the photo of the new serial number; at most one. */
  photo: string[];
}

/** Everything that the engineer enters on the completion page. */
export interface CompletionForm {
  /** The visit for which the form is filled in (see `visitOf`); empty until the order has been loaded. */
  visit: string;
  /** The work by product code. */
  works: Record<string, Work>;
  difficulty: string;
  /** Whether an extra fee is to be applied for: "是" or "否". */
  extraFee: string;
  selfChecked: string[];
  signed: Signed;
  signSheet: SignSheet;
  /** Picture of the site's confirmation on the partner platform. */
  envImage: string;
  /** New serial numbers by the key of the replaced device. */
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
  visit: "",
  works: {},
  difficulty: "",
  extraFee: "",
  selfChecked: [],
  signed: noSignature(),
  signSheet: {},
  envImage: "",
  serials: {},
  usedParts: { rows: [], reason: "" },
});

/** The servers' code for answers that belong to no product. */
export const NO_CODE = "default";

/** The servers' record of the completion form. */
export interface CompletionInfo extends WriteOffInfo {
  /** Whether the products are positions that the engineer measures, and adds and removes on this page. */
  measuresPlaces?: boolean;
}

/** One form to fill in: for a product, or for the whole order with its first product. */
export interface Part {
  code: string;
  product?: OrderProduct;
}

export const isByProduct = ({ multipleProductWriteOff }: WriteOffInfo) =>
  String(multipleProductWriteOff) === "1";

export function partsOf(info: CompletionInfo): Part[] {
  const products = listOf(info.productInfo);
  if (!isByProduct(info)) {
    const [product] = products;
    // A single position keeps its form when the engineer adds a second one, so the form has the position's code.
    return [{ code: (info.measuresPlaces && product?.productCode) || NO_CODE, product }];
  }
  const parts = products.map((product) => ({ code: product.productCode || NO_CODE, product }));
  // Answers are stored by code, so two products with the same code share a form.
  return parts.filter(({ code }, index) => parts.findIndex((other) => other.code === code) === index);
}

/** Returns the name of a field's row on the page, which is also the key of its saved answer. */
export const rowOf = (code: string, field: string) => `${code}-${field}`;

/**
 * Returns the product code with which a row's name begins. Codes can contain hyphens, because engineers name the places
 * that they measure: "主卧-飘窗" wins over "主卧".
 */
export const codeOfRow = (row: string, codes: string[]): string | undefined =>
  codes
    .filter((code) => row.startsWith(rowOf(code, "")))
    .toSorted((one, other) => other.length - one.length)[0];

/** Returns the row for a new serial number; `rowOf("serials", key)` is the row for its photo. */
export const numberRowOf = (key: string) => rowOf("serials", `${key}/number`);

export const serialsOf = ({ extraRenderConf }: WriteOffInfo) => {
  const conf = Array.isArray(extraRenderConf) ? undefined : extraRenderConf;
  const serials = conf?.["ruzuva-sns"];
  return Object.entries(!serials || Array.isArray(serials) ? {} : serials);
};

export const selfChecksOf = ({ finishSelfCheck }: WriteOffInfo): Record<string, string> =>
  Array.isArray(finishSelfCheck) ? {} : (finishSelfCheck ?? {});
