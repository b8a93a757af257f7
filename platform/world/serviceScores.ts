// Service scores: the points that each order earns or costs, and the resulting averages of engineers and outlets.
import type { ScoredOrders, ScoreRankingRow, ServiceScore } from "@/apis/catalogue";
import type { Engineer } from "./engineers";
import { pageOf } from "./lists";
import { engineersIn, findTeam, levelIn, personOf, type Team } from "./teams";
import { dayText, daysAfter } from "./times";
import type { World } from "./world";

export type Role = 1 | 2;
type Period = { startDate: string; endDate: string };

/**
 * Events are drawn by position, so adding, removing or moving one changes the scores of past days
 * too.
 */
const EVENTS = [
  { score: 2, description: "客户五星好评" },
  { score: 1, description: "准时上门" },
  { score: 3, description: "加急订单当天完成" },
  { score: -2, description: "上门比约定时间晚 40 分钟" },
  { score: 1, description: "一次上门安装成功" },
  { score: -5, description: "客户投诉，经核实为服务原因" },
];

/** Returns a number below `sides` that looks random but is always the same for the same arguments. */
function pseudoRandom(sides: number, ...occasion: (string | number)[]): number {
  let mixed = 7;
  // The remainder keeps the value far below the limit of exact integers. For sides 12 and the
  // single argument 1 (character code 49), 7 * 31 + 49 = 266, and 266 % 12 gives 2.
  for (const letter of occasion.join()) mixed = (mixed * 31 + letter.charCodeAt(0)) % 1_000_003;
  return mixed % sides;
}

/**
 * The "Z" reads the day as UTC, matching `getUTCDay`, so the weekday does not depend on the
 * machine's time zone.
 */
const isSunday = (day: string) => new Date(`${day}T00:00Z`).getUTCDay() === 0;

/** Returns the scored orders of an engineer on a day. Nobody works on Sundays. */
function scoredOn(world: World, { id, info }: Engineer, day: string) {
  // Days are written as year-month-day, so comparing them as text follows the calendar. Today
  // still counts.
  if (isSunday(day) || day > dayText(world.now())) return [];
  // A day has zero to three visits. They start in the hours 9, 12 and 15, and the minutes run from
  // 10 to 59, so they need no padding.
  return Array.from({ length: pseudoRandom(4, id, day) }, (_, visit) => {
    const event = EVENTS[pseudoRandom(EVENTS.length, day, id, visit)] ?? EVENTS[0];
    const orderNo = `87${day.slice(2).replaceAll("-", "")}${id % 1000}${visit}`;
    return {
      ...event,
      orderNo,
      at: `${day} ${9 + visit * 3}:${10 + pseudoRandom(50, id, visit)}`,
      engineer: info.name,
    };
  });
}

function scoreOn(world: World, engineer: Engineer, day: string): number {
  const points = scoredOn(world, engineer, day).reduce((sum, { score }) => sum + score, 0);
  // The base of 82 to 93 is fixed for each engineer, and each point counts double. A base of 84
  // with 3 points gives 90; 93 with 5 points would be 103 and is cut to 100. A day without orders
  // scores the base.
  return Math.min(100, 82 + pseudoRandom(12, engineer.id) + 2 * points);
}

/**
 * Dividing by 1 for an empty list gives 0 instead of NaN.
 */
const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / (values.length || 1);
const rounded = (value: number) => Math.round(value * 100) / 100;

/**
 * Bounds the work for one question: a longer period keeps its first 92 days and drops the later
 * ones.
 */
const MOST_DAYS = 92;

/** Returns the days of a period, or of the last month if it is empty. */
function daysIn(world: World, { startDate, endDate }: Period): string[] {
  const today = dayText(world.now());
  // An end in the future is cut back to today. With an end of 2024-05-10 and no start, the period
  // begins on 2024-04-10 and has 31 days. A start after the end leaves no days, and the average is
  // then 0.
  const last = endDate && endDate < today ? endDate : today;
  const first = startDate || daysAfter(last, -30);
  return Array.from({ length: MOST_DAYS }, (_, index) => daysAfter(first, index)).filter(
    (day) => day <= last,
  );
}

const averageOf = (world: World, engineer: Engineer, period: Period) =>
  rounded(mean(daysIn(world, period).map((day) => scoreOn(world, engineer, day))));

/**
 * Returns the team that the engineer runs as its service provider. Such engineers see the scores of the whole outlet.
 */
function outletOf(world: World, engineer: Engineer): Team | undefined {
  const team = findTeam(world, engineer);
  // For other members and for engineers without a team this is undefined, which limits them to
  // their own scores.
  return team && levelIn(team, engineer) === "service" ? team : undefined;
}

