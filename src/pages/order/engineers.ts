import type { AppointInfo, Engineer } from "@/apis/catalogue";
import type { AppRole } from "@/apis/records/user";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

type Member = Engineer | { groupMembers: ServerList<Engineer> };

/** Stands for the engineer who asks; his own record has no id. */
const HIMSELF = "engineerid";
const LEADERS: (AppRole | undefined)[] = ["groupLeader", "dispatcher", "service"];

/** Who can make the visit: himself for an engineer, for others everyone they lead, each once. */
export function engineersOf(members: AppointInfo["members"], role?: AppRole): Engineer[] {
  if (!members) return [];
  if (role === "engineer") return [{ ...(members as Omit<Engineer, "id">), id: HIMSELF }];
  if (!LEADERS.includes(role)) return [];
  const engineers = listOf(members as ServerList<Member>).flatMap((member) =>
    "groupMembers" in member ? listOf(member.groupMembers) : member,
  );
  return [...new Map(engineers.map((engineer) => [String(engineer.id), engineer])).values()];
}

/** Whose visits the servers count; for those of the engineer who asks they want no id. */
export const countedId = (id: NumberLike = "") => (id === HIMSELF ? "" : id);

/** Where several can go, the visits of all together come first; they have no id. */
export const withOutlet = (engineers: Engineer[]): Engineer[] =>
  engineers.length > 1 ? [{ id: "", name: "网点", mobile: "" }, ...engineers] : engineers;
