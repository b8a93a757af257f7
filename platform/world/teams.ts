// Teams: service outlets with their provider, dispatchers and engineers.
import type { Team as TeamAnswer, TeamEntry } from "@/apis/catalogue";
import type { AppRole } from "@/apis/records/user";
import { refuse } from "../refusal";
import { engineerById, workingEngineer, type Engineer } from "./engineers";
import { isClosed } from "./orders";
import { profileOf } from "./profile";
import { slice } from "./slice";
import type { World } from "./world";

type Level = "service" | "dispatcher" | "engineer";
type Address = (key: string) => string;

export interface Group {
  id: number;
  name: string;
  leaderId: number;
  /** Engineer ids of the group's members, including the leader. */
  memberIds: number[];
}

export interface Team {
  id: number;
  name: string;
  address: string;
  /** The team's engineers with their roles. The service provider comes first. */
  members: { id: number; level: Level }[];
  groups: Group[];
}

const SURNAMES = ["赵", "钱", "孙", "李", "周", "吴", "郑", "王", "冯", "陈", "褚", "卫", "蒋"];

const levels = (level: Level, ...ids: number[]) => ids.map((id) => ({ id, level }));

export const teams = slice<World, Team[]>(() => [
  {
    id: 1,
    name: "建国家电服务部",
    address: "杭州市西湖区文三路 398 号",
    members: [
      ...levels("service", 10001),
      ...levels("dispatcher", 10011),
      ...levels("engineer", 10012, 10013, 10014, 10015, 10016, 10017),
    ],
    groups: [
      { id: 11, name: "空调安装组", leaderId: 10012, memberIds: [10012, 10013] },
      { id: 12, name: "智能锁组", leaderId: 10014, memberIds: [10014, 10015] },
    ],
  },
  {
    id: 2,
    name: "城西服务队",
    address: "杭州市余杭区文一西路 1218 号",
    members: [
      ...levels("service", 10005),
      ...levels("dispatcher", 10006),
      ...levels("engineer", 10001, 10004, 10008),
    ],
    groups: [
      { id: 21, name: "城西组", leaderId: 10005, memberIds: [10005, 10001, 10008] },
      { id: 22, name: "滨江组", leaderId: 10004, memberIds: [10004, 10006] },
    ],
  },
  {
    id: 3,
    name: "安捷上门服务中心",
    address: "杭州市滨江区江南大道 588 号",
    members: [...levels("service", 10018), ...levels("engineer", 10001, 10017)],
    groups: [{ id: 31, name: "晾衣机组", leaderId: 10001, memberIds: [10001, 10017] }],
  },
]);

/** Returns the code of six characters by which engineers join the team. */
export const codeOf = ({ id }: Team) => (60_466_176 + id * 72_345_677).toString(36).toUpperCase().slice(-6);

export const levelIn = ({ members }: Team, { id }: Pick<Engineer, "id">) =>
  members.find((member) => member.id === id)?.level;

export const teamsOf = (world: World, engineer: Engineer) =>
  teams(world).filter((team) => levelIn(team, engineer));

const leadsIn = ({ groups }: Team, id: number) => groups.some(({ leaderId }) => leaderId === id);

/** Returns the roles that an engineer has in their teams. Service providers may also dispatch for their own team. */
export function rolesOf(world: World, engineer: Engineer) {
  const own = teamsOf(world, engineer);
  const isProvider = own.some((team) => levelIn(team, engineer) === "service");
  const isDispatcher = isProvider || own.some((team) => levelIn(team, engineer) === "dispatcher");
  const roles: [has: boolean, roleType: AppRole, roleName: string][] = [
    [isProvider, "service", "服务商"],
    [own.some((team) => leadsIn(team, engineer.id)), "groupLeader", "组长"],
    [isDispatcher, "dispatcher", "派单员"],
    [true, "engineer", "工程师"],
  ];
  return roles.flatMap(([has, roleType, roleName]) => (has ? { roleType, roleName } : []));
}

/**
 * Returns the team that the engineer runs. In the role of dispatcher, teams where they are a dispatcher come first;
 * otherwise their own.
 */
export function findTeam(world: World, engineer: Engineer): Team | undefined {
  const runBy = (level: Level) => teamsOf(world, engineer).find((team) => levelIn(team, engineer) === level);
  if (engineer.info.appRole === "dispatcher") return runBy("dispatcher") ?? runBy("service");
  return runBy("service") ?? runBy("dispatcher");
}

export const teamOf = (world: World, engineer: Engineer) =>
  findTeam(world, engineer) ?? refuse("您还没有可以管理的团队");

export const engineersIn = (world: World, members: readonly { id: number }[]): Engineer[] =>
  members.flatMap(({ id }) => engineerById(world, id) ?? []);

/** Returns an engineer's id, name, number and avatar, for lists of people. */
export function personOf(engineer: Engineer, fileAddress: Address) {
  const { name = "", mobile = "", avatarUrl } = profileOf(engineer, fileAddress);
  return { id: engineer.id, name, mobile, wxImageUrl: avatarUrl ?? "" };
}

/** Returns the key of a group. It contains the leader, so it changes when the leader does. */
export const groupKey = ({ id, leaderId }: Group) => `${id}|${leaderId}`;

/**
 * Returns whose vacation status applies to `engineer`: for the dispatcher of a team its service provider, otherwise
 * their own.
 */
