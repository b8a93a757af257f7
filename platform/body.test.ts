// @vitest-environment node
import { expect, test } from "vitest";
import { formPairs } from "@/kit/http";
import { fromPairs } from "./body";

test.each([
  ["plain fields", { mobile: "13800000001", empty: "" }],
  ["lists", { keys: ["a", "b"] }],
  ["records in lists", { rows: [{ id: "1" }, { id: "2", tags: ["x"] }] }],
  ["odd characters", { text: "a&b=c[0]#%", "a b": "安装" }],
  ["the name of a prototype", JSON.parse('{"__proto__": {"admin": "1"}}')],
])("reads a form as the app sent it: %s", (_, sent) => {
  const body = fromPairs(new URLSearchParams(new URLSearchParams(formPairs(sent)).toString()));
  expect(JSON.stringify(body)).toBe(JSON.stringify(sent));
  expect("admin" in {}).toBe(false);
});
