// Other movements between an engineer's wallet and the platform: neither orders nor withdrawals.
import { money } from "@/common/money";
import type { NumberLike } from "@/apis/types";
import type { Engineer } from "../engineers";
import { slice } from "../slice";
import type { World } from "../world";
import { sumOf } from "./amounts";

interface Booking {
  readonly name: string;
  /** In yuan; negative if the engineer has paid, positive if they have received money. */
  readonly amount: string;
  readonly at: Date;
}

export const bookingsOf = slice<Engineer, { list: Booking[] }>(() => ({ list: [] }));

/** Name of refunded deposits. They are the engineer's own money, so withdrawing them is free of tax. */
export const DEPOSIT_REFUND = "保证金退还";

export const sumOfBookings = (engineer: Engineer) => sumOf(bookingsOf(engineer).list);

export const book = (world: World, engineer: Engineer, name: string, amount: NumberLike) =>
  void bookingsOf(engineer).list.push({ name, amount: money(amount), at: world.now() });
