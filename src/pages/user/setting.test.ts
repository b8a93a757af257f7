import { expect, test } from "vitest";
import { settingsOn } from "./setting";

const ONLY_ELSEWHERE = ["changeWX", "wxChatAuth", "thirdSDKList", "updateApp", "updateX5Core", "evaluateApp"];

test.each([
  ["app", ["thirdSDKList", "updateApp", "updateX5Core", "evaluateApp"]],
  ["wx", ["changeWX"]],
  ["smallRoutine", ["wxChatAuth"]],
  ["normalBrowser", []],
])("shows the eleven common settings in %s, and also %o", (clientKind, own) => {
  const keys = settingsOn(clientKind)
    .flat()
    .map(({ optKey }) => optKey);
  expect(keys.filter((key) => ONLY_ELSEWHERE.includes(key))).toEqual(own);
  expect(keys).toHaveLength(11 + own.length);
});
