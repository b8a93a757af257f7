import type { NumberLike } from "../../types";
import type { Flag } from "../common";

export interface OwnOrderParts {
  /** Old parts have to be sent back. */
  partsNeedReturn?: Flag;
}

export interface OrderParts extends OwnOrderParts {
  /** How many parcels belong to the order. */
  packageNum?: NumberLike;
  /** Where old parts go. */
  partsReturnInfo?: { name?: string; mobile?: string; address?: string };
}
