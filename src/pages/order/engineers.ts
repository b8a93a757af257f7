import type { AppointInfo, Engineer } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

type Member = Engineer | { groupMembers: ServerList<Engineer> };

/** Id that the app gives to the signed-in engineer, because their own record comes without one. */
const SELF = "engineerid";

/**
 * Returns the engineers who can make the visit, each once. In the role of an engineer the servers send one record, in
 * other roles a list of engineers or of groups. The record itself shows which: the role may have been switched on
 * another phone.
 */
export function engineersOf(members: AppointInfo["members"] | null | undefined): Engineer[] {
  if (!members) return [];
  if (!Array.isArray(members) && ("mobile" in members || "name" in members)) {
    return [{ ...(members as Omit<Engineer, "id">), id: SELF }];
  }
  const engineers = listOf(members as ServerList<Member>).flatMap((member) =>
    "groupMembers" in member ? listOf(member.groupMembers) : member,
  );
  return [...new Map(engineers.map((engineer) => [String(engineer.id), engineer])).values()];
}

/** Returns the number that identifies the engineer in a booking: for the signed-in engineer the one they call from. */
export const bookedMobile = ({ id, mobile }: Engineer, callerMobile?: string) =>
  (id === SELF && callerMobile) || mobile;

/** Returns the id with which to request an engineer's number of visits; empty for the signed-in engineer. */
export const countedId = (id: NumberLike = "") => (id === SELF ? "" : id);

/** If there are several engineers, adds an entry without id at the top, which stands for the visits of all of them. */
export const withOutlet = (engineers: Engineer[]): Engineer[] =>
  engineers.length > 1 ? [{ id: "", name: "网点", mobile: "" }, ...engineers] : engineers;
