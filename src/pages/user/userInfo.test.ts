import { expect, test } from "vitest";
import { basicRows } from "./userInfo";

const rowOf = (title: string, ...given: Parameters<typeof basicRows>) =>
  basicRows(...given).find((row) => row.title === title);

test.each([
  ["实名认证", "passed", { idAuth: "1" }, {}, { state: "已认证", route: undefined }],
  // The servers report a passed check as the text "1", so the number 1 does not count.
  ["实名认证", "not passed", { idAuth: 1 }, {}, { state: "", missing: "未认证", route: "identityVerify" }],
  [
    "人像核验",
    "on file",
    {},
    { needUploadHalfLengthPortrait: 0 },
    { state: "已认证", route: "personFrontUpload", hideMore: true },
  ],
  ["人像核验", "required", {}, { needUploadHalfLengthPortrait: 1 }, { state: "", route: "personFrontImg" }],
  // The servers report the state of the portrait as a number, so the text "1" does not count.
  [
    "人像核验",
    "reported as a text",
    {},
    { needUploadHalfLengthPortrait: "1" },
    { state: "已认证", route: "personFrontUpload", hideMore: false },
  ],
  ["人像核验", "not reported", {}, {}, { state: "已认证", route: "personFrontUpload", hideMore: false }],
])("shows the state of %s when it is %s", (title, _, profile, baseInfo, expected) => {
  expect(rowOf(title, profile, {}, baseInfo)).toMatchObject(expected);
});

test("shows a check as under review until the back office has decided", () => {
  const reviews = { idAuth: true, aicAuth: false };
  const rows = basicRows({}, { aicAuth: "0" }, {}, reviews);
  const missing = (title: string) => rows.find((row) => row.title === title)?.missing;
  expect([missing("实名认证"), missing("工商认证")]).toEqual(["审核中", "未认证"]);
});

test("shows no state of the portrait and the business check until their records have loaded", () => {
  expect(rowOf("人像核验", {}, {})).toEqual({ title: "人像核验" });
  expect(rowOf("工商认证", {}, undefined)).toEqual({ title: "工商认证" });
});
