import { expect, test } from "vitest";
import { loadSettings } from "./settings";

test("returns the stored settings at once and keeps them when the servers send none", async () => {
  const load = (value: unknown) => loadSettings("tabs", async () => value);
  expect(await load({ tabs: [] })).toEqual({ tabs: [] });
  expect(await load({ tabs: ["待审核"] })).toEqual({ tabs: ["待审核"] });
  expect(await load({ tabs: ["已通过"] })).toEqual({ tabs: ["待审核"] });
  expect(await load({ tabs: [] })).toEqual({ tabs: ["已通过"] });
  expect(await load(null)).toEqual({ tabs: ["已通过"] });
});
