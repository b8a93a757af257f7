import { post, postBare } from "../endpoint";
import type { JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

interface Id {
  id: NumberLike;
}

/** Type 1 is packages, 2 single parts; side types are package or category names. */
export const partsMallSideBarApi = postBare<{
  types: NameByCode;
  packageSideTypes: ServerList<string>;
  partSideTypes: ServerList<string>;
}>("/tvd/apppartsmall/partsMallSideBar", { loading: true, loadingTitle: "获取中" });

export interface ShopPart extends ServerRecord {
  id: NumberLike;
  name: string;
  price: NumberLike;
  count: NumberLike;
}

/** The last three only for a package. */
export interface ShopShelf {
  detail: ServerList<ShopPart>;
  count?: NumberLike;
  totalAmount?: NumberLike;
  packageId?: NumberLike;
}

export const getPartsMallDetailApi = post<{ type: 1 | 2; sideType: string }, ShopShelf>(
  "/tvd/apppartsmall/getPartsMallDetail",
  { loading: true, loadingTitle: "获取中" },
);

// Buying

export interface PartsPurchase {
  moneyToPay: NumberLike;
  parts: JsonText<{ id: NumberLike; count: NumberLike }[]>;
  addressId: NumberLike;
}

export const buyPartsConfigApi = postBare<{ balance: NumberLike }>("/tvd/apppartsmall/buyPartsConfig");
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
export const partBuyRecordsApi = postBare<ServerList<ServerRecord & Id>>("/tvd/apppartsmall/partBuyRecords", {
  loading: true,
  loadingTitle: "获取中",
});
export const partBuyRecordDetailApi = post<
  Id,
  ServerRecord & { detail: ServerList<ServerRecord>; kuaidiNo?: string }
>("/tvd/apppartsmall/partBuyRecordDetail", { loading: true, loadingTitle: "获取详情中" });

// Delivery addresses

export interface DeliveryAddress {
  id: NumberLike;
  name: string;
  mobile: string;
  city: string;
  address: string;
  /** 1: the usual one. */
  default?: NumberLike;
}

export const addressListApi = post<void, ServerList<DeliveryAddress>>("/tvd/apppartsmall/addressList", {
  loading: true,
  loadingTitle: "获取中",
});

/** Without an id it adds an address. */
export const editAddressApi = post<
  Pick<DeliveryAddress, "name" | "mobile" | "city" | "address"> & Partial<Id>
>("/tvd/apppartsmall/editAddress", { loading: true, loadingTitle: "设置中" });
export const setDefaultAddressApi = post<Id>("/tvd/apppartsmall/setDefaultAddress", {
  loading: true,
  loadingTitle: "设置中",
});
export const deleteAddressApi = post<Id>("/tvd/apppartsmall/deleteAddress", {
  loading: true,
  loadingTitle: "删除中",
});

export interface ParsedAddress {
  name?: string;
  phone?: string;
  address_components: { province: string; city: string; district: string; address: string };
}

/** Takes a pasted text apart. */
export const addressResolutionApi = post<{ address: string }, { result: ParsedAddress }>(
  "/tvd/apppartsmall/addressResolution",
  { loading: true, loadingTitle: "识别中" },
);

// The engineer's stock, and what he used on orders

export const engineerPartsApi = postBare<ServerList<{ name: string; pic: string; count: NumberLike }>>(
  "/tvd/apppartsmall/engineerParts",
  { loading: true, loadingTitle: "获取中" },
);
export const extraPartsInfoApi = postBare<ServerList<{ name: string; count: NumberLike }>>(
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

export const writeOffPartsConfigApi = postBare<PartsStock>("/tvd/apppartsmall/writeOffPartsConfig", {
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
  status: NumberLike;
  refuseReason?: string;
  writeOffTime: string;
  totalPrice: NumberLike;
  detail: ServerList<ServerRecord>;
}

export const partUseRecordsApi = postBare<ServerList<PartsUse>>("/tvd/apppartsmall/partUseRecords", {
  loading: true,
  loadingTitle: "获取中",
});
