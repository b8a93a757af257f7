import { expect, it } from "vitest";
import { phone } from "@/kit";
import { $store } from "@/store";
import { needUpdateX5Core } from "./updateX5Core";

const noLoader = () => Promise.reject({ errMsg: "webKernel:fail not available" });

it.each([
  ["an old web view", async () => false, "97.0.4692.98", 98, true],
  ["a web view that is new enough", async () => false, "98.0.4758.101", 98, false],
  ["the default limit", async () => false, "89.1", undefined, false],
  ["an engine that is already installed", async () => true, "62.0", 98, false],
  ["a phone that cannot load an engine", noLoader, "62.0", 98, false],
  ["a phone that does not know its version", async () => false, undefined, 98, false],
])("needs a newer web engine only where it helps: %s", async (_, usable, browserVersion, limit, needed) => {
  phone.webKernel.usable = usable;
  Object.assign($store.state.systemInfo, { browserVersion });
  expect(await needUpdateX5Core(limit)).toBe(needed);
});
