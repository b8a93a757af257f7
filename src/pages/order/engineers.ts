import type { AppointInfo, Engineer } from "@/apis/catalogue";
import type { AppRole } from "@/apis/records/user";
import { listOf, type ServerList } from "@/apis/serverList";

type Member = Engineer | { groupMembers: ServerList<Engineer> };

/** By this the servers know the engineer who asks. */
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

/** Where several can go, the visits of all together come first; they have no id. */
export const withOutlet = (engineers: Engineer[]): Engineer[] =>
  engineers.length > 1 ? [{ id: "", name: "网点", mobile: "" }, ...engineers] : engineers;
