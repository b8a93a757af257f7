import { expect, test, vi } from "vitest";
import { firstWarning } from "./warningHint";

vi.mock("@/apis", () => ({ $apis: {} }));

const [month, realtime, score] = [{ title: "month" }, { title: "realtime" }, { title: "score" }];

test.each([
  [{ monthMask: [month, score], realtimeMask: [realtime] }, "month"],
  [{ monthMask: {}, realtimeMask: realtime, serviceScoreMask: [score] }, "realtime"],
  [{ monthMask: null, realtimeMask: {}, serviceScoreMask: [score] }, "score"],
  [{ monthMask: [], realtimeMask: [] }, undefined],
  [{}, undefined],
])("shows of the warnings %j first %s", (pending, title) => expect(firstWarning(pending)?.title).toBe(title));

test.each([
  [{ level: "L3" }, 3],
  [{ level: "l2" }, 2],
  [{ level: null, type: 2 }, 2],
  [{ level: 0, type: 2 }, 1],
  [{ level: 4 }, 1],
  [{ title: "no level" }, 1],
])("shows the warning %j as level %i", (warning, level) =>
  expect(firstWarning({ realtimeMask: warning })?.level).toBe(level),
);
