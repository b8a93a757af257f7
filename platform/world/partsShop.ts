// The parts shop: goods, packages and purchases. Delivered parts are added to the engineer's stock.
import type { BoughtParts, PartsPurchase, ShopShelf } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { addMoney, money, multiplyMoney, toCents } from "@/common/money";
import { refuse } from "../refusal";
import { addressesOf } from "./addresses";
import type { Engineer } from "./engineers";
import { askForPayment } from "./money/payments";
import { payFromWallet } from "./money/wallet";
import { ownParts, type OwnPart } from "./parts";
import { slice } from "./slice";
import { suppliedFile } from "./storage";
import { minutesAfter, timeText } from "./times";
import type { World } from "./world";

/**
 * The count is left out because it belongs to a package, a purchase or a stock, not to the good
 * itself.
 */
interface Good extends Omit<OwnPart, "count"> {
  id: number;
  /** Name of a picture in `platform/parts`. */
  picture: string;
}

/**
 * Ids must differ from those of the packages, since a purchase names both in one list and packages
 * are looked up first. Names must be unique too, because stockOf finds the picture by name alone.
 */
const GOODS: Good[] = [
  { id: 101, kind: "锁体", name: "6068 锁体", price: "45.00", picture: "lockBody" },
  { id: 102, kind: "锁体", name: "5050 锁体", price: "38.00", picture: "lockBody" },
  { id: 103, kind: "锁体", name: "6068 带天地钩霸王锁体", price: "68.00", picture: "lockBody" },
  { id: 104, kind: "锁体", name: "C 级锁芯", price: "32.00", picture: "cylinder" },
  { id: 201, kind: "导向片", name: "24×240 导向片", price: "6.00", picture: "plate" },
  { id: 202, kind: "导向片", name: "30×240 导向片", price: "7.50", picture: "plate" },
  { id: 203, kind: "导向片", name: "35×240 圆角导向片", price: "8.50", picture: "plate" },
  { id: 301, kind: "电池盒", name: "4 节电池盒", price: "12.50", picture: "batteryBox" },
  { id: 302, kind: "电池盒", name: "8 节电池盒", price: "18.00", picture: "batteryBox" },
  { id: 401, kind: "安装辅料", name: "加长方杆", price: "3.50", picture: "spindle" },
  { id: 402, kind: "安装辅料", name: "加长螺丝包", price: "4.00", picture: "screws" },
];

/**
 * A package, a shelf and a purchase all hold their parts in this form. In a purchase, `good`
 * carries the price at which it was bought.
 */
interface Content {
  good: Good;
  count: number;
}

/**
 * Ids can be text, for example as the keys of an object, so they are converted before comparing.
 */
const goodOf = (id: NumberLike) =>
  GOODS.find((good) => good.id === Number(id)) ?? refuse("该配件已下架，请重新选择");

/**
 * Turns counts by id into parts. It runs while the module loads, so GOODS and goodOf must be
 * defined above the packages.
 */
const contents = (counts: Record<number, number>): Content[] =>
  Object.entries(counts).map(([id, count]) => ({ good: goodOf(id), count }));

/** Packages of several parts. Each costs less than its parts together. */
const PACKAGES = [
  {
    id: 901,
    name: "门锁通用配件包",
    price: "85.00",
    contents: contents({ 101: 1, 201: 2, 202: 2, 301: 1, 402: 2 }),
  },
  { id: 902, name: "导向片配件包", price: "39.90", contents: contents({ 201: 2, 202: 2, 203: 2 }) },
];

/**
 * The keys of `types` are what shelf takes as its type, and the side types are the names it looks
 * for. The Set lists each kind once, in the order in which GOODS first mentions it.
 */
export const SHELVES = {
  types: { 1: "配件套餐", 2: "单件购买" },
  packageSideTypes: PACKAGES.map(({ name }) => name),
  partSideTypes: [...new Set(GOODS.map(({ kind }) => kind))],
};

/**
 * Adds up price times count: four pieces at 6.00 and two at 3.50 make 31.00.
 */
const valueOf = (parts: Content[]) =>
  addMoney(...parts.map(({ good, count }) => multiplyMoney(good.price, count)));
/** Prices that the shop has changed, by id of the part. */
const newPrices = slice<World, Record<number, string>>(() => ({}));

/**
 * goodOf refuses an unknown id before anything is stored. The price counts for this world only,
 * and packages keep their own price.
 */
export function changePrice(world: World, id: NumberLike, price: NumberLike) {
  newPrices(world)[goodOf(id).id] = money(price);
}

