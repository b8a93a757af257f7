import type { PointsData } from "@/apis/records/common";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

/** Sends the event point of a navigation, if it has one. */
export function sendFrontendUserRouterClickPoint({ pointsData }: { pointsData?: PointsData }): void {
  if (!pointsData?.type) return;
  const { type, remark = "", pointData } = pointsData;
  try {
    frontendSetPoint({ type, remark, pointData });
  } catch {
    // The page must open even if its event point cannot be sent.
  }
}
