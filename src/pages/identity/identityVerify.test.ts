import { expect, test } from "vitest";
import { identityRequest, inGroups } from "./identityVerify";

const address = (key: string) => `https://files.example.com/${key}?Signature=x`;
const papers = {
  front: [address("userImage/a.jpg")],
  behind: [address("userImage/b.jpg")],
  portrait: address("userImage/c.jpg"),
  name: "林晓峰 ",
  idCardNo: "330106 19850312 0025",
  originalIdCardNo: "330106 19850312 0017",
};
const request = {
  name: "林晓峰",
  idCardNo: "330106198503120025",
  originalIdCardNo: "330106198503120017",
  idPics: '{"front":"userImage/a.jpg","behind":"userImage/b.jpg","topHalf":""}',
  halfLengthPortrait: "userImage/c.jpg",
  type: "",
};

test.each([
  ["an ordinary check", {}, undefined, {}],
  ["a check requested by the sign-in page", {}, "doorClock", { type: "tmall" }],
  ["a number typed by hand", { originalIdCardNo: "" }, "home", { originalIdCardNo: "" }],
  ["a check without a portrait", { portrait: "" }, undefined, { halfLengthPortrait: "" }],
])("builds the identity request for %s", (_, change, from, expected) => {
  expect(identityRequest({ ...papers, ...change }, from)).toEqual({ ...request, ...expected });
});

test.each([
  ["33010619850312002x", "330106 19850312 002x"],
  ["3301 06", "330106"],
  ["", ""],
])("shows identity card number %j as %j", (typed, shown) => expect(inGroups(typed)).toBe(shown));
