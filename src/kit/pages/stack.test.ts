import { beforeEach, expect, test, vi } from "vitest";
import { mountedEntries, navigation, startPages, topEntry, type PageEntry } from "./stack";

const mounted = () => mountedEntries().map(({ route }) => route);
const stayUntil = (time: number) => ((topEntry() as PageEntry).staysUntil = time);

beforeEach(() => {
  vi.useFakeTimers();
  const pages = ["launch", "home", "order"].map((path) => ({ path, title: "" }));
  startPages({ pages, tabs: [], loader: () => async () => ({ default: {} }) }, "/");
  return () => vi.useRealTimers();
});

test("a page that has to stay on the screen for a while is drawn above the next ones, but is no longer open", () => {
  stayUntil(performance.now() + 500);
  navigation.reLaunch({ url: "/home" });
  vi.advanceTimersByTime(400);
  navigation.navigateTo({ url: "/order" });
  expect(mounted()).toEqual(["home", "order", "launch"]);
  expect(topEntry()?.route).toBe("order");

  vi.advanceTimersByTime(100);
  expect(mounted()).toEqual(["home", "order"]);
});

test("a page that was on the screen long enough disappears at once", () => {
  stayUntil(performance.now() + 500);
  vi.advanceTimersByTime(500);
  navigation.reLaunch({ url: "/home" });
  expect(mounted()).toEqual(["home"]);
});
