// Feedback that engineers send to the platform, and the area managers whom they can contact.
import type { FeedbackBody, FeedbackRecord } from "@/apis/catalogue/feedback";
import { refuse } from "../refusal";
import type { Sent } from "../answer";
import type { Engineer } from "./engineers";
import { listIn, pageOf } from "./lists";
import { slice } from "./slice";
import { minutesAfter, timeText } from "./times";
import type { World } from "./world";

export const FEEDBACK_KINDS: Record<string, string> = {
  1: "功能建议",
  2: "软件故障",
  3: "派单与抢单",
  4: "费用与结算",
  5: "客服服务",
  6: "其他",
};

const HOUR = 60;

/** Feedback from before this world began: type, hours ago, the engineer's text, the platform's reply. */
const WRITTEN: [type: number, hoursAgo: number, content: string, reply?: string][] = [
  [1, 20, "预约页面能不能一次给几个订单改同一天的时间？同一个小区的单子现在要一个一个改。"],
  [4, 52, "上个月有一单远程费没有算进去。", "您好，远程费已补发到钱包，给您带来不便，抱歉。"],
  [2, 121, "拍完照片返回后偶尔要等很久才出现。", "已在新版本中优化，请更新后再试。"],
  [3, 170, "希望大厅可以只看 10 公里以内的单。", "可在“接单范围”中调整公里数。"],
  [1, 260, "完工照片希望可以调整顺序。"],
  [5, 340, "昨天的客服很耐心，问题十分钟就解决了，点个赞。", "感谢您的认可，我们会继续努力！"],
  [4, 430, "提现能不能支持周末到账？", "目前周末提交的提现在下一个工作日到账。"],
  [2, 610, "晚上用的时候屏幕太亮。"],
  [6, 800, "工服夏装什么时候可以申领？", "夏装五月起可在配件商城申领。"],
];

/** An engineer's feedback, newest first. `pics` holds storage keys. */
const written = slice<Engineer, (FeedbackRecord & { pics: string[] })[]>(({ id }) =>
  (id === 10001 ? WRITTEN : []).map(([type, hoursAgo, content, reply], index) => ({
    id: WRITTEN.length - index,
    type,
    content,
    pics: [],
    createTime: timeText(minutesAfter(new Date(), -hoursAgo * HOUR)),
    ...(reply && { reply, replyTime: timeText(minutesAfter(new Date(), (6 - hoursAgo) * HOUR)) }),
  })),
);

export function takeFeedback(world: World, engineer: Engineer, { type, content, pics }: Sent<FeedbackBody>) {
  if (!Object.hasOwn(FEEDBACK_KINDS, type)) refuse("请选择分类标签");
  if (!content.trim()) refuse("请输入反馈意见");
  const records = written(engineer);
  records.unshift({
    id: records.length + 1,
    type,
    content,
    pics: listIn(pics),
    createTime: timeText(world.now()),
  });
}

export const feedbackOf = (
  engineer: Engineer,
  { id, ...page }: { id?: unknown; page?: unknown; pageSize?: unknown } = {},
) =>
  pageOf(
    written(engineer).filter((record) => !id || String(record.id) === String(id)),
    page,
  );

/** Replies to the engineer's newest feedback. */
export function replyTo(world: World, engineer: Engineer, reply: string): FeedbackRecord {
  const [newest] = written(engineer);
  if (!newest) return refuse("该师傅还没有提交过意见");
  return Object.assign(newest, { reply, replyTime: timeText(world.now()) });
}

const AREA_MANAGERS = [{ city: "杭州市", name: "李娜", mobile: "13800000088", wechat: "qlvn_hangzhou" }];

/** Returns the area manager of the engineer's city, if it has one. */
export const areaManagerOf = ({ profile }: Engineer) =>
  AREA_MANAGERS.find(({ city }) => profile.address.includes(city));
