// The parts that the engineer is about to buy. The store passes them between the pages of the parts shop as
// one list: the parts, then the kind of purchase, then the chosen address.
import type { BoughtParts, DeliveryAddress, PartsPurchase, ShopPart } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike, ServerRecord } from "@/apis/types";
import { money, toCents } from "@/common/money";
import { accMul } from "@/common/utils/numbers";

/**
 * The element after the parts in the store's list, recognised by its `type`. Only a package has a name, a price and an
 * id.
 */
export interface KindOfPurchase {
  type: "package" | "part";
  name: string;
  amount?: NumberLike;
  id?: NumberLike;
}

type Counted = Pick<ShopPart, "name" | "count">;

export const piecesOf = (parts: Counted[]) => parts.reduce((sum, { count }) => sum + Number(count), 0);

/** Returns the price of the parts. Rounded only once, at the end: prices can contain fractions of a cent. */
export const valueOf = (parts: ShopPart[]) =>
  money(parts.reduce((sum, { price, count }) => sum + accMul(price, count), 0));

/**
 * Returns the chosen parts with the prices of `current`, without those that are no longer sold. `asked` are the parts
 * whose prices were requested: others were chosen while the request was running, and stay as they are.
 */
export const updateChosen = (chosen: Record<string, ShopPart>, asked: ShopPart[], current: ShopPart[]) =>
  Object.fromEntries(
    Object.entries(chosen).flatMap(([key, part]) => {
      const now = current.find(({ id }) => id === part.id);
      if (now) return [[key, { ...now, count: part.count }]];
      return asked.some(({ id }) => id === part.id) ? [] : [[key, part]];
    }),
  );

export const isKind = (element: ServerRecord) => Object.hasOwn(element, "type");
const isAddress = (element: ServerRecord) => Object.hasOwn(element, "isAddress");

export interface Selection {
  parts: ShopPart[];
  kind?: KindOfPurchase;
  /** The address that the engineer has chosen for this purchase. */
  address?: DeliveryAddress;
}

export const readSelection = (elements: ServerRecord[]): Selection => ({
  parts: elements.filter((element) => !isKind(element) && !isAddress(element)) as ShopPart[],
  kind: elements.find(isKind) as KindOfPurchase | undefined,
  address: elements.find(isAddress) as DeliveryAddress | undefined,
});

export const withAddress = (elements: ServerRecord[], address: DeliveryAddress): ServerRecord[] => [
  ...elements.filter((element) => !isAddress(element)),
  { isAddress: true, ...address },
];

/**
 * Returns the delivery address: the chosen one if the address book still contains it, or else the default one. Until
 * the book has loaded, returns the chosen one.
 */
export const addressFor = ({ address }: Selection, book?: DeliveryAddress[]) =>
  book
    ? (book.find(({ id }) => id === address?.id) ?? book.find((one) => Number(one.default) === 1))
    : address;

export const FREE_FROM = 100;
export const COURIER_FEE = 10;

export const courierFee = (goods: string) => money(toCents(goods) < toCents(FREE_FROM) ? COURIER_FEE : 0);

/** Returns the price without delivery: a package has its own price, those of single parts are added up. */
export const goodsValue = ({ parts, kind }: Pick<Selection, "parts" | "kind">) =>
  kind?.type === "package" && toCents(kind.amount) > 0 ? money(kind.amount) : valueOf(parts);

/** Returns the request that pays for the selection. The servers add the delivery fee. */
export const purchaseBody = (selection: Selection, addressId: NumberLike): PartsPurchase => {
  const { parts, kind } = selection;
  const wanted =
    kind?.type === "package" ? [{ id: kind.id, count: 1 }] : parts.map(({ id, count }) => ({ id, count }));
  return { moneyToPay: goodsValue(selection), parts: JSON.stringify(wanted), addressId };
};

const describeParts = (parts: Counted[]) =>
  parts
    .map(({ name, count }) => `${name}×${Number(count)}`)
    .sort()
    .join();

export const areSameParts = (some: Counted[], others: Counted[]) =>
  describeParts(some) === describeParts(others);

/** Returns the newest purchase of exactly these parts. */
export const purchaseOf = (parts: Counted[], records: BoughtParts[]) =>
  records.find(({ detail }) => areSameParts(listOf(detail), parts));
