import { expect, it } from "vitest";
import { stepStates, takesPart } from "./orderActivity";

const answer = (offer: number | string, activityofferLeftTime = 0, appointFlag: number | string = 1) => ({
  offer,
  appointFlag,
  signInFlag: 2,
  activityofferLeftTime,
});
const later = { appointFlag: 1, signInFlag: 2 };

it.each([
  ["orderDetail", answer(0, 600), false, { offer: 0, ...later }],
  ["orderDetail", answer(2), true, { offer: 2, ...later }],
  ["offerDetail", answer(1), true, { offer: 0, ...later }],
  ["offerDetail", answer(0, 600), true, { offer: 0, ...later }],
  ["offerDetail", answer(0), false, { offer: 0, ...later }],
  ["another page", answer(1, 600), false, { offer: 1, ...later }],
  ["orderDetail", answer(1, 0, "1"), true, { offer: 1, signInFlag: 2 }],
])("%s shows the campaign for %o: %s", (pageName, steps, isShown, states) => {
  expect(takesPart(pageName, steps)).toBe(isShown);
  expect(stepStates(pageName, steps)).toEqual(states);
});
