import type { AppointBody, DispatchResult } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import { engineerByMobile, type Engineer } from "../engineers";
import type { World } from "../world";
import { assign, mayServe } from "./assignment";
import { appoint, ownOrder } from "./moves";
import { visitTermsOf } from "./visiting";

/** Agrees the visit; the order goes to whoever makes it. */
export function bookVisit(world: World, engineer: Engineer, body: AppointBody): DispatchResult {
  const { orderNo, date, time, reAppointReason, appointRecordPic, engineerMobile } = body;
  const order = ownOrder(world, engineer, orderNo);
  if (order.job.visit && !reAppointReason) refuse("请填写改约原因");
  if (visitTermsOf(order).requireAppointRecordPic && !appointRecordPic) refuse("请上传通话记录截图");
  // He may call from a number that is not his account's.
  const visitor = engineerByMobile(world, engineerMobile) ?? engineer;
  const assignSelf = visitor === engineer;
  const zaduzAssignResult = mayServe(visitor, order);
  if (assignSelf && !zaduzAssignResult) return { appointResult: false, zaduzAssignResult, assignSelf };
  appoint(world, engineer, orderNo, { day: date, period: Number(time) });
  if (visitor.id !== order.job.engineerId) assign(world, engineer, orderNo, visitor.mobile);
  return { appointResult: true, zaduzAssignResult, assignSelf };
}
