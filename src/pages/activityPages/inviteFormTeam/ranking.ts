/*
 * Turns the ranking sent by the servers into what the page shows. Teams must arrive best first,
 * because both the podium and the own place are derived from positions in the list alone.
 */
import type { RankedGroup, TeamMember } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

export interface PodiumTeam {
  name: string;
  coins: NumberLike;
  members: TeamMember[];
}

/**
 * Moves only the first member marked as captain; the others keep their order. The list that was
 * passed in is not reordered.
 */
export function captainFirst(list: ServerList<TeamMember>): TeamMember[] {
  const members = listOf(list);
  const captain = members.find((member) => member.captain);
  return captain ? [captain, ...members.filter((member) => member !== captain)] : members;
}

/** Returns the three best teams in the order of the podium: second, first, third. Free places are empty. */
export const podiumOf = ([first, second, third]: RankedGroup[]): PodiumTeam[] =>
  [second, first, third].map((team) => ({
    name: team?.name ?? "",
    coins: team?.coins ?? "0",
    members: captainFirst(team?.avatarInfo),
  }));

/**
 * Places count from 1, so index 0 becomes place 1; -1 means that no team is marked as the
 * engineer's own.
 */
export function ownPlace(ranked: RankedGroup[]): number | "暂未上榜" {
  const index = ranked.findIndex(({ selfGroup }) => selfGroup);
  return index < 0 ? "暂未上榜" : index + 1;
}
