/** A provider, dispatcher or group leader hands an order to one of his engineers. */
import type { DispatchCandidate, DispatchResult, TeamsInfo } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import { engineerByMobile, type Engineer } from "../engineers";
import { limitsOf } from "../limits";
import type { Order } from "../orders";
import type { World } from "../world";
import { teamOf } from "./calls";
import { isPartners } from "./facts";
import { moveOn, orderFor } from "./moves";

const GROUPS = ["城西组", "滨江组"];

/** Every second engineer is in the same group, the first of each leads it. */
export const groupsOf = (world: World) =>
  GROUPS.map((groupName, group) => ({
    groupName,
    members: teamOf(world)
      .filter((_, index) => index % GROUPS.length === group)
      .map(({ id, mobile, info }, index): DispatchCandidate => ({
        id,
        mobile,
        name: info.name ?? "",
        isGroupHeadman: index === 0,
      })),
  }));

/** By the role in which he asks: his teams, his groups, or all who work for him. */
export function teamsOf(world: World, { info }: Engineer): TeamsInfo {
  if (info.appRole === "engineer") return { teams: [{ id: 1, name: "城西服务队" }] };
  const groups = groupsOf(world);
  if (info.appRole !== "groupLeader")
    return { teamId: 1, engineers: groups.flatMap(({ members }) => members) };
  return {
    groups: groups.map(({ groupName, members }, index) => ({
      groupId: index + 1,
      groupName,
      groupMembers: members,
    })),
  };
}

export function candidatesFor(world: World, engineer: Engineer, orderNo: string) {
  orderFor(world, engineer, orderNo, "assign");
  const groups = groupsOf(world);
  return engineer.info.appRole === "groupLeader"
    ? groups[0].members
    : Object.fromEntries(groups.map((group, index) => [`group${index + 1}`, group]));
}

/** Orders of the partner platform only go to those whom it knows. */
export const mayServe = (engineer: Engineer, order: Order) =>
  !isPartners(order) || !limitsOf(engineer).isInTmallBlackList;

export function assign(world: World, engineer: Engineer, orderNo: string, mobile: string): DispatchResult {
  const order = orderFor(world, engineer, orderNo, "assign");
  const member = engineerByMobile(world, mobile) ?? refuse("没有找到该师傅");
  const assignSelf = member === engineer;
  const zaduzAssignResult = mayServe(member, order);
  if (assignSelf && !zaduzAssignResult) return { assignResult: false, zaduzAssignResult, assignSelf };
  const { job } = order;
  Object.assign(job, { engineerId: member.id, assignedBy: engineer.id });
  moveOn(world, order, job.stage, `指派师傅：${member.info.name}`, job.dueAt);
  return { assignResult: true, zaduzAssignResult, assignSelf };
}
