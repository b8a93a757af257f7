// Reminders about an engineer's service, which the home tab shows.
import { html } from "hono/html";
import type { Engineer } from "../world/engineers";
import { raiseException, type ExceptionKind } from "../world/exceptions";
import type { Stage } from "../world/ownOrders/job";
import { ordersOf } from "../world/ownOrders/lists";
import { ownOrder } from "../world/ownOrders/moves";
import { addOwnOrder } from "../world/ownOrders/seed";
import { hallStatusOf } from "../world/hallStatus";
import { termsOf } from "../world/terms";
import { minutesAfter } from "../world/times";
import { warn } from "../world/warnings";
import { weekNews } from "../world/weekScores";
import type { World } from "../world/world";
import { named } from "./accounts";
import { choice, chosen, engineerChoice, namesOf } from "./fields";
import { control, type Section } from "./section";

/** Returns an action that sends an urgent notice, with a new order at this stage. */
const exception = (kind: ExceptionKind, stage: Stage) => (engineer: Engineer, world: World) => {
  const { orderNo } = addOwnOrder(world, engineer, { stage });
  raiseException(world, engineer, kind, ownOrder(world, engineer, orderNo));
  return { orderNo };
};

const exam = (passBaseExam: 0 | 1, newEngineer: boolean) => (engineer: Engineer) => {
  // Create the state of the terms before `newEngineer` changes below, because its first value depends on it.
  termsOf(engineer);
  Object.assign(engineer.info, { passBaseExam, newEngineer });
};

const REMINDERS: Record<string, { name: string; raise(engineer: Engineer, world: World): unknown }> = {
  reminder: {
    name: "履约预警：提醒",
    raise: (engineer, world) =>
      warn(world, engineer, {
        by: "score",
        level: 1,
        title: "服务分提醒",
        hint: "当前服务分 78 分",
        content: "您近 7 天的服务分低于同城平均水平。\n<b>准时上门</b>可以最快提升服务分。",
      }),
  },
  warning: {
    name: "履约预警：警告",
    raise: (engineer, world) =>
      warn(world, engineer, {
        by: "moment",
        level: "L2",
        title: "爽约预警",
        hint: "本月已爽约 2 次，罚款 100 元",
        subhint: "每爽约一次罚款 50 元",
        content: "订单 8600000005 未在约定时间上门，客户已投诉。\n请<b>提前联系客户</b>改约。",
        nextWarning: "再爽约 1 次，将<b>暂停接单 3 天</b>",
        penalty: {
          punish: "罚款 100 元",
          punishReason: "未在约定时间上门，客户已投诉",
          notifyText: "再爽约 1 次，将暂停接单 3 天。",
          deductDesc: "将从下次提现中扣除",
        },
      }),
  },
  orderStop: {
    name: "履约预警：停单",
    raise: (engineer, world) =>
      warn(world, engineer, {
        by: "month",
        level: "L3",
        title: "暂停接单 3 天",
        hint: "本月已爽约 3 次，罚款 150 元",
        subhint: "每爽约一次罚款 50 元",
        content: "您本月爽约次数过多，<b>3 天内</b>不能接新订单。\n已接的订单请照常完成。",
        nextWarning: "再爽约 1 次，将<b>暂停接单 7 天</b>",
        penalty: {
          punish: "3 天内不能接新订单",
          punishReason: "本月爽约 3 次",
          notifyText: "已接的订单请照常完成。再爽约 1 次，将暂停接单 7 天。",
          deductDesc: "罚款 150 元，将从下次提现中扣除",
        },
        bannedUntil: minutesAfter(world.now(), 3 * 24 * 60),
        orders: ordersOf(world, engineer)
          .slice(-3)
          .map(({ orderNo, job }) => ({ orderNo, reason: "未在约定时间上门", at: job.takenAt })),
      }),
  },
  appointment: { name: "异常单：催预约", raise: exception("appointment", "accepted") },
  visit: { name: "异常单：催上门", raise: exception("visit", "appointed") },
  complaint: { name: "异常单：客户投诉", raise: exception("complaint", "finished") },
  score: {
    name: "信用分过低",
    raise: (engineer) => {
      hallStatusOf(engineer).creditHint = {
        maskHint: "<p>您的信用分为 <b>72</b> 分，低于 80 分将减少派单。</p>",
      };
    },
  },
  supplement: {
    name: "信用分过低：需追加保证金",
    raise: (engineer) => {
      hallStatusOf(engineer).creditHint = {
        maskHint: "<p>您的信用分为 <b>55</b> 分，追加保证金后可继续接单。</p>",
        needSupDeposit: 1,
      };
    },
  },
  week: { name: "上周服务数据", raise: (engineer) => (weekNews(engineer).isDue = true) },
  exam: { name: "接单考核：老师傅", raise: exam(0, false) },
  firstExam: { name: "接单考核：新师傅", raise: exam(0, true) },
  examPassed: { name: "接单考核：已通过", raise: exam(1, false) },
};

export default {
  title: "服务提醒",
  view: (world) =>
    html` <form data-do="remind">
      ${engineerChoice(world)} ${choice("首页弹窗", "of", "warning", namesOf(REMINDERS))}
      <button>提醒他</button>
    </form>`,
  controls: {
    /**
     * Triggers a reminder, which appears when the engineer opens the home tab again. Urgent notices come with a new
     * order.
     */
    remind: control<{ mobile: string; of: string }>(({ world, body }) => {
      const reminder = chosen(REMINDERS, body.of);
      return reminder.raise(named(world, body.mobile), world);
    }),
  },
} satisfies Section;
