import type { ServerList } from "../../serverList";
import type { NumberLike, ServerRecord } from "../../types";

/** The door that a lock is for, as measured by the customer. Lengths in mm. */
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
  /** Number of pieces. */
  batch?: NumberLike;
  /** Where the product is installed. This is also the title of its tab. */
  安装位置?: string;
  /** Tracking messages of the parcel, such as "2024-05-20 09:30:00: 已签收". */
  kuaidiTrack?: ServerList<string>;
  /** Requirements of the installation, by name. */
  installRequires?: Record<string, string>;
  /** Measures of the product, by name. */
  attributes?: Record<string, NumberLike>;
  doorInfo?: DoorInfo;
}
