// Exams with their questions.
import { BASE_EXAM_COURSES } from "./courseTexts";

export interface QuestionText {
  id: number;
  text: string;
  /** Pictures of the question, by the file names of the app's own pictures. */
  pictures?: string[];
  /** Texts, or file names of pictures. Undefined for true-or-false questions. */
  options?: string[];
  /** Keys of the right options, such as "AC". */
  right: string;
}

const RULES: QuestionText[] = [
  {
    id: 4001,
    text: "哪种情况下，您收不到新的订单推送？",
    options: ["刚完成一单", "正在休假", "消息通知已打开", "正在上门途中"],
    right: "B",
  },
  {
    id: 4002,
    text: "怎样做能收到更多订单？",
    options: ["保持消息通知打开", "及时报价", "按时上门，提高服务分", "接单后再退单"],
    right: "ABC",
  },
  {
    id: 4101,
    text: "接单后，最晚应在多长时间内联系客户？",
    options: ["30分钟", "2小时", "12小时", "24小时"],
    right: "B",
  },
  {
    id: 4102,
    text: "上门服务时，必须穿戴哪些物品？",
    options: ["工服", "墨镜", "工牌", "鞋套"],
    right: "ACD",
  },
  { id: 4103, text: "到达客户家后，应先敲门再打卡。", right: "B" },
  {
    id: 701,
    text: "和客户约好上门时间后，下一步做什么？",
    options: ["直接上门", "在订单中提交预约时间", "等平台通知", "联系商家"],
    right: "B",
  },
  {
    id: 801,
    text: "连续几次无人接听，可以提交预约失败？",
    options: ["一次", "两次", "三次", "五次"],
    right: "C",
  },
  { id: 802, text: "改约前，必须先和客户协商一致。", right: "A" },
  {
    id: 1501,
    text: "订单费用什么时候进入钱包？",
    options: ["提交核销后立即到账", "平台审核通过后", "客户评价后", "每月月底"],
    right: "B",
  },
  {
    id: 1502,
    text: "哪些情况会推迟结算？",
    options: ["完工照片不清晰", "提前完成安装", "客户有未处理的投诉", "缺少完工照片"],
    right: "ACD",
  },
];

const LOCKS: QuestionText[] = [
  {
    id: 2101,
    text: "下面哪一张是智能锁？",
    options: ["cate2.svg", "cate1.svg", "cate3.svg", "cate4.svg"],
    right: "B",
  },
  {
    id: 2102,
    text: "按图中的位置测量锁体，做法是正确的。",
    pictures: ["doorLockMeasureHint.svg"],
    right: "A",
  },
  {
    id: 2201,
    text: "智能锁不通电，先检查什么？",
    options: ["电池方向和电量", "门的开向", "面板排线是否插紧", "客户的手机型号"],
    right: "AC",
  },
  {
    id: 2202,
    text: "客户的指纹不灵，正确的处理是？",
    options: ["更换整把锁", "擦净采集窗后重新录入", "让客户只用密码", "调高音量"],
    right: "B",
  },
];

const CURTAINS: QuestionText[] = [
  {
    id: 2301,
    text: "测量窗户宽度时，量三处后取哪个值？",
    options: ["最大值", "平均值", "最小值", "中间一处的值"],
    right: "C",
  },
  { id: 2302, text: "高度从轨道下沿量到地面。", right: "A" },
];

const TMALL: QuestionText[] = [
  { id: 3101, text: "天猫订单应在接单后24小时内预约。", right: "A" },
  {
    id: 3102,
    text: "什么时候可以向客户索取核销码？",
    options: ["预约时", "上门前一天", "完工后", "到达小区时"],
    right: "C",
  },
];

const JD: QuestionText[] = [
  {
    id: 3201,
    text: "京东京造订单的完工照片要拍哪几张？",
    options: ["正面一张", "铭牌一张", "现场一张", "客户本人一张"],
    right: "ABC",
  },
  { id: 3202, text: "到达后要完成三方打卡。", right: "A" },
];

export interface ExamText {
  id: number;
  /** Type of an exam in the exam centre. Undefined for exams of the main service, which the app calls papers. */
  type?: number;
  brand?: string;
  /** The kind of exam; `name` is the name of this one. */
  title: string;
  name: string;
  /** Time to answer all questions, in minutes. */
  duration: number;
  questions: QuestionText[];
  courses: number[];
  isClosed?: boolean;
  /** Days left to take the exam; negative if it is overdue. */
  dueInDays?: number;
}

export const BRAND_TYPE = 3;
export const PASSED_SCORE = 80;

/** Ids of the exams to which the code refers. */
export const EXAM = { base: 1, violation: 7, credit: 8, tmall: 31, jdjz: 32, service: 4, dressing: 25 };

const brandExam = (id: number, brand: string, name: string, questions: QuestionText[]): ExamText => ({
  id,
  type: BRAND_TYPE,
  brand,
  title: name,
  name,
  duration: 20,
  questions,
  courses: [31, 32, 41],
  isClosed: !questions.length,
});

export const EXAMS: ExamText[] = [
  {
    id: EXAM.service,
    type: 4,
    title: "服务规范考试",
    name: "上门服务规范",
    duration: 20,
    questions: RULES.slice(2, 7),
    courses: [41, 16, 7, 17],
  },
  {
    id: 2,
    type: 2,
    title: "专项技能考试",
    name: "智能锁安装与维修",
    duration: 15,
    questions: LOCKS,
    courses: [21, 22],
  },
  {
    id: EXAM.base,
    type: 1,
    title: "接单考核",
    name: "平台相关规则考试",
    duration: 20,
    questions: RULES,
    courses: BASE_EXAM_COURSES,
  },
  {
    id: 5,
    type: 5,
    title: "晾衣机安装考试",
    name: "晾衣机安装考试",
    duration: 15,
    questions: [],
    courses: [24],
    isClosed: true,
  },
  {
    id: EXAM.violation,
    type: EXAM.violation,
    title: "违规考试",
    name: "平台服务规则",
    duration: 20,
    questions: RULES.slice(2, 8),
    courses: [41, 8],
  },
  {
    id: EXAM.credit,
    type: EXAM.credit,
    title: "信用分考试",
    name: "信用分规则",
    duration: 20,
    questions: RULES.slice(1, 6),
    courses: [41, 40, 15],
  },

  brandExam(EXAM.tmall, "天猫", "天猫规则考试", TMALL),
  brandExam(EXAM.jdjz, "京东京造", "京东京造考试", JD),
  brandExam(33, "京东", "京东服务考试", [...JD, ...RULES.slice(3, 5)]),
  brandExam(34, "小米有品", "小米有品考试", []),

  {
    id: 22,
    title: "岗位认证",
    name: "智能锁安装认证",
    duration: 20,
    questions: [...LOCKS, ...RULES.slice(3, 5)],
    courses: [21, 22, 41],
    dueInDays: 3,
  },
  {
    id: 23,
    title: "岗位认证",
    name: "窗帘测量认证",
    duration: 10,
    questions: CURTAINS,
    courses: [23],
    dueInDays: -2,
  },
  {
    id: 24,
    title: "随堂测验",
    name: "一分钟快测",
    duration: 1,
    questions: [RULES[4], RULES[7], CURTAINS[1]].filter((question) => question !== undefined),
    courses: [],
  },
  {
    id: EXAM.dressing,
    title: "岗位认证",
    name: "上门形象认证",
    duration: 10,
    questions: RULES.slice(3, 5),
    courses: [16],
  },
];
