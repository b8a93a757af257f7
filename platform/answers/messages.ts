import * as catalogue from "@/apis/catalogue";
import type { MessageKind } from "@/apis/catalogue/messages";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { listIn } from "../world/lists";
import {
  MESSAGE_TYPES,
  messageNamed,
  messagesByDay,
  messagesIn,
  readMessages,
  unreadChat,
} from "../world/messages";
import { fineOf, fineRecord } from "../world/money/fines";
import { orderOf } from "../world/orders";
import { timeText } from "../world/times";

/** The chat with the customer service has no messages here, so it shows this text. */
const SERVICE = {
  typeArr: [],
  count: 0,
  latestMessage: { message_info: "接单、费用、账户问题，随时问我们", create_time: "" },
};

export default [
  answer(catalogue.getMessageList, ({ engineer }) => ({
    list: Object.fromEntries<MessageKind>([
      ["service", SERVICE],
      ...Object.entries(MESSAGE_TYPES).map(([kind, typeArr]): [string, MessageKind] => {
        const messages = messagesIn(engineer, typeArr);
        const [latest] = messages;
        return [
          kind,
          {
            typeArr,
            count: messages.filter(({ isRead }) => !isRead).length,
            ...(latest && {
              latestMessage: { message_info: latest.text, create_time: timeText(latest.at) },
            }),
          },
        ];
      }),
    ]),
  })),
  answer(catalogue.getMessages, ({ world, engineer, body }) => {
    const messages = messagesIn(engineer, listIn(body.type));
    return messagesByDay(
      world,
      messages.filter(({ isRead }) => isRead === (body.read === "1")),
      body,
    );
  }),
  answer(catalogue.readMsg, ({ engineer, body }) => readMessages([messageNamed(engineer, body.msgId)])),
  answer(catalogue.readAllMsg, ({ engineer, body }) =>
    readMessages(messagesIn(engineer, listIn(body.msgType))),
  ),

  answer(catalogue.getPunishMsgDetailApi, ({ world, engineer, body }) => {
    const [orderNo = ""] = messageNamed(engineer, body.msgId).orderNos ?? [];
    const order = orderOf(world, orderNo);
    const { reason, raisedAt } = fineOf(engineer, order);
    if (!raisedAt) refuse("该订单没有罚款");
    const { deductId, amount = "0.00", status } = fineRecord(engineer, order);
    return {
      orderNo,
      deductAmount: amount,
      reason,
      time: raisedAt && timeText(raisedAt),
      appeals: [
        {
          name: "查看罚款并申诉",
          link: { pageName: "deductOrderDetail", query: { deductId, tovadaOrderNo: orderNo, status } },
        },
      ],
    };
  }),

  answer(catalogue.orderChatListSummary, ({ engineer, fileAddress }) => {
    const lines = unreadChat(engineer);
    const latest = lines.at(-1);
    return {
      unreadCount: lines.length,
      ...(latest && {
        latestUnreadMessage: {
          ...latest,
          pics: latest.pics?.map(fileAddress),
          createTime: timeText(latest.at),
        },
      }),
    };
  }),
];
