// An engineer's level, and the tasks that earn points for the next one.
import type { Growth, GrowthTask } from "@/apis/catalogue";
import type { RouteKey } from "@/config/routes.config";
import { autoOfferCategories } from "./autoOffers";
import type { Engineer } from "./engineers";
import { papersOf } from "./identity";
import { hallStatusOf } from "./hallStatus";

/**
 * Rows must stay sorted by ascending `exp` and begin at 0, because `growthOf` counts the rows that
 * are reached and uses that count as an index.
 */
const LEVELS = [
  { level: 1, levelName: "新手师傅", exp: 0, rights: { grabLimit: 5, offerLimit: 10 } },
  { level: 2, levelName: "熟练师傅", exp: 200, rights: { grabLimit: 10, offerLimit: 15 } },
  { level: 3, levelName: "金牌师傅", exp: 500, rights: { grabLimit: 20, offerLimit: 30 } },
  { level: 4, levelName: "王牌师傅", exp: 1000, rights: { grabLimit: "无限次", offerLimit: "无限次" } },
];

interface Task extends Omit<GrowthTask, "finished" | "points"> {
  /**
   * A plain number here, so that `growthOf` can add the points up.
   */
  points: number;
  link: RouteKey | "interestsDesc";
  /** Returns whether the engineer has done the task. Undefined for tasks that can be repeated. */
  isDone?(engineer: Engineer): boolean;
}

/**
 * Serves both as the points shown for the monthly task and as the amount that `growthOf` adds for
 * each month without a complaint.
 */
const MONTH_POINTS = 50;

/**
 * Each `isDone` looks at the engineer's present state and nothing records a finished task, so
 * points disappear again when, say, `idAuth` goes back to "0".
 */
const TASKS: Task[] = [
  { name: "整月服务无投诉", points: MONTH_POINTS, link: "interestsDesc" },
  { name: "完成实名认证", points: 20, link: "auth", isDone: ({ info }) => info.idAuth === "1" },
  {
    name: "填写服务资料",
    points: 20,
    link: "data",
    isDone: ({ profile }) => profile.serviceCategoryList.length > 0 && profile.address !== "",
  },
  {
    name: "设置紧急联系人",
    points: 10,
    link: "urgentMobile",
    isDone: ({ profile }) => profile.urgentMobile !== "",
  },
  {
    name: "开启一口价接单",
    points: 20,
    link: "data",
    // Goes through `Number` because the text "0" would be truthy by itself.
    isDone: ({ info }) => !!Number(info.isCareFreeService),
  },
  { name: "通过岗位考试", points: 30, link: "testCenterNew", isDone: ({ info }) => !!info.passBaseExam },
  {
    name: "完成人像核验",
    points: 20,
    link: "personFrontImg",
    // A portrait that is still waiting or was refused earns nothing.
    isDone: (engineer) => papersOf(engineer).portrait?.state === "passed",
  },
  {
    name: "缴纳保证金",
    points: 50,
    link: "payDeposit",
    isDone: ({ info }) => Number(info.depositAmount) > 0,
  },
  { name: "开通会员", points: 50, link: "payVip", isDone: ({ info }) => !!info.vipServiceFlag },
  {
    name: "开启自动报价",
    points: 20,
    link: "autoOffer",
    // One enabled category is enough.
    isDone: (engineer) => autoOfferCategories(engineer).some(({ enable }) => Number(enable)),
  },
  {
    name: "完成车辆认证",
    points: 20,
    link: "carAuth",
    isDone: (engineer) => papersOf(engineer).vehicle?.state === "passed",
  },
  { name: "完成工商认证", points: 30, link: "business", isDone: ({ info }) => info.aicAuth === "1" },
];

/** Months without a complaint before this world began. */
const monthsWithoutComplaint = ({ info }: Engineer) => (info.newEngineer ? 0 : 2);

export function growthOf(engineer: Engineer): Growth & { levelName: string } {
  // Tasks without `isDone` yield undefined here and drop out; the monthly one is counted
  // separately below.
  const done = TASKS.filter(({ isDone }) => isDone?.(engineer));
  const nowExp =
    done.reduce((sum, { points }) => sum + points, 0) + MONTH_POINTS * monthsWithoutComplaint(engineer);
  // A threshold counts as soon as it is met. Tasks worth 100 points plus two months at 50 make
  // 200, so two rows are reached: `LEVELS[1]` is the present level, and `LEVELS[2]` supplies 500
  // as the next goal.
  const reached = LEVELS.filter(({ exp }) => exp <= nowExp).length;
  const { level, levelName, rights } = LEVELS[reached - 1];
  // Takes the function out of the answer. Repeatable tasks get no `finished` key at all, rather
  // than false.
  const tasks = TASKS.map(({ isDone, ...task }) => ({
    ...task,
    ...(isDone && { finished: isDone(engineer) }),
  }));
  // On the last level there is no next row, so `nextLevelExp` falls back to that level's own
  // `exp`.
  return {
    levelName,
    expInfo: { nowExp, nextLevelExp: (LEVELS[reached] ?? LEVELS[reached - 1]).exp, level },
    rightsInfo: rights,
    // Unfinished tasks come first.
    tasks: tasks.toSorted((one, other) => Number(one.finished ?? false) - Number(other.finished ?? false)),
    engineerLevelList: LEVELS,
  };
}

/** Returns how many orders the engineer may grab and bid on each day, and the platform's commission. */
export const rightsOf = (engineer: Engineer) => ({
  grabLimit: 10,
  offerLimit: hallStatusOf(engineer).offersPerDay,
  commissionRate: "5%",
});
