import type { PointsData } from "@/apis/records/common";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

/** Sends the event point that a navigation carries; it never fails the navigation. */
export function sendFrontendUserRouterClickPoint({ pointsData }: { pointsData?: PointsData }): void {
  if (!pointsData?.type) return;
  const { type, remark = "", pointData } = pointsData;
  try {
    frontendSetPoint({ type, remark, pointData });
  } catch {
    // The page opens all the same.
  }
}
