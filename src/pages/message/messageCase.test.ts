/*
 * Checks which page a message leads to, how message types become a list, and how `daysAfter` loads
 * on while the list changes between requests. For the last, the array `unread` plays the servers'
 * list: `ask` cuts pages from it, and `read` removes rows from it and marks the shown copies as
 * read.
 */
import { expect, it, vi } from "vitest";
import type { Message } from "@/apis/catalogue/messages";
import { daysAfter, PAGE_SIZE, targetOf, typesIn, type Day } from "./messageCase";

const message = (fields: Partial<Message>): Message => ({ id: 7, read: "0", type: "5", ...fields });
const order = { pageName: "orderDetail", query: { orderNo: "A1" } };
const withdrawals = { pageName: "billList", query: { type: "withdrawHistory" } };

// Order numbers come as an array or as a record with numeric keys. For the penalty, the link's
// whole `query` is replaced by the message's own id 7, so neither `id` 1 nor `from` survives.
it.each<[about: string, fields: Partial<Message>, target: unknown]>([
  ["one order", { type: "1", orderNos: ["A1"] }, order],
  ["one order, with its type as a number", { type: 3, orderNos: { 0: "A1" } }, order],
  ["several orders", { type: "1", orderNos: ["A1", "A2"] }, undefined],
  ["no order", { type: "0", orderNos: {} }, undefined],
  ["a withdrawal", { type: "2" }, withdrawals],
  ["anything else", { type: "5", orderNos: ["A1"] }, undefined],
  ["a page of its own", { type: "1", orderNos: ["A1"], link: '{"pageName":"task"}' }, { pageName: "task" }],
  [
    "a penalty",
    { type: "4", link: '{"pageName":"msgDetail","query":{"id":1,"from":"x"}}' },
    { pageName: "msgDetail", query: { id: 7 } },
  ],
  ["a broken link", { type: "2", link: '{"pageName":' }, withdrawals],
  ["an empty link", { type: "2", link: "[]" }, withdrawals],
  ["a link that names nothing", { type: "2", link: "null" }, withdrawals],
])("finds the page of a message about %s", (_about, fields, target) => {
  expect(targetOf(message(fields))).toEqual(target);
});

it("converts the message types to a list, and a missing parameter to an empty text", () => {
  // JavaScript lists integer-like keys first and in ascending order, so 3, 1, x becomes 1, 3, x.
  expect([typesIn('{"3":"0","1":"1","x":"2"}'), typesIn("{}"), typesIn()]).toEqual([
    '["1","3","x"]',
    "[]",
    "",
  ]);
});

it("loads the next messages without a gap after some were read or new ones arrived", async () => {
  let unread = Array.from({ length: 70 }, (_, id) => message({ id }));
  const ask = async (page: number): Promise<Record<string, Message[]>> => {
    const rows = unread.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE);
    // Copies the rows, so that marking a shown message as read leaves the servers' rows alone. A
    // page past the end is an empty record, which ends the loading.
    return rows.length ? { 今天: rows.map((row) => ({ ...row })) } : {};
  };
  const shown: Day[] = [];
  const more = async () => {
    const days = await daysAfter(shown, "0", ask);
    shown.push(...days);
    return days.length;
  };
  const read = (...ids: number[]) => {
    unread = unread.filter(({ id }) => !ids.includes(Number(id)));
    for (const { content } of shown)
      for (const row of content) if (ids.includes(Number(row.id))) row.read = "1";
  };

  await more();
  // Leaves 17 unread of the 20 shown, so the next request is for page floor(17 / 20) + 1 = 1
  // again. It holds those 17 and the new ids 20 to 22.
  read(0, 3, 19);
  await more();
  unread = [...Array.from({ length: 25 }, (_, id) => message({ id: 100 + id })), ...unread];
  while (await more());
  const ids = shown.flatMap(({ content }) => content.map(({ id }) => Number(id)));
  // New messages on page 1 are not loaded, because loading resumes further down; so only the 70
  // original ones must be complete and in order.
  expect(ids.filter((id) => id < 100)).toEqual(Array.from({ length: 70 }, (_, id) => id));
  expect(new Set(ids).size).toBe(ids.length);
});

it("requests no page twice while nothing was read", async () => {
  const ask = vi.fn(async () => ({}));
  await daysAfter([{ time: "今天", content: [message({})] }], "0", ask);
  // One unread message of one shown gives ceil(1 / 20) + 1 = 2, and the empty answer ends the loop
  // at once.
  expect(ask.mock.calls).toEqual([[2]]);
});
