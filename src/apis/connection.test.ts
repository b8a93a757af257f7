import { expect, test, vi } from "vitest";
import { noteConnection, onReconnect } from "./connection";

const failed = () => noteConnection(false);
const answered = () => noteConnection(true);
const halfMinute = () => vi.advanceTimersByTime(30_000);
const online = () => window.dispatchEvent(new Event("online"));

test.each([
  ["once the servers answer again, although the phone reports no network", [failed, answered, answered], 1],
  [
    "not at once again if one service never answers, although others do",
    [failed, answered, failed, answered],
    1,
  ],
  [
    "after half a minute if the connection was lost and came back meanwhile",
    [failed, answered, failed, answered, halfMinute, halfMinute],
    2,
  ],
  ["again half a minute later", [failed, answered, halfMinute, failed, answered], 2],
  [
    "when the phone reports a network, and not a second time for the next answer",
    [failed, online, answered],
    1,
  ],
])("tries again %s", (_, events, times) => {
  vi.useFakeTimers();
  const isOnLine = vi.spyOn(navigator, "onLine", "get").mockReturnValue(events.includes(online));
  answered();
  const retry = vi.fn();
  const stop = onReconnect(retry);
  for (const event of events) event();
  stop();
  failed();
  answered();
  online();
  expect(retry).toHaveBeenCalledTimes(times);
  isOnLine.mockRestore();
  vi.useRealTimers();
});
