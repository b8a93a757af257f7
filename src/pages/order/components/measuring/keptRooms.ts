import { computed, effectScope, reactive, shallowRef, watch } from "vue";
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

function keepRooms(orderNo: string) {
  /** As the servers have them. */
  const saved = shallowRef<Rooms>({});
  /** What was changed here and has not reached them yet; null for a deleted room. */
  const own = reactive({ changes: {} as Record<string, Room | null> });
  // It outlives the page that asks first.
  const isRead = effectScope(true).run(() => useDraft(`rooms/${orderNo}`, own).restored);

  const present = computed(() => {
    const rooms = Object.entries({ ...saved.value, ...own.changes });
    return Object.fromEntries(rooms.filter((entry): entry is [string, Room] => entry[1] !== null));
  });

  /** Their draft is one text, so it is read before it is written: another phone may have measured too. */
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
    /** What was changed on this phone is known; nothing may be changed before. */
    isRead,
    rooms: computed(() => Object.values(present.value)),
    /** A copy, to work on. */
    find(id: string): Room | undefined {
      const room = present.value[id];
      return room && JSON.parse(JSON.stringify(room));
    },
    /** Stays on this phone, until `sync` has brought it to the servers. */
    change(id: string, room: Room | null) {
      const text = JSON.stringify(room);
      if (text !== JSON.stringify(present.value[id])) own.changes[id] = JSON.parse(text);
    },
    /** Each waits for the one before, or it would read what that one is about to replace. */
    sync: () => (last = last.then(exchange, exchange)),
  };
}

const kept = new Map<string, ReturnType<typeof keepRooms>>();

// They are not for whoever signs in next.
watch(
  () => $store.state.token,
  () => kept.clear(),
  { flush: "sync" },
);

/** The measured rooms of an order, the same for all its pages. */
export function roomsOf(orderNo: string) {
  const rooms = kept.get(orderNo) ?? keepRooms(orderNo);
  kept.set(orderNo, rooms);
  return rooms;
}
