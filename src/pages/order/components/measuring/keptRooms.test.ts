import "fake-indexeddb/auto";
import { beforeEach, expect, test, vi } from "vitest";
import { nextTick } from "vue";
import { keptRecords, pause } from "@/kit";
import type { Actions } from "@/store";
import { emptyRoom } from "./rooms";

const server = { drafts: {} as Record<string, string>, isDown: false, savesIn: 0 };

const draft: Actions["getOrSaveTempMeasureInfo"] = async ({ orderNo, type, info = "" }) => {
  if (server.isDown) throw new Error("no connection");
  if (type === "save") {
    await pause(server.savesIn);
    server.drafts[orderNo] = info;
  }
  return server.drafts[orderNo] ?? [];
};

/** Starts the app, or restarts it. Returns a function that opens the rooms of an order. */
async function start() {
  await nextTick();
  vi.resetModules();
  const { $store, setActions } = await import("@/store");
  $store.commit("SET_APPCOMMONCONFIG", { userInfo: { id: 7 } });
  setActions({ getOrSaveTempMeasureInfo: draft } as Actions);
  const { roomsOf } = await import("./keptRooms");
  return async (orderNo: string) => {
    const rooms = roomsOf(orderNo);
    await rooms.isRead;
    return rooms;
  };
}

const room = (orderNo: string, id: string, name: string) => ({ ...emptyRoom(orderNo, id), name });
const namesOf = (rooms: object) => Object.values(rooms).map(({ name }) => name);
const namesOnServer = (orderNo: string) => namesOf(JSON.parse(server.drafts[orderNo] ?? "{}"));

beforeEach(async () => {
  for (const key of await keptRecords.keys()) await keptRecords.remove(key);
  Object.assign(server, { drafts: {}, isDown: false, savesIn: 0 });
});

test("waits for a running save before it reads the rooms", async () => {
  const { rooms, change, sync } = await (await start())("A");
  server.savesIn = 20;
  change("1", room("A", "1", "客厅"));
  void sync();
  await sync();
  expect(namesOf(rooms.value)).toEqual(["客厅"]);
  change("1", null);
  await sync();
  expect(namesOnServer("A")).toEqual([]);
});

test("keeps rooms that were measured offline after an app restart, without losing those from another phone", async () => {
  server.isDown = true;
  const before = await (await start())("A");
  before.change("1", room("A", "1", "客厅"));
  await expect(before.sync()).rejects.toThrow("no connection");

  server.isDown = false;
  server.drafts.A = JSON.stringify({ 2: room("A", "2", "卧室") });
  const { rooms, sync } = await (await start())("A");
  expect(namesOf(rooms.value)).toEqual(["客厅"]);
  await sync();
  expect(namesOnServer("A").toSorted()).toEqual(["卧室", "客厅"]);
});

test("keeps the rooms of each order apart", async () => {
  const roomsOf = await start();
  const [first, second] = [await roomsOf("A"), await roomsOf("B")];
  first.change("1", room("A", "1", "客厅"));
  second.change("2", room("B", "2", "书房"));
  await Promise.all([first.sync(), second.sync()]);
  expect([namesOnServer("A"), namesOnServer("B")]).toEqual([["客厅"], ["书房"]]);
});
