import { expect, test } from "vitest";
import { toReportJson, withoutSecretPairs } from "./secretKeys";

test.each([
  ["/pages/a/b?token=x&id=1&accessToken=y", "/pages/a/b?id=1"],
  ["/pages/a/b?id=1&code=123456#top", "/pages/a/b?id=1#top"],
  [
    "https://a.b/c?q=1&src=https%3A%2F%2Fd.e%3Ftoken%3Dx%26id%3D2",
    "https://a.b/c?q=1&src=https%3A%2F%2Fd.e%3Fid%3D2",
  ],
  ["token=x", ""],
  ['/a?content={"token":"x\\"y","vCode":1234,"id":1}', '/a?content={"token":"","vCode":"","id":1}'],
  ['{"body":"{\\"token\\":\\"x\\",\\"id\\":1}"}', '{"body":"{\\"token\\":\\"\\",\\"id\\":1}"}'],
  [
    `/a?content=${encodeURIComponent('{"id":1,"token":"x"}')}`,
    `/a?content=${encodeURIComponent('{"id":1,"token":""}')}`,
  ],
  ["/pages/a/b?productCode=1&keyword=tokens", "/pages/a/b?productCode=1&keyword=tokens"],
])("%s is reported as %s", (address, reported) => {
  expect(withoutSecretPairs(address)).toBe(reported);
});

test("leaves out secrets at every depth of a report", () => {
  const record = {
    headers: { qlvnAppToken: "x", clientFrom: "app" },
    list: [{ newPswd: "x", mobile: "1" }, new Error("/a?token=x")],
  };
  expect(JSON.parse(toReportJson(record))).toEqual({
    headers: { clientFrom: "app" },
    list: [{ mobile: "1" }, { message: "/a" }],
  });
});
