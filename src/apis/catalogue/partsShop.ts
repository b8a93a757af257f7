import { get, post, postWithoutArgs } from "../endpoint";
import type { JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** Returns the order text with which the phone opens Alipay, for the token of a purchase. */
export const alipayPartsGetApi = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/engineerBuyParts",
  { removeIsApp: true },
);

/** Returns the shop's menu. Type 1 is packages, 2 is single parts; the side types are their names or categories. */
export const partsMallSideBarApi = postWithoutArgs<{
  types: NameByCode;
  packageSideTypes: ServerList<string>;
  partSideTypes: ServerList<string>;
}>("/tvd/apppartsmall/partsMallSideBar", { loading: true, loadingTitle: "获取中", needs: true });

export interface ShopPart {
  id: NumberLike;
  /** Name of the part. Parts of different categories can have the same name. */
  name: string;
  /** Price per piece. */
  price: NumberLike;
  count: NumberLike;
  pic?: string;
}

/** The parts of a package or category. The other fields are only set for a package. */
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
  { movesMoney: true },
);
export const wxPayPartsApi = post<PartsPurchase, { tradeNo: string; jsApiKey: string }>(
  "/tvd/apppartsmall/wxPayParts",
);

/** Starts a purchase with Alipay. Pass the token to `alipayPartsGetApi`. */
export const alipayPartsPostApi = post<PartsPurchase, { tradeNo: string; alipayToken: string }>(
  "/tvd/apppartsmall/alipayParts",
);

/** Returns the id of the purchase with this trade number, if there is one. */
export const getBuyRecordIdApi = post<{ tradeNo: string }, { id?: NumberLike }>(
  "/tvd/apppartsmall/getBuyRecordId",
);

export interface BoughtParts {
  id: NumberLike;
  create_time: string;
  /** Delivery status of the purchase, as text. */
  kuaidi_status: string;
  detail: ServerList<Pick<ShopPart, "name" | "count"> & Partial<ShopPart>>;
  /** The price that was paid. */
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
  { loading: true, loadingTitle: "获取详情中", needs: true },
);
