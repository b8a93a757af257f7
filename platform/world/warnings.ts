// Warnings and penalties of engineers, and their appeals.
import type { PendingWarning, ServiceWarning } from "@/apis/catalogue/serviceWarnings";
import type { NumberLike } from "@/apis/types";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { removeFirst } from "./lists";
import { notify } from "./messages";
import { orderOf } from "./orders";
import { isTaken } from "./ownOrders/moves";
import { stageOf } from "./ownOrders/job";
import { slice } from "./slice";
import { hallStatusOf } from "./hallStatus";
import { minutesAfter, secondsUntil, timeText } from "./times";
import type { World } from "./world";

type Penalty = Omit<ServiceWarning, "id" | "leftBlackSeconds" | "hasRead" | "hasAppealed">;

/** A warning. The list of penalties leaves out warnings without `penalty`; the home tab shows all unread ones. */
interface Warning extends Omit<PendingWarning, "id" | "title"> {
  readonly id: number;
  title: string;
  /** The reason: the month's figures, a single event, or the engineer's score. */
  by: "month" | "moment" | "score";
  penalty?: Omit<Penalty, "title">;
  /** The end of the ban that the app shows. It does not bar the engineer: `warning` of `hallStatusOf` does that. */
  bannedUntil?: Date;
  orders: { orderNo: string; reason: string; at?: Date }[];
  isRead: boolean;
  appeal?: { reason: string; pictures: string[] };
}

const DAY = 24 * 60;

const SAMPLES: Record<string, () => Warning[]> = {
  13800000001: () => [
    {
      id: 1,
      by: "month",
      title: "上月爽约 2 次",
      penalty: {
        punish: "信用分扣 4 分",
        punishReason: "2 个订单未在约定时间上门，也没有提前改约",
        notifyText: "再次爽约将暂停接单 3 天，请提前与客户确认时间。",
        deductDesc: "",
      },
      orders: [
        {
          orderNo: "8600000008",
          reason: "未在约定时间上门",
          at: minutesAfter(new Date(), -20 * DAY),
        },
        { orderNo: "8600000009", reason: "临时取消上门" },
      ],
      isRead: true,
    },
    {
      id: 2,
      by: "moment",
      title: "取消订单前未联系客户",
      penalty: {
        punish: "减少派单 1 天",
        punishReason: "客户反映没有接到电话，订单就被取消",
        notifyText: "限制已经结束，接单恢复正常。",
        deductDesc: "罚款 20 元，已申诉成功并撤销",
      },
      orders: [{ orderNo: "8600000010", reason: "取消前未联系客户", at: minutesAfter(new Date(), -DAY) }],
      isRead: true,
    },
  ],
};

export const warningsOf = slice<Engineer, Warning[]>(({ mobile }) => SAMPLES[mobile]?.() ?? []);

type Raised = Omit<Warning, "id" | "isRead" | "orders" | "appeal"> &
  Partial<Pick<Warning, "isRead" | "orders">>;

export function warn(world: World, engineer: Engineer, warning: Raised): number {
  const warnings = warningsOf(engineer);
  const id = 1 + Math.max(0, ...warnings.map((one) => one.id));
  warnings.unshift({ orders: [], isRead: false, ...warning, id });
  const { title, by, penalty } = warning;
  if (penalty)
    notify(world, engineer, {
      type: "4",
      title,
      text: penalty.punish,
      link: { pageName: "warningAccountInfo", query: { type: TYPES[by] } },
    });
  return id;
}

/** The numbers by which the app asks for penalties. */
const TYPES: Record<Warning["by"], number | undefined> = { moment: 1, month: 2, score: undefined };

export const penaltiesIn = (world: World, engineer: Engineer, type: NumberLike): ServiceWarning[] =>
  warningsOf(engineer).flatMap(({ id, by, title, penalty, bannedUntil, isRead, appeal }) =>
    penalty && TYPES[by] === Number(type)
      ? {
          ...penalty,
          id,
          title,
          leftBlackSeconds: secondsUntil(bannedUntil, world.now()),
          hasRead: isRead ? 1 : 0,
          hasAppealed: appeal ? 1 : 0,
        }
      : [],
  );

export const warningNamed = (engineer: Engineer, id: NumberLike): Warning =>
  warningsOf(engineer).find((warning) => warning.id === Number(id)) ?? refuse("该处罚已撤销");

export const ordersBehind = (world: World, engineer: Engineer, id: NumberLike) =>
  warningNamed(engineer, id).orders.map(({ orderNo, reason, at }) => {
    const order = orderOf(world, orderNo);
    return {
      orderNo,
      statusDesc: isTaken(order) ? stageOf(order.job).name : "",
      reason,
      time: at ? timeText(at) : "",
    };
  });

export function appealWarning(engineer: Engineer, id: NumberLike, reason: string, pictures: string[]) {
  const warning = warningNamed(engineer, id);
  if (warning.appeal) refuse("您已提交过申诉，请等待审核");
  if (!reason.trim()) refuse("请输入申诉说明");
  warning.appeal = { reason, pictures };
}

/** Withdraws a warning after a successful appeal and notifies the engineer. */
export function liftWarning(world: World, engineer: Engineer, id: NumberLike) {
  const { title } = warningNamed(engineer, id);
  removeFirst(warningsOf(engineer), (warning) => warning.id === Number(id));
  const hallStatus = hallStatusOf(engineer);
  if (hallStatus.warning.warningId === Number(id)) hallStatus.warning = {};
  notify(world, engineer, { type: "4", title: "处罚已撤销", text: `“${title}”申诉成功，处罚已撤销。` });
}
