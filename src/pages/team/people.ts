// Members of a team, and how a page selects some of them.
import type { NumberLike } from "@/apis/types";

export interface Person {
  id: NumberLike;
  name?: string;
  mobile?: string;
  wxImageUrl?: string;
}

/**
 * Selects an id, or deselects it if it was selected. With `takesOne` the last selected id replaces the
 * others.
 */
export function toggled<Id>(chosen: readonly Id[], id: Id, takesOne = false): Id[] {
  if (chosen.includes(id)) return chosen.filter((one) => one !== id);
  return takesOne ? [id] : [...chosen, id];
}

/** Returns the leader's id, which is the second part of a group's id: "12|34". */
export const leaderIn = (groupId: string) => groupId.split("|")[1] ?? "";

export const withLeader = (groupId: string, leaderId: NumberLike) =>
  groupId
    .split("|")
    .map((field, place) => (place === 1 ? leaderId : field))
    .join("|");

/** Returns whether all these ids belong to the people. The servers send ids as numbers or texts. */
export const holdsAll = (people: readonly { id: NumberLike }[], ids: readonly NumberLike[]) =>
  ids.every((id) => people.some((person) => String(person.id) === String(id)));
