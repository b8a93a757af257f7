// Lessons of the library, by product line and subject.
import { chapters } from "./notices";

/**
 * `lessonsOf` in `library.ts` takes the lesson's address from the first of `film`, `picture` and
 * `article` that is set. A lesson with only `answers` gets an empty address, and its text travels
 * in `extra.content`.
 */
export interface LessonText {
  title: string;
  /**
   * Starting count, to which `readings` adds the openings in the world: 1820 and two openings give
   * 1822.
   */
  hits: number;
  /** Text of the article that the lesson opens. */
  article?: string;
  /** File name of a long picture, one of the app's own. */
  picture?: string;
  /** The video and its cover, by their names in `platform/lessons`. */
  film?: string;
  /**
   * Written without an extension, like `film`: `library.ts` appends `.svg` here and `.mp4` there.
   * `picture` includes its extension.
   */
  cover?: string;
  /** The text of a lesson that consists of questions and answers, as HTML. */
  answers?: string;
}

export interface Category {
  /**
   * Must differ between categories, because `ENTRIES` keeps one entry per id. A lesson's id is
   * this number times 10 plus its position, so category 201 has room for 2010 to 2019. An eleventh
   * lesson would get 2020, the id of the first lesson in 202.
   */
  id: number;
  title: string;
  lessons?: LessonText[];
  childCategory?: Category[];
}

const article = (title: string, hits: number, ...text: Parameters<typeof chapters>): LessonText => ({
  title,
  hits,
  article: chapters(...text),
});
const picture = (title: string, hits: number, file: string): LessonText => ({ title, hits, picture: file });
const film = (title: string, hits: number, name: string, cover: string): LessonText => ({
  title,
  hits,
  film: name,
  cover,
});
/**
 * Joins the pairs into one HTML string. The texts go in unchanged, so a `<` in them counts as
 * markup.
 */
const answers = (
  title: string,
  hits: number,
  ...pairs: [question: string, answer: string][]
): LessonText => ({
  title,
  hits,
  answers: pairs.map(([question, answer]) => `<p>问：${question}</p>\n<p>答：${answer}</p>`).join("\n"),
});

/**
 * Both product lines hold this same array under subject 2. Its lessons have the same ids in both,
 * so an opening in one line also raises the count in the other.
 */
const appOperation: Category[] = [
  {
    id: 201,
    title: "接单与报价",
    lessons: [
      article(
        "怎么报价更容易被选中",
        1820,
        ["看清需求", "先看商品、数量和楼层，再按一口价参考区间报价。"],
        ["写好说明", "注明可上门时间和是否自带配件，商家更愿意选择。"],
      ),
      article("抢单次数不够用怎么办", 960, ["增加次数", "提升服务分，或开通会员，每天可抢更多订单。"]),
      picture("服务码在哪里看", 532, "pddServiceCode.svg"),
    ],
  },
  {
    id: 202,
    title: "预约与改约",
    lessons: [
      article(
        "如何预约上门时间",
        1433,
        ["预约", "联系客户后，在订单里点“预约上门”，选择日期和时段。"],
        ["改约", "先与客户沟通一致，再修改时间并选择原因。"],
      ),
    ],
  },
  {
    id: 203,
    title: "核销与结算",
    lessons: [
      article("客户不给核销码怎么办", 2210, ["联系客服", "上传完工照片后点“联系客服”，平台会协助核销。"]),
      picture("怎样请客户评价", 705, "goodReviewExam.svg"),
    ],
  },
];

/**
 * Lesson ids follow from positions, here 1010, 1011 and 1020. Putting a lesson in front of another
 * shifts the ids behind it, and with them article addresses such as `lesson1010`.
 */
const serviceStandards: Category[] = [
  {
    id: 101,
    title: "上门与测量",
    lessons: [
      article("五个一服务标准", 3050, ["五个一", "一套工服、一双鞋套、一块垫布、一次讲解、一次清洁。"]),
      picture("智能锁上门测量图解", 640, "doorLockMeasureHint.svg"),
    ],
  },
  {
    id: 102,
    title: "完工照片要求",
    lessons: [article("完工照片拍哪几张", 1980, ["必拍", "整体效果、细节、铭牌和清理后的现场各一张。"])],
  },
];

/**
 * Category 303 has no lessons; `entriesBelow` turns that into an empty list, so the category can
 * still be opened and counts zero readings.
 */
const troubles: Category[] = [
  {
    id: 301,
    title: "联系不上客户",
    lessons: [
      answers(
        "联系不上客户",
        1267,
        ["客户电话一直无人接听怎么办？", "间隔1小时再拨打，累计3次仍无人接听，可在订单里选择“异常挂起”。"],
        ["会影响预约及时率吗？", "通过App拨打并留有记录的，不计入超时。"],
        ["客户电话是空号，怎样拿到正确的号码？", "在订单里点“联系商家”，请商家核实号码。"],
      ),
    ],
  },
  {
    id: 302,
    title: "货物破损或缺件",
    lessons: [
      answers(
        "货物破损或缺件",
        1544,
        ["开箱发现破损还能安装吗？", "先停止安装，拍照上传并联系商家确认。"],
        ["需要再次上门，费用谁出？", "商家确认后按二次上门费结算给您。"],
      ),
    ],
  },
  { id: 303, title: "现场不具备安装条件" },
];

/** Categories by product line, then by the number of the subject. */
export const LIBRARY: Record<string, Record<string, Category[]>> = {
  1: {
    1: serviceStandards,
    2: appOperation,
    3: troubles,
    4: [
      {
        id: 401,
        title: "智能锁",
        lessons: [
          film("智能锁安装全过程", 4210, "lock", "category1"),
          film("上门着装与开场", 880, "uniform", "uniform"),
        ],
      },
      { id: 402, title: "晾衣机", lessons: [film("晾衣机打孔与吊装", 1675, "dryer", "category3")] },
    ],
  },
  2: {
    1: [
      {
        id: 111,
        title: "家具安装标准",
        lessons: [
          article("衣柜安装验收标准", 1120, ["验收", "柜体垂直、门缝均匀、五金顺滑，固定件全部打牢。"]),
        ],
      },
    ],
    2: appOperation,
    3: troubles,
    4: [
      {
        id: 411,
        title: "家具",
        childCategory: [
          {
            id: 421,
            title: "衣柜",
            lessons: [film("预约时要确认的三件事", 730, "appointment", "appointment")],
          },
          { id: 422, title: "床", lessons: [film("进门第一步", 415, "uniform", "uniform")] },
        ],
      },
    ],
  },
};
