import { expect, test } from "vitest";
import { DIALOG_LOST } from "../failure";
import { messages } from "../messages";
import { askOnTop } from "./dialogs";

test("offers once to reload the app when the code of dialogs cannot be loaded", async () => {
  const lost = () => askOnTop(Promise.reject<{ default: object }>(new TypeError("Failed to fetch")));
  const asked = await Promise.allSettled([lost(), lost()]);
  expect(asked.map((one) => one.status === "rejected" && one.reason.errMsg)).toEqual([
    DIALOG_LOST,
    DIALOG_LOST,
  ]);
  expect(messages.modals.map(({ confirmText }) => confirmText)).toEqual(["重新加载"]);
});
