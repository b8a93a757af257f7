import { expect, it } from "vitest";
import { isShareReport } from "./shareReport";

it.each([
  ["attendShare", true],
  ["shareInvitePoster", true],
  ["/jtvd/m/index/fiveStarShare", true],
  ["acceptOrder", false],
  ["withdrawShareToBalance", false],
  ["/tvd/appbill/withdraw?to=/share", false],
  ["//evil.tld/share", false],
  [undefined, false],
])("%s counts a share and may be called for a link: %s", (name, called) => {
  expect(isShareReport(name)).toBe(called);
});
