/*
 * Checks the path from what the platform knows about a call to the dialog that opens next. Most
 * rows pass through both `callProof` and `nextDialog`, so they test the proof and the transition
 * table together. The last test covers splitting off the extension.
 */
import { expect, test } from "vitest";
import type { AppointInfo } from "@/apis/catalogue";
import { callOf, callProof, nextDialog, type Choice } from "./callDialogFlow";

/**
 * The flag is a string here and a number below, since `callProof` must read both.
 */
const virtual = { isVirtualMobile: "1", members: [] };
const plain = { isVirtualMobile: 0, members: [] };
const REAL = "13912345678";

// The proof depends on the choice. A virtual number with `hasEffectiveCallRecord` is proven for
// `appoint`, but `appointFailed` looks only at `canAppointFailed` and so still goes to the check.
// A real number makes `virtual` false, which leads an unproven call to the upload instead.
test.each<[choice: Choice, info: AppointInfo, realPhone: string, next: string]>([
  ["appoint", { ...virtual, hasEffectiveCallRecord: true }, "", "appointDialog"],
  ["appoint", { ...virtual, needScreenShots: false }, "", "checkCallRecordDialog"],
  ["appoint", { ...virtual, hasEffectiveCallRecord: true }, REAL, "appointDialog"],
  ["appoint", virtual, REAL, "uploadRecordDialog"],
  ["appoint", { ...plain, needScreenShots: false }, "", "appointDialog"],
  ["appoint", { ...plain, needScreenShots: true }, "", "uploadRecordDialog"],
  ["delayAppoint", virtual, "", "undecidedAppointDialog"],
  ["delayAppoint", { ...plain, needScreenShots: true }, "", "undecidedAppointDialog"],
  ["appointFailed", { ...virtual, canAppointFailed: true }, "", "getCustomerCall"],
  ["appointFailed", { ...virtual, hasEffectiveCallRecord: true }, "", "checkCallRecordDialog"],
  ["appointFailed", { ...virtual, canAppointFailed: true }, REAL, "appointFailDialog"],
  ["appointFailed", virtual, REAL, "uploadRecordDialog"],
  ["appointFailed", { ...plain, needScreenShots: true, canAppointFailed: true }, "", "appointFailDialog"],
  ["appointFailed", { ...plain, needScreenShots: false }, "", "uploadRecordDialog"],
])(
  "after a call, the choice %s with %o and the real number '%s' opens %s",
  (choice, info, realPhone, next) => {
    expect(nextDialog("dialSuccessDialog", choice, callProof(info, choice, realPhone))).toBe(next);
  },
);

test("keeps the check open while the call record is missing, and opens the report as soon as there is one", () => {
  const check = (info: AppointInfo) =>
    nextDialog("checkCallRecordDialog", "appointFailed", callProof(info, "appointFailed"));
  // The table has no row for an unproven call from this dialog, so the first result is undefined
  // and the dialog stays.
  expect([check(virtual), check({ ...virtual, canAppointFailed: true })]).toEqual([
    undefined,
    "appointFailDialog",
  ]);
});

test.each([
  ["17000000001转分机1234", "17000000001", "1234"],
  ["13912345678", "13912345678", ""],
  [undefined, "", ""],
])("splits the customer's number %s into number and extension", (mobile, callee, extension) => {
  // A missing number must give empty strings, not the text "undefined".
  expect(callOf({ ...virtual, mobile })).toMatchObject({ callee, extension });
});