/**
 * Copies the good instead of changing it, because all worlds share GOODS.
 */
const atCurrentPrice = (world: World, { good, count }: Content): Content => ({
  good: { ...good, price: newPrices(world)[good.id] ?? good.price },
  count,
});

const piecesOf = (parts: Content[]) => parts.reduce((sum, { count }) => sum + count, 0);

const pictureOf = (world: World, origin: string, { picture }: Good) =>
  suppliedFile(world, origin, `parts/${picture}.svg`, new URL(`../parts/${picture}.svg`, import.meta.url));

/**
 * Shows the prices that the parts already carry, so a caller that wants current prices must apply
 * them first. Past purchases thus keep showing their old ones.
 */
const listed = (world: World, origin: string, parts: Content[]) =>
  parts.map(({ good, count }) => {
    const { id, name, price } = good;
    return { id, name, price, count, pic: pictureOf(world, origin, good) };
  });

export function shelf(world: World, origin: string, type: NumberLike, name?: string): ShopShelf {
  if (Number(type) === 2) {
    const parts = GOODS.filter(({ kind }) => kind === name).map((good) =>
      atCurrentPrice(world, { good, count: 0 }),
    );
    return { detail: listed(world, origin, parts) };
  }
  // Any type other than 2 means a package, found by its name. The total is the package's own
  // price, such as 85.00 for parts worth 92.50.
  const { id, contents, price } = PACKAGES.find((one) => one.name === name) ?? refuse("该套餐已下架");
  return {
    detail: listed(world, origin, contents),
    count: piecesOf(contents),
    totalAmount: price,
    packageId: id,
  };
}

/** Returns how many pieces are left of each part that the engineer has ever had. */
export const stockOf = (world: World, origin: string, engineer: Engineer) =>
  ownParts(engineer).map(({ name, count }) => {
    // Parts in the stock have no id, so the name links them to the shop. A part that the shop
    // doesn't sell gets no picture.
    const good = GOODS.find((one) => one.name === name);
    return { name, count, pic: good ? pictureOf(world, origin, good) : "" };
  });

/**
 * A purchase passes through these states in this order and never goes back.
 */
const EXPRESS_STATES = { ordered: "待发货", sent: "运输中", arrived: "已签收" };

interface Purchase {
  id: number;
  tradeNo: string;
  at: Date;
  parts: Content[];
  /**
   * Includes the courier's fee, if there was one.
   */
  paid: string;
  express: keyof typeof EXPRESS_STATES;
  expressNo?: string;
}

const DAY = 24 * 60;

/**
 * Keeps only the digits of the time and appends the id, so purchases made at the same moment still
 * get different numbers.
 */
const tradeNoAt = (at: Date, id: number) => `${timeText(at).replace(/\D/g, "")}${id}`;

function sample(
  id: number,
  daysAgo: number,
  counts: Record<number, number>,
  rest: Partial<Purchase>,
): Purchase {
  // Counts back from the real clock, not from the world's. `rest` comes last below, so that it can
  // replace the state "arrived".
  const at = minutesAfter(new Date(), -daysAgo * DAY);
  const parts = contents(counts);
  return {
    id,
    at,
    parts,
    tradeNo: tradeNoAt(at, id),
    paid: paymentFor(valueOf(parts)),
    express: "arrived",
    ...rest,
  };
}

/** An engineer's purchases, newest first. */
export const purchasesOf = slice<Engineer, Purchase[]>(({ mobile }) =>
  mobile === "13800000001"
    ? [
        sample(52, 3, { 201: 4, 401: 2 }, { express: "sent", expressNo: "SF1390077812345" }),
        sample(51, 40, { 101: 2, 102: 2, 301: 5 }, { expressNo: "SF1388120066001" }),
      ]
    : [],
);

/** Id of the last purchase. The sample purchases have ids below 100. */
const lastPurchase = slice<World, { id: number }>(() => ({ id: 100 }));

const FREE_FROM = 100;
const COURIER_FEE = 10;

/** Returns the amount to pay: the goods, and the courier's fee for small purchases. */
function paymentFor(value: string): string {
  // Compares cents, because as text "85.00" would come after "100.00". Goods for 99.99 cost
  // 109.99, while goods for exactly 100.00 are sent free.
  return toCents(value) < toCents(FREE_FROM) ? addMoney(value, COURIER_FEE) : value;
}

