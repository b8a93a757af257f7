import { expect, test, vi } from "vitest";

/** Returns `storage` as it is after an app restart. */
async function restart() {
  vi.resetModules();
  return (await import("./storage")).storage;
}

test("keeps a value until the app is closed if it doesn't fit on the phone, and then the older one", async () => {
  const storage = await restart();
  storage.set("draft", { cases: 1 });
  const setItem = vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  storage.set("draft", { cases: 2 });
  expect(storage.get("draft")).toEqual({ cases: 2 });
  expect((await restart()).get("draft")).toEqual({ cases: 1 });
  setItem.mockRestore();
});
