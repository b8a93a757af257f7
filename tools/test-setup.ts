import { beforeEach } from "vitest";
// Defines `reportError`, so that a bug makes its test fail even if the app catches the error.
import "../src/kit/olderWebViews";

// Each test starts without stored data.
beforeEach(() => {
  if (typeof localStorage !== "undefined") localStorage.clear();
});
