import { describe, expect, test } from "vitest";
import { afterSeek, afterTime, beginWatching, progressOf } from "./classDetail";

const LENGTH = 200;

type Told = ["seek" | "time", place: number, length?: number];

/** Each film tells its places one after the other; what the page has to do at the last one, and what is known then. */
const cases: [
  what: string,
  known: Parameters<typeof beginWatching>[0],
  told: Told[],
  step: string,
  furthest: number,
][] = [
  [
    "watched in order",
    "",
    [
      ["time", 0.3],
      ["time", 0.6],
    ],
    "",
    0.6,
  ],
  [
    "saved every five seconds",
    "",
    [
      ["time", 2.5],
      ["time", 5.1],
    ],
    "save",
    5.1,
  ],
  [
    "a step back",
    at(100),
    [
      ["seek", 20],
      ["time", 20],
    ],
    "save",
    100,
  ],
  [
    "two seconds ahead, which counts only once it is played",
    at(100),
    [
      ["seek", 102],
      ["time", 102],
    ],
    "save",
    100,
  ],
  [
    "dragged slowly",
    at(100),
    [
      ["seek", 101.5],
      ["time", 101.5],
      ["seek", 103],
    ],
    "pullBack",
    100,
  ],
  ["further ahead", at(100), [["seek", 102.5]], "pullBack", 100],
  [
    "a jump of which no seek was told",
    at(100),
    [
      ["time", 100],
      ["time", 103.1],
    ],
    "pullBack",
    100,
  ],
  [
    "the place told right after he was put back",
    at(100),
    [
      ["seek", 180],
      ["time", 180],
    ],
    "",
    100,
  ],
  [
    "the one after that",
    at(100),
    [
      ["seek", 180],
      ["time", 100],
      ["time", 100.3],
    ],
    "save",
    100.3,
  ],
  [
    "still ahead although he was put back",
    at(100),
    [
      ["seek", 180],
      ["time", 100],
      ["time", 180],
    ],
    "pullBack",
    100,
  ],
  ["a place without a length", at(100), [["time", 101, 0]], "", 100],
  ["nearly the end", at(188), [["time", 189.9]], "save", 189.9],
  ["near enough to the end", at(188), [["time", 190]], "save", 200],
  [
    "free once completed",
    at(188),
    [
      ["time", 190],
      ["seek", 10],
      ["seek", 199],
    ],
    "",
    200,
  ],
  ["completed before", { currentTime: 200, duration: 200, completed: true }, [["seek", 150]], "", 200],
  ["another, longer film had been watched", at(240), [["seek", 150]], "pullBack", 0],
];

function at(currentTime: number) {
  return { currentTime, duration: LENGTH, completed: false };
}

describe("watching a course", () => {
  test.each(cases)("%s", (_what, known, told, step, furthest) => {
    let watching = beginWatching(known, LENGTH);
    let lastStep: string | undefined;
    for (const [event, place, length = LENGTH] of told) {
      [watching, lastStep] =
        event === "seek" ? afterSeek(watching, place) : afterTime(watching, place, length);
    }
    expect(lastStep ?? "").toBe(step);
    expect(progressOf(watching)).toEqual({
      currentTime: Math.floor(furthest),
      duration: LENGTH,
      completed: furthest === LENGTH,
    });
  });
});
