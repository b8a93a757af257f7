// The fee that the platform pays for long distances to the customer.
import type { FeeApplication } from "@/apis/catalogue";
import { multiplyMoney, subtractMoney } from "@/common/money";
import { refuse } from "../../refusal";
import type { World } from "../world";
import { extraFeesOf, record, whyFeesAreClosed } from "./extraFees";
import type { OwnOrder } from "./moves";

export const REMOTE_FEE = { minDistance: 20, oneKmPrice: 1.5 };

function whyNoRemoteFee(world: World, order: OwnOrder): string {
  const isClaimed = extraFeesOf(world, order.orderNo).some(
    ({ reason, status }) => reason === "remote" && status !== "refused",
  );
  return isClaimed ? "该订单已申请过远程费" : whyFeesAreClosed(order);
}

/** Returns the kinds of fees, with the reason if one can't be applied for now. */
export const feeApplications = (world: World, order: OwnOrder): FeeApplication[] => [
  {
    title: "附加费申请",
    desc: "安装中产生的额外费用",
    path: "extraFeeApplyIndex",
    errMsg: whyFeesAreClosed(order),
  },
  {
    title: "海尔远程费申请",
    desc: `上门距离超过 ${REMOTE_FEE.minDistance} 公里时可以申请`,
    path: "remoteFeeApply",
    errMsg: whyNoRemoteFee(world, order),
  },
];

export function claimRemoteFee(world: World, order: OwnOrder, distance: number, picture: string) {
  const whyNot = whyNoRemoteFee(world, order);
  if (whyNot) refuse(whyNot);
  const { minDistance, oneKmPrice } = REMOTE_FEE;
  if (!(distance > minDistance)) refuse(`上门距离未超过 ${minDistance} 公里，不能申请远程费`);
  if (!picture) refuse("请上传截图");
  record(world, [
    {
      id: 0,
      orderNo: order.orderNo,
      engineerId: order.job.engineerId,
      paidBy: "platform",
      reason: "remote",
      reasonName: "远程费",
      subReason: "",
      remark: `实际距离 ${distance} 公里`,
      amount: multiplyMoney(oneKmPrice, subtractMoney(distance, minDistance)),
      pictures: [picture],
      appliedAt: world.now(),
      status: "underReview",
    },
  ]);
}
