import { expect, test } from "vitest";
import { basicRows } from "./userInfo";

const rowOf = (title: string, ...given: Parameters<typeof basicRows>) =>
  basicRows(...given).find((row) => row.title === title);

test.each([
  ["实名认证", "passed", { idAuth: "1" }, {}, { state: "已认证", route: undefined }],
  // The servers tell a passed check by a text.
  ["实名认证", "not passed", { idAuth: 1 }, {}, { state: "", missing: "未认证", route: "identityVerify" }],
  [
    "人像核验",
    "on file",
    {},
    { needUploadHalfLengthPortrait: 0 },
    { state: "已认证", route: "personFrontUpload", hideMore: true },
  ],
  ["人像核验", "wanted", {}, { needUploadHalfLengthPortrait: 1 }, { state: "", route: "personFrontImg" }],
  // Here they tell by a number.
  [
    "人像核验",
    "told by a text",
    {},
    { needUploadHalfLengthPortrait: "1" },
    { state: "已认证", route: "personFrontUpload", hideMore: false },
  ],
  ["人像核验", "not told of", {}, {}, { state: "已认证", route: "personFrontUpload", hideMore: false }],
])("%s: %s", (title, _, profile, baseInfo, expected) => {
  expect(rowOf(title, profile, {}, baseInfo)).toMatchObject(expected);
});

test("a check that the back office has not decided yet is under review, not missing", () => {
  const reviews = { idAuth: true, aicAuth: false };
  const rows = basicRows({}, { aicAuth: "0" }, {}, reviews);
  const missing = (title: string) => rows.find((row) => row.title === title)?.missing;
  expect([missing("实名认证"), missing("工商认证")]).toEqual(["审核中", "未认证"]);
});

test("says nothing of the portrait and the business check while their records are missing", () => {
  expect(rowOf("人像核验", {}, {})).toEqual({ title: "人像核验" });
  expect(rowOf("工商认证", {}, undefined)).toEqual({ title: "工商认证" });
});
