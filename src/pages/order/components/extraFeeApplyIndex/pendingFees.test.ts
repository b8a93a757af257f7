/*
 * Runs the lists of pending fees against simulated servers and a fake IndexedDB, to check which
 * fees survive failed requests, app restarts and edits on another phone. Tests set the shared
 * `server` object, which the mocked requests read and change. A change is stored on the phone
 * first and reaches `server.lists` in the background, so tests poll for it there. The table at the
 * end calls `mergeFees` directly.
 */
import "fake-indexeddb/auto";
import { beforeEach, expect, test, vi } from "vitest";
import { keptRecords } from "@/kit";
import type { Actions } from "@/store";
import { mergeFees, type PendingFee } from "./pendingFees";

/**
 * Hoisted because Vitest runs `vi.mock` before the imports, and its factory uses this object. A
 * key of `lists` joins order and payer, such as `Aplatform`.
 */
const server = vi.hoisted(() => ({
  lists: {} as Record<string, string>,
  isDown: false,
  losesAnswers: false,
  answersIn: 0,
}));

vi.mock("@/apis", () => {
  // Serves both requests: with `info` it saves, without it only reads. `isDown` fails before
  // anything is stored, `losesAnswers` after a save was stored. `data` is taken before the delay,
  // so a slow answer shows the list as it was when asked for.
  const take = async ({ orderNo = "", type = "", info }: Record<string, string>) => {
    if (server.isDown) throw { isNetworkFailure: true };
    if (info !== undefined) server.lists[orderNo + type] = info;
    const data = { info: server.lists[orderNo + type] };
    await new Promise((answer) => setTimeout(answer, server.answersIn));
    if (info !== undefined && server.losesAnswers) throw { isNetworkFailure: true };
    return { data };
  };
  return { $apis: { getTempExtraFeeInfoApi: take, saveTempExtraFeeInfoApi: take } };
});

const requestsEnd = () => new Promise((end) => setTimeout(end, 80));

/** Starts the app again: only what the phone and the servers have stored is left. */
async function start() {
  await requestsEnd();
  // Drops the module-level map of lists, so the next import must restore unsaved changes from the
  // phone's database.
  vi.resetModules();
  const { setActions } = await import("@/store");
  const { $apis } = await import("@/apis");
  const saveTempExtraFeeInfo: Actions["saveTempExtraFeeInfo"] = async (_, list) => {
    const { orderNo = "", type = "platform", fees } = list ?? {};
    await $apis.saveTempExtraFeeInfoApi({ orderNo, type, info: JSON.stringify(fees) });
  };
  setActions({ saveTempExtraFeeInfo } as Actions);
  return (await import("./pendingFees")).feeListOf;
}

const fee = (uid: number | string) => ({ uid }) as PendingFee;
const listOnServer = (key: string) => JSON.parse(server.lists[key] ?? "[]");
const isSaved = (key: string, fees: PendingFee[]) =>
  vi.waitFor(() => expect(listOnServer(key)).toEqual(fees), { interval: 5 });

beforeEach(async () => {
  // A background save left from the previous test could otherwise still write after the reset.
  await requestsEnd();
  for (const key of await keptRecords.keys()) await keptRecords.remove(key);
  const lists = { Aplatform: '[{"uid":1}]', Bplatform: '[{"uid":5}]' };
  Object.assign(server, { lists, isDown: false, losesAnswers: false, answersIn: 0 });
});

test("saves each fee for the order and the payer for which it was entered, whatever was opened since", async () => {
  const feeListOf = await start();
  await feeListOf("A", "platform").open();
  await feeListOf("A", "customer").open();
  await feeListOf("B", "platform").open();
  await feeListOf("A", "platform").put(fee(2), "submitApply");
  await feeListOf("A", "customer").put(fee(3), "submitApply");
  expect(feeListOf("A", "platform").fees.value).toEqual([fee(1), fee(2)]);
  expect(feeListOf("B", "platform").fees.value).toEqual([fee(5)]);
  await isSaved("Aplatform", [fee(1), fee(2)]);
  await isSaved("Acustomer", [fee(3)]);
  expect(listOnServer("Bplatform")).toEqual([fee(5)]);
});

