import type { NumberLike } from "../../types";
import type { Flag } from "../common";

export interface OwnOrderParts {
  /** Old parts have to be sent back. */
  partsNeedReturn?: Flag;
}

export interface OrderParts extends OwnOrderParts {
  /** How many parcels belong to the order. */
  packageNum?: NumberLike;
  /** "未到货", "运输中", "已到货" or another one of the carrier's. */
  logisticsState?: string;
  logisticsUpdateTime?: string;
  estimatedDeliveryDay?: string;
  /** Where old parts go. */
  partsReturnInfo?: { name?: string; mobile?: string; address?: string };
}
