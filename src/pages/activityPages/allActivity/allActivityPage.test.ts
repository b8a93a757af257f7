/*
 * Checks that a campaign known by its name gets the app's text and picture while its dates stay as
 * sent. An unknown name leaves the campaign as it was, because spreading undefined adds nothing.
 */
import { expect, test } from "vitest";
import { $mAssetsPath } from "@/config/assets.config";
import { withOwnTexts } from "./allActivityPage";

test("shows the app's own text and picture for campaigns that it knows, not those of the servers", () => {
  const sent = { image: "sent.png", desc: "sent", startDate: "2026-06-01", endDate: "2026-06-30" };
  expect(withOwnTexts({ ...sent, name: "邀请分红" })).toEqual({
    ...sent,
    name: "邀请分红",
    desc: "邀请师傅和商家，每验收完成1个订单，您即可获得该订单金额1%的分红奖励。",
    image: $mAssetsPath.inviteActivityPng,
  });
  expect(withOwnTexts({ ...sent, name: "组队活动" })).toEqual({ ...sent, name: "组队活动" });
});
