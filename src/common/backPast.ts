import { findRoute, type RouteKey } from "@/config/routes.config";
import { getCurrentPages } from "@/kit";
import { $mRouter } from "./router";

type OpenPage = ReturnType<typeof getCurrentPages>[number];
type Condition = (page: OpenPage) => boolean;

/** Returns a condition for `backPast`: whether the page is one of these. */
export const isPage =
  (...keys: RouteKey[]): Condition =>
  ({ route }) =>
    keys.some((key) => findRoute(key)?.path === `/${route}`);

/**
 * Goes back past this page and those directly below it that belong to the same job (`isStep`). All others stay open: a
 * notification may have opened the job above a form that is half filled in. Returns false, and closes nothing, if that
 * leads to no page or to one that is not wanted (`isGoal`).
 */
export function backPast(isStep: Condition = () => false, isGoal: Condition = () => true): boolean {
  const below = getCurrentPages().slice(0, -1).toReversed();
  const place = below.findIndex((page) => !isStep(page));
  if (place < 0 || !isGoal(below[place])) return false;
  $mRouter.back(place + 1);
  return true;
}
