import { post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export const engineerPartsApi = postWithoutArgs<ServerList<{ name: string; pic: string; count: NumberLike }>>(
  "/tvd/apppartsmall/engineerParts",
  { loading: true, loadingTitle: "获取中" },
);
export const extraPartsInfoApi = postWithoutArgs<ServerList<{ name: string; count: NumberLike }>>(
  "/tvd/apppartsmall/extraPartsInfo",
);

export interface StockPart {
  /** Name of the part. Parts of different categories can have the same name. */
  name: string;
  count: NumberLike;
  /** Price per piece. */
  price: NumberLike;
}

/** The parts that the engineer has in stock, by category. */
export type PartsStock = Record<string, ServerList<StockPart>>;

export const writeOffPartsConfigApi = postWithoutArgs<PartsStock>("/tvd/apppartsmall/writeOffPartsConfig", {
  loading: true,
  loadingTitle: "获取数据中",
});

export interface UsedParts {
  reason: string;
  /** The used parts. `pic` contains object keys, joined by commas. */
  parts: { name: string; type: string; count: NumberLike; pic: string }[];
}

export const applyPartFeeApi = post<{ orderNo: string; useParts: JsonText<UsedParts> }>(
  "/tvd/apppartsmall/applyPartFee",
  { loading: true, loadingTitle: "提交中" },
);

export interface PartsUse {
  order_no: string;
  /** State of the platform's review of the used parts, as text. */
  status: string;
  refuseReason?: string;
  /** Why the parts were needed. */
  reason?: string;
  /** When the order was completed. */
  writeOffTime: string;
  totalPrice: NumberLike;
  /** The used parts. Here, `pic` is an address. */
  detail: ServerList<Partial<UsedParts["parts"][number]>>;
}

export const partUseRecordsApi = postWithoutArgs<ServerList<PartsUse>>("/tvd/apppartsmall/partUseRecords", {
  loading: true,
  loadingTitle: "获取中",
});