function vacationHolder(world: World, engineer: Engineer): Engineer {
  const team = findTeam(world, engineer);
  return (team && engineersIn(world, team.members)[0]) ?? engineer;
}

export const isOnVacation = (world: World, engineer: Engineer) =>
  Boolean(vacationHolder(world, engineer).info.vacationStatus);

export function setVacation(world: World, engineer: Engineer, isOn: boolean) {
  vacationHolder(world, engineer).info.vacationStatus = isOn;
}

export function teamDetail(world: World, engineer: Engineer, fileAddress: Address): TeamAnswer {
  const team = teamOf(world, engineer);
  return {
    serviceName: team.name,
    serviceAddress: team.address,
    serviceVacationStatus: isOnVacation(world, engineer) ? 1 : 0,
    membersInfo: engineersIn(world, team.members).map((member) => ({
      ...personOf(member, fileAddress),
      identityLevel: levelIn(team, member),
    })),
    groupInfo: team.groups.map((group) => ({ groupId: groupKey(group), groupName: group.name })),
  };
}

export const teamEntries = (world: World, engineer: Engineer): TeamEntry[] =>
  teamsOf(world, engineer).map((team) => {
    const level = levelIn(team, engineer);
    return {
      id: team.id,
      identity: level === "service" || level === "dispatcher" ? level : "normal",
      serviceName: team.name,
      serviceAddress: team.address,
    };
  });

export function createTeam(world: World, engineer: Engineer, name: string, address: string) {
  if (!name || !address) refuse("请填写服务商名称和地址");
  if (teamsOf(world, engineer).some((team) => levelIn(team, engineer) === "service"))
    refuse("您已经有自己的团队");
  const id = Math.max(...teams(world).map((team) => team.id)) + 1;
  teams(world).push({ id, name, address, members: levels("service", engineer.id), groups: [] });
}

export function joinTeam(world: World, engineer: Engineer, code: string) {
  const team =
    teams(world).find((one) => codeOf(one) === code.toUpperCase()) ?? refuse("没有这个服务商编号，请核对");
  if (levelIn(team, engineer)) refuse("您已经在这个团队中");
  team.members.push({ id: engineer.id, level: "engineer" });
}

/** Adds `count` new engineers to the provider's team, spread over `groupCount` new groups. */
export function growTeam(world: World, provider: Engineer, count: number, groupCount: number) {
  const team = teamOf(world, provider);
  const first = Math.max(...world.engineers.map(({ id }) => id)) + 1;
  const ids = Array.from({ length: count }, (_, index) => first + index);
  world.engineers.push(
    ...ids.map((id, index) =>
      workingEngineer(id, `${13900000000 + id}`, `${SURNAMES[index % SURNAMES.length]}师傅${index + 1}`, ""),
    ),
  );
  team.members.push(...levels("engineer", ...ids));
  for (let group = 0; group < groupCount; group += 1) {
    const memberIds = ids.filter((_, index) => index % groupCount === group);
    const id = team.id * 1000 + group;
    team.groups.push({ id, name: `第${group + 1}小组`, leaderId: memberIds[0] ?? 0, memberIds });
  }
}

const DONE = ["finished", "paid"];

/** Returns whether the engineer has unfinished orders that the team has assigned to them. */
const hasOpenOrders = (world: World, team: Team, { id }: Pick<Engineer, "id">) =>
  world.orders.some(
    (order) =>
      order.job?.engineerId === id &&
      order.job.teamId === team.id &&
      !isClosed(order) &&
      !DONE.includes(order.job.stage),
  );

function removeFromTeam(team: Team, id: number) {
  team.members = team.members.filter((member) => member.id !== id);
  for (const group of team.groups) group.memberIds = group.memberIds.filter((one) => one !== id);
}

/** Leaves the given teams. If the engineer can't leave one of them, leaves none and returns the reason. */
export function leaveTeams(world: World, engineer: Engineer, ids: string[]) {
  const left = teamsOf(world, engineer).filter(({ id }) => ids.includes(String(id)));
  if (!left.length) refuse("请选择要退出的团队");
  if (left.some((team) => levelIn(team, engineer) === "service")) refuse("不能退出自己的团队");
  if (left.some((team) => leadsIn(team, engineer.id))) return "groupHeadman";
  if (left.some((team) => hasOpenOrders(world, team, engineer))) return "orders";
  for (const team of left) removeFromTeam(team, engineer.id);
  return undefined;
}

/** Returns a member whose level can be changed. Refuses for the service provider. */
function workerOf(team: Team, id: unknown) {
  const member = team.members.find((one) => String(one.id) === String(id)) ?? refuse("该成员已不在团队中");
  return member.level === "service" ? refuse("不能更改服务商本人") : member;
}

export function changeLevel(world: World, engineer: Engineer, id: unknown, level: string) {
  if (level !== "dispatcher" && level !== "normalEngineer") refuse("请选择身份");
  workerOf(teamOf(world, engineer), id).level = level === "dispatcher" ? level : "engineer";
}

export function removeMember(world: World, engineer: Engineer, id: unknown) {
  const team = teamOf(world, engineer);
  const member = workerOf(team, id);
  if (leadsIn(team, member.id)) refuse("该成员是组长，请先更换组长");
  if (hasOpenOrders(world, team, member)) refuse("该成员还有未完成的团队订单，请先改派");
  removeFromTeam(team, member.id);
}
