import { expect, test, vi } from "vitest";
import { keptRecords } from "./database";

test("waits only once for a database that never opens, and keeps values until the app closes", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("indexedDB", { open: () => ({}) });
  const failures: unknown[] = [];
  const put = keptRecords.put("form", "entries").catch((failure) => failures.push(failure));
  await vi.advanceTimersByTimeAsync(10_000);
  await put;
  await keptRecords.get("other").catch((failure) => failures.push(failure));
  expect(failures).toHaveLength(2);
  expect(await keptRecords.get("form")).toBe("entries");
});
