// The order hall: adding orders, and restricting what engineers may take.
import { html } from "hono/html";
import { offerAutomatically } from "../world/autoOffers";
import type { Engineer } from "../world/engineers";
import { configuration } from "../world/configuration";
import { askToConfirm, confirmationsFor } from "../world/confirmations";
import { changeLimits } from "../world/limits";
import { addOrders } from "../world/ordersSeed";
import type { OrderKind } from "../world/orders";
import { noRestrictions, pauseFixedPrice, hallStatusOf } from "../world/hallStatus";
import { setVacation } from "../world/teams";
import { minutesAfter, timeText } from "../world/times";
import { warn } from "../world/warnings";
import type { World } from "../world/world";
import { named } from "./accounts";
import { button, choice, chosen, engineerChoice, namesOf } from "./fields";
import { control, type Section } from "./section";

/**
 * In seconds, 86400. The limits below state their length twice, in days and in seconds, and the
 * two must agree: 3 days go with 259200.
 */
const DAY_SECONDS = 24 * 60 * 60;

/**
 * The keys are the values of the field `by`, and `name` is the text in the select. Restrictions
 * can be combined, since raising one doesn't lift the others. However, `exam`, `timeLimit` and
 * `ban` all write `warning`, so the last of these wins. `liftRestrictions` can be used before its
 * definition because function declarations are hoisted.
 */
const RESTRICTIONS: Record<string, { name: string; raise(engineer: Engineer, world: World): void }> = {
  nothing: { name: "全部解除", raise: liftRestrictions },
  vacation: { name: "休假中", raise: (engineer, world) => setVacation(world, engineer, true) },
  exam: {
    name: "服务预警，需考试",
    raise: (engineer) =>
      (hallStatusOf(engineer).warning = { desc: "<p>您因<b>多次上门超时</b>被限制接单。</p>", needExam: 1 }),
  },
  timeLimit: {
    name: "服务预警，限时 1 天",
    // `endTime` and `until` come from the same moment, 1440 minutes from now in the world's time.
    // Change them together, or the text would no longer match the value.
    raise: (engineer, world) => {
      const until = minutesAfter(world.now(), 24 * 60);
      const desc = "<p>您因<b>客户投诉</b>被暂停接单。</p>";
      hallStatusOf(engineer).warning = { desc, endTime: timeText(until), until };
    },
  },
  ban: {
    name: "服务预警，可申诉",
    // The warning is recorded first because the hall status needs its id to refer to it. Both get
    // the same `until`, 43200 minutes from now, so the ban in the record and the one in the hall
    // end together.
    raise: (engineer, world) => {
      const until = minutesAfter(world.now(), 30 * 24 * 60);
      const warningId = warn(world, engineer, {
        by: "moment",
        title: "虚假核销",
        penalty: {
          punish: "封禁接单 30 天",
          punishReason: "订单没有完成就提交了核销",
          notifyText: "若有异议，请提交申诉。",
          deductDesc: "",
        },
        bannedUntil: until,
        isRead: true,
      });
      hallStatusOf(engineer).warning = { desc: "<p>您因<b>虚假核销</b>被封禁。</p>", warningId, until };
    },
  },
  credit: {
    name: "信用分过低",
    raise: (engineer) =>
      (hallStatusOf(engineer).creditHint = { maskHint: "<p>您的信用分低于 <b>60</b> 分。</p>", needExam: 1 }),
  },
  acceptLimit: {
    name: "暂停接单 3 天",
    raise: (engineer, world) => changeLimits(world, engineer, { accept: { days: 3, time: 3 * DAY_SECONDS } }),
  },
  grabLimit: {
    name: "限制抢单 1 天",
    raise: (engineer, world) => changeLimits(world, engineer, { grab: { days: 1, time: DAY_SECONDS } }),
  },
  pause: { name: "拒单后 24 小时无一口价", raise: (engineer, world) => pauseFixedPrice(world, engineer) },

  offersUsed: { name: "今日报价次数用完", raise: (engineer) => (hallStatusOf(engineer).offersPerDay = 0) },
  identity: { name: "未实名认证", raise: ({ info }) => (info.idAuth = "0") },
  acceptExam: { name: "未通过接单考试", raise: (engineer) => (hallStatusOf(engineer).mustPassExam = true) },
  deposit: {
    name: "保证金等级不足",
    raise: (engineer) => (hallStatusOf(engineer).needsHigherDeposit = true),
  },
  parts: { name: "需提前购买配件", raise: (engineer) => (hallStatusOf(engineer).buysPartsBeforehand = true) },
  topRiskCity: {
    name: "高风险城市需缴保证金",
    raise: (engineer, world) => changeLimits(world, engineer, { topRiskCityCanApply: 0 }),
  },
  faceCheck: {
    name: "需人脸认证",
    raise: (engineer, world) => changeLimits(world, engineer, { needAlipayEbppVerify: 1 }),
  },
  confirmation: {
    name: "接单前需确认",
    raise: (engineer) =>
      askToConfirm(engineer, {
        screen: "offerOrderDetail",
        title: "服务提醒",
        content: "<p>请确认您能在<b>客户期望的时间</b>上门，改约会影响您的时效分。</p>",
        sureName: "我能按时上门",
        cancelName: "",
      }),
  },
};

