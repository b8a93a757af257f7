import type { ServerList } from "../../serverList";
import type { NumberLike, ServerRecord } from "../../types";

/** The door for a lock, as the customer measured it; lengths in mm. */
export interface DoorInfo {
  doorThickness?: NumberLike;
  strikeLength?: NumberLike;
  strikeWidth?: NumberLike;
  doorGap?: NumberLike;
  frontPics?: ServerList<string>;
  backPics?: ServerList<string>;
  sidePics?: ServerList<string>;
}

export interface OrderProduct extends ServerRecord {
  productCode?: string;
  productTypeName?: string;
  /** A key of the order configuration's `productTypeArr`. */
  productType?: NumberLike;
  productBrand?: string;
  productModel?: string;
  productName?: string;
  productImg?: string;
  /** How many pieces. */
  batch?: NumberLike;
  /** Where it is installed; names the product's tab. */
  安装位置?: string;
  /** The way of its parcel: "2024-05-20 09:30:00: 已签收". */
  kuaidiTrack?: ServerList<string>;
  /** What the installation asks for, and the product's measures, by name. */
  installRequires?: Record<string, string>;
  attributes?: Record<string, NumberLike>;
  doorInfo?: DoorInfo;
}
