/** What an engineer is about to buy, as it lies in the store between the pages of the parts shop. */
import type { BoughtParts, DeliveryAddress, PartsPurchase, ShopPart } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike, ServerRecord } from "@/apis/types";
import { money, toCents } from "@/common/money";
import { accMul } from "@/common/utils/numbers";

/** Stands behind the parts and is known by its `type`; a package has name, price and id. */
export interface KindOfPurchase {
  type: "package" | "part";
  name: string;
  amount?: NumberLike;
  id?: NumberLike;
}

type Counted = Pick<ShopPart, "name" | "count">;

export const piecesOf = (parts: Counted[]) => parts.reduce((sum, { count }) => sum + Number(count), 0);

/** Rounded once, at the end: a price may have fractions of a cent. */
export const valueOf = (parts: ShopPart[]) =>
  money(parts.reduce((sum, { price, count }) => sum + accMul(price, count), 0));

export const isKind = (element: ServerRecord) => Object.hasOwn(element, "type");
const isAddress = (element: ServerRecord) => Object.hasOwn(element, "isAddress");

export interface Selection {
  parts: ShopPart[];
  kind?: KindOfPurchase;
  /** The one that he has picked for this purchase. */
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

/** The address book, once it is there, knows best: what was picked may have been changed or deleted there since. */
export const addressFor = ({ address }: Selection, book?: DeliveryAddress[]) =>
  book
    ? (book.find(({ id }) => id === address?.id) ?? book.find((one) => Number(one.default) === 1))
    : address;

export const FREE_FROM = 100;
export const COURIER_FEE = 10;

export const courierFee = (goods: string) => money(toCents(goods) < toCents(FREE_FROM) ? COURIER_FEE : 0);

/** A package has a price of its own; the prices of single parts are added up. */
export const goodsValue = ({ parts, kind }: Pick<Selection, "parts" | "kind">) =>
  kind?.type === "package" && toCents(kind.amount) > 0 ? money(kind.amount) : valueOf(parts);

/** What is sent to pay for the selection. The servers add the delivery fee. */
export const purchaseBody = (selection: Selection, addressId: NumberLike): PartsPurchase => {
  const { parts, kind } = selection;
  const wanted =
    kind?.type === "package" ? [{ id: kind.id, count: 1 }] : parts.map(({ id, count }) => ({ id, count }));
  return { moneyToPay: goodsValue(selection), parts: JSON.stringify(wanted), addressId };
};

const inWords = (parts: Counted[]) =>
  parts
    .map(({ name, count }) => `${name}×${Number(count)}`)
    .sort()
    .join();

/** The newest purchase of just these parts. */
export const purchaseOf = (parts: Counted[], records: BoughtParts[]) =>
  records.find(({ detail }) => inWords(listOf(detail)) === inWords(parts));
