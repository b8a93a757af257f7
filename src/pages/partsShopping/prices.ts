import { $apis } from "@/apis";
import type { ShopPart } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { ServerRecord } from "@/apis/types";
import { isKind, readSelection } from "./selection";

const PACKAGES = 1;
const SINGLE_PARTS = 2;

const shelfOf = async (type: number, sideType: string) =>
  (await $apis.getPartsMallDetailApi({ type, sideType })).data;

/** Returns the chosen parts with their current prices, without those that are no longer sold. */
export async function atCurrentPrices(chosen: ShopPart[]): Promise<ShopPart[]> {
  if (!chosen.length) return [];
  const categories = listOf((await $apis.partsMallSideBarApi()).data.partSideTypes);
  const shelves = await Promise.all(categories.map((category) => shelfOf(SINGLE_PARTS, category)));
  const sold = shelves.flatMap(({ detail }) => listOf(detail));
  return chosen.flatMap((part) => {
    const now = sold.find(({ id }) => String(id) === String(part.id));
    return now ? [{ ...part, price: now.price }] : [];
  });
}

/** Returns a stored selection with its current prices and, for a package, its current parts. */
export async function withCurrentPrices(elements: ServerRecord[]): Promise<ServerRecord[]> {
  const { parts, kind } = readSelection(elements);
  const others = elements.filter((element) => !parts.includes(element as unknown as ShopPart));
  if (kind?.type !== "package") return [...(await atCurrentPrices(parts)), ...others];
  const { detail, totalAmount: amount, packageId: id } = await shelfOf(PACKAGES, kind.name);
  return [...listOf(detail), ...others.map((one) => (isKind(one) ? { ...one, amount, id } : one))];
}
