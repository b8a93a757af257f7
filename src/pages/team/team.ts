import type { Team } from "@/apis/catalogue";

/** Returns what tells apart the teams that an engineer runs. */
export const nameOfTeam = ({ serviceName, serviceAddress }: Team) => [serviceName, serviceAddress];

/**
 * Names for new groups that were typed since the app started. The page `createGroup` accepts only these from its query:
 * anybody can make a link.
 */
export const typedGroupNames = new Set<string>();
