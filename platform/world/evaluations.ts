// Customers' reviews of an engineer's work.
import type { Evaluation } from "@/apis/catalogue/evaluations";
import type { Engineer } from "./engineers";
import { pageOf } from "./lists";
import { appPicture } from "./pictures";
import { slice } from "./slice";
import { dayText, minutesAfter } from "./times";

const KINDS = { 1: "安装评价", 2: "维修评价" };

const DAY = 24 * 60;

/** Type, days ago, customer, order, stars, the customer's text, tags, pictures. */
const GIVEN: [keyof typeof KINDS, number, string, string, number, string, string[]?, string[]?][] = [
  [
    1,
    2,
    "王女士",
    "智能锁 C5 安装",
    5,
    "师傅准时上门，旧锁拆得干净，新锁装好后一项一项教我录指纹，走之前还把地上的木屑扫了。",
    ["准时上门", "讲解耐心", "清理现场"],
    [appPicture("doorlockHintImage.svg")],
  ],
  [1, 5, "李先生", "电动窗帘安装", 5, "轨道装得很平，噪音小。", ["专业熟练"]],
  [1, 9, "陈女士", "晾衣机安装", 4, "安装没问题，比约定的时间晚到了十分钟，提前打了电话。", ["态度友好"]],
  [1, 14, "赵先生", "智能锁 R2 安装", 5, "", ["准时上门", "专业熟练"]],
  [1, 21, "周女士", "客厅吊灯安装", 5, "灯很重，师傅一个人也装得稳稳当当。", ["专业熟练", "清理现场"]],
  [1, 26, "吴先生", "浴室柜安装", 3, "打孔位置和我说的差了两厘米，后来补好了。", ["沟通不足"]],
  [1, 33, "郑女士", "智能锁 C5 安装", 5, "第二次找陈师傅了，放心。", ["讲解耐心"]],
  [2, 4, "孙先生", "智能锁不通电维修", 5, "十分钟就找到原因，是电池仓接触不良。", ["专业熟练"]],
  [2, 12, "钱女士", "晾衣机异响维修", 5, "修好以后安静多了。", ["态度友好", "准时上门"]],
  [2, 19, "冯先生", "窗帘电机维修", 4, "等配件等了三天，师傅本人很好。", ["态度友好"]],
  [2, 30, "蒋女士", "智能锁指纹失灵维修", 5, "", ["讲解耐心"]],
  [2, 41, "沈先生", "吸顶灯维修", 5, "收费清楚，没有乱加钱。", ["收费透明"]],
];

const evaluationsOf = slice<Engineer, Evaluation[]>(({ id }) =>
  (id === 10001 ? GIVEN : []).map(([type, daysAgo, customerName, orderName, star, content, tags, pics]) => ({
    type,
    customerName,
    orderName,
    star,
    content,
    tags: tags ?? [],
    pics: pics ?? [],
    createTime: dayText(minutesAfter(new Date(), -daysAgo * DAY)),
  })),
);

const ofKind = (engineer: Engineer, type: unknown) =>
  evaluationsOf(engineer).filter((evaluation) => String(evaluation.type) === String(type));

export const evaluateCounts = (engineer: Engineer) =>
  Object.entries(KINDS).map(([type, name]) => ({ type, name, count: ofKind(engineer, type).length }));

export const evaluateRecords = (
  engineer: Engineer,
  asked: { type: unknown; page: unknown; pageSize: unknown },
) => pageOf(ofKind(engineer, asked.type), asked);
