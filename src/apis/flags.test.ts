import { expect, test } from "vitest";
import { readFlags } from "./flags";

test.each([
  ["a flag of the user record", { userInfo: { vacationStatus: "0" } }, { userInfo: { vacationStatus: 0 } }],
  [
    "a flag in the rows of a list",
    [{ isRequired: "0" }, null, { isRequired: "1" }],
    [{ isRequired: 0 }, null, { isRequired: 1 }],
  ],
  ["no code and no text", { status: "0", remark: "0" }, { status: "0", remark: "0" }],
  ["nothing without a value", { isRequired: null, hasPwd: "" }, { isRequired: null, hasPwd: "" }],
])("changes %s", (_, sent, read) => expect(readFlags(sent)).toEqual(read));
