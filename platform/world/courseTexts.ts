// Courses and tutorials of the school.
import type { ClassroomSection } from "@/apis/catalogue";
import { CATEGORIES } from "./configuration";

export interface CourseText {
  id: number;
  title: string;
  introduction: string;
  /** Names of files in `platform/lessons`, like `film` and `manual`, without their extension. */
  cover: string;
  film?: string;
  manual?: string;
  /** The text of the course, as HTML. */
  article?: string;
}

/** Sections of the classroom. Section 4 is divided by category, section 5 by brand. */
export const SECTIONS: ClassroomSection[] = [
  {
    name: "通用课程",
    value: {
      list: {
        1: { name: "APP操作", hasChild: false },
        2: { name: "服务标准", hasChild: false },
        3: { name: "异常处理", hasChild: false },
      },
    },
  },
  {
    name: "专项课程",
    value: { list: { 4: { name: "品类课程", hasChild: true }, 5: { name: "品牌课程", hasChild: true } } },
  },
];

/** The section in which the classroom lists a course. */
interface Place {
  section: number;
  category?: number;
  brand?: string;
}

const article = (...parts: [heading: string, ...steps: string[]][]) =>
  parts
    .map(
      ([heading, ...steps]) =>
        `<h3>${heading}</h3><ol>${steps.map((step) => `<li>${step}</li>`).join("")}</ol>`,
    )
    .join("");

export const COURSES: (CourseText & Place)[] = [
  {
    id: 40,
    section: 1,
    title: "订单推送规则",
    introduction: "哪些订单会推给您，怎样收到更多订单",
    cover: "app",
    article: article(
      ["哪些订单会推给您", "商品在您的服务类目内", "客户地址在您的服务半径内", "您当前没有休假或停单"],
      ["怎样收到更多订单", "保持消息通知打开", "及时报价，避免漏接", "按时上门，服务分越高越先推送"],
    ),
  },
  {
    id: 41,
    section: 2,
    title: "服务操作规则",
    introduction: "从预约到核销，每一步的要求和时限",
    cover: "service",
    article: article(
      ["上门前", "接单后2小时内联系客户", "上门前一天再次确认时间"],
      ["上门时", "到达后先打卡，再敲门", "穿戴工服、工牌和鞋套", "完工后清理现场，请客户验收"],
      ["完工后", "当天上传完工照片并核销"],
    ),
  },
  {
    id: 7,
    section: 1,
    title: "如何预约",
    introduction: "五步和客户约好上门时间",
    cover: "appointment",
    film: "appointment",
  },
  {
    id: 8,
    section: 3,
    title: "如何进行异常挂起、预约失败、改约",
    introduction: "客户暂时不能安装时怎样处理，不影响服务分",
    cover: "trouble",
    article: article(
      ["异常挂起", "订单页点击“异常挂起”", "选择原因和再次联系的日期", "到期后重新预约"],
      ["预约失败", "连续三次无人接听，可提交预约失败", "上传通话记录截图"],
      ["改约", "先和客户协商一致", "在原定时间之前修改上门时间"],
    ),
  },
  {
    id: 15,
    section: 1,
    title: "订单结算流程与规则",
    introduction: "核销之后，钱什么时候到账",
    cover: "money",
    article: article(
      ["结算流程", "核销订单", "平台审核完工资料", "审核通过后，费用进入钱包"],
      ["什么会推迟结算", "完工照片不清晰或缺少", "客户有未处理的投诉"],
    ),
  },
  {
    id: 16,
    section: 2,
    title: "上门形象三步走",
    introduction: "十秒看懂上门第一印象",
    cover: "uniform",
    film: "uniform",
  },
  {
    id: 17,
    section: 3,
    title: "配件缺失怎么办",
    introduction: "现场发现少件，按这几步申请补发",
    cover: "repair",
    article: article([
      "申请配件",
      "拍下包装和清单",
      "订单页点击“申请配件”，选择缺少的部分",
      "和客户约好配件到货后的时间",
    ]),
  },
  {
    id: 21,
    section: 4,
    category: 1,
    title: "智能锁安装步骤",
    introduction: "从拆旧锁到录指纹，一次装好",
    cover: "category1",
    film: "lock",
  },
  {
    id: 22,
    section: 4,
    category: 1,
    title: "智能锁常见故障排查",
    introduction: "打不开、不通电、指纹不灵，先查这几处",
    cover: "category1",
    article: article(
      ["不通电", "检查电池方向和电量", "检查面板排线是否插紧"],
      ["指纹不灵", "擦净采集窗", "删除后重新录入，手指按满采集窗"],
    ),
  },
  {
    id: 23,
    section: 4,
    category: 2,
    title: "窗帘测量要点",
    introduction: "量准宽度和高度，避免返工",
    cover: "category2",
    article: article(["测量", "宽度量三处，取最小值", "高度从轨道下沿量到地面", "拍下窗户全景和障碍物"]),
  },
  {
    id: 24,
    section: 4,
    category: 3,
    title: "晾衣机安装步骤",
    introduction: "打孔、挂机、调平，四步完成",
    cover: "category3",
    film: "dryer",
  },
  {
    id: 31,
    section: 5,
    brand: "天猫",
    title: "天猫订单服务要求",
    introduction: "喵师傅核销、上门时效和服务用语",
    cover: "brand",
    article: article(
      ["时效", "24小时内预约", "约定时间内上门"],
      ["核销", "完工后向客户索取核销码，不得提前索取"],
    ),
  },
  {
    id: 32,
    section: 5,
    brand: "京东京造",
    title: "京东京造订单服务要求",
    introduction: "三方打卡和完工照片的拍法",
    cover: "brand",
    article: article(["上门", "到达后完成三方打卡"], ["完工照片", "正面一张，铭牌一张，现场一张"]),
  },
];

