import type { NumberLike, ServerRecord } from "../../types";

export interface OrderProduct extends ServerRecord {
  productCode?: string;
  productTypeName?: string;
  productImg?: string;
  /** How many pieces. */
  batch?: NumberLike;
  /** Where it is installed; names the product's tab. */
  安装位置?: string;
  /** The way of its parcel, line by line. */
  kuaidiTrack?: ServerRecord[];
  /** Door measurements that the customer sent in. */
  doorInfo?: ServerRecord;
}
