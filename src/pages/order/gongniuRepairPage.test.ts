import { expect, test } from "vitest";
import type { GongniuPhenomenon, GongniuReport } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import type { TreeNode } from "@/pages/common/forms/tree";
import { faultTree, repairOf, repairQuestions } from "./gongniuRepairPage";

const fault = (id: number, type: string, name: string, code = "01"): GongniuPhenomenon => ({
  id,
  code,
  name,
  typeId: type,
  type,
  description: `${name}${id}`,
});

const names = ({ name, children }: TreeNode): unknown => (children ? { [name]: children.map(names) } : name);

test("groups faults by kind and name, sorted by name", () => {
  const tree = faultTree([
    fault(9, "b", "leak"),
    fault(2, "a", "noise"),
    fault(8, "b", "leak", "02"),
    fault(1, "b", "leak"),
    fault(5, "b", "heat"),
  ]);
  expect(tree.map(names)).toEqual([
    { a: [{ noise: ["noise2"] }] },
    { b: [{ heat: ["heat5"] }, { leak: ["leak9", "leak1"] }, { leak: ["leak8"] }] },
  ]);
});

const products = [31, 32].map((id) => ({ id, productName: `${id}`, phenomenon: [], action: [], part: [] }));
const begun = repairOf(fault(1, "a", "leak"));
const done = { ...begun, action1Id: 1, part1Id: "11" };

test.each<[string | undefined, GongniuReport]>([
  ["请将所有故障信息填写完整", { 31: begun }],
  ["请选择维修动作1", { 31: done, 32: { ...done, action1Id: "0" } }],
  ["请选择维修配件1", { 31: { ...begun, action1Id: 1 }, 32: begun }],
  [undefined, { 31: done, 32: done }],
])("names the first missing answer of a repair report: %s", (message, report) => {
  expect(firstProblem(repairQuestions(products, report))?.message).toBe(message);
});
