/*
 * Checks which start links yield an inviter's code, passing each link both URL-encoded and plain.
 */
import { expect, test } from "vitest";
import { inviteCodeOfStartLink } from "./inviteCode";

test.each([
  ["/pages/activityPages/inviteFirmAndEngineer/inviteEngineer?inviteCode=Q7", "Q7"],
  ["/pages/activityPages/inviteFirmAndEngineer/inviteEngineer?inviteCode=Q7 ", "Q7"],
  ["/pages/team/joinTeam?inviteCode=T12345", ""],
  ["/pages/team/joinTeam?roleName=service&inviteCode=T12345", ""],
  ["/pages/tabBar/home/home", ""],
  [null, ""],
])("reads from the start link %s the inviter's code %j", (link, code) => {
  // Null has to stay null here, because `encodeURIComponent(null)` would give the text "null".
  expect(inviteCodeOfStartLink(link && encodeURIComponent(link))).toBe(code);
  expect(inviteCodeOfStartLink(link)).toBe(code);
});
