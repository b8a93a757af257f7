// Live broadcasts of the school. The clock decides which are running.
import type { LiveBroadcast } from "@/apis/catalogue";
import type { Engineer } from "./engineers";
import { lessonFile } from "./library";
import { slice } from "./slice";
import { daysAfter, dayText, minutesAfter, momentOf, timeText } from "./times";
import type { World } from "./world";

interface Broadcast {
  roomid: number;
  name: string;
  /** Name of a picture in `platform/lessons`. */
  cover: string;
  startsAt: Date;
  viewers: number;
  /** Whether there is no recording of the broadcast. */
  isLost?: boolean;
}

/**
 * Length of every broadcast. Room 61 starts 25 minutes before the list is made, so it runs for
 * another 65.
 */
const MINUTES = 90;

/**
 * The position sets both room and date: the first gets room 60 and lies 7 days back, the seventh
 * gets room 54 and lies 49 days back. A new row at the top renumbers the others.
 */
const EARLIER: [name: string, cover: string, viewers: number, isLost?: boolean][] = [
  ["窗帘电机对码与限位设置", "category2", 1320],
  ["差评怎么申诉才有效", "trouble", 2106],
  ["新师傅第一单：从接单到核销", "uniform", 5230],
  ["服务分提升的五个习惯", "service", 1874],
  ["开工大吉：新年第一课", "money", 960, true],
  ["马桶移位与防臭处理", "category5", 1455],
  ["配件怎么选怎么买", "repair", 802],
];

/** The running broadcast, the next one, and earlier ones, latest first. */
const broadcastsOf = slice((world: World): Broadcast[] => {
  // Start times are fixed from this one reading of the clock. Later calls compare them with the
  // world's current time, which is how a broadcast moves from waiting to running to over.
  const now = world.now();
  const evening = (days: number) => momentOf(daysAfter(dayText(now), days), "20:00");
  return [
    {
      roomid: 61,
      name: "智能锁安装常见问题：锁体、导向片、方舌",
      cover: "category1",
      startsAt: minutesAfter(now, -25),
      viewers: 486,
    },
    {
      roomid: 62,
      name: "家具拼装提速技巧与现场答疑",
      cover: "category6",
      startsAt: evening(3),
      viewers: 0,
    },
    ...EARLIER.map(([name, cover, viewers, isLost], index) => ({
      roomid: 60 - index,
      name,
      cover,
      startsAt: evening(-7 * (index + 1)),
      viewers,
      isLost,
    })),
  ];
});

/** Rooms for which the engineer has set a reminder. */
const reminders = slice((_: Engineer) => new Set<string>());

export function setReminder(engineer: Engineer, roomid: unknown, isOn: boolean) {
  // Rooms are stored as text because `liveRecord` looks them up with `String(roomid)`; a number in
  // the set would not match.
  if (isOn) reminders(engineer).add(String(roomid));
  else reminders(engineer).delete(String(roomid));
}

const endOf = ({ startsAt }: Broadcast) => minutesAfter(startsAt, MINUTES);
/**
 * A broadcast is over from the exact moment of its end.
 */
const isOver = (world: World, broadcast: Broadcast) => endOf(broadcast) <= world.now();

/**
 * "new" covers running and waiting broadcasts. The filter keeps the list's order, and
 * `currentBroadcast` relies on it: room 61 comes first until it is over, then room 62.
 */
export const broadcasts = (world: World, type: "new" | "old") =>
  broadcastsOf(world).filter((broadcast) => isOver(world, broadcast) === (type === "old"));

/** Returns the running broadcast, or else the next one. */
export const currentBroadcast = (world: World) => broadcasts(world, "new").at(0);

export function liveRecord(
  world: World,
  engineer: Engineer,
  origin: string,
  broadcast: Broadcast,
): LiveBroadcast {
  const { roomid, name, cover, startsAt, viewers, isLost } = broadcast;
  const isWaiting = startsAt > world.now();
  const over = isOver(world, broadcast);
  // `over` is tested before `isWaiting`, giving 103 for over, 102 for waiting and 101 for running.
  // A replay address needs a broadcast that is over and has a recording.
  return {
    roomid,
    name,
    coverImg: lessonFile(world, origin, `${cover}.svg`),
    liveStatus: over ? 103 : isWaiting ? 102 : 101,
    subscribed: reminders(engineer).has(String(roomid)) ? 1 : 0,
    mediaUrl: over && !isLost ? `${origin}/tvd/mh5/?page=replay&roomId=${roomid}` : "",
    startTime: timeText(startsAt).slice(0, 16),
    readCount: viewers,
  };
}
