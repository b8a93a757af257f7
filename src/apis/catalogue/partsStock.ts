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
  /** No other of its category has it. */
  name: string;
  count: NumberLike;
  /** Of one piece. */
  price: NumberLike;
}

/** The engineer's stock by category. */
export type PartsStock = Record<string, ServerList<StockPart>>;

export const writeOffPartsConfigApi = postWithoutArgs<PartsStock>("/tvd/apppartsmall/writeOffPartsConfig", {
  loading: true,
  loadingTitle: "获取数据中",
});

export interface UsedParts {
  reason: string;
  /** `pic` is one or more object keys, joined by commas. */
  parts: { name: string; type: string; count: NumberLike; pic: string }[];
}

export const applyPartFeeApi = post<{ orderNo: string; useParts: JsonText<UsedParts> }>(
  "/tvd/apppartsmall/applyPartFee",
  { loading: true, loadingTitle: "提交中" },
);

export interface PartsUse {
  order_no: string;
  /** How far the review is, in words. */
  status: string;
  refuseReason?: string;
  /** Why the parts were needed. */
  reason?: string;
  /** When the order was completed. */
  writeOffTime: string;
  totalPrice: NumberLike;
  /** `pic` is an address here. */
  detail: ServerList<Partial<UsedParts["parts"][number]>>;
}

export const partUseRecordsApi = postWithoutArgs<ServerList<PartsUse>>("/tvd/apppartsmall/partUseRecords", {
  loading: true,
  loadingTitle: "获取中",
});
