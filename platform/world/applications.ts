// Applications of engineers for special programmes. The back office approves or rejects them.
import type { CityServiceApplyResult, ProjectsApplication, RecruitServiceInfo } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import type { Sent } from "../answer";
import { refuse } from "../refusal";
import { CATEGORIES } from "./configuration";
import type { Engineer } from "./engineers";
import { listIn } from "./lists";
import { serviceAreasOf } from "./serviceAreas";
import { slice } from "./slice";
import { files } from "./storage";
import { findTeam } from "./teams";
import { minutesAfter, timeText } from "./times";
import type { World } from "./world";

export const PROGRAMMES = {
  project: "工程师傅",
  city: "城市服务商",
  lock: "智能锁合作商",
  furniture: "家具服务商",
  telecom: "电信服务商",
};
export type Programme = keyof typeof PROGRAMMES;

interface Application {
  readonly programme: Programme;
  readonly time: string;
  status: "审核中" | "审核通过" | "审核未通过";
  reason: string;
  /** The submitted form, for the back office. */
  readonly content: object;
}

/** Returns an application that was decided `daysAgo` days ago: rejected if there is a reason, otherwise approved. */
function decided(programme: Programme, daysAgo: number, reason = ""): Application {
  const time = timeText(minutesAfter(new Date(), -daysAgo * 24 * 60));
  return { programme, time, status: reason ? "审核未通过" : "审核通过", reason, content: {} };
}

/** An engineer's applications, newest first. */
const allOf = slice<Engineer, Application[]>(({ id }) =>
  id === 10001
    ? [
        decided("lock", 21, "所选街道的合作商已满，请选择其他街道"),
        decided("furniture", 47, "所选区县暂未开放招募"),
        decided("telecom", 60),
        decided("project", 96, "案例照片看不出完工效果，请补充完工后的照片再申请"),
      ]
    : [],
);

export const applicationsOf = (engineer: Engineer, programme?: Programme) =>
  allOf(engineer).filter((one) => !programme || one.programme === programme);

/** Refuses if the engineer is already a partner, or if an application is still being checked. */
export function checkMayApply(engineer: Engineer, programme: Programme) {
  const [newest] = applicationsOf(engineer, programme);
  if (newest?.status === "审核中") refuse("您的申请正在审核中，请耐心等待");
  if (newest?.status === "审核通过") refuse(`您已是${PROGRAMMES[programme]}，无需重复申请`);
}

export function apply(world: World, engineer: Engineer, programme: Programme, content: object) {
  checkMayApply(engineer, programme);
  const time = timeText(world.now());
  allOf(engineer).unshift({ programme, time, status: "审核中", reason: "", content });
}

export function decideApplication(engineer: Engineer, programme: Programme, passes: boolean, reason = "") {
  const [newest] = applicationsOf(engineer, programme);
  if (!newest) refuse("该师傅没有提交过申请");
  Object.assign(newest, { status: passes ? "审核通过" : "审核未通过", reason: passes ? "" : reason });
}

const RECEIVED = "申请已提交，工作人员将在3个工作日内审核";

/** Applies for a partner programme and returns the message for the engineer. */
export function applyAsPartner(
  world: World,
  engineer: Engineer,
  programme: "lock" | "furniture" | "telecom",
  areas?: string[],
): string {
  if (areas && !areas.length) refuse("请至少选择一个服务区域");
  apply(world, engineer, programme, { areas });
  return RECEIVED;
}

const LEAST_CASES = 3;

/** Installation categories for which the app has pictures, by key. */
export const PROJECT_CATEGORIES = Object.fromEntries(
  Object.entries(CATEGORIES).filter(([key]) => Number(key) <= 13),
);

export function applyForProjects(world: World, engineer: Engineer, sent: Sent<ProjectsApplication>) {
  const serviceTypes = JSON.parse(sent.serviceTypes) as Record<string, NumberLike>;
  const areas = listIn(sent.areas);
  const projectsInfo = JSON.parse(sent.projectsInfo) as { name: string; pics: string[] }[];
  if (!Object.keys(serviceTypes).every((key) => PROJECT_CATEGORIES[key])) refuse("安装类别有误，请重新选择");
  if (!areas.length || !Number(sent.teamNum)) refuse("请完善团队信息");
  if (projectsInfo.length < LEAST_CASES) refuse("请填写至少三个案例");
  const hasPictures = ({ pics }: { pics: string[] }) => pics.every((key) => files(world).has(key));
  const [bare] = projectsInfo.filter((project) => !hasPictures(project));
  if (bare) refuse(`案例“${bare.name}”的照片没有上传成功，请重新上传`);
  apply(world, engineer, "project", { serviceTypes, areas, teamNum: sent.teamNum, projectsInfo });
}

/** An engineer's offer as a city's service provider: districts as "province|city|district" and a price in yuan. */
const cityOffer = slice((engineer: Engineer) => ({
  areas: Object.keys(serviceAreasOf(engineer).info?.defaultAreas ?? {}),
  price: "" as NumberLike,
}));

export function cityTasks(engineer: Engineer): RecruitServiceInfo {
  const { areas, price } = cityOffer(engineer);
  return {
    aicAuth: engineer.info.aicAuth === "1" ? 1 : 0,
    categoryAuth: engineer.profile.serviceCategoryList.length ? 1 : 0,
    serviceAreaAuth: areas.length ? 1 : 0,
    serviceAreaDetail: areas,
    lockInstallPrice: price,
  };
}

/**
 * Applies to be a city's service provider. Without a price, only saves the areas. Returns the message for the engineer.
 */
export function applyForCity(
  world: World,
  engineer: Engineer,
  sent: { serviceAreas?: string; lockInstallPrice?: NumberLike },
): string {
  const offer = cityOffer(engineer);
  const areas = sent.serviceAreas === undefined ? offer.areas : listIn(sent.serviceAreas);
  if (sent.lockInstallPrice === undefined) {
    offer.areas = areas;
    return "服务区域已保存";
  }
  const { aicAuth, categoryAuth } = cityTasks(engineer);
  if (!aicAuth) refuse("请先完成工商认证");
  if (!categoryAuth) refuse("请先选择服务品类");
  if (!areas.length) refuse("请先选择服务区域");
  if (!(Number(sent.lockInstallPrice) > 0)) refuse("请填写门锁安装单期望价格");
  Object.assign(offer, { areas, price: sent.lockInstallPrice });
  apply(world, engineer, "city", structuredClone(offer));
  return RECEIVED;
}

/** Deposit in yuan that a city's service provider needs. `CITY_TEAM` is the least number of team members. */
const CITY_DEPOSIT = 2000;
const CITY_TEAM = 3;

export function cityResult(world: World, engineer: Engineer): CityServiceApplyResult {
  const [newest] = applicationsOf(engineer, "city");
  const team = findTeam(world, engineer)?.members ?? [];
  return {
    applyTime: newest?.time ?? "",
    status: newest?.status ?? "",
    depositFinished: Number(engineer.info.depositAmount) >= CITY_DEPOSIT ? 1 : 0,
    needDepositFee: CITY_DEPOSIT,
    teamFinished: team.length >= CITY_TEAM ? 1 : 0,
    needTeamNum: CITY_TEAM,
  };
}
