import { expect, test, vi } from "vitest";
import { $apis } from "@/apis";
import { provedByState } from "./provedByState";

vi.mock("@/apis", () => ({ $apis: { engineerAuthInfoApi: vi.fn() } }));

test.each([
  { before: 0, now: 2, arrived: true },
  { before: 0, now: 1, arrived: true },
  { before: 0, now: 0, arrived: false },
  // A passed check is handed in again, for a new name.
  { before: 1, now: 2, arrived: true },
  { before: 1, now: 1, arrived: false },
  // The back office has passed the one before, which says nothing about this one.
  { before: 2, now: 1, arrived: false },
  { before: undefined, now: 2, arrived: undefined },
])("a check that was $before and is $now now: arrived $arrived", async ({ before, now, arrived }) => {
  vi.mocked($apis.engineerAuthInfoApi).mockResolvedValue({ data: { idAuth: String(now) } } as never);
  expect(await provedByState("idAuth").wasReceived({}, before)).toBe(arrived);
});
