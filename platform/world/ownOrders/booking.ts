import type { AppointBody, DispatchResult } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import type { World } from "../world";
import { colleague, giveTo, mayServe } from "./assignment";
import { callerMobile } from "./calls";
import { appoint, ownOrder } from "./moves";
import { visitTermsOf } from "./visiting";

/**
 * Returns the engineer who makes the visit. If the booking engineer calls from a colleague's number, only the sent name
 * tells which of the two is meant.
 */
function visitorFor(world: World, engineer: Engineer, order: Order, body: AppointBody): Engineer {
  const { engineerName, engineerMobile } = body;
  const isOwnCall = engineerMobile === callerMobile(order, engineer) && engineerName === engineer.info.name;
  return isOwnCall ? engineer : colleague(world, engineer, engineerMobile);
}

/** Books the visit and assigns the order to the engineer who makes it. */
export function bookVisit(world: World, engineer: Engineer, body: AppointBody): DispatchResult {
  const { orderNo, date, time, reAppointReason, appointRecordPic } = body;
  const order = ownOrder(world, engineer, orderNo);
  if (order.job.visit && !reAppointReason) refuse("请填写改约原因");
  if (visitTermsOf(order).requireAppointRecordPic && !appointRecordPic) refuse("请上传通话记录截图");
  const visitor = visitorFor(world, engineer, order, body);
  const assignSelf = visitor === engineer;
  const zaduzAssignResult = mayServe(world, visitor, order);
  if (assignSelf && !zaduzAssignResult) return { appointResult: false, zaduzAssignResult, assignSelf };
  appoint(world, engineer, orderNo, { day: date, period: Number(time) });
  giveTo(world, engineer, order, visitor);
  return { appointResult: true, zaduzAssignResult, assignSelf };
}
