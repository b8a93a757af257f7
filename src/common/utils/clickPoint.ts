import type { PointsData } from "@/apis/records/common";
import { idle } from "@/kit";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

/** Sends the event point of a navigation, if it has one. It waits until the new page is visible. */
export function sendFrontendUserRouterClickPoint({ pointsData }: { pointsData?: PointsData }): void {
  if (!pointsData?.type) return;
  const { type, remark = "", pointData } = pointsData;
  void idle().then(() => frontendSetPoint({ type, remark, pointData }));
}
