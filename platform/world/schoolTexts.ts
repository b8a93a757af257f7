// Notices, rules and announcements of the school when a world begins.
import { chapters } from "./notices";

/**
 * Serves both the notices and the rules. Their ids share one number space without clashing: the
 * notices run from 277 to 308, the rules from 1 to 6. A new article should keep its id unique
 * across both.
 */
export interface Article {
  id: number;
  title: string;
  /** File name of one of the app's own pictures. */
  cover: string;
  /**
   * The notices fill this in; articles made by `rule` leave it out, so a reader must cope with
   * undefined.
   */
  introduction?: string;
  /**
   * Several tags stand in one text, separated by a comma and a space, as in "重要, 服务规范". Each tag
   * used here is also listed in `TAGS`, where it gets its colour, so a new tag needs an entry
   * there. The field is absent for an article without tags.
   */
  tags?: string;
  /** The text of the article, as HTML. Its pictures are the app's own. */
  content: string;
  /**
   * An age in whole days instead of a date, so the articles keep their distance from each other
   * whenever a world begins. In `ARTICLES` it must grow down the list to keep the newest first.
   */
  daysAgo: number;
  reads: number;
  likes: number;
}

/** Notices of the school, newest first. */
export const ARTICLES: Article[] = [
  {
    id: 308,
    title: "夏季高温上门服务安全提醒",
    cover: "homeBannerDefault.svg",
    introduction: "高温天气请合理安排上门时间，备好饮水和防暑药品，身体不适时先休息再联系客户改约。",
    tags: "重要, 服务规范",
    content: chapters(
      ["合理安排", "11:00至15:00尽量安排室内订单，户外作业每小时休息10分钟。"],
      ["身体不适怎么办", "先到阴凉处休息，再在订单里改约上门时间；因高温改约不计入爽约。"],
    ),
    daysAgo: 1,
    reads: 1286,
    likes: 214,
  },
  {
    id: 305,
    title: "天猫订单：先看物流，再联系客户",
    cover: "tmallLogisticsAppointHint.svg",
    introduction: "货物签收后2小时内联系客户预约，可减少空跑，也不会影响您的预约及时率。",
    tags: "服务规范",
    content: chapters(
      ["在哪里看物流", "打开订单详情，点“查看物流”，签收后会显示签收时间。"],
      ["什么时候预约", "签收后2小时内联系客户。未到货时请选择“等待到货”，不计入超时。"],
    ),
    daysAgo: 4,
    reads: 3102,
    likes: 388,
  },
  {
    id: 301,
    title: "看图了解邀请分红",
    cover: "inviteActivity.svg",
    introduction: "好友完成订单，您拿1%分红。",
    tags: "活动",
    content: `<p><img src="inviteActivity.svg"></p><p><img src="inviteIndex2025_desc.svg">&nbsp;</p>`,
    daysAgo: 9,
    reads: 2477,
    likes: 156,
  },
  {
    id: 296,
    title: "保证金九折缴纳延长至月底",
    cover: "moneyCount.svg",
    introduction: "活动期间缴纳银牌及以上保证金享九折，补差价同样享受。",
    tags: "活动, 保证金",
    content: chapters(
      ["活动时间", "即日起至本月最后一天24:00。"],
      ["如何参加", "在“我的保证金”中选择等级并缴纳，系统自动按九折计算。"],
    ),
    daysAgo: 15,
    reads: 1893,
    likes: 97,
  },
  {
    id: 290,
    title: "服务质量周报上线，每周一看懂自己的服务数据",
    cover: "serviceWeekDataDialog_bg.svg",
    introduction: "预约及时率、上门及时率、一次完成率，哪一项拖了后腿一眼就能看到。",
    tags: "系统更新",
    content: chapters(["怎么看", "每周一打开App会弹出上周周报，也可在首页随时查看。"]),
    daysAgo: 22,
    reads: 2750,
    likes: 301,
  },
  {
    id: 284,
    title: "家具安装订单免佣说明",
    cover: "jiajumianyong.svg",
    introduction: "带“免佣”标记的家具订单不抽佣，订单金额全部归师傅。",
    tags: "费用",
    content: chapters(["适用范围", "仅限订单卡片上带“免佣”标记的家具安装订单，维修和测量订单除外。"]),
    daysAgo: 31,
    reads: 4120,
    likes: 642,
  },
  {
    id: 277,
    title: "接单范围可以自己选了",
    cover: "ostlBg.svg",
    introduction: "在服务资料里设置常驻地址和服务半径，附近的订单会优先推荐给您。",
    content: chapters(["设置方法", "在“我的”打开服务资料，选择服务半径后保存，次日起按新范围推荐订单。"]),
    daysAgo: 44,
    reads: 3655,
    likes: 275,
  },
];

