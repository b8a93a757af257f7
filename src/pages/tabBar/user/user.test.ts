import { expect, test } from "vitest";
import type { UserInfo } from "@/apis/records/user";
import { placeGuide } from "./components/guidePlace";
import { nextSteps, tagsOf, toolGroups } from "./user";

test.each<[string, Partial<UserInfo> | undefined, string | undefined, string[], string[]]>([
  ["a user who has not loaded", undefined, undefined, [], []],
  ["a record that says nothing", {}, undefined, [], []],
  [
    "an engineer with deposit, membership and contract",
    { depositLevelName: "银牌保证金", vipServiceFlag: 1, isContractService: "1" },
    "李娜",
    ["保证金", "会员", "合约师傅"],
    ["区域经理 李娜"],
  ],
  [
    "a membership that has ended, and a level without deposit",
    { depositLevelName: "银牌师傅", vipServiceFlag: 2 },
    "李娜",
    [],
    ["区域经理 李娜", "开通年卡会员", "缴纳保证金"],
  ],
  ["a member without a level", { vipServiceFlag: 1 }, "", ["会员"], ["缴纳保证金"]],
])("shows tags and next steps for %s", (_, user, manager, tags, steps) => {
  expect(tagsOf(user).map(({ name }) => name)).toEqual(tags);
  expect(nextSteps(user as UserInfo, manager).map(({ title }) => title)).toEqual(steps);
});

test("shows the tools in two groups, whatever their order, without the platform's assistant", () => {
  const groups = {
    0: { sub_type: "2", children: [{ name: "智能助手", cornerMark: "AI客服" }, { name: "平台规则" }] },
    1: { sub_type: 1, children: { 7: { name: "认证中心", cornerMark: "新" } } },
  };
  const shown = toolGroups(groups as never).map(({ entries }) => entries.map(({ name }) => name));
  expect(shown).toEqual([["认证中心"], ["平台规则"]]);
  expect(toolGroups()).toEqual([]);
});

test.each([
  ["upper left", { left: 10, top: 100 }, false, false],
  ["lower right", { left: 200, top: 600 }, true, true],
  ["just at the middle", { left: 152, top: 442 }, false, false],
])("places a guide for an element at the %s", (_, corner, isLow, isRight) => {
  const place = placeGuide(
    { ...corner, width: 50, height: 20 },
    { left: 0, top: 0, width: 380, height: 740 },
  );
  expect(place).toEqual({
    spot: { left: corner.left - 2, top: corner.top - 2, width: 54, height: 24 },
    isLow,
    isRight,
  });
});
