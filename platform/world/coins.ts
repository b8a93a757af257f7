// Brelo coins that engineers earn, alone and in teams.
import type { OwnGroup, RankedGroup, TeamMember } from "@/apis/catalogue";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { acceptedOrders, guestsOf } from "./money/dividends";
import { slice } from "./slice";
import { timeText } from "./times";
import type { World } from "./world";

const PER_ORDER = 50;
const PER_INVITATION = 1000;

interface CoinMove {
  type: string;
  /** Number of coins earned; negative if they were spent. */
  coin: number;
  at: Date;
}

/** Coins earned or spent otherwise than by orders and invitations, which `movesOf` adds. */
export const otherMoves = slice<Engineer, CoinMove[]>(() => []);

const movesOf = (world: World, engineer: Engineer): CoinMove[] =>
  [
    ...otherMoves(engineer),
    ...acceptedOrders(world, engineer).map(({ at }) => ({ type: "完成订单", coin: PER_ORDER, at })),
    ...guestsOf(world, engineer)
      .filter(({ kind }) => kind === "engineer")
      .map(({ since }) => ({ type: "邀请注册", coin: PER_INVITATION, at: since })),
  ].toSorted((one, other) => other.at.getTime() - one.at.getTime());

const sumOfCoins = (moves: CoinMove[]) => moves.reduce((sum, { coin }) => sum + coin, 0);

export const coinsOf = (world: World, engineer: Engineer) => sumOfCoins(movesOf(world, engineer));

/** Returns the coins earned and spent, newest first. */
export const coinHistory = (world: World, engineer: Engineer) =>
  movesOf(world, engineer).map(({ type, coin, at }) => ({
    type,
    coin: coin > 0 ? `+${coin}` : `${coin}`,
    createTime: timeText(at),
  }));

interface CoinTeam {
  name: string;
  code: string;
  /** Engineer ids of the members. Those in `MADE_UP_TEAMS` are invented: they have no account. */
  members: number[];
  captain: number;
  /** Coins earned by the team's members without an account. */
  earnedElsewhere: number;
}

const MADE_UP_TEAMS: [name: string, members: number, earned: number][] = [
  ["飞虎队", 3, 26800],
  ["老兵队", 4, 21350],
  ["鲁班队", 3, 18400],
  ["追风队", 3, 9650],
  ["钱塘队", 2, 7200],
  ["铁人队", 5, 6100],
  ["先锋队", 3, 3850],
  ["同心队", 2, 2400],
  ["晨光队", 3, 1150],
  ["小满队", 1, 350],
];

export const coinTeams = slice<World, CoinTeam[]>(() => [
  ...MADE_UP_TEAMS.map(([name, count, earnedElsewhere], index) => {
    const members = Array.from({ length: count }, (_, member) => 100 * (index + 1) + member);
    return { name, code: `HZ${3071 + index}`, members, captain: members.at(-1) ?? 0, earnedElsewhere };
  }),
  { name: "五湖队", code: "WH5588", members: [10005, 10006], captain: 10005, earnedElsewhere: 0 },
]);

const teamOf = (world: World, { id }: Engineer) =>
  coinTeams(world).find(({ members }) => members.includes(id));

/** Returns all coins that the members have earned, including those already spent. */
const teamCoins = (world: World, { members, earnedElsewhere }: CoinTeam) =>
  world.engineers
    .filter(({ id }) => members.includes(id))
    .map((engineer) => sumOfCoins(movesOf(world, engineer).filter(({ coin }) => coin > 0)))
    .reduce((sum, coins) => sum + coins, earnedElsewhere);

const membersOf = ({ members, captain }: CoinTeam): TeamMember[] =>
  members.map((id) => ({ avatar: "", captain: id === captain }));

export function ownGroup(world: World, engineer: Engineer): OwnGroup {
  const team = teamOf(world, engineer);
  return {
    hasGroup: Boolean(team),
    selfCoins: coinsOf(world, engineer),
    avatarInfo: team && membersOf(team),
    name: team?.name,
    code: team?.code,
    coins: team && teamCoins(world, team),
  };
}

/** Returns all teams, the one with the most coins first. */
export const rankedGroups = (world: World, engineer: Engineer): RankedGroup[] =>
  coinTeams(world)
    .map((team) => ({
      name: team.name,
      coins: teamCoins(world, team),
      avatarInfo: membersOf(team),
      selfGroup: team.members.includes(engineer.id),
    }))
    .toSorted((one, other) => other.coins - one.coins);

function refuseSecondTeam(world: World, engineer: Engineer) {
  if (teamOf(world, engineer)) refuse("您已有队伍，无法创建或加入其他队伍");
}

export function foundTeam(world: World, engineer: Engineer, typed: string) {
  refuseSecondTeam(world, engineer);
  if (typed.length < 2 || typed.length > 5) refuse("队伍名称为2-5个字");
  const name = `${typed}队`;
  if (coinTeams(world).some((team) => team.name === name)) refuse("该队伍名称已被使用，请换一个");
  coinTeams(world).push({
    name,
    code: `D${engineer.id}`,
    members: [engineer.id],
    captain: engineer.id,
    earnedElsewhere: 0,
  });
}

export function joinTeam(world: World, engineer: Engineer, code: string) {
  refuseSecondTeam(world, engineer);
  const team = coinTeams(world).find((one) => one.code === code.toUpperCase());
  if (!team) return refuse("没有这个队伍，请核对邀请码");
  team.members.push(engineer.id);
}
