import { expect, test, vi } from "vitest";
import { useSwitch } from "./userSwitch";

vi.mock("@/kit", async (original) => ({
  ...(await original<object>()),
  useIsCurrentPage: () => () => true,
  useOnceCurrent: () => () => {},
  showAgain: () => {},
}));

const LOST = { errMsg: "request:fail timeout", isNetworkFailure: true };

test.each<[string, answers: (boolean | object)[], toggled: number, done: boolean]>([
  ["turns a switch on", [false, true], 1, true],
  ["leaves a switch alone that is on already", [true], 0, true],
  ["reports a change as done if only the new state can't be loaded", [false, LOST], 1, true],
  ["reports a failure if the servers have not changed the state", [false, false], 1, false],
])("%s", async (_case, answers, toggled, done) => {
  const switchOver = vi.fn(async () => {});
  const show = vi.fn();
  const isOn = async () => {
    const answer = answers.shift();
    if (typeof answer === "object") throw answer;
    return Boolean(answer);
  };
  expect(await useSwitch({ isOn, show, switchOver }).submit(true)).toBe(done);
  expect(switchOver).toHaveBeenCalledTimes(toggled);
  expect(show.mock.calls).toEqual(toggled ? [[true]] : []);
});
