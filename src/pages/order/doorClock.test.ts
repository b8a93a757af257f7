import { expect, test } from "vitest";
import type { DoorSignInInfo } from "@/apis/catalogue";
import { factsAfter, hasReason, liftsFaceCheck, wayToSignIn, whyNotNow, type Way } from "./doorClock";

const phone = { platformType: "app", isWindows: false };
const desktop = { platformType: "app", isWindows: true };
const browser = { platformType: "normalBrowser", isWindows: false };

test.each<[DoorSignInInfo, typeof phone, Way]>([
  [{}, phone, "position"],
  [{ needAlipayEbppVerify: 1, isTmallOfflineOrder: 1 }, desktop, "faceCheck"],
  [{ isTmallOfflineOrder: 1 }, desktop, "code"],
  [{ isTmallOfflineOrder: 1 }, phone, "atOnce"],
  [{ isTmallOrder: 1, isTmallOfflineOrder: 1 }, browser, "atOnce"],
  [{ isTmallOrder: 1, needAlipayEbppVerify: 1 }, desktop, "partner"],
  [{ isTmallOrder: 1 }, browser, "notHere"],
])("chooses how to sign in: an order with %o on the client %o uses %s", (info, client, way) => {
  expect(wayToSignIn(info, client)).toBe(way);
});

test.each<[DoorSignInInfo, string | undefined]>([
  [{}, "当前不可打卡"],
  [{ tmallCanSignIn: 0, tmallCanSignInLeftTime: "0" }, "当前不可打卡"],
  [{ tmallCanSignIn: 0, tmallCanSignInLeftTime: 300 }, expect.stringContaining("当前早于打卡时间要求")],
  [{ tmallCanSignIn: 1, tmallCanSignInLeftTime: 300 }, undefined],
])("explains why the engineer can't sign in now: for %o '%s'", (info, message) => {
  expect(whyNotNow(info)).toEqual(message);
});

test.each<[unknown, DoorSignInInfo["jumpAliPayFaceErrorCodeList"], boolean]>([
  [" zm_busy ", ["OTHER", "ZM_BUSY"], true],
  ["ZM", ["ZM_BUSY"], false],
  ["", [""], false],
  [undefined, ["UNDEFINED"], false],
  ["ZM_BUSY", null, false],
])(
  "after the Alipay error %o, with the list %o, the face check can be skipped: %s",
  (code, jumpAliPayFaceErrorCodeList, lifts) => {
    expect(liftsFaceCheck(code, { jumpAliPayFaceErrorCodeList })).toBe(lifts);
  },
);

test("keeps known visit details that a later answer leaves out", () => {
  const before = { customerPhone: "170", appointTime: "today" };
  const now = JSON.parse('{ "customerPhone": null, "appointTime": "" }');
  expect(factsAfter(before, now)).toMatchObject({ customerPhone: "170", appointTime: "" });
});

test("matches the partner platform's reasons only as whole texts", () => {
  expect(hasReason(["系统提示：未到达签到地点"], "farAway")).toBe(false);
  expect(hasReason(["其他", "不是本人"], "farAway", "somebodyElse")).toBe(true);
});