/**
 * The number of the category is the key in `RULES`, not a field here.
 */
interface RuleCategory {
  name: string;
  /**
   * May be empty, as for 活动规则, so a reader must not count on a first rule. The ids do not follow
   * the category: category 1 holds rules 1 and 5.
   */
  rules: Article[];
}

/**
 * Age and reads are derived from the id, so rules differ without figures of their own. Rule 1 is
 * 67 days old with 4890 reads, rule 6 is 102 days old with 3340. Reads stay positive up to id 16,
 * which gives 240.
 */
const rule = (id: number, title: string, cover: string, content: string): Article => ({
  id,
  title,
  cover,
  content,
  daysAgo: 60 + id * 7,
  reads: 5200 - id * 310,
  likes: 0,
});

/** Rules by the number of their category. The app sorts the categories by it. */
export const RULES: Record<string, RuleCategory> = {
  1: {
    name: "费用规则",
    rules: [
      rule(
        1,
        "订单费用规则",
        "jiajumianyong.svg",
        chapters(
          ["订单金额", "接单时显示的金额为您的应得收入，平台服务费已扣除。"],
          ["加收费用", "超出订单范围的服务，须先在App内发起加价并由客户或商家确认，不得私下收费。"],
          ["结算", "订单核销并审核通过后，费用结算到钱包。"],
        ),
      ),
      rule(
        5,
        "异常费用规则",
        "emptyRun.svg",
        chapters(
          ["空跑费", "因客户或商家原因无法服务的，上传现场照片后可申请空跑费。"],
          ["二次上门费", "需要再次上门时，在订单里选择“二次上门”并约定时间，费用由商家承担。"],
        ),
      ),
    ],
  },
  2: {
    name: "服务制度",
    rules: [
      rule(
        2,
        "服务操作规范",
        "homeBannerDefault.svg",
        chapters(
          ["上门前", "提前半小时致电客户，核对地址和商品。"],
          ["服务中", "穿工服、戴鞋套，施工前铺好保护垫。"],
          ["完工后", "清理现场，教会客户使用，并请客户当面验收。"],
        ),
      ),
      rule(
        4,
        "服务分规则",
        "serviceWeekDataDialog_bg.svg",
        chapters(
          ["加分", "按时上门、一次完成、客户五星好评可加分。"],
          ["扣分", "爽约、改派、客户投诉经核实后扣分。"],
          ["影响", "服务分越高，每天可抢单和报价的次数越多。"],
        ),
      ),
    ],
  },
  3: {
    name: "操作流程",
    rules: [
      rule(
        6,
        "APP订单操作流程",
        "ostlBg.svg",
        chapters(
          ["接单", "在大厅抢单或报价，商家选中后订单进入“我的订单”。"],
          ["预约与打卡", "联系客户约定时间，到达后在订单里打卡。"],
          ["完工", "上传完工照片，向客户索取核销码并核销。"],
        ),
      ),
    ],
  },
  4: { name: "活动规则", rules: [] },
};

/** Tags by the colour in which the app shows them. */
export const TAGS = {
  blueTags: ["服务规范", "系统更新"],
  orangeTags: ["活动"],
  redTags: ["重要"],
  yellowTags: ["费用", "保证金"],
};

/**
 * Plain texts without ids or dates. The live stream is announced for "本周六", so its wording does
 * not depend on the day on which a world begins.
 */
export const ANNOUNCEMENTS = [
  "新手必学课程已更新，完成学习后即可参加考试",
  "本周六20:00直播：智能锁安装常见问题",
  "有不会装的商品，先到安装教程里搜一搜",
];