/** Checks a purchase and prepares it. Call `onPaid` once it has been paid. */
function purchaseFor(world: World, engineer: Engineer, asked: PartsPurchase) {
  const wanted = JSON.parse(asked.parts || "[]") as { id: NumberLike; count: NumberLike }[];
  const items = wanted.map(({ id, count }) => {
    const whole = PACKAGES.find((one) => one.id === Number(id));
    if (whole) return { parts: whole.contents, price: whole.price };
    // The price is fixed here, so a later change in the shop doesn't alter this purchase.
    const parts = [atCurrentPrice(world, { good: goodOf(id), count: Number(count) })];
    return { parts, price: valueOf(parts) };
  });
  const parts = items.flatMap((item) => item.parts);
  const value = addMoney(...items.map(({ price }) => price));
  // Written as a negation so that a count that is no number is refused as well.
  if (!parts.length || parts.some(({ count }) => !(count > 0))) refuse("未选择配件");
  if (!addressesOf(engineer).some(({ id }) => String(id) === String(asked.addressId)))
    refuse("收货地址不存在");
  // The app must send the value of the goods without the courier's fee: 85.00 for a package that
  // costs 95.00 in the end. A price changed since the shelf was shown is noticed here.
  if (money(asked.moneyToPay) !== value) refuse("配件价格有变动，请重新选择");
  // An id is taken only after all checks, so a refused purchase uses none. The first one is 101.
  const last = lastPurchase(world);
  last.id += 1;
  const { id } = last;
  const tradeNo = tradeNoAt(world.now(), id);
  const paid = paymentFor(value);
  // Until this runs, the purchase is in no list. It is put in front to keep the newest first, and
  // its time is that of the payment, while the trade number holds the time of ordering.
  const onPaid = () =>
    void purchasesOf(engineer).unshift({ id, tradeNo, at: world.now(), parts, paid, express: "ordered" });
  return { tradeNo, paid, onPaid };
}

/** Starts a purchase that is paid by Alipay or WeChat. */
export function orderParts(world: World, engineer: Engineer, asked: PartsPurchase) {
  const { tradeNo, paid, onPaid } = purchaseFor(world, engineer, asked);
  return { tradeNo, key: askForPayment(world, { amount: paid, purpose: "购买配件", onPaid }).key };
}

export function buyPartsFromWallet(world: World, engineer: Engineer, asked: PartsPurchase) {
  const { tradeNo, paid, onPaid } = purchaseFor(world, engineer, asked);
  // Pay first: if the wallet refuses, onPaid isn't reached and no purchase is recorded.
  payFromWallet(world, engineer, "购买配件", paid);
  onPaid();
  return { tradeNo };
}

export const purchaseRecord = (world: World, origin: string, purchase: Purchase): BoughtParts => ({
  id: purchase.id,
  create_time: timeText(purchase.at),
  kuaidi_status: EXPRESS_STATES[purchase.express],
  detail: listed(world, origin, purchase.parts),
  amount: purchase.paid,
  count: piecesOf(purchase.parts),
  tradeNo: purchase.tradeNo,
  kuaidiNo: purchase.expressNo ?? "",
});

/**
 * Ids are compared as text, so 52 and "52" find the same purchase. A missing id finds none and is
 * refused.
 */
export const purchaseNamed = (engineer: Engineer, id?: NumberLike) =>
  purchasesOf(engineer).find((one) => String(one.id) === String(id)) ?? refuse("没有找到该购买记录");

export function sendPurchase(purchase: Purchase) {
  if (purchase.express !== "ordered") refuse("该订单已经发货");
  // The id is padded to ten digits: 101 gives SF1390000000101.
  Object.assign(purchase, { express: "sent", expressNo: `SF139${String(purchase.id).padStart(10, "0")}` });
}

/** Completes the delivery and adds the parts to the engineer's stock. */
export function deliverPurchase(engineer: Engineer, purchase: Purchase) {
  // A purchase that wasn't sent yet is sent first, so it also gets an express number. The next
  // check then refuses only delivered purchases, which keeps their parts from being added twice.
  if (purchase.express === "ordered") sendPurchase(purchase);
  if (purchase.express !== "sent") refuse("该订单已经签收");
  purchase.express = "arrived";
  const stock = ownParts(engineer);
  for (const { good, count } of purchase.parts) {
    const { kind, name, price } = good;
    // A part already held, even one used up, only gains pieces and keeps its earlier price.
    // Otherwise a new entry is made with the price from the purchase.
    const held = stock.find((part) => part.kind === kind && part.name === name);
    if (held) held.count += count;
    else stock.push({ kind, name, price, count });
  }
}
