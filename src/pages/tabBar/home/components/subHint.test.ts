import { expect, test } from "vitest";
import { findSubHint } from "./subHint";

const working = { idAuth: "1", vacationStatus: 0, top38CitiesServiceFlag: 1, depositAmount: "1000" };

test.each([
  ["signIn", true, undefined],
  ["vacation", false, { ...working, idAuth: 0, vacationStatus: 1 }],
  [undefined, false, { ...working, idAuth: "0", depositAmount: 0 }],
  ["deposit", false, { ...working, depositAmount: "0.00" }],
  [undefined, false, { ...working, top38CitiesServiceFlag: 0, depositAmount: 0 }],
  [undefined, false, working],
  [undefined, false, {}],
  [undefined, false, undefined],
])("shows the hint %s for a guest (%s) or the user %o", (hint, isGuest, user) => {
  expect(findSubHint(isGuest, user)).toBe(hint);
});
