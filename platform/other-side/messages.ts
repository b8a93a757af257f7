// Messages to engineers from the platform, customers and merchants.
import { html } from "hono/html";
import type { Engineer } from "../world/engineers";
import { notify, unreadChat, type Notice } from "../world/messages";
import { ordersOf } from "../world/ownOrders/lists";
import type { World } from "../world/world";
import { named } from "./accounts";
import { choice, chosen, engineerChoice, namesOf } from "./fields";
import { control, type Section } from "./section";

/**
 * Takes the first `count` numbers in the order that `ordersOf` returns. An engineer with fewer
 * orders gets fewer numbers, and one without orders gets an empty list.
 */
const ordersFor = (world: World, engineer: Engineer, count: number) =>
  ordersOf(world, engineer)
    .slice(0, count)
    .map(({ orderNo }) => orderNo);

/**
 * The keys are what the form sends as `of`, and "order" is also the default in `sendMessage`.
 * `write` is a function so that the notice is built when it is sent and names the orders the
 * engineer has at that moment.
 */
const NOTICES: Record<string, { name: string; write(engineer: Engineer, world: World): Notice }> = {
  order: {
    name: "订单通知",
    write: (engineer, world) => ({
      type: "1",
      title: "客户修改了地址",
      text: "客户更新了上门地址，请在出发前查看。",
      orderNos: ordersFor(world, engineer, 1),
    }),
  },
  orders: {
    name: "订单通知：涉及多个订单",
    // Three is an upper limit: with two orders the notice names two.
    write: (engineer, world) => ({
      type: "1",
      title: "配件已发货",
      text: "以下订单的配件已发出，预计明天送达。",
      orderNos: ordersFor(world, engineer, 3),
    }),
  },
  withdrawal: {
    name: "提现通知",
    write: () => ({ type: "2", title: "提现审核中", text: "您的提现申请正在审核，请耐心等待。" }),
  },
  page: {
    name: "系统消息：打开规则",
    write: () => ({
      type: "5",
      title: "服务预警规则更新",
      text: "平台更新了服务预警规则，请查看。",
      link: { pageName: "notifyDetail", query: { id: 231 } },
    }),
  },
  brokenLink: {
    name: "提现通知：链接损坏",
    // Here `link` is a text that ends in the middle of a JSON object, so parsing it fails. The
    // entry above passes an object instead.
    write: () => ({ type: "2", title: "提现已打款", text: "您的提现已打款。", link: '{"pageName":' }),
  },
};

export default {
  title: "消息",
  view: (world) =>
    html`<form data-do="sendMessage">
        ${engineerChoice(world)} ${choice("消息", "of", "order", namesOf(NOTICES))}
        <button>发送</button>
      </form>
      <form data-do="writeToEngineer">
        ${engineerChoice(world)}
        <label>客户留言 <input name="content" value="师傅，几点能到？" /></label>
        <button>留言</button>
      </form>`,
  controls: {
    /** Sends a prepared message. Other fields of the body, such as `text` or `link`, replace its content. */
    sendMessage: control<Partial<Notice> & { mobile: string; of: string }>(({ world, body }) => {
      // `mobile` and `of` are taken out first so that they don't end up in the notice. Whatever
      // remains in `own` is content.
      const { mobile, of = "order", ...own } = body;
      const engineer = named(world, mobile);
      // `own` is spread last so that its fields win. For example, `{ of: "withdrawal", text: "x"
      // }` keeps type "2" and the prepared title but has the text "x".
      notify(world, engineer, { ...chosen(NOTICES, of).write(engineer, world), ...own });
    }),
    writeToEngineer: control<{ mobile: string; content: string; pics: string[] }>(({ world, body }) => {
      const { mobile, content = "", pics } = body;
      const at = world.now();
      // A missing `content` is stored as an empty text, while `pics` stays undefined if the body
      // has none.
      unreadChat(named(world, mobile)).push({ content, pics, senderTypeDesc: "客户", at });
    }),
  },
} satisfies Section;
