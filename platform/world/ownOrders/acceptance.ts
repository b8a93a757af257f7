/** How the customer says that the work is done: he scans a code, or tells the one that he was sent. */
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
  /** What the app is told beside, or in place of, what follows from the order. */
  info: Partial<PartnerWriteOffState>;
  /** He has scanned the code and agreed. */
  isAccepted: boolean;
  /** Who got the last code: the customer, or somebody at his door. */
  codeSentTo?: string;
  /** How to ask for a good review of this order, and the picture of it. */
  guidePicture: string;
  reviewPicture?: string;
}

export const acceptanceOf = slice<Order, Acceptance>(() => ({
  info: {},
  isAccepted: false,
  guidePicture: "",
}));

/** Times that an engineer may still do without a code. */
export const codelessOf = slice<Engineer, { leftTimes: number }>(() => ({ leftTimes: 3 }));

const CODELESS_DEPOSIT = 500;
export const hasCodelessDeposit = ({ info }: Engineer) => Number(info.depositAmount) >= CODELESS_DEPOSIT;

/** The customer tries a lock himself before he accepts it, so he has to scan. */
const mustScan = ({ category }: Order) => category === 1;

/** As the app knows the ways: scan; scan or code; scan, then code; code. */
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

/** A code is good for one order only. */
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
  /** 1: without a code. */
  forceWriteOff?: string;
}

/** Finished work is taken only with the customer's word for it. */
export function refuseUnlessAccepted(world: World, engineer: Engineer, orderNo: string, proof: Proof) {
  const order = orderFor(world, engineer, orderNo, "complete");
  // A code is good once: what else is in the way comes first.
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

/** After the work: a picture of the good review that the customer has left. */
export function takeReview(world: World, engineer: Engineer, orderNo: string, picture: string) {
  if (!picture) refuse("请上传好评图片");
  acceptanceOf(ownOrder(world, engineer, orderNo)).reviewPicture = picture;
}
