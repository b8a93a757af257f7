// Messages to engineers about their orders.
import { engineerById, type Engineer } from "../engineers";
import { messagesOf, notify, readMessages, type Notice } from "../messages";
import type { Order } from "../orders";
import type { World } from "../world";

/**
 * Turns an event in an order's life into a message for the engineer who holds the order.
 * notifyAbout picks the event's row, fills in the order's name and attaches its number.
 * markNewsRead later finds messages by that number and by type "0", which only the rows about new
 * work use.
 */
const NEWS = {
  hired: ["0", "您已被雇佣", (name) => `商家选择了您的报价，请尽快预约“${name}”的客户。`],
  assigned: ["0", "新派单", (name) => `您的团队把订单“${name}”指派给您，请尽快处理。`],
  dispatched: ["0", "新派单", (name) => `平台为您派了新订单“${name}”，请尽快确认。`],
  urged: ["1", "客户催单", (name) => `“${name}”的客户想知道您什么时候上门，请尽快联系。`],
  closed: ["1", "订单已关闭", (name) => `商家关闭了“${name}”，无需再上门。`],
  approved: ["3", "验收通过", (name) => `“${name}”已验收通过，等待结款。`],
  paid: ["3", "订单已结款", (name) => `“${name}”的服务费已存入您的钱包。`],
} satisfies Record<string, [type: Notice["type"], title: string, text: (name: string) => string]>;

export function notifyAbout(world: World, { orderNo, products, job }: Order, news: keyof typeof NEWS) {
  const [type, title, text] = NEWS[news];
  const name = products[0]?.productTypeName ?? orderNo;
  // The recipient is read from the job at the time of the call, so the job must be set before, as
  // startJob does.
  notify(world, engineerById(world, job?.engineerId), { type, title, text: text(name), orderNos: [orderNo] });
}

/** Marks the message about a new order as read, because the engineer has accepted it. */
export const markNewsRead = (engineer: Engineer, orderNo: string) =>
  readMessages(
    messagesOf(engineer).filter(({ type, orderNos }) => type === "0" && orderNos?.includes(orderNo)),
  );
