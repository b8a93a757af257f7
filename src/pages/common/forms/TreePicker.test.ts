import { flushPromises, mount } from "@vue/test-utils";
import { expect, test } from "vitest";
import { $mAssetsPath } from "@/config/assets.config";
import type { TreeNode } from "./tree";
import TreePicker from "./TreePicker.vue";

const nodes: TreeNode[] = [
  {
    key: "system",
    name: "升降系统",
    load: async () => [
      { key: "motor", name: "电机", children: [{ key: "noise", name: "异响" }] },
      { key: "rope", name: "钢丝绳" },
    ],
  },
  { key: "light", name: "照明", children: [{ key: "lamp", name: "灯板" }] },
];

test.each<[string, { several?: boolean; takesBranches?: boolean }, string[], string[]]>([
  ["the opened upper level", { several: true, takesBranches: true }, ["升降系统"], ["升降系统"]],
  [
    "the deepest choice of a path",
    { several: true, takesBranches: true },
    ["升降系统", "电机", "异响"],
    ["异响"],
  ],
  [
    "choices on several paths",
    { several: true, takesBranches: true },
    ["升降系统", "钢丝绳", "全部", "照明"],
    ["钢丝绳", "照明"],
  ],
  [
    "what is chosen below a level that is opened again",
    { several: true, takesBranches: true },
    ["升降系统", "钢丝绳", "全部", "升降系统"],
    ["钢丝绳"],
  ],
  ["the last opened upper level", { takesBranches: true }, ["升降系统", "全部", "照明"], ["照明"]],
  ["no upper level unless that is allowed", { several: true }, ["升降系统", "电机"], []],
])("returns %s", async (_, props, taps, names) => {
  const picker = mount(TreePicker, {
    props: { show: true, nodes, ...props },
    global: { mocks: { $mAssetsPath } },
  });
  const tap = async (name: string) => {
    const button = picker.findAll("nav button, li button").find((one) => one.text() === name);
    await button?.trigger("click");
    await flushPromises();
  };
  for (const name of taps) await tap(name);
  const sure = picker.findAll("button").find((one) => one.text().startsWith("确定"));
  await sure?.trigger("click");
  const chosen = picker.emitted<[TreeNode[]]>("done")?.[0]?.[0];
  expect(chosen?.map(({ name }) => name)).toEqual(names);
});
