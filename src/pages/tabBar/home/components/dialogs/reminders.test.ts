import { expect, test, vi } from "vitest";
import { $push } from "@/config/push";
import { storage } from "@/kit";
import { findNotificationHint } from "./reminders";

const HOUR = 60 * 60 * 1000;

test.each([
  ["not again within an hour", -HOUR / 2, undefined],
  ["again after an hour", -HOUR, {}],
  ["again if the phone's clock has been set back by a year since", 365 * 24 * HOUR, {}],
])("reminds of notifications that are switched off %s", async (_, shownAt, hint) => {
  vi.spyOn($push, "isNotificationEnabled").mockRejectedValue(new Error("off"));
  storage.set("checkNotificationRightDate", Date.now() + shownAt);
  expect(await findNotificationHint()).toEqual(hint);
});