test("keeps changes that the servers did not receive across an app restart", async () => {
  const before = (await start())("A", "platform");
  await before.open();
  server.isDown = true;
  await before.put(fee(2), "submitApply");
  await before.remove([1], "onClickDel");
  server.lists.Aplatform = '[{"uid":1},{"uid":8}]';
  const list = (await start())("A", "platform");
  await expect(list.open()).rejects.toBeDefined();
  expect(list.fees.value).toBeUndefined();
  server.isDown = false;
  await list.open();
  // Fee 1 is missing from the phone's fees but known in `from`, so it is dropped. Fee 8 is in
  // neither, so it stays, and the unsent fee 2 is appended.
  expect(list.fees.value).toEqual([fee(8), fee(2)]);
  await isSaved("Aplatform", [fee(8), fee(2)]);
});

test("keeps a fee on the phone that was added during a slow save of an earlier one", async () => {
  const list = (await start())("A", "platform");
  await list.open();
  server.answersIn = 20;
  await list.put(fee(2), "submitApply");
  await isSaved("Aplatform", [fee(1), fee(2)]);
  // The servers store fee 2 about 20 ms before they answer, so its save is still running here. Fee
  // 3 is added before that save ends and must remain marked as unsent.
  const reopened = list.refresh();
  await list.put(fee(3), "submitApply");
  server.isDown = true;
  await reopened.catch(() => {});
  const again = (await start())("A", "platform");
  server.isDown = false;
  await again.open();
  expect(again.fees.value).toEqual([fee(1), fee(2), fee(3)]);
});

test("does not add a fee again that another phone has submitted after the answer to its save was lost", async () => {
  const list = (await start())("A", "platform");
  await list.open();
  server.losesAnswers = true;
  await list.put(fee(2), "submitApply");
  await isSaved("Aplatform", [fee(1), fee(2)]);
  // Reading [1, 2] back puts fee 2 into `from`, so the empty list that follows counts as its
  // removal. With `from` still [1], fee 2 would look new and be added again.
  await list.refresh();
  server.lists.Aplatform = "[]";
  await list.refresh();
  expect(list.fees.value).toEqual([]);
});

test("removes submitted fees, even if their list was never loaded and the app ends before the servers know", async () => {
  server.isDown = true;
  // The id is a text, as from a page's address, and still has to match the servers' numeric 1
  // after the restart.
  await (await start())("A", "platform").remove(["1"], "goBack");
  const list = (await start())("A", "platform");
  server.isDown = false;
  await list.open();
  expect(list.fees.value).toEqual([]);
});

const worth = (uid: number, amount: number) => ({ uid, amount }) as PendingFee;

// After the name come the servers' list as last known, the phone's fees, the servers' list now and
// the expected result. Fees from the servers come first in the result, then those added here.
test.each([
  ["added here and there", [], [worth(1, 5)], [worth(2, 5)], [worth(2, 5), worth(1, 5)]],
  ["removed here", [worth(1, 5)], [], [worth(1, 5), worth(2, 5)], [worth(2, 5)]],
  ["removed there", [worth(1, 5), worth(2, 5)], [worth(1, 5), worth(2, 5)], [worth(2, 5)], [worth(2, 5)]],
  ["changed here", [worth(1, 5)], [worth(1, 6)], [worth(1, 5)], [worth(1, 6)]],
  ["changed there", [worth(1, 5)], [worth(1, 5)], [worth(1, 7)], [worth(1, 7)]],
  ["changed here and removed there", [worth(1, 5)], [worth(1, 6)], [], [worth(1, 6)]],
])("merges a fee that was %s", (_, from, fees, onServers, merged) => {
  expect(mergeFees({ from, fees }, onServers)).toEqual(merged);
});
