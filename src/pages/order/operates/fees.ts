import { $apis } from "@/apis";
import { toast } from "@/common/utils";
import { withLoadingMask } from "@/kit";
import { feeKindOf } from "./feeKind";
import type { Operation } from "./work";

export const chargeCustomer: Operation = async ({ orderNo, ask }) => {
  // Load the whole order: its row in a list lacks some of the fees that the customer pays.
  const { orderDetail } = (await withLoadingMask("加载中", () => $apis.getOrderDetail({ orderNo }))).data;
  const kind = feeKindOf(orderDetail);
  if (!kind) return toast("该订单无需向客户收费");
  const { baseMoney } = orderDetail;
  return ask(import("../components/operates/ChargeFeeDialog.vue"), { orderNo, kind, baseMoney });
};

export const chargingStation: Operation = ({ orderNo, ask }) =>
  ask(import("../components/operates/ChargingStationDialog.vue"), { orderNo });
