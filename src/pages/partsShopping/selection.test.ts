import { expect, test } from "vitest";
import type { BoughtParts, DeliveryAddress } from "@/apis/catalogue";
import { addMoney } from "@/common/money";
import { noPartHint } from "./partsShoppingIndex";
import {
  addressFor,
  courierFee,
  goodsValue,
  piecesOf,
  purchaseBody,
  purchaseOf,
  readSelection,
  updateChosen,
  withAddress,
} from "./selection";

const part = (id: number, price: number | string, count: number | string) => ({
  id,
  name: `part ${id}`,
  price,
  count,
});
const SINGLE = { type: "part", name: "" };

test.each([
  [
    "several parts",
    [part(1, 2.5, 3), part(2, "4", "1"), SINGLE],
    4,
    "21.50",
    "11.50",
    '[{"id":1,"count":3},{"id":2,"count":"1"}]',
  ],
  [
    "just too little for free delivery",
    [part(1, 33.33, 3), SINGLE],
    3,
    "109.99",
    "99.99",
    '[{"id":1,"count":3}]',
  ],
  [
    "parts that cost fractions of a cent",
    [part(1, 0.125, 1), part(2, "0.125", 1), SINGLE],
    2,
    "10.25",
    "0.25",
    '[{"id":1,"count":1},{"id":2,"count":1}]',
  ],
  [
    "just enough for free delivery",
    [part(1, "50.00", 2), SINGLE],
    2,
    "100.00",
    "100.00",
    '[{"id":1,"count":2}]',
  ],
  [
    "a package, at its own price",
    [part(1, 60, 1), part(2, 70, 2), { type: "package", name: "kit", amount: 180, id: 9 }],
    3,
    "180.00",
    "180.00",
    '[{"id":9,"count":1}]',
  ],
])("calculates the total and what is sent for %s", (_, elements, pieces, total, moneyToPay, parts) => {
  const selection = readSelection(withAddress(elements, { id: 7 } as DeliveryAddress));
  const goods = goodsValue(selection);
  expect(piecesOf(selection.parts)).toBe(pieces);
  expect(addMoney(goods, courierFee(goods))).toBe(total);
  expect(purchaseBody(selection, 7)).toEqual({ moneyToPay, parts, addressId: 7 });
});

test("uses the chosen address as it is in the address book now, or else the default address", () => {
  const address = (id: number, name: string, usual: 0 | "1" = 0) =>
    ({ id, name, mobile: "", city: "", address: "", default: usual }) as DeliveryAddress;
  const elements = withAddress(withAddress([part(1, 1, 1), SINGLE], address(5, "A")), address(6, "B"));
  const picked = readSelection(elements);
  expect(elements).toHaveLength(3);
  const usual = address(4, "usual", "1");
  expect(addressFor(picked, [usual, address(6, "B, moved")])?.name).toBe("B, moved");
  expect(addressFor(picked, [address(5, "A"), usual])?.name).toBe("usual");
  expect(addressFor(picked, [])).toBeUndefined();
  expect(addressFor(picked)?.name).toBe("B");
});

test("finds a purchase by its parts, in any order", () => {
  const bought = (id: number, detail: BoughtParts["detail"]) => ({ id, detail }) as BoughtParts;
  const records = [
    bought(3, [part(1, 1, 2)]),
    bought(2, [part(2, 1, "1"), part(1, 1, 1)]),
    bought(1, [part(1, 1, 1), part(2, 1, 1)]),
  ];
  expect(purchaseOf([part(1, 1, 1), part(2, 1, 1)], records)?.id).toBe(2);
  expect(purchaseOf([part(2, 1, 2)], records)).toBeUndefined();
});

test.each([
  [[5, 1, 0, 3, 1], "系统检测到你储备的 B，C，E 等3个配件已不足，请及时补货。"],
  [["0", "1", 0, 1, 1], "系统检测到你储备的 A，B，C 等5个配件已不足，请及时补货。"],
  [[2, 9], ""],
])("names the parts that run low in a stock of %j", (counts, hint) => {
  expect(noPartHint(counts.map((count, index) => ({ name: "ABCDE".charAt(index), count })))).toBe(hint);
});

test("updates the prices of the chosen parts and keeps what was chosen while they were loading", () => {
  const asked = [part(1, 10, 2), part(2, 20, 1)];
  const chosen = { a: part(1, 10, 5), b: part(2, 20, 1), c: part(3, 30, 1) };
  expect(updateChosen(chosen, asked, [part(1, 12, 2)])).toEqual({ a: part(1, 12, 5), c: part(3, 30, 1) });
});
