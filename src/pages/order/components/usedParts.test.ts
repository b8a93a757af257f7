import { expect, test } from "vitest";
import type { PartsUse } from "@/apis/catalogue";
import {
  isNewUse,
  joinRepeated,
  newPart,
  partsFee,
  partsProblem,
  partsRecord,
  withinStock,
  type UsedPart,
  type UsedParts,
} from "./usedParts";

const stock = {
  锁体: [
    { name: "A", count: "2", price: "10" },
    { name: "C", count: 1, price: 0 },
  ],
  电池盒: { 1: { name: "B", count: 5, price: "5.005" } },
};

const row = (partsInfo: UsedPart["partsInfo"] = [], count: number | string = 1, images = ["a.jpg"]) => ({
  ...newPart(),
  partsInfo,
  count,
  images,
});
const A: UsedPart["partsInfo"] = ["锁体", "A"];
const B: UsedPart["partsInfo"] = ["电池盒", "B"];
const C: UsedPart["partsInfo"] = ["锁体", "C"];

test.each([
  ["nothing without parts", [], "0.00"],
  ["the price of each piece and 3 yuan more", [row(A, 2), row(C), row(B)], "37.01"],
  ["only for the rows above one without a part", [row(A, 2), row(), row(B)], "26.00"],
  ["a sum that is rounded once", [row(B, 2)], "16.01"],
  ["nothing for a part that is no longer in stock", [row(["锁体", "D"], 2), row(C, 1)], "3.00"],
  ["nothing while the count is empty", [row(A, "")], "0.00"],
])("pays the engineer %s", (_, rows, fee) => expect(partsFee(rows, stock)).toBe(fee));

test.each<[string, UsedPart[], (number | string)[], string | undefined]>([
  ["the parts in stock", [row(A, 2), row(B, 5)], [2, 5], undefined],
  ["no more than the stock", [row(B, 1), row(A, 5), row()], [1, 2, 1], "A库存不足,当前库存2"],
  ["nothing of a part that is no longer in stock", [row(["锁体", "D"], 2)], [0], "D库存不足,当前库存0"],
])("accepts %s", (_, rows, counts, shortage) => {
  const possible = withinStock(rows, stock);
  expect(possible.rows.map(({ count }) => count)).toEqual(counts);
  expect(possible.shortage).toBe(shortage);
});

test.each<[string, UsedParts, string | undefined]>([
  ["nothing if no parts were used", { rows: [], reason: "" }, undefined],
  ["the photo of a row", { rows: [row(A), row([], 0, [])], reason: "" }, "第2个的证明照片未上传"],
  ["the first answer that is missing", { rows: [row(), row(A, 1, [])], reason: "" }, "第1个的使用配件未选择"],
  ["the count of a row", { rows: [row(A, "")], reason: "旧的坏了" }, "第1个的配件个数未输入"],
  ["the reason", { rows: [row(A)], reason: "" }, "请输入配件使用原因"],
  ["nothing if all is entered", { rows: [row(A)], reason: "旧的坏了" }, undefined],
])("reports as missing: %s", (_, parts, message) => expect(partsProblem(parts)?.message).toBe(message));

test("joins a refused application with the entries that it was sent from", () => {
  const refused = { ...row(A, 1, ["https://x.com/order/1.jpg?sign=1"]), id: "1" };
  const entered = { ...row(A, 2, ["https://x.com/order/1.jpg"]), id: "1767400000000" };
  const others = [
    { ...row(A, 1, ["https://x.com/order/2.jpg"]), id: "2" },
    { ...row([], 1, []), id: "3" },
    { ...row([], 1, []), id: "4" },
  ];
  expect(joinRepeated([refused, ...others, entered])).toEqual([{ ...entered, id: "1" }, ...others]);
});

test("sends each part with the keys of its photos", () => {
  const images = ["https://x.com/order/1.jpg", "https://x.com/order/2.jpg"];
  expect(partsRecord({ rows: [row(A, 2, images)], reason: "旧的坏了" })).toEqual({
    reason: "旧的坏了",
    parts: [{ type: "锁体", name: "A", count: 2, pic: "order/1.jpg,order/2.jpg" }],
  });
  expect(partsRecord({ rows: [], reason: "旧的坏了" })).toEqual({});
});

const sent = { reason: "旧的坏了", parts: [{ type: "锁体", name: "A", count: 2, pic: "order/1.jpg" }] };
const onRecord = (name: string, status = "审核中", pic?: string) => ({
  order_no: "QL1",
  status,
  writeOffTime: "2024-05-20 09:30",
  totalPrice: "96.00",
  detail: [{ name, count: "2", pic }],
});

test.each<[string, PartsUse[], PartsUse[], boolean]>([
  ["nothing is on record", [], [], false],
  [
    "a record that was refused before does not count",
    [onRecord("A", "未通过")],
    [onRecord("A", "未通过")],
    false,
  ],
  ["the new record replaces the refused one", [onRecord("A", "未通过")], [onRecord("A")], true],
  ["a record of another part does not count", [], [onRecord("B")], false],
  [
    "a refused record does not count if only the address of its photo was signed anew",
    [onRecord("A", "未通过", "https://x.com/order/1.jpg?sign=1")],
    [onRecord("A", "未通过", "https://x.com/order/1.jpg?sign=2")],
    false,
  ],
  ["a record with the photo counts", [], [onRecord("A", "审核中", "https://x.com/order/1.jpg?s=1")], true],
  ["a record with another photo does not count", [], [onRecord("A", "审核中", "https://x.com/2.jpg")], false],
])("checks after a lost answer whether the parts have arrived: %s", (_, before, now, hasArrived) =>
  expect(isNewUse(sent, before, now)).toBe(hasArrived),
);
