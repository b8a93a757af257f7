// Acceptance: the customer confirms finished work by scanning a QR code or by passing on an SMS code.
import type { PartnerWriteOffState } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import { redeemCode, sendCode } from "../codes";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { slice } from "../slice";
import type { World } from "../world";
import { refuseUntilPaid } from "./charges";
import { isPartners } from "./facts";
import { orderFor, ownOrder } from "./moves";

interface Acceptance {
  /** Fields set by the back office. They replace those that follow from the order. */
  info: Partial<PartnerWriteOffState>;
  /** Whether the customer has scanned the QR code and agreed. */
  isAccepted: boolean;
  /** Mobile number that got the last SMS code: the customer's, or that of somebody at the door. */
  codeSentTo?: string;
  /** `guidePicture` shows how to ask for a good review, `reviewPicture` is the engineer's photo of the review. */
  guidePicture: string;
  reviewPicture?: string;
}

export const acceptanceOf = slice<Order, Acceptance>(() => ({
  info: {},
  isAccepted: false,
  guidePicture: "",
}));

/** How often an engineer may still complete an order without a code. */
export const codelessOf = slice<Engineer, { leftTimes: number }>(() => ({ leftTimes: 3 }));

const CODELESS_DEPOSIT = 500;
export const hasCodelessDeposit = ({ info }: Engineer) => Number(info.depositAmount) >= CODELESS_DEPOSIT;

/** Returns whether the customer must scan the QR code: they have to try out a lock before they accept it. */
const mustScan = ({ category }: Order) => category === 1;

/**
 * Returns the number by which the app knows the way of acceptance: 1 scan, 2 scan or code, 3 scan and then code, 4
 * code.
 */
export function checkTypeOf(order: Order): 1 | 2 | 3 | 4 {
  if (isPartners(order)) return mustScan(order) ? 3 : 4;
  return mustScan(order) ? 1 : 2;
}

export const partnerState = (order: Order): PartnerWriteOffState => ({
  isDODOrder: isPartners(order) ? 1 : 0,
  isTmallOutOrder: 0,
  isPddCustomerOrder: 0,
  customerMobile: order.customer.mobile.replace(/^(\d{3})\d{4}/, "$1****"),
  canEditAcceptWriteOffPhone: isPartners(order) ? 0 : 1,
  ...acceptanceOf(order).info,
});

/** Returns what an SMS code is for. It contains the order number, because a code is valid for one order only. */
const purposeOf = ({ orderNo }: Order) => `核销 ${orderNo}`;

export function sendWriteOffCode(world: World, engineer: Engineer, orderNo: string, otherMobile: string) {
  const order = orderFor(world, engineer, orderNo, "complete");
  if (otherMobile && !partnerState(order).canEditAcceptWriteOffPhone) refuse("该订单只能发送到客户手机");
  if (otherMobile && !/^1\d{10}$/.test(otherMobile)) refuse("手机号格式不正确");
  if (otherMobile === engineer.mobile) refuse("不能使用师傅本人的手机号接收核销码");
  const mobile = otherMobile || order.customer.mobile;
  sendCode(world, mobile, purposeOf(order));
  acceptanceOf(order).codeSentTo = mobile;
}

interface Proof {
  writeOffCode?: string;
  /** 1 to complete the order without a code. */
  forceWriteOff?: string;
}

/**
 * Refuses to complete an order that the customer has not accepted. Uses up the SMS code, or one of the engineer's
 * completions without a code.
 */
export function refuseUnlessAccepted(world: World, engineer: Engineer, orderNo: string, proof: Proof) {
  const order = orderFor(world, engineer, orderNo, "complete");
  // Check this before the code, because a code can be used only once.
  refuseUntilPaid(order);
  const { isAccepted, codeSentTo = "" } = acceptanceOf(order);
  if (mustScan(order) && !isAccepted) refuse("请先邀请客户完成验收");
  if (isAccepted && !isPartners(order)) return;
  if (Number(proof.forceWriteOff) === 1) return doWithoutCode(engineer);
  if (!proof.writeOffCode) refuse("请输入核销码");
  redeemCode(world, codeSentTo, purposeOf(order), proof.writeOffCode ?? "");
}

function doWithoutCode(engineer: Engineer) {
  const codeless = codelessOf(engineer);
  if (!hasCodelessDeposit(engineer)) refuse(`申请无码核销，需满足保证金缴纳金额达到 ${CODELESS_DEPOSIT} 元`);
  if (codeless.leftTimes < 1) refuse("无码核销次数已用完");
  codeless.leftTimes -= 1;
}

/** Saves the photo of the customer's good review, after the order was completed. */
export function takeReview(world: World, engineer: Engineer, orderNo: string, picture: string) {
  if (!picture) refuse("请上传好评图片");
  acceptanceOf(ownOrder(world, engineer, orderNo)).reviewPicture = picture;
}
