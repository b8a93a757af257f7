import type { NumberLike } from "../../types";
import type { Flag } from "../common";

export interface OwnOrderParts {
  /** The engineer has to send old parts back. */
  partsNeedReturn?: Flag;
}

export interface OrderParts extends OwnOrderParts {
  /** Number of parcels with the customer's goods. */
  packageNum?: NumberLike;
  /** "未到货", "运输中", "已到货" or another state that the courier reports. */
  logisticsState?: string;
  logisticsUpdateTime?: string;
  estimatedDeliveryDay?: string;
  /** Where to send the old parts. */
  partsReturnInfo?: { name?: string; mobile?: string; address?: string };
}