/**
 * Undoes what the entries of `RESTRICTIONS` set. A new restriction that sets another field needs a
 * reset here or in `noRestrictions`; otherwise "nothing" would leave it in force.
 */
function liftRestrictions(engineer: Engineer, world: World) {
  setVacation(world, engineer, false);
  engineer.info.idAuth = "1";
  // `Object.assign` changes the existing status object and overwrites only the fields that
  // `noRestrictions` returns.
  Object.assign(hallStatusOf(engineer), noRestrictions());
  changeLimits(world, engineer, {
    accept: undefined,
    grab: undefined,
    topRiskCityCanApply: undefined,
    needAlipayEbppVerify: 0,
  });
  // Setting the length empties the array in place, so whatever else holds this array sees it empty
  // too.
  confirmationsFor(engineer).length = 0;
}

/**
 * Because of the type, a new `OrderKind` doesn't compile until it has a label here.
 */
const ORDER_KINDS: Record<OrderKind, string> = { grab: "一口价", offer: "立即报价", exclusive: "专属订单" };

export default {
  title: "订单大厅",
  view: (world) =>
    html` <form data-do="bar">
        ${engineerChoice(world)} ${choice("接单前提", "by", "vacation", namesOf(RESTRICTIONS))}
        <button>设置</button>
      </form>
      <form data-do="fillHall">
        ${choice("类型", "kind", "grab", ORDER_KINDS)}
        <label>数量 <input name="count" inputmode="numeric" value="700" /></label>
        <button>增加订单</button>
      </form>
      <form data-do="broadcast">
        <label
          >大厅广播（留空则没有）<input name="text" value="${configuration(world).broadcast.join("；")}"
        /></label>
        <button>发布</button>
      </form>
      ${button("大厅小课堂：开 / 关", "lesson")}`,
  controls: {
    /** Restricts an engineer in one of the ways of `RESTRICTIONS`; "nothing" lifts all restrictions. */
    bar: control<{ mobile: string; by: string }>(({ world, body }) => {
      // An unknown `by` is refused here, before the engineer is touched.
      const bar = chosen(RESTRICTIONS, body.by);
      bar.raise(named(world, body.mobile), world);
    }),
    /** Adds orders to the hall. About five in seven are in categories that the sample engineers serve. */
    fillHall: control<{ kind: OrderKind; count: number }>(({ world, body }) => {
      // The form sends the count as text, so "700" becomes 700. Text that isn't a number gives
      // `NaN`, which `||` turns into 0, so no orders are requested.
      addOrders(world.orders, body.kind ?? "grab", Number(body.count) || 0, world.now());
      // This has to follow `addOrders`, so that the automatic offers can take the new orders into
      // account. It runs for every engineer, not for a chosen one.
      for (const engineer of world.engineers) offerAutomatically(world, engineer);
    }),
    lesson: control(({ world }) => {
      // A toggle: calling it twice restores the earlier state, so a test must know the present
      // one.
      configuration(world).showsLesson = !configuration(world).showsLesson;
    }),
    broadcast: control<{ text: string }>(({ world, body }) => {
      // Reverses the `join` in the view: "A；B" becomes two messages. Blank text needs its own
      // case, because splitting it would give a list with one blank message instead of an empty
      // list.
      configuration(world).broadcast = body.text ? body.text.split("；") : [];
    }),
  },
} satisfies Section;
