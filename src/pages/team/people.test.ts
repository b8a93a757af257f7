import { expect, it } from "vitest";
import { invitation } from "./inviteJoin";
import { holdsAll, leaderIn, toggled, withLeader } from "./people";

it.each([
  ["several, in the order of the taps", ["C", "A", "B"], false, ["C", "A", "B"]],
  ["several, one of them deselected", ["C", "A", "C"], false, ["A"]],
  ["one at a time", ["C", "A"], true, ["A"]],
  ["one, then deselected", ["C", "C"], true, []],
])("chooses people: %s", (_, taps, takesOne, chosen) => {
  expect(taps.reduce<string[]>((before, id) => toggled(before, id, takesOne), [])).toEqual(chosen);
});

it.each([
  ["12|34", "34", "12|56"],
  ["12|34|7", "34", "12|56|7"],
])("reads the leader from the group id %s, and changes only that part", (key, leader, next) => {
  expect([leaderIn(key), withLeader(key, 56)]).toEqual([leader, next]);
});

it("compares people by their ids, whether these are numbers or texts", () => {
  expect([holdsAll([{ id: 1 }, { id: "2" }], ["1", 2]), holdsAll([{ id: 1 }], [1, 2])]).toEqual([
    true,
    false,
  ]);
});

it("creates an invitation that opens the page for joining, with the code", () => {
  const { title, smallRoutineUrl } = invitation("王五", "A1B2C3");
  const start = new URL(smallRoutineUrl, "https://mini");
  expect(title).toBe("王五邀请您加入ta的团队");
  expect(start.searchParams.get("appRedirectUrl")).toBe("/pages/team/joinTeam?inviteCode=A1B2C3");
});
