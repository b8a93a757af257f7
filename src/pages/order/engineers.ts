import type { AppointInfo, Engineer } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

type Member = Engineer | { groupMembers: ServerList<Engineer> };

/** Id of the signed-in engineer, whose own record comes without one. */
const SELF = "engineerid";

/**
 * The engineers who can make the visit, each once. In the role of an engineer the servers send one record, in other
 * roles a list of engineers or of groups. The record itself shows which: the role may have been switched on another phone.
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

/** The number that names the engineer in a booking: for the signed-in engineer the one they call from. */
export const bookedMobile = ({ id, mobile }: Engineer, callerMobile?: string) =>
  (id === SELF && callerMobile) || mobile;

/** The id by which the servers count an engineer's visits; they expect none for the signed-in engineer. */
export const countedId = (id: NumberLike = "") => (id === SELF ? "" : id);

/** Where several can go, the visits of all together come first; they have no id. */
export const withOutlet = (engineers: Engineer[]): Engineer[] =>
  engineers.length > 1 ? [{ id: "", name: "网点", mobile: "" }, ...engineers] : engineers;
