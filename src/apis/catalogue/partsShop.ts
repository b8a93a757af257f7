import { get, post, postWithoutArgs } from "../endpoint";
import type { JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

// Paying with Alipay: the token of a purchase becomes the order text for the phone's payment call

export const alipayPartsGetApi = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/engineerBuyParts",
  { removeIsApp: true },
);

/** Type 1 is packages, 2 single parts; side types are package or category names. */
export const partsMallSideBarApi = postWithoutArgs<{
  types: NameByCode;
  packageSideTypes: ServerList<string>;
  partSideTypes: ServerList<string>;
}>("/tvd/apppartsmall/partsMallSideBar", { loading: true, loadingTitle: "获取中" });

export interface ShopPart {
  id: NumberLike;
  /** No other of its category has it. */
  name: string;
  /** Of one piece. */
  price: NumberLike;
  count: NumberLike;
  pic?: string;
}

/** The last three only for a package. */
export interface ShopShelf {
  detail: ServerList<ShopPart>;
  count?: NumberLike;
  totalAmount?: NumberLike;
  packageId?: NumberLike;
}

export const getPartsMallDetailApi = post<{ type: NumberLike; sideType?: string }, ShopShelf>(
  "/tvd/apppartsmall/getPartsMallDetail",
  { loading: true, loadingTitle: "获取中" },
);

export interface PartsPurchase {
  moneyToPay: NumberLike;
  parts: JsonText<{ id: NumberLike; count: NumberLike }[]>;
  addressId: NumberLike;
}

export const buyPartsConfigApi = postWithoutArgs<{ balance: NumberLike }>("/tvd/apppartsmall/buyPartsConfig");
export const buyPartsByBalanceApi = post<PartsPurchase, { tradeNo: string }>(
  "/tvd/apppartsmall/buyPartsByBalance",
);
export const wxPayPartsApi = post<PartsPurchase, { tradeNo: string; jsApiKey: string }>(
  "/tvd/apppartsmall/wxPayParts",
);

/** `alipayPartsGetApi` makes the payment's order text of the token. */
export const alipayPartsPostApi = post<PartsPurchase, { tradeNo: string; alipayToken: string }>(
  "/tvd/apppartsmall/alipayParts",
);

/** The purchase that a trade number belongs to. */
export const getBuyRecordIdApi = post<{ tradeNo: string }, { id?: NumberLike }>(
  "/tvd/apppartsmall/getBuyRecordId",
);

export interface BoughtParts {
  id: NumberLike;
  create_time: string;
  /** How far the courier is, in words. */
  kuaidi_status: string;
  detail: ServerList<Pick<ShopPart, "name" | "count"> & Partial<ShopPart>>;
  /** What was paid. */
  amount?: NumberLike;
  count: NumberLike;
  tradeNo?: string;
  kuaidiNo?: string;
}

export const partBuyRecordsApi = postWithoutArgs<ServerList<BoughtParts>>(
  "/tvd/apppartsmall/partBuyRecords",
  {
    loading: true,
    loadingTitle: "获取中",
  },
);
export const partBuyRecordDetailApi = post<{ id: NumberLike }, BoughtParts>(
  "/tvd/apppartsmall/partBuyRecordDetail",
  { loading: true, loadingTitle: "获取详情中" },
);
