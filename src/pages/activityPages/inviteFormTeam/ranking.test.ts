/*
 * Checks how ranked teams are arranged on the podium, how the own team's place is found, and that
 * a captain moves to the front of the members.
 */
import { expect, test } from "vitest";
import type { RankedGroup } from "@/apis/catalogue";
import { captainFirst, ownPlace, podiumOf } from "./ranking";

const team = (name: string, selfGroup = false): RankedGroup => ({
  name,
  coins: 5,
  avatarInfo: {},
  selfGroup,
});
const [a, b, c, d] = [team("甲"), team("乙"), team("丙"), team("丁", true)];

// The podium lists second, first, third, so a single team stands in the middle between two empty
// names. In the last row the own team occurs twice and is not on the podium: the first occurrence,
// at index 3, gives place 4.
test.each([
  [[], ["", "", ""], "暂未上榜"],
  [[d], ["", "丁", ""], 1],
  [[a, b], ["乙", "甲", ""], "暂未上榜"],
  [[a, b, c, d, d], ["乙", "甲", "丙"], 4],
])("shows the teams %j on the podium as %j, and the own team at place %s", (ranked, names, place) => {
  expect(podiumOf(ranked).map(({ name }) => name)).toEqual(names);
  expect(ownPlace(ranked)).toBe(place);
});

test.each([
  ["lists the captain first", [{ avatar: "1" }, { avatar: "2" }, { avatar: "3", captain: 1 }], "312"],
  ["keeps the order of a team without a captain", [{ avatar: "1" }, { avatar: "2" }], "12"],
])("%s", (_, members, order) => {
  expect(
    captainFirst(members)
      .map(({ avatar }) => avatar)
      .join(""),
  ).toBe(order);
});
