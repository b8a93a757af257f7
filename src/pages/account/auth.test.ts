/*
 * Checks which qualification checks a role gets, how they are labelled and which are open.
 */
import { expect, test } from "vitest";
import { checksOf } from "./auth";

/**
 * One number is text on purpose: labels are found by comparing through `Number`, so the state "0"
 * matches 0 and 1 matches "1".
 */
const authStatusConfig = { 去认证: 0, 已认证: "1" };

test.each([
  [{ idAuth: "0", aicAuth: 1 }, "engineer", ["实名认证 去认证 open"]],
  [{ idAuth: "1", aicAuth: "0" }, "service", ["实名认证 已认证", "工商认证 去认证 open"]],
  [{ idAuth: 7 }, undefined, ["实名认证 ", "工商认证 "]],
  [{ idAuth: 0, authStatusConfig: undefined }, "service", []],
])("lists the checks for the state %j and the role %s", (info, role, shown) => {
  // `info` is spread last so that the final row can replace the config with undefined, which must
  // give no checks.
  const checks = checksOf({ authStatusConfig, ...info }, role);
  expect(checks.map(({ name, label, isOpen }) => `${name} ${label}${isOpen ? " open" : ""}`)).toEqual(shown);
});
