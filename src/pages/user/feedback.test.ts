import { expect, test } from "vitest";
import { isFiled } from "./feedback";

const sent = { type: "2", content: "照片传不上去", pics: '["a.jpg"]' };
const there = { id: 8, type: 2, content: "照片传不上去", pics: ["https://files.example.com/a.jpg"] };

test.each([
  ["is equal", [there], [], true],
  ["is equal, but was there before", [there], [{ ...there, id: "8" }], false],
  ["is equal, besides an earlier one", [{ ...there, id: 9 }, there], [there], true],
  ["has other pictures", [{ ...there, pics: [] }], [], false],
  ["is of another kind", [{ ...there, type: 1 }], [], false],
])(
  "checks whether the servers have the feedback that was sent: one there %s",
  (_, records, before, filed) => {
    expect(isFiled(sent, records, before)).toBe(filed);
  },
);
