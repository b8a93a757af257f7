import { computed, effectScope, reactive, shallowRef, watch } from "vue";
import { ownEntry } from "@/common/ownEntry";
import { useDraft } from "@/pages/common/forms/draft";
import { $store } from "@/store";
import { emptyRoom, type Room } from "./rooms";

type Rooms = Record<string, Room>;

const read = (orderNo: string, draft: unknown): Rooms => {
  const saved = typeof draft === "string" && draft ? (JSON.parse(draft) as Rooms) : {};
  return Object.fromEntries(
    Object.entries(saved).map(([id, room]) => [id, { ...emptyRoom(orderNo, id), ...room, curId: id }]),
  );
};

function createRooms(orderNo: string) {
  /** The rooms as stored on the servers. */
  const saved = shallowRef<Rooms>({});
  /** Changes made on this phone that the servers have not received; null for a deleted room. */
  const own = reactive({ changes: {} as Record<string, Room | null> });
  // The draft gets its own effect scope, because it outlives the page that opens it first.
  const isRead = effectScope(true).run(() => useDraft(`rooms/${orderNo}`, own).restored);

  const present = computed(() => {
    const rooms = Object.entries({ ...saved.value, ...own.changes });
    return Object.fromEntries(rooms.filter((entry): entry is [string, Room] => entry[1] !== null));
  });

  /**
   * Loads the rooms and sends the changes. The servers store one text for all rooms, so it is read first: another phone
   * may have changed it.
   */
  async function exchange() {
    await isRead;
    saved.value = read(orderNo, await $store.dispatch("getOrSaveTempMeasureInfo", { orderNo, type: "get" }));
    const sent = Object.entries(own.changes);
    if (!sent.length) return;
    const info = JSON.stringify(present.value);
    await $store.dispatch("getOrSaveTempMeasureInfo", { orderNo, type: "save", info });
    saved.value = read(orderNo, info);
    for (const [id, room] of sent) if (own.changes[id] === room) delete own.changes[id];
  }

  let last: Promise<void> = Promise.resolve();
  return {
    /** Resolves when the changes stored on this phone are loaded. Change nothing before that. */
    isRead,
    rooms: computed(() => Object.values(present.value)),
    /** Returns a copy of a room for editing. */
    find(id: string): Room | undefined {
      const room = ownEntry(present.value, id);
      return room && JSON.parse(JSON.stringify(room));
    },
    /** Stores a change on this phone, until `sync` has sent it to the servers. */
    change(id: string, room: Room | null) {
      const text = JSON.stringify(room);
      if (text !== JSON.stringify(present.value[id])) own.changes[id] = JSON.parse(text);
    },
    /**
     * Loads the rooms and sends the changes. Each call waits for the one before, whose text it would otherwise
     * overwrite.
     */
    sync: () => (last = last.then(exchange, exchange)),
  };
}

const kept = new Map<string, ReturnType<typeof createRooms>>();

// Forget the rooms when the account changes: the next engineer must not see them.
watch(
  () => $store.state.token,
  () => kept.clear(),
  { flush: "sync" },
);

/** Returns the measured rooms of an order. All its pages share them. */
export function roomsOf(orderNo: string) {
  const rooms = kept.get(orderNo) ?? createRooms(orderNo);
  kept.set(orderNo, rooms);
  return rooms;
}
