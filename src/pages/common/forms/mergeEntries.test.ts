import { expect, test } from "vitest";
import { mergeEntry } from "./mergeEntries";

const curtain = { 安装位置: "客厅", 宽度: "" };
const measured = { ...curtain, 宽度: "3.255" };
const fee = (orderNo: string, content = "") => ({ orderNo, content });

test.each<[string, base: unknown, own: unknown, theirs: unknown, merged: unknown]>([
  ["an entry if nothing has changed on the servers", "", "3.2", "", "3.2"],
  ["the servers' value if it has changed since", "10.00", "20.00", "35.00", "35.00"],
  ["an entry if the servers only send the same number as text", { a: 10 }, { a: 20 }, { a: "10" }, { a: 20 }],
  ["an entry if the servers only send another kind of empty value", [], { a: "1" }, null, { a: "1" }],
  [
    "an added picture if the servers only sign the others anew",
    { a: ["https://f.com/1.jpg?s=1"] },
    { a: ["https://f.com/1.jpg?s=1", "https://f.com/2.jpg"] },
    { a: ["https://f.com/1.jpg?s=2"] },
    { a: ["https://f.com/1.jpg?s=1", "https://f.com/2.jpg"] },
  ],
  [
    "the present address of a picture that was signed anew",
    { a: ["https://f.com/1.jpg?s=1"], b: "" },
    { a: ["https://f.com/1.jpg?s=1"], b: "1" },
    { a: ["https://f.com/1.jpg?s=2"], b: "" },
    { a: ["https://f.com/1.jpg?s=2"], b: "1" },
  ],
  [
    "a changed report if the servers only sign its picture anew",
    '{"way":1,"picture":"https://f.com/1.jpg?s=1"}',
    '{"way":2,"picture":"https://f.com/1.jpg?s=1"}',
    '{"way":1,"picture":"https://f.com/1.jpg?s=2"}',
    '{"way":2,"picture":"https://f.com/1.jpg?s=1"}',
  ],
  [
    "a measured room if its product code was added meanwhile",
    { curtains: { 位置1: curtain } },
    { curtains: { 位置1: measured } },
    { productCode: "A1", curtains: { 位置1: curtain } },
    { productCode: "A1", curtains: { 位置1: measured } },
  ],
  [
    "a measured room if its product was replaced meanwhile",
    { productCode: "A1", curtains: curtain },
    { productCode: "A1", curtains: measured },
    { productCode: "A2", curtains: curtain },
    { productCode: "A2", curtains: measured },
  ],
  [
    "both changes if they concern different fields",
    { a: "", b: "" },
    { a: "1", b: "" },
    { a: "", b: "2" },
    { a: "1", b: "2" },
  ],
  [
    "a room that was added on both sides",
    undefined,
    { a: "1", b: "" },
    { a: "", b: "2" },
    { a: "1", b: "2" },
  ],
  ["a deletion", { a: { b: "1" }, c: "1" }, { c: "1" }, { a: { b: "1" }, c: "2" }, { c: "2" }],
  [
    "a deleted room if it has changed on the servers",
    { a: { b: "1" } },
    {},
    { a: { b: "2" } },
    { a: { b: "2" } },
  ],
  [
    "no room that was deleted on the servers",
    { a: { b: "" }, c: "" },
    { a: { b: "1" }, c: "" },
    { c: "" },
    { c: "" },
  ],
  [
    "a field that an update of the app has added",
    { rows: [] },
    { rows: ["a"] },
    { rows: [], more: [] },
    { rows: ["a"], more: [] },
  ],
  [
    "no entries for a part that was replaced by another one",
    { productId: 1, trackNo: "" },
    { productId: 1, trackNo: "SF1" },
    { productId: 2, trackNo: "" },
    { productId: 2, trackNo: "" },
  ],
  [
    "no part of the report for a lock that was replaced by another one",
    { serial: "L1", material: "" },
    { serial: "L1", material: "M1" },
    { serial: "L2", material: "" },
    { serial: "L2", material: "" },
  ],
  [
    "all fields of a new choice, although the old one was renamed",
    { code: 1, name: "杭州" },
    { code: 2, name: "宁波" },
    { code: 1, name: "杭州市" },
    { code: 2, name: "宁波" },
  ],
  [
    "the changes of both sides to rows with the same key",
    [fee("A"), fee("B"), fee("C")],
    [fee("A", "多扣"), fee("C"), fee("D")],
    [fee("A"), fee("B"), fee("C", "已退"), fee("E")],
    [fee("A", "多扣"), fee("C", "已退"), fee("E"), fee("D")],
  ],
  [
    "an entry in a row that had no key yet",
    [fee("")],
    [fee("B", "漏算")],
    [fee("A"), fee("")],
    [fee("A"), fee("B", "漏算")],
  ],
  ["the servers' list if its rows have no keys", [{ sn: "1" }], [{ sn: "2" }], [{ sn: "3" }], [{ sn: "3" }]],
  ["the servers' photo if only one is allowed", ["a.jpg"], ["b.jpg"], ["c.jpg"], ["c.jpg"]],
])("keeps %s", (_, base, own, theirs, merged) => {
  expect(mergeEntry(base, own, theirs)).toEqual(merged);
});
