// When and where photos were taken. The servers print both on photos that prove work or costs.
import { serverNow } from "@/common/utils/clock";
import { pause, phone } from "@/kit";
import { $store } from "@/store";

type Place = typeof $store.state.writeOffAddress;

interface Origin {
  /** When the photo was taken or chosen, in ms by the servers' clock. */
  at: number;
  /** An empty record if the position is unknown. */
  place: Place | Promise<Place>;
}

/** How long an upload waits for the position, in ms. Browsers don't answer while they ask for the permission. */
const LONGEST_WAIT = 15_000;

/** Origins of the photos on this phone, by path. */
const origins = new Map<string, Origin>();

let measured: Promise<Place> = Promise.resolve({});
/** Counts the calls of `forgetPhotoPlace`. A position that was requested before the last call is not stored. */
let timesForgotten = 0;

/**
 * Measures the position for the photos that are taken from now on. If the phone can't find its position, resolves with the
 * last one, or an empty record.
 */
export function measurePhotoPlace(): Promise<Place> {
  const before = timesForgotten;
  measured = phone.location.current({ highAccuracy: true }).then(
    ({ longitude, latitude }) => {
      const place = { longitude, latitude };
      if (before === timesForgotten) $store.commit("SET_WRITE_OFF_ADDRESS", place);
      return place;
    },
    () => $store.state.writeOffAddress,
  );
  return measured;
}

/** Forgets the position. The next photos get none until it is measured again. */
export function forgetPhotoPlace() {
  timesForgotten += 1;
  measured = Promise.resolve({});
  $store.commit("SET_WRITE_OFF_ADDRESS", {});
}

function originNow(): Origin {
  const known = $store.state.writeOffAddress;
  const inTime = () => Promise.race([measured, pause(LONGEST_WAIT).then(() => ({}))]);
  return { at: serverNow().getTime(), place: known.longitude === undefined ? inTime() : known };
}

/** Notes that a photo was taken or chosen now, unless its origin is known. */
export function noteOrigin(path: string) {
  if (!origins.has(path)) origins.set(path, originNow());
}

/** Returns when and where a photo was taken. For a photo without a known origin, that is the present time and position. */
export async function originOf(path: string): Promise<{ at: number } & Place> {
  const { at, place } = origins.get(path) ?? originNow();
  return { at, ...(await place) };
}

/**
 * Returns the present time and position as the beginning of a file name, such as "1700000000000-121.473701,31.230416-",
 * so that a stored photo keeps its origin.
 */
export function originPrefix(): string {
  const { longitude, latitude } = $store.state.writeOffAddress;
  const place =
    longitude === undefined ? "" : `${Number(longitude).toFixed(6)},${Number(latitude).toFixed(6)}-`;
  return `${serverNow().getTime()}-${place}`;
}

/** Reads the origin of a stored photo from the name of its file. */
export function restoreOrigin(path: string, fileName: string) {
  const [, at, longitude, latitude] = /^(\d+)-(?:(-?[\d.]+),(-?[\d.]+)-)?/.exec(fileName) ?? [];
  origins.set(path, { at: Number(at), place: longitude ? { longitude, latitude } : {} });
}
