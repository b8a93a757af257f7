// Assigning orders: service providers, dispatchers and group leaders pass an order to one of their engineers.
import type { DispatchCandidate, DispatchResult, TeamsInfo } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { limitsOf } from "../limits";
import type { Order } from "../orders";
import { assigningTeam, peopleOf, staffOf } from "../teamGroups";
import { findTeam, teamsOf } from "../teams";
import type { World } from "../world";
import { isPartners } from "./facts";
import { moveOn, orderFor, type OwnOrder } from "./moves";
import { notifyAbout } from "./news";

/** Returns the engineers to whom this one can assign orders, by group. */
export const groupsOf = (world: World, engineer: Engineer) =>
  staffOf(world, engineer).map(({ id: groupId, name: groupName, leaderId, people }) => ({
    groupId,
    groupName,
    members: people.map(({ id, mobile, info }): DispatchCandidate => ({
      id,
      mobile,
      name: info.name ?? "",
      isGroupHeadman: id === leaderId,
    })),
  }));

/**
 * Returns the people to choose from, depending on the engineer's role: their teams, their groups, or everyone in their
 * team.
 */
export function teamsInfo(world: World, engineer: Engineer): TeamsInfo {
  const { appRole } = engineer.info;
  if (appRole === "engineer")
    return { teams: teamsOf(world, engineer).map(({ id, name }) => ({ id, name })) };
  const groups = groupsOf(world, engineer);
  if (appRole === "groupLeader")
    return { groups: groups.map(({ members, ...group }) => ({ ...group, groupMembers: members })) };
  return { teamId: findTeam(world, engineer)?.id, engineers: groups.flatMap(({ members }) => members) };
}

export function candidatesFor(world: World, engineer: Engineer, orderNo: string) {
  orderFor(world, engineer, orderNo, "assign");
  const groups = groupsOf(world, engineer);
  return engineer.info.appRole === "groupLeader"
    ? groups.flatMap(({ members }) => members)
    : Object.fromEntries(groups.map((group, index) => [`group${index + 1}`, group]));
}

/**
 * Returns whether an engineer may take an order. Some are blocked by the partner platform and can't take its orders.
 */
export const mayServe = (world: World, engineer: Engineer, order: Order) =>
  !isPartners(order) || !limitsOf(world, engineer).isInTmallBlackList;

/** Returns the engineer with this number: the engineer themselves or somebody to whom they may assign orders. */
export const colleague = (world: World, engineer: Engineer, mobile: string): Engineer =>
  [engineer, ...peopleOf(world, engineer)].find((one) => one.mobile === mobile) ??
  refuse("该师傅不在您的团队中");

/** Assigns the order to another engineer and notifies them. */
export function giveTo(world: World, engineer: Engineer, order: OwnOrder, member: Engineer) {
  const { job } = order;
  if (job.engineerId === member.id) return;
  Object.assign(job, { engineerId: member.id, teamId: assigningTeam(world, engineer, member)?.id });
  moveOn(world, order, job.stage, `指派师傅：${member.info.name}`, job.dueAt);
  if (member !== engineer) notifyAbout(world, order, "assigned");
}

export function assign(world: World, engineer: Engineer, orderNo: string, mobile: string): DispatchResult {
  const order = orderFor(world, engineer, orderNo, "assign");
  const member = colleague(world, engineer, mobile);
  const assignSelf = member === engineer;
  const zaduzAssignResult = mayServe(world, member, order);
  if (assignSelf && !zaduzAssignResult) return { assignResult: false, zaduzAssignResult, assignSelf };
  giveTo(world, engineer, order, member);
  return { assignResult: true, zaduzAssignResult, assignSelf };
}