/** Courses for new engineers. */
export const FIRST_COURSES: { name: string; ids: number[]; newest?: number }[] = [
  { name: "接单前必学", ids: [40, 41, 7, 16], newest: 16 },
  { name: "上门后必学", ids: [8, 17, 15, 7] },
  { name: "直播回放", ids: [] },
];

/** Ids of the courses that engineers must read before the exam that opens the order hall. */
export const BASE_EXAM_COURSES = [15, 8, 7, 41, 40];

export interface TutorialText extends CourseText {
  category: number;
  subCategory: number;
}

export const TUTORIAL_KINDS: Record<number, string> = { 1: "安装", 2: "维修", 3: "说明书" };

const TUTORIAL_FILMS: Record<number, string> = { 1: "lock", 3: "dryer" };

/** Titles of the tutorials by category, one list for each of `TUTORIAL_KINDS`. */
const TITLES: Record<string, string[][]> = {
  1: [
    [
      "安装步骤",
      "门厚和开向怎么量",
      "导向片的拆装",
      "天地钩的处理",
      "推拉门专用锁体",
      "玻璃门专用夹具",
      "猫眼款走线",
      "旧孔位的遮盖",
      "联网和绑定",
    ],
    ["指纹识别慢", "电池耗电快", "锁舌不回弹"],
    ["说明书"],
  ],
  2: [["轨道安装步骤", "电动款走线", "窗帘盒内安装"], ["电机异响", "遥控器对码"], ["说明书"]],
  3: [["安装步骤", "吊顶内加固", "石膏板顶面安装"], ["升降不同步", "照明不亮"], ["说明书"]],
};
const USUAL_TITLES = [["安装步骤", "安装前检查"], ["常见故障"], ["说明书"]];

const workSteps = (name: string) =>
  article(
    ["准备", `和客户核对${name}的型号和配件`, "检查安装位置，拍下现场照片", "断电或关闭水阀"],
    ["操作", "按说明书的顺序操作，螺丝先不要拧紧", "调正位置后再全部拧紧"],
    ["收尾", `试用${name}三次以上`, "清理现场，教客户使用"],
  );

/** Tutorials by category and kind. The first one of a category is a video, if there is one. */
export const TUTORIALS: TutorialText[] = Object.entries(CATEGORIES).flatMap(([key, product]) => {
  const category = Number(key);
  return (TITLES[key] ?? USUAL_TITLES).flatMap((titles, kind) =>
    titles.map((title, index): TutorialText => {
      const film = kind + index === 0 ? TUTORIAL_FILMS[category] : undefined;
      const manual = kind === 2 ? "manual" : undefined;
      return {
        id: category * 1000 + (kind + 1) * 100 + index + 1,
        category,
        subCategory: kind + 1,
        title: product + title,
        introduction: "",
        cover: `category${category}`,
        film,
        manual,
        article: film || manual ? undefined : workSteps(product),
      };
    }),
  );
});
