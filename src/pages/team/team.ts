import type { Team } from "@/apis/catalogue";
import { useSubmit } from "@/common/submit";

/** Returns what tells apart the teams that an engineer runs. */
export const nameOfTeam = ({
  serviceName,
  serviceAddress,
}: Pick<Team, "serviceName" | "serviceAddress">) => ({
  serviceName,
  serviceAddress,
});

/**
 * Names for new groups that were typed since the app started. `createGroup` gets such a name in its query, and uses no other
 * one from there: anybody can make a link.
 */
export const typedGroupNames = new Set<string>();

/**
 * Returns `useSubmit` for changes that are sent only if `isSame` resolves with true: whether the servers still take them for
 * the team on the screen. An engineer can run two teams with the same members, and may have left one of them on another phone.
 */
export const submitsIf =
  (isSame: () => Promise<boolean>): typeof useSubmit =>
  (step) =>
    useSubmit({ ...step, before: isSame });
