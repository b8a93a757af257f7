import { describe, expect, test } from "vitest";
import { afterSeek, afterTime, beginWatching, progressOf } from "./classDetail";

const LENGTH = 200;

type Told = ["seek" | "time", place: number, length?: number];

/**
 * For each film: the saved progress, the player's events, the page's step after the last one, and the progress
 * then.
 */
const cases: [
  what: string,
  known: Parameters<typeof beginWatching>[0],
  told: Told[],
  step: string,
  furthest: number,
][] = [
  [
    "counts a film that is watched in order",
    "",
    [
      ["time", 0.3],
      ["time", 0.6],
    ],
    "",
    0.6,
  ],
  [
    "saves the progress every five seconds",
    "",
    [
      ["time", 2.5],
      ["time", 5.1],
    ],
    "save",
    5.1,
  ],
  [
    "allows going back",
    at(100),
    [
      ["seek", 20],
      ["time", 20],
    ],
    "save",
    100,
  ],
  [
    "allows going two seconds ahead, but counts only what is played",
    at(100),
    [
      ["seek", 102],
      ["time", 102],
    ],
    "save",
    100,
  ],
  [
    "pulls back after slow dragging",
    at(100),
    [
      ["seek", 101.5],
      ["time", 101.5],
      ["seek", 103],
    ],
    "pullBack",
    100,
  ],
  ["pulls back from further ahead", at(100), [["seek", 102.5]], "pullBack", 100],
  [
    "pulls back after a jump without a seek event",
    at(100),
    [
      ["time", 100],
      ["time", 103.1],
    ],
    "pullBack",
    100,
  ],
  [
    "ignores the first position after pulling back",
    at(100),
    [
      ["seek", 180],
      ["time", 180],
    ],
    "",
    100,
  ],
  [
    "continues with the second position after pulling back",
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
    "pulls back again if the player is still ahead",
    at(100),
    [
      ["seek", 180],
      ["time", 100],
      ["time", 180],
    ],
    "pullBack",
    100,
  ],
  ["ignores a position without a length", at(100), [["time", 101, 0]], "", 100],
  ["does not complete the course just before 95%", at(188), [["time", 189.9]], "save", 189.9],
  ["completes the course at 95%", at(188), [["time", 190]], "save", 200],
  [
    "allows any position after completion",
    at(188),
    [
      ["time", 190],
      ["seek", 10],
      ["seek", 199],
    ],
    "",
    200,
  ],
  [
    "allows any position in a course that was completed before",
    { currentTime: 200, duration: 200, completed: true },
    [["seek", 150]],
    "",
    200,
  ],
  ["ignores progress from another, longer film", at(240), [["seek", 150]], "pullBack", 0],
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
