// The service notice that customers of some installations must read and sign before the order is completed.
import { refuse } from "../../refusal";
import type { Order } from "../orders";
import { slice } from "../slice";
import { writeOffEntryOf } from "./writeOffEntry";

interface Notice {
  pages: { title: string; content: string; reminder: string }[];
  /** Storage key of the customer's signature. */
  signed?: string;
}

const lines = (...texts: string[]) => texts.map((text, index) => `<p>${index + 1}. ${text}</p>`).join("");

export const noticeOf = slice<Order, Notice>(() => ({
  pages: [
    {
      title: "智能锁安装服务告知书",
      content: lines(
        "安装前请确认门体开孔位置，开孔后无法复原。",
        "机械钥匙请妥善保管，不要放在室内。",
        "电量不足时请及时更换电池，避免无法开门。",
      ),
      reminder: lines("请当场试用指纹、密码和钥匙开锁。", "请确认门锁外观完好、无划痕。"),
    },
    {
      title: "智能锁使用告知书",
      content: lines("请自行设置管理密码，不要告知他人。", "保修自安装之日起计算，人为损坏除外。"),
      reminder: lines("请确认师傅已讲解使用方法。", "请确认现场垃圾已清理。"),
    },
  ],
}));

export const askForNotice = (order: Order) =>
  Object.assign(writeOffEntryOf(order), { normalOrder: false, needSignConsentSheet: true });

export function signNotice(order: Order, key: string) {
  if (!key) refuse("客户签名不能为空");
  noticeOf(order).signed = key;
  writeOffEntryOf(order).needSignConsentSheet = false;
}
