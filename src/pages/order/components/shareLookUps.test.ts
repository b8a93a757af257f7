import { expect, test, vi } from "vitest";
import { shareLookUps } from "./shareLookUps";

test("waits for the running look-up of a serial number, and looks up another number at once", async () => {
  const answers = new Map<string, (found: string) => void>();
  const ask = vi.fn((serial: string) => new Promise<string>((resolve) => answers.set(serial, resolve)));
  const lookUp = shareLookUps(ask);

  const found = [lookUp("A"), lookUp("A"), lookUp("B")];
  expect(ask.mock.calls).toEqual([["A"], ["B"]]);
  answers.get("B")?.("lock B");
  answers.get("A")?.("lock A");
  expect(await Promise.all(found)).toEqual(["lock A", "lock A", "lock B"]);

  void lookUp("A");
  expect(ask).toHaveBeenCalledTimes(3);
});
