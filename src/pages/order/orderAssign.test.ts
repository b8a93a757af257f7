import { expect, test } from "vitest";
import type { DispatchResult } from "@/apis/catalogue";
import { outcomeOf, questionFor, teamFor } from "./orderAssign";

const li = { id: 1, name: "李志强", mobile: "13800000004" };
const zhao = { id: 2, name: "赵明亮", mobile: "13800000006" };
const groups = {
  a: { groupName: "城西组", members: [li, zhao] },
  b: { members: { 0: zhao } },
  c: { members: null },
};

test.each<[string, Parameters<typeof teamFor>[0], string[], string[]]>([
  ["a provider or dispatcher", groups, ["城西组", "b", "c"], ["李志强", "赵明亮", "赵明亮"]],
  ["a group leader", [li, zhao], [], ["李志强", "赵明亮"]],
  ["a group leader whose list comes as a map", { 0: li, 2: zhao }, [], ["李志强", "赵明亮"]],
  ["a user without engineers", [], [], []],
])("reads the groups and engineers of %s", (_, answer, names, everyone) => {
  const team = teamFor(answer);
  expect(team.groups.map(({ name }) => name)).toEqual(names);
  expect(team.everyone.map(({ name }) => name)).toEqual(everyone);
});

test.each([
  ["nobody", undefined, "将订单指派给李志强（13800000004）？"],
  ["the same engineer", "李志强", "将订单指派给李志强（13800000004）？"],
  ["another engineer", "赵明亮", "将订单从赵明亮改派给李志强（13800000004）？"],
])("asks about an order that %s has", (_, present, question) => {
  expect(questionFor(li, present)).toBe(question);
});

const result = (assignResult: number, zaduzAssignResult: number, assignSelf: number): DispatchResult => ({
  assignResult,
  zaduzAssignResult,
  assignSelf,
});

test.each([
  [result(1, 1, 0), "task", { isAssigned: true }],
  [result(1, 0, 1), "task", { isAssigned: true, notice: { title: "派单成功", sureBtnName: "返回任务大厅" } }],
  [
    result(0, 0, 1),
    "orderDetail",
    {
      isAssigned: false,
      notice: { title: "派单失败", sureBtnName: "重新选择", cancelBtnName: "返回订单详情" },
    },
  ],
])("shows the result of the assignment %o, started from %s, as %o", (answer, from, outcome) => {
  expect(outcomeOf(answer, li, from)).toMatchObject(outcome);
});

test.each([result(0, 0, 0), result(0, 1, 1)])(
  "returns no result for %o, a failed assignment without a reason",
  (answer) => {
    expect(outcomeOf(answer, li)).toBeUndefined();
  },
);
