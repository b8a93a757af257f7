import { expect, it } from "vitest";
import { partsOf, searchFor } from "./orderLists";

it.each([
  ["nothing", {}, undefined, {}],
  ["a keyword alone", { keyword: "张", status: "" }, undefined, { keyword: "张", status: "" }],
  [
    "a status, without the rest of the query",
    { orderTypeLimit: "toWriteOff", keyword: "张" },
    undefined,
    { orderTypeLimit: "toWriteOff" },
  ],
  [
    "a part of a status",
    { orderTypeLimit: "waitSettle", keyword: "张" },
    "saasUnpaid",
    { type: "waitSettle", subType: "saasUnpaid" },
  ],
  [
    "a part of another list",
    { orderTypeLimit: "timeout", children: "all,appointTimeout", keyword: "张" },
    "all",
    { type: "timeout", subType: "all", keyword: "张" },
  ],
])("requests orders by %s", (_, query, part, search) => {
  expect(searchFor(query as Record<string, string>, part)).toEqual(search);
});

it.each([
  ["as the query says", { orderTypeLimit: "urge", children: "toAppoint,odd" }, ["待预约订单", "odd"]],
  ["as the servers say, if they do", { orderTypeLimit: "timeout", children: "toAppoint,paid" }, ["全部"]],
  ["not at all for a status", { orderTypeLimit: "paid", children: "toAppoint" }, []],
  ["not at all without a list", { children: "toAppoint" }, []],
])("divides a list of orders %s", (_, query, names) => {
  expect(partsOf(query as Record<string, string>, { timeout: ["all"] }).map(({ name }) => name)).toEqual(
    names,
  );
});
