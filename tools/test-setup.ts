import { beforeEach } from "vitest";

// Every test starts with an empty phone.
beforeEach(() => {
  if (typeof localStorage !== "undefined") localStorage.clear();
});
