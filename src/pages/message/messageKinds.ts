/*
 * Lists the kinds of messages in a fixed order, each with a key, a Chinese name and a picture from
 * the shared assets.
 */
import { $mAssetsPath } from "@/config/assets.config";

export const MESSAGE_KINDS = [
  { key: "order", name: "订单通知", imgUrl: $mAssetsPath.messageCase1Png },
  { key: "punish", name: "处罚通知", imgUrl: $mAssetsPath.messageCase2Png },
  { key: "system", name: "系统消息", imgUrl: $mAssetsPath.messageCase3Png },
  { key: "service", name: "在线客服", imgUrl: $mAssetsPath.messageCase4Png },
  { key: "onlineMessage", name: "在线留言", imgUrl: $mAssetsPath.messageCase5Png },
];
