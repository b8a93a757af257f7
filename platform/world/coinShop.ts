// The shop for Brelo coins: goods at a fixed price, and draws.
import { refuse } from "../refusal";
import { coinsOf, otherMoves } from "./coins";
import type { Engineer } from "./engineers";
import { GRID } from "./prizes";
import { slice } from "./slice";
import { timeText } from "./times";
import type { World } from "./world";

export const DRAW_PRICE = 100;

export const coinShop = slice<World, { goods: CoinGood[]; nextDraw?: string }>(() => ({
  goods: [
    { name: "折叠雨伞", price: 600, left: 35, picture: "umbrella" },
    { name: "活动扳手", price: 900, left: 12, picture: "wrench" },
    { name: "夏季工服", price: 1500, left: 0, picture: "shirt" },
    { name: "上门工具箱", price: 2800, left: 8, picture: "toolbox" },
    { name: "电动螺丝刀", price: 3600, left: 3, picture: "screwdriver" },
    { name: "智能门锁", price: 28000, left: 1, picture: "lock" },
  ],
}));

interface CoinGood {
  name: string;
  price: number;
  /**
   * Pieces in stock. At 0 the good stays in the list, but `exchangeGood` refuses it.
   */
  left: number;
  /** Name of a picture in `platform/prizes`. */
  picture: string;
}

type Way = "exchange" | "lottery";

/** An engineer's purchases, newest first. */
const purchases = slice<Engineer, { way: Way; goodName: string; coin: number; at: Date }[]>(() => []);

/**
 * Newest first, as stored. A `way` other than "exchange" or "lottery" gives an empty list.
 */
export const purchasesBy = (engineer: Engineer, way: string) =>
  purchases(engineer)
    .filter((one) => one.way === way)
    .map(({ goodName, coin, at }) => ({ goodName, coin, create_time: timeText(at) }));

/**
 * Books the same cost twice: as a negative move among the engineer's coin moves and as a positive
 * amount in the purchase history. An umbrella for 600 gives -600 and 600. The balance is not
 * checked here, so callers must do that first.
 */
function spend(world: World, engineer: Engineer, way: Way, goodName: string, coin: number) {
  const at = world.now();
  const type = way === "exchange" ? `兑换${goodName}` : "商城抽奖";
  otherMoves(engineer).push({ type, coin: -coin, at });
  purchases(engineer).unshift({ way, goodName, coin, at });
}

export function exchangeGood(world: World, engineer: Engineer, name: string) {
  const good = coinShop(world).goods.find((one) => one.name === name);
  // Covers both an unknown name and a good with none left.
  if (!good?.left) return refuse("该商品已兑完");
  if (coinsOf(world, engineer) < good.price) refuse("Brelo币不足");
  // Stock drops only after both checks, so a refused exchange changes nothing.
  good.left -= 1;
  spend(world, engineer, "exchange", name, good.price);
}

/** Draws a good at random, unless the back office has chosen it with `nextDraw`. */
export function drawGood(world: World, engineer: Engineer): string {
  if (coinsOf(world, engineer) < DRAW_PRICE) refuse("Brelo币不足");
  const shop = coinShop(world);
  // `Math.random()` stays below 1, so the index never passes the end of `GRID`; the last text is
  // used if `GRID` is empty.
  const goodName = shop.nextDraw ?? GRID[Math.floor(Math.random() * GRID.length)]?.name ?? "谢谢参与";
  // The choice holds for one draw. A draw refused for lack of coins doesn't use it up.
  delete shop.nextDraw;
  spend(world, engineer, "lottery", goodName, DRAW_PRICE);
  return goodName;
}
