import { expect, test } from "vitest";
import { categoryWithoutSkills, chosenSkills, isChosen, skillsOffered, savedSkills } from "./serviceSkill";

const config = {
  subCategoryList: [
    {
      label: 1,
      val: [
        { label: 11, val: "门锁" },
        { label: 12, val: "保险柜锁" },
        { label: 13, val: "猫眼" },
      ],
    },
    { label: 10, val: [{ label: 101, val: "热水器" }] },
    { label: 7, val: {} },
  ],
};

test("lists the skills with the longest names first, the others in the servers' order", () => {
  expect(skillsOffered(config, "1").map(({ label }) => label)).toEqual([12, 11, 13]);
  expect(skillsOffered(config, "99")).toEqual([]);
});

test.each([
  ["a record", '{"1":{"0":[12]},"2":{"0":[21]}}', { 1: { 0: [12] }, 10: {} }],
  ["empty maps as lists", '{"1":[],"10":{"1":{"0":101}}}', { 1: {}, 10: { 1: [101] } }],
  ["a list", '[{"0":[12]}]', { 1: {}, 10: {} }],
  ["nothing readable", "{", { 1: {}, 10: {} }],
  ["nothing", undefined, { 1: {}, 10: {} }],
])("starts with the saved skills of the chosen categories: %s", (_, saved, expected) => {
  expect(savedSkills(["1", "10"], saved)).toEqual(expected);
});

test("changes the skills for one kind of order, and removes a kind without skills", () => {
  const before = { 0: ["13", 12], 1: [11] };
  const tap = (type: string, tapped: number) =>
    chosenSkills([0, "1"], skillsOffered(config, "1"), (kind, id) =>
      String(kind) === type ? isChosen(before, kind, id) !== (id === tapped) : isChosen(before, kind, id),
    );
  expect(tap("0", 11)).toEqual({ 0: [12, 11, 13], 1: [11] });
  expect(tap("1", 11)).toEqual({ 0: [12, 13] });
});

test("finds the first category without chosen skills, unless it offers none", () => {
  expect(categoryWithoutSkills({ 10: {}, 7: {}, 1: { 0: [11] } }, config)).toBe("10");
  expect(categoryWithoutSkills({ 10: {}, 1: {} }, config)).toBe("1");
  expect(categoryWithoutSkills({ 7: {} }, config)).toBeUndefined();
});
