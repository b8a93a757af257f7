/** Actions for an engineer whose call did not lead to a visit. */
export type GuideButton = "sendSms" | "delay" | "chatMessage" | "applyClose";

const NAMES: Record<GuideButton, string> = {
  sendSms: "发送短信",
  delay: "异常挂起",
  chatMessage: "给平台留言",
  applyClose: "申请关单",
};

interface Guide {
  /** May contain HTML. */
  title: string;
  text: string;
  /** Replaces `text` if the order cannot be suspended. */
  textWithoutDelay?: string;
  buttons: GuideButton[];
}

const GUIDES = {
  联系不上客户: [
    {
      title: "客户电话打通无人接听",
      text: "建议师傅多拨打几次电话号码，如客户不方便接电话，可同步发送短信沟通。若仍无法取得联系，可操作异常挂起。",
      textWithoutDelay:
        "建议师傅多拨打几次电话号码，如客户不方便接电话，可同步发送短信沟通。若仍无法取得联系，请联系平台客服协助处理。",
      buttons: ["sendSms", "delay"],
    },
    {
      title: "客户电话空号、号码错误、分机号联系不上、关机、停机导致联系不上客户。",
      text: "可点击下方按钮给平台留言，申请获取客户最新联系方式；也可直接操作异常挂起，等待平台客服处理。",
      textWithoutDelay: "可点击下方按钮给平台留言，申请获取客户最新联系方式，耐心等待平台客服处理。",
      buttons: ["sendSms", "delay", "chatMessage"],
    },
  ],
  预约失败: [
    {
      title: "消费者不需要安装",
      text: "已与客户沟通过确认不需要安装，师傅可以申请关单，请勿虚假操作。",
      buttons: ["applyClose"],
    },
    {
      title: "消费者<b>暂时</b>不需要安装、正在装修中",
      text: "客户暂时不需要安装或正在装修中，建议师傅操作异常挂起，等待平台客服处理。",
      textWithoutDelay:
        "客户暂时不需要安装或正在装修中，请与客户沟通确认后把预约时间往后拉长{daysHint}，避免空跑造成损失。",
      buttons: ["delay"],
    },
  ],
} satisfies Record<string, Guide[]>;

export type GuideTopic = keyof typeof GUIDES;

interface Possible {
  canSendSms: boolean;
  canDelay: boolean;
  /** How many days ahead a visit may be booked; 0 means no limit. */
  appointDays: number;
}

/** Returns the cases of a topic, with the actions that are possible for this order. */
export function guidesFor(topic: GuideTopic, { canSendSms, canDelay, appointDays }: Possible) {
  const daysHint = appointDays ? `（最长可预约至${appointDays}天内）` : "";
  const hidden: GuideButton[] = [
    ...(canSendSms ? [] : ["sendSms" as const]),
    ...(canDelay ? [] : ["delay" as const]),
  ];
  return GUIDES[topic].map(({ title, text, textWithoutDelay, buttons }: Guide) => ({
    title,
    text: (!canDelay && textWithoutDelay?.replace("{daysHint}", daysHint)) || text,
    buttons: buttons.filter((key) => !hidden.includes(key)).map((key) => ({ key, name: NAMES[key] })),
  }));
}
