/*
 * Keeps each engineer's limits together with the moment they were last changed, and works out the
 * time left at each reading instead of running a timer. `limitsOf` subtracts the seconds passed
 * since that moment and leaves the stored values alone. `changeLimits` builds on that result and
 * then restarts the moment.
 */
import type { EngineerLimits } from "@/apis/records/user";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { secondsUntil } from "./times";
import type { World } from "./world";

const DAY_SECONDS = 24 * 60 * 60;

const noLimits = (): EngineerLimits => ({
  accept: { days: 0, time: 0 },
  grab: { days: 0, time: 0 },
  topCityAccept: { days: 0, time: 0 },
  tmallBlackEndDate: "",
  isInTmallBlackList: false,
  isInTmallNotSelfBlackList: 0,
  needAlipayEbppVerify: 0,
});

const FIRST: Record<string, EngineerLimits> = {
  13800000004: { accept: { days: 3, time: 3 * DAY_SECONDS } },
  13800000006: { tmallBlackEndDate: "2030-12-31", isInTmallBlackList: true },
};

/** An engineer's limits and the moment at which they were last changed. */
const limitsSince = slice((engineer: Engineer) => ({
  limits: { ...noLimits(), ...FIRST[engineer.mobile] },
  at: new Date(),
}));

/** Returns the engineer's present limits, with the time that is left of each. */
export function limitsOf(world: World, engineer: Engineer): EngineerLimits {
  const { limits, at } = limitsSince(engineer);
  const passed = secondsUntil(world.now(), at);
  const left = (limit: EngineerLimits["accept"]) => {
    const time = Math.max(0, Number(limit?.time ?? 0) - passed);
    // `days` falls to 0 only when `time` does: of 3 days, or 259200 seconds, 172800 seconds are
    // left after one day while `days` is still 3.
    return { days: time && Number(limit?.days ?? 0), time };
  };
  const { accept, grab, topCityAccept } = limits;
  return { ...limits, accept: left(accept), grab: left(grab), topCityAccept: left(topCityAccept) };
}

export function changeLimits(world: World, engineer: Engineer, changes: EngineerLimits) {
  // Starts from the remaining times, since the new moment applies to all limits. Taking the stored
  // ones would give unchanged limits their spent time back.
  const limits = { ...limitsOf(world, engineer), ...changes };
  Object.assign(limitsSince(engineer), { limits, at: world.now() });
}