/** Returns the members of a team in a role (2: dispatcher). The provider counts as an engineer. */
function peopleIn(world: World, team: Team, role?: Role): Engineer[] {
  // Without a role everyone passes. Role 2 keeps the dispatchers and role 1 everyone else.
  const isAsked = (level: string) => !role || (role === 2) === (level === "dispatcher");
  return engineersIn(
    world,
    team.members.filter(({ level }) => isAsked(level)),
  );
}

/**
 * Accepts numbers and their text. Anything else gives undefined, which `scoresFor` takes as all
 * roles and `ranking` as role 1.
 */
const roleIn = (role: unknown): Role | undefined =>
  Number(role) === 1 ? 1 : Number(role) === 2 ? 2 : undefined;
const namesOf = (people: Engineer[]) => people.map(({ id, info }) => ({ [id]: info.name ?? "" }));

interface ScoreQuestion extends Period {
  role?: unknown;
  engineerId?: unknown;
}

export function scoresFor(world: World, engineer: Engineer, asked: ScoreQuestion): ServiceScore {
  const outlet = outletOf(world, engineer);
  const members = outlet ? peopleIn(world, outlet, roleIn(asked.role)) : [engineer];
  const one = members.filter(({ id }) => String(id) === String(asked.engineerId));
  // An absent or unmatched id falls back to all members, whereas `scoredOrders` then returns an
  // empty list for an unmatched one.
  const people = one.length ? one : members;
  // Each day is averaged over the people first; the overall score is then the mean of those
  // rounded daily values.
  const daily = daysIn(world, asked).map((day): [string, number] => [
    day,
    rounded(mean(people.map((person) => scoreOn(world, person, day)))),
  ]);
  const team = findTeam(world, engineer);
  // A dispatcher has no outlet view, but appears under both roles with their own name.
  const isDispatcher = team && levelIn(team, engineer) === "dispatcher";
  return {
    vendorId: outlet?.id ?? "",
    engineerId: engineer.id,
    averageScore: rounded(mean(daily.map(([, score]) => score))),
    scores: { daily },
    roles: outlet
      ? { engineer: namesOf(peopleIn(world, outlet, 1)), assigner: namesOf(peopleIn(world, outlet, 2)) }
      : { engineer: namesOf([engineer]), ...(isDispatcher && { assigner: namesOf([engineer]) }) },
  };
}

interface RankingQuestion extends Period {
  roles: unknown;
  keywords: string;
  page: unknown;
  pageSize: unknown;
}

export function ranking(
  world: World,
  engineer: Engineer,
  asked: RankingQuestion,
  fileAddress: (key: string) => string,
): Record<string, ScoreRankingRow[]> {
  const role = roleIn(asked.roles) ?? 1;
  const outlet = outletOf(world, engineer);
  // Without an outlet the ranking is empty, though its heading is still returned.
  const rows = (outlet ? peopleIn(world, outlet, role) : [])
    .map((person) => {
      // The id and picture are taken out of the row and put back under the names that the ranking
      // uses.
      const { id, wxImageUrl, ...row } = personOf(person, fileAddress);
      const averageScore = averageOf(world, person, asked);
      return { ...row, engineerId: id, headerImgUrl: wxImageUrl, averageScore };
    })
    .filter(({ name, mobile }) => `${name}${mobile}`.includes(asked.keywords))
    .sort((one, other) => other.averageScore - one.averageScore);
  // Paging comes after filtering and sorting, so pages follow the ranking of the matching people.
  return { [role === 1 ? "工程师" : "派单员"]: pageOf(rows, asked) };
}

interface DayQuestion {
  date: string;
  engineerId?: unknown;
  page?: unknown;
  pageSize?: unknown;
}

/** Returns the scored orders of a day, for one person or for everyone whose scores the engineer may see. */
export function scoredOrders(world: World, engineer: Engineer, asked: DayQuestion): ScoredOrders {
  const outlet = outletOf(world, engineer);
  const members = outlet ? peopleIn(world, outlet) : [engineer];
  // The filter runs on members already allowed, so the id of someone outside them gives no orders.
  const people = asked.engineerId
    ? members.filter(({ id }) => String(id) === String(asked.engineerId))
    : members;
  const events = people.flatMap((person) => scoredOn(world, person, asked.date));
  // Pages count orders, not people. Without a page size the whole day is returned.
  const shown = asked.pageSize ? pageOf(events, asked) : events;
  return {
    list: Object.fromEntries(
      shown.map(({ orderNo, at, ...event }) => [
        orderNo,
        { pointTotal: event.score, scoreDetail: { [at]: event } },
      ]),
    ),
  };
}
