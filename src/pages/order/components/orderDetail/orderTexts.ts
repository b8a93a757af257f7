import type { OrderDetail, WhoPays } from "@/apis/records/order";
import type { NameByCode } from "@/apis/records/common";
import { listOf } from "@/apis/serverList";
import { defaultH5CustomerServiceImageUrl, feeNotifyList } from "@/config/map";
import { $mServices } from "@/config/services.config";
import { feeKindOf } from "../../operates/feeKind";

/**
 * Returns what the engineer has to tell the customer about costs before the visit; undefined if the platform pays
 * everything.
 */
export function feeNoticeOf(order: WhoPays): { name: string; desc: string } | undefined {
  const kind = feeKindOf(order);
  if (!kind) return undefined;
  const name = kind === "改装自费" ? kind : "客户自费";
  return { name, desc: feeNotifyList[name].desc };
}

/** Returns the order as a card that the engineer can send in the chat with customer service. */
export function orderCard({ wmxOrderNo, productInfo, orderType }: OrderDetail, typeNames?: NameByCode) {
  const typeName = typeNames?.[String(orderType)] ?? "";
  return {
    visible: true,
    time: "agent",
    actionText: "发送",
    autoCardSend: false,
    CardID: wmxOrderNo,
    title: listOf(productInfo)
      .map(({ productTypeName = "" }) => productTypeName + typeName)
      .join("，"),
    sub_title: `订单号: ${wmxOrderNo}`,
    img: defaultH5CustomerServiceImageUrl,
    target: "",
    tags: [
      {
        label: "查看详情",
        url: `${$mServices.backOffice}/tvd/admin/order/orderDetail/${wmxOrderNo}`,
        showRange: "seats",
      },
    ],
    showCardInfoMsg: 1,
  };
}

/** Returns the order's card for the customer service chat on pages that only know the order's number. */
export const chatAbout = (wmxOrderNo: string, title: string) => ({
  productInfo: { ...orderCard({ wmxOrderNo }), title },
});
