import { expect, test } from "vitest";
import { $mAssetsPath } from "@/config/assets.config";
import { inOwnWords } from "./allActivityPage";

test("the app's own words win over the servers', for the campaigns that it knows", () => {
  const sent = { image: "sent.png", desc: "sent", startDate: "2026-06-01", endDate: "2026-06-30" };
  expect(inOwnWords({ ...sent, name: "邀请分红" })).toEqual({
    ...sent,
    name: "邀请分红",
    desc: "邀请师傅和商家，每验收完成1个订单，您即可获得该订单金额1%的分红奖励。",
    image: $mAssetsPath.inviteActivityPng,
  });
  expect(inOwnWords({ ...sent, name: "组队活动" })).toEqual({ ...sent, name: "组队活动" });
});
