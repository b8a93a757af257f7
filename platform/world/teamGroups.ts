// Groups within a team. Each has a leader who assigns orders to its members.
import { refuse } from "../refusal";
import type { AppRole } from "@/apis/records/user";
import type { Engineer } from "./engineers";
import { listIn, removeFirst } from "./lists";
import type { Order } from "./orders";
import { engineersIn, findTeam, groupKey, levelIn, teamOf, teams, type Group, type Team } from "./teams";
import type { World } from "./world";

export function groupOf(world: World, engineer: Engineer, key: string): Group {
  const { groups } = teamOf(world, engineer);
  return groups.find((group) => groupKey(group) === key) ?? refuse("没有找到该小组，请刷新后重试");
}

export const engineersOf = (world: World, { memberIds }: Group) =>
  engineersIn(
    world,
    memberIds.map((id) => ({ id })),
  );

export const withoutGroup = ({ members, groups }: Team) =>
  members.filter(({ id }) => !groups.some(({ memberIds }) => memberIds.includes(id)));

/** Returns the ids in the given order, without repeats. Refuses if one of them is already in a group. */
function newcomers(team: Team, ids: string[]): number[] {
  const free = withoutGroup(team).map(({ id }) => String(id));
  if (ids.some((id) => !free.includes(id))) refuse("所选师傅已在其他小组中，请刷新后重试");
  return [...new Set(ids)].map(Number);
}

const named = (name: string) => name.trim() || refuse("请输入小组名称");

interface NewGroup {
  groupName: string;
  headmanId: unknown;
  memberIdList: string;
}

export function createGroup(world: World, engineer: Engineer, asked: NewGroup) {
  const team = teamOf(world, engineer);
  const [leaderId = 0, ...others] = newcomers(team, [String(asked.headmanId), ...listIn(asked.memberIdList)]);
  const id = Math.max(...teams(world).flatMap(({ groups }) => groups.map((group) => group.id))) + 1;
  team.groups.push({ id, name: named(asked.groupName), leaderId, memberIds: [leaderId, ...others] });
}

export function renameGroup(world: World, engineer: Engineer, key: string, name: string) {
  groupOf(world, engineer, key).name = named(name);
}

export function dismissGroup(world: World, engineer: Engineer, key: string) {
  const group = groupOf(world, engineer, key);
  removeFirst(teamOf(world, engineer).groups, (one) => one === group);
}

export function addMembers(world: World, engineer: Engineer, key: string, ids: string[]) {
  const group = groupOf(world, engineer, key);
  group.memberIds.push(...newcomers(teamOf(world, engineer), ids));
}

function refuseUnlessRemovable({ leaderId, memberIds }: Group, id: string) {
  if (String(leaderId) === id) refuse("不能移出组长，请先更换组长");
  if (!memberIds.some((one) => String(one) === id)) refuse("该成员已不在小组中");
}

export function removeMembers(world: World, engineer: Engineer, key: string, ids: string[]) {
  const group = groupOf(world, engineer, key);
  for (const id of ids) refuseUnlessRemovable(group, id);
  group.memberIds = group.memberIds.filter((id) => !ids.includes(String(id)));
}

export function changeLeader(world: World, engineer: Engineer, key: string, id: unknown) {
  const group = groupOf(world, engineer, key);
  group.leaderId =
    group.memberIds.find((one) => String(one) === String(id)) ?? refuse("新组长必须是小组成员");
}

export function moveMember(world: World, engineer: Engineer, from: string, to: string, id: unknown) {
  const target = groupOf(world, engineer, to);
  removeMembers(world, engineer, from, [String(id)]);
  target.memberIds.push(Number(id));
}

const canWork = ({ info, barred }: Engineer) => info.passBaseExam && !barred && !info.isOffline;

const groupsLedBy = ({ groups }: Team, { id }: Engineer) => groups.filter(({ leaderId }) => leaderId === id);

const isLedBy = (groups: Group[], leader: Engineer, id: number) =>
  groups.some(({ leaderId, memberIds }) => leaderId === leader.id && memberIds.includes(id));

/**
 * Returns whether an engineer sees an order in a leading role. All of these roles see the orders that a team has assigned to
 * somebody whom they lead. Providers and dispatchers also see the outlet's new orders, which its provider has. Orders that
 * other members took themselves don't belong to the team.
 */
export function leads(world: World, engineer: Engineer, { job }: Order, role?: AppRole): boolean {
  if (!job || role === "engineer") return false;
  const { engineerId, teamId } = job;
  if (role === "groupLeader")
    return teams(world).some(({ id, groups }) => id === teamId && isLedBy(groups, engineer, engineerId));
  const outlet = findTeam(world, engineer);
  const level = outlet && levelIn(outlet, { id: engineerId });
  if (!level) return false;
  return teamId === undefined ? level === "service" : teamId === outlet.id;
}

/** Returns the team for which an engineer assigns an order to a member in the current role. */
export const assigningTeam = (world: World, engineer: Engineer, member: Engineer) =>
  engineer.info.appRole === "groupLeader"
    ? teams(world).find(({ groups }) => isLedBy(groups, engineer, member.id))
    : findTeam(world, engineer);

/**
 * Returns the people to whom an engineer may assign orders, by group. Group leaders get their groups, providers and
 * dispatchers the whole team, and engineers nobody.
 */
export function staffOf(world: World, engineer: Engineer) {
  if (engineer.info.appRole === "engineer") return [];
  const team = findTeam(world, engineer);
  const led = teams(world).flatMap((one) => groupsLedBy(one, engineer));
  const groups = (engineer.info.appRole === "groupLeader" ? led : (team?.groups ?? [])).map((group) => ({
    ...group,
    people: engineersOf(world, group).filter(canWork),
  }));
  if (!team || engineer.info.appRole === "groupLeader") return groups;
  const others = engineersIn(world, withoutGroup(team)).filter(canWork);
  return others.length ? [...groups, { id: 0, name: "未分组", leaderId: 0, people: others }] : groups;
}

export const peopleOf = (world: World, engineer: Engineer) =>
  staffOf(world, engineer).flatMap(({ people }) => people);
