import { beforeEach } from "vitest";
// Brings `reportError`: a program error that somebody catches still fails its test.
import "../src/kit/olderWebViews";

// Every test starts with an empty phone.
beforeEach(() => {
  if (typeof localStorage !== "undefined") localStorage.clear();
});
