// Service profile: what the engineer can do, where, and on which terms. It decides which orders they get.
import type { CareFreePromise, OrderCategoryConfig, ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import type { NumberLike } from "@/apis/types";
import type { Sent } from "../answer";
import { refuse } from "../refusal";
import { CATEGORIES, ORDER_TYPES, RADII } from "./configuration";
import { serves, type Engineer } from "./engineers";
import { needsPortrait } from "./identity";
import { listIn } from "./lists";
import { CITY_CENTRE, distanceBetween, type Order, type Place } from "./orders";
import { serviceAreasOf } from "./serviceAreas";
import { slice } from "./slice";
import type { World } from "./world";

const SKILLS: Record<string, string[]> = {
  1: ["智能锁", "指纹锁", "人脸识别锁", "玻璃门锁", "机械锁芯", "可视门铃", "智能猫眼", "保险柜锁"],
  2: ["电动窗帘", "布艺窗帘", "百叶帘", "卷帘", "罗马帘", "别墅高窗电动遮阳帘"],
  3: ["电动晾衣机", "隐形晾衣机", "手摇晾衣架", "户外晾衣架"],
  4: ["吸顶灯", "吊灯", "水晶灯", "筒灯射灯", "灯带", "轨道灯", "户外灯"],
  5: ["花洒", "马桶", "智能马桶盖", "浴室柜", "淋浴房", "浴缸", "水龙头", "地漏"],
  6: ["衣柜", "床", "沙发", "餐桌椅", "书柜", "鞋柜", "儿童高低床"],
  7: ["洗衣机", "冰箱", "油烟机", "燃气灶", "洗碗机", "电视挂架"],
  8: ["墙纸", "墙布", "壁画"],
  9: ["厨下净水器", "台式净水器", "全屋前置过滤器"],
  10: ["燃气热水器", "电热水器", "空气能热水器"],
  11: ["风暖浴霸", "灯暖浴霸", "凉霸"],
  12: ["壁挂空调", "柜式空调", "中央空调", "空调移机"],
  13: ["全屋智能", "智能网关", "智能开关面板"],
  14: ["家用充电桩", "充电桩移位"],
};

/**
 * Possible answers to the questions of the service promise. They start at 1, because the app reads 0 as not answered.
 */
const PROMISES: Record<keyof CareFreePromise, Record<string, string>> = {
  emptyRunFee: { 1: "20元", 2: "30元", 3: "50元" },
  repairFree: { 1: "30天", 2: "90天", 3: "180天" },
  confirmPlease: { 1: "支持", 2: "不支持" },
};

const choices = (names: Record<string, string>) =>
  Object.entries(names).map(([label, val]) => ({ label, val }));

export const ORDER_CATEGORY_CONFIG: OrderCategoryConfig = {
  categoryList: choices(CATEGORIES),
  orderTypeArr: choices(ORDER_TYPES),
  subCategoryList: Object.entries(SKILLS).map(([category, names]) => ({
    label: Number(category),
    val: names.map((val, index) => ({ label: Number(category) * 100 + index + 1, val })),
  })),
};

/** Ids of skills, by category and order type. */
type Skills = Record<string, Record<string, number[]>>;

interface Service {
  skills: Skills;
  promise?: CareFreePromise;
}

const serviceOf = slice<Engineer, Service>(({ info, profile }) => {
  const skillsIn = (category: string) =>
    (SKILLS[category] ?? []).map((_, index) => Number(category) * 100 + index + 1);
  const inAllTypes = (category: string) =>
    Object.fromEntries(Object.keys(ORDER_TYPES).map((type) => [type, skillsIn(category)]));
  return {
    skills: Object.fromEntries(profile.serviceCategoryList.map((one) => [one, inAllTypes(one)])),
    promise: info.isCareFreeService ? { emptyRunFee: 3, repairFree: 2, confirmPlease: 1 } : undefined,
  };
});

export function serviceProfile(engineer: Engineer): ServiceBaseInfo {
  const { info, profile } = engineer;
  const { skills, promise } = serviceOf(engineer);
  const areas = Object.keys(serviceAreasOf(engineer).info?.defaultAreas ?? {});
  return {
    configs: { categoryList: CATEGORIES, orderTypes: ORDER_TYPES, radiusList: RADII, ...PROMISES },
    baseInfo: {
      ...profile,
      subCategoryList: JSON.stringify(skills),
      recruitAreas: areas,
      serviceAreas: areas,
      isContractService: info.isContractService,
      contractCategoryDescArr: info.isContractService ? [CATEGORIES[1]] : [],
      isCareFreeService: info.isCareFreeService,
      careFreePromise: promise ?? [],
      needUploadHalfLengthPortrait: needsPortrait(engineer) ? 1 : 0,
    },
  };
}

/** Returns the order types for which the engineer has skills. */
const typesIn = (skills: Skills) =>
  Object.keys(ORDER_TYPES).filter((type) => Object.values(skills).some((byType) => byType[type]));

export function saveSkills(engineer: Engineer, text: string) {
  const skills = JSON.parse(text) as Skills;
  const [bare] = Object.keys(skills).filter((category) => !Object.keys(skills[category]).length);
  if (bare) refuse(`${CATEGORIES[bare]}品类请选择技能`);
  const { profile } = engineer;
  // Order types that the engineer has turned off must stay off.
  const known = typesIn(serviceOf(engineer).skills);
  const off = known.filter((type) => !profile.serviceOrderTypes.includes(type));
  serviceOf(engineer).skills = skills;
  profile.serviceCategoryList = Object.keys(skills);
  profile.serviceOrderTypes = typesIn(skills).filter((type) => !off.includes(type));
}

/** Turns the fixed-price mode on or off. Turning it on requires a promise, which is kept after turning it off. */
function switchFixedPrice(engineer: Engineer, isOn: boolean, promise: Sent<Partial<CareFreePromise>>) {
  if (isOn) {
    const { emptyRunFee = 0, repairFree = 0, confirmPlease = 0 } = promise;
    const chosen = { emptyRunFee, repairFree, confirmPlease };
    const isWhole = Object.entries(chosen).every(
      ([question, choice]) => PROMISES[question as keyof CareFreePromise][choice],
    );
    if (!isWhole) refuse("请完善服务承诺");
    serviceOf(engineer).promise = chosen;
  }
  engineer.info.isCareFreeService = isOn ? 1 : 0;
}

const TEXTS = ["address", "urgentMobile", "serviceCity", "serviceDistrict"] as const;

/** Saves one field of the profile. Lists are sent as JSON. */
export function saveProfileField(
  engineer: Engineer,
  body: Sent<{ keyword: string; value: NumberLike } & Partial<CareFreePromise>>,
) {
  const { profile } = engineer;
  const field = body.keyword;
  const value = String(body.value);
  if (field === "subCategoryList") saveSkills(engineer, value);
  else if (field === "isCareFreeService") switchFixedPrice(engineer, value === "1", body);
  else if (field === "serviceCategoryList" || field === "serviceOrderTypes") profile[field] = listIn(value);
  else if (field === "serviceRadius") profile.serviceRadius = listIn(value)[0] ?? value;
  else profile[TEXTS.find((text) => text === field) ?? refuse(`服务资料没有该字段：${field}`)] = value;
}

/** Returns the engineer's approximate position: any customer in the same district, or else the city centre. */
export function homeOf(world: World, { profile }: Engineer): Place {
  const neighbour = world.orders.find(({ customer }) => profile.address.includes(customer.district));
  return neighbour?.customer ?? { lat: CITY_CENTRE.y, long: CITY_CENTRE.x };
}

export const isInReach = (world: World, engineer: Engineer, { customer }: Order) =>
  distanceBetween(customer, homeOf(world, engineer)) <= (Number(engineer.profile.serviceRadius) || Infinity);

/**
 * Returns whether the engineer does jobs like this order. A category without saved skills counts for all order types.
 */
export function doesWork(engineer: Engineer, { category, type }: Order): boolean {
  const { serviceOrderTypes: types } = engineer.profile;
  const skills = serviceOf(engineer).skills[category];
  return (
    serves(engineer, category) &&
    (!types.length || types.includes(String(type))) &&
    (!skills || Boolean(skills[type]?.length))
  );
}
