import { expect, test, vi } from "vitest";
import type { EngineerLimits } from "@/apis/records/user";
import { engineerLimitedInfo } from "./engineerLimitedInfo";

const state = vi.hoisted(() => ({ queryEngineerLimitedInfo: {} as EngineerLimits }));
vi.mock("@/store", () => ({ $store: { state } }));

const inForce = { days: 3, time: 60 };
const paused = "您目前处于拉黑暂停接单状态";

test.each<[string, EngineerLimits, { desc: string; order: boolean; account: boolean }]>([
  ["no limits", {}, { desc: "", order: false, account: false }],
  ["a pause that is over", { accept: { days: 3, time: 0 } }, { desc: "", order: false, account: false }],
  [
    "neither accepting nor grabbing orders",
    { accept: inForce, grab: inForce },
    { desc: paused, order: true, account: true },
  ],
  ["no grabbing", { grab: inForce }, { desc: "您目前处于限制不可抢单状态", order: true, account: true }],
  ["no orders in top cities", { topCityAccept: inForce }, { desc: paused, order: true, account: true }],
  [
    "the Tmall blacklist",
    { tmallBlackEndDate: "2024-05-20" },
    { desc: "目前处于天猫黑名单状态，2024-05-20日前不可接天猫单", order: false, account: true },
  ],
  [
    "a failed Tmall face check",
    { isInTmallNotSelfBlackList: 1, isInTmallBlackList: true, tmallBlackEndDate: "" },
    { desc: "目前实名认证与本人不符，已减少为您派单", order: false, account: true },
  ],
])("describes the limits of an engineer: %s", (_, limits, expected) => {
  state.queryEngineerLimitedInfo = limits;
  expect({
    ...engineerLimitedInfo.getLimitedDescWhenHomePage(),
    order: engineerLimitedInfo.hasAcceptAndGrabOrderLimited(),
    account: engineerLimitedInfo.hasAccountOrderLimited(),
  }).toEqual(expected);
});
