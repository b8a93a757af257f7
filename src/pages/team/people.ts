/** People of a team, and whom of them the engineer has chosen. */
import type { NumberLike } from "@/apis/types";

export interface Person {
  id: NumberLike;
  name?: string;
  mobile?: string;
  wxImageUrl?: string;
}

/** A further tap takes a choice back; of one kind only the last one counts. The order of the taps stays. */
export function toggled<Id>(chosen: readonly Id[], id: Id, takesOne = false): Id[] {
  if (chosen.includes(id)) return chosen.filter((one) => one !== id);
  return takesOne ? [id] : [...chosen, id];
}

/** A group's key is fields joined by "|"; its second one is the leader's id. */
export const leaderIn = (groupId: string) => groupId.split("|")[1] ?? "";

export const withLeader = (groupId: string, leaderId: NumberLike) =>
  groupId
    .split("|")
    .map((field, place) => (place === 1 ? leaderId : field))
    .join("|");

/** The ids themselves, whether the servers send them as numbers or texts. */
export const holdsAll = (people: readonly { id: NumberLike }[], ids: readonly NumberLike[]) =>
  ids.every((id) => people.some((person) => String(person.id) === String(id)));
