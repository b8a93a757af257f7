import { expect, test, vi } from "vitest";
import { $apis } from "@/apis";
import { provedByState } from "./provedByState";

vi.mock("@/apis", () => ({ $apis: { engineerAuthInfoApi: vi.fn() } }));

test.each([
  { before: 0, now: 2, arrived: true },
  { before: 0, now: 1, arrived: true },
  { before: 0, now: 0, arrived: false },
  // Engineers with a passed check submit it again when their name changes.
  { before: 1, now: 2, arrived: true },
  { before: 1, now: 1, arrived: false },
  // The back office has passed the previous check; this proves nothing about the new one.
  { before: 2, now: 1, arrived: false },
])(
  "identity check in state $before before and $now after a lost answer: received $arrived",
  async ({ before, now, arrived }) => {
    vi.mocked($apis.engineerAuthInfoApi).mockResolvedValue({ data: { idAuth: String(now) } } as never);
    expect(await provedByState("idAuth").wasReceived({}, before)).toBe(arrived);
  },
);
