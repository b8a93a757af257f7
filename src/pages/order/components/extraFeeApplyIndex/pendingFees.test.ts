import "fake-indexeddb/auto";
import { beforeEach, expect, test, vi } from "vitest";
import { keptRecords } from "@/kit";
import { $store, setActions, type Actions } from "@/store";
import * as pending from "./pendingFees";
import type { PendingFee } from "./pendingFees";

const server = vi.hoisted(() => ({ lists: {} as Record<string, string>, isDown: false, answersIn: 0 }));

vi.mock("@/apis", () => {
  const take = async ({ orderNo = "", type = "", info }: Record<string, string>) => {
    if (server.isDown) throw { isNetworkFailure: true };
    if (info !== undefined) server.lists[orderNo + type] = info;
    const data = { info: server.lists[orderNo + type] };
    await new Promise((answer) => setTimeout(answer, server.answersIn));
    return { data };
  };
  return { $apis: { getTempExtraFeeInfoApi: take, saveTempExtraFeeInfoApi: take } };
});

const { $apis } = await import("@/apis");
const saveTempExtraFeeInfo: Actions["saveTempExtraFeeInfo"] = async () => {
  const { extraFeeApplyOrderNo: orderNo, extraFeeApplyType: type, extraFeeApplyData } = $store.state;
  await $apis.saveTempExtraFeeInfoApi({ orderNo, type, info: JSON.stringify(extraFeeApplyData) });
};
setActions({ saveTempExtraFeeInfo } as Actions);

const fee = (uid: number | string) => ({ uid }) as PendingFee;
const listOnServer = (key: string) => JSON.parse(server.lists[key] ?? "[]");

beforeEach(async () => {
  for (const key of await keptRecords.keys()) await keptRecords.remove(key);
  Object.assign(server, { lists: { Aplatform: '[{"uid":1}]' }, isDown: false, answersIn: 0 });
  pending.closePendingFees();
});

test("does not overwrite a list of extra fees on the servers that could not be loaded", async () => {
  server.isDown = true;
  await expect(pending.openPendingFees("A", "platform")).rejects.toBeDefined();
  server.isDown = false;
  await expect(pending.savePendingFees([], "submitApply")).rejects.toBeDefined();
  expect(listOnServer("Aplatform")).toEqual([fee(1)]);
});

test("restores changes that the servers did not receive when the list opens again", async () => {
  await pending.openPendingFees("A", "platform");
  server.isDown = true;
  await pending.savePendingFees([fee(1), fee(2)], "submitApply").catch(() => {});
  pending.closePendingFees();
  await pending.openPendingFees("A", "platform");
  expect(pending.pendingFees()).toEqual([fee(1), fee(2)]);
  server.isDown = false;
  await pending.savePendingFees([fee(2)], "onClickDel");
  server.lists.Aplatform = '[{"uid":3}]';
  expect(await pending.readPendingFees("A", "platform")).toEqual([fee(3)]);
});

test("keeps a fee that was added on another phone, also after a save that failed", async () => {
  await pending.openPendingFees("A", "platform");
  server.isDown = true;
  await pending.savePendingFees([fee(1), fee(2)], "submitApply").catch(() => {});
  server.isDown = false;
  server.lists.Aplatform = '[{"uid":1},{"uid":8}]';
  const saves = [
    pending.savePendingFees([fee(2)], "onClickDel"),
    pending.savePendingFees([fee(2), fee(3)], "submitApply"),
  ];
  pending.closePendingFees();
  await Promise.all(saves);
  expect(listOnServer("Aplatform")).toEqual([fee(8), fee(2), fee(3)]);
  expect(await pending.readPendingFees("A", "platform")).toEqual([fee(8), fee(2), fee(3)]);
});

const worth = (uid: number, amount: number) => ({ uid, amount }) as PendingFee;

test.each([
  ["added here and there", [], [worth(1, 5)], [worth(2, 5)], [worth(2, 5), worth(1, 5)]],
  ["removed here", [worth(1, 5)], [], [worth(1, 5), worth(2, 5)], [worth(2, 5)]],
  ["removed there", [worth(1, 5), worth(2, 5)], [worth(1, 5), worth(2, 5)], [worth(2, 5)], [worth(2, 5)]],
  ["changed here", [worth(1, 5)], [worth(1, 6)], [worth(1, 5)], [worth(1, 6)]],
  ["changed there", [worth(1, 5)], [worth(1, 5)], [worth(1, 7)], [worth(1, 7)]],
  ["changed here and removed there", [worth(1, 5)], [worth(1, 6)], [], [worth(1, 6)]],
])("merges a fee that was %s", (_, from, fees, onServers, merged) => {
  expect(pending.mergeFees({ from, fees }, onServers)).toEqual(merged);
});

test("ignores a list that arrives after another one was opened", async () => {
  server.answersIn = 20;
  const first = pending.openPendingFees("A", "platform");
  server.answersIn = 0;
  await pending.openPendingFees("A", "customer");
  await first;
  expect(pending.areFeesOpen("A", "customer")).toBe(true);
  expect(pending.pendingFees()).toEqual([]);
});

test("removes submitted fees from their list, whether it is open or not", async () => {
  server.lists.Aplatform = '[{"uid":1},{"uid":2},{"uid":3}]';
  await pending.dropSentFees("A", "platform", ["1"]);
  expect(listOnServer("Aplatform")).toEqual([fee(2), fee(3)]);
  await pending.openPendingFees("A", "platform");
  await pending.dropSentFees("A", "platform", [2]);
  expect(pending.pendingFees()).toEqual([fee(3)]);
  expect(listOnServer("Aplatform")).toEqual([fee(3)]);
});
