// Extra fees for additional work. The platform reviews and pays them, or the customer pays at the door.
import type { ExtraFeeConfig, SentFee } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { multiplyMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import { sumOf } from "../money/amounts";
import { engineerByMobile, type Engineer } from "../engineers";
import type { Order } from "../orders";
import { askForPayment, payments, type Payment } from "../money/payments";
import { EXAMPLE_PICTURE } from "../pictures";
import { slice } from "../slice";
import { daysAfter, momentOf } from "../times";
import type { World } from "../world";
import { giveTo } from "./assignment";
import { customerPays } from "./charges";
import { visitText } from "./job";
import { moveOn, ownOrder, type OwnOrder } from "./moves";

export type FeePayer = "platform" | "customer";

/** An extra fee that an engineer has applied for or that the customer has paid. */
export interface ExtraFee {
  id: number;
  orderNo: string;
  engineerId: number;
  paidBy: FeePayer;
  reason: string;
  /** The reason as engineers read it; `reason` is its key. */
  reasonName: string;
  subReason: string;
  remark: string;
  /** The fee in yuan, for all pieces together. */
  amount: string;
  /** Storage keys of the photos that prove the fee. */
  pictures: string[];
  appliedAt: Date;
  status: "underReview" | "passed" | "refused";
  reviewedAt?: Date;
  /** Why the back office refused the fee. */
  refusal?: string;
  /** When the engineer last asked for a faster review. */
  urgedAt?: Date;
}

/** The extra fees of all orders, newest first. */
export const extraFees = slice<World, ExtraFee[]>(() => []);

export const extraFeesOf = (world: World, orderNo: string) =>
  extraFees(world).filter((fee) => fee.orderNo === orderNo);

/** Returns whether the customer has paid extra fees with a code shown in the app. */
export const hasCustomerPaid = (world: World, orderNo: string) =>
  extraFeesOf(world, orderNo).some(({ paidBy }) => paidBy === "customer");

/** Returns the message why no fees can be added to the order; "" if they can. */
export function whyFeesAreClosed(order: OwnOrder): string {
  if (customerPays(order)) return "客户自费单不支持申请附加费";
  return ["finished", "paid", "cancelled"].includes(order.job.stage) ? "该订单已结束，不能再申请附加费" : "";
}

// Settings

const SHARED: ExtraFeeConfig = {
  contactMobile: "4008001234",
  extraFeePicName: "extraPriceStandard",
  remarkHintConfig: { default: "请说明产生费用的原因", emptyRun: "请说明客户为什么没有安装" },
};

const SETTINGS: Record<FeePayer, ExtraFeeConfig> = {
  platform: {
    ...SHARED,
    config: [
      { type: "emptyRun", desc: "空跑费", money: 50 },
      { type: "bigChange", desc: "门体开孔", money: 50 },
      { type: "highPlace", desc: "高空作业" },
      { type: "wrongSize", desc: "尺寸不符" },
      { type: "carry", desc: "搬运上楼" },
      { type: "other", desc: "其他" },
    ],
    subReasonConfig: { highPlace: { "3-5米": 80, "5米以上": 150 } },
    extraConfig: {
      emptyRun: [{ key: "doorPics", title: "门牌照片", isRequired: 1, hint: "拍到门牌号和整扇门" }],
      default: [
        {
          key: "sitePics",
          title: "现场照片",
          isRequired: 1,
          examplePic: EXAMPLE_PICTURE,
          hint: "拍到整体环境",
        },
        { key: "morePics", title: "补充照片" },
      ],
    },
    premiumPicConfig: { 门体开孔: EXAMPLE_PICTURE },
    batchHintExtraFeeList: ["门体开孔"],
    multiLockBigChangePrice: 30,
    showTmallNewCategoryFeeConfig: 1,
    tabs: [
      { key: "platform", name: "向平台申请" },
      { key: "customer", name: "向客户收费" },
    ],
  },
  customer: {
    ...SHARED,
    config: [
      { type: "bigChange", desc: "门体开孔", money: 60 },
      { type: "lockBody", desc: "更换锁体", money: 120 },
      { type: "other", desc: "其他" },
    ],
    // The customer pays these fees and can see the work, so no photos are needed.
    extraConfig: [],
    batchHintExtraFeeList: ["门体开孔"],
    multiLockBigChangePrice: 45,
    customerFeeTaxRate: 6,
    showTmallNewCategoryFeeConfig: 1,
  },
};

/** Settings that the back office has changed for a single order. */
const changedSettings = slice<Order, Partial<Record<FeePayer, ExtraFeeConfig>>>(() => ({}));

export function changeFeeSettings(order: Order, payer: FeePayer, settings: ExtraFeeConfig) {
  const changed = changedSettings(order);
  changed[payer] = { ...changed[payer], ...settings };
}

export const feeSettings = (order: Order, payer: FeePayer): ExtraFeeConfig => ({
  ...SETTINGS[payer],
  ...changedSettings(order)[payer],
});

// Fees that the engineer has entered but not submitted yet

/** The fees as a text in the app's own format, by who pays them: `platform` or `customer`. */
export const pendingFees = slice<Order, Record<string, string>>(() => ({}));

// Applying for fees

const proofsOf = ({ extraConfig }: ExtraFeeConfig, reason: string) => {
  const groups = Array.isArray(extraConfig) ? {} : (extraConfig ?? {});
  return listOf(groups[reason] ?? groups.default);
};

const readKeys = (sent: unknown) => JSON.parse(String(sent ?? "[]")) as string[];

/** Returns the amount for all pieces. The app sends the price of one; several door holes cost less each. */
function amountOf({ amount, reason, addFeeBatch }: SentFee, settings: ExtraFeeConfig): string {
  const pieces = Number(addFeeBatch ?? 1);
  const isCheaper = reason === "bigChange" && pieces > 1;
  return multiplyMoney(isCheaper ? settings.multiLockBigChangePrice : amount, pieces);
}

function readFee(
  world: World,
  order: OwnOrder,
  engineer: Engineer,
  paidBy: FeePayer,
  sent: SentFee,
): ExtraFee {
  const settings = feeSettings(order, paidBy);
  const known = listOf(settings.config).find(({ type }) => type === sent.reason);
  const reasonName = known?.desc ?? refuse("附加费原因已失效，请重新选择");
  const amount = amountOf(sent, settings);
  if (!(toCents(amount) > 0)) refuse(`${reasonName}：请输入加费金额`);
  const proofs = proofsOf(settings, sent.reason);
  const missing = proofs.find(({ key, isRequired }) => isRequired && !readKeys(sent[key]).length);
  if (missing) refuse(`${reasonName}：请上传${missing.title}`);
  if (sent.reason === "emptyRun" && !sent.signature) refuse("空跑必须上传客户签名");
  return {
    id: 0,
    orderNo: order.orderNo,
    engineerId: engineer.id,
    paidBy,
    reason: sent.reason,
    reasonName,
    subReason: sent.subReason ?? "",
    remark: sent.remark,
    amount,
    pictures: proofs.flatMap(({ key }) => readKeys(sent[key])),
    appliedAt: world.now(),
    status: "underReview",
  };
}

function readFees(world: World, engineer: Engineer, orderNo: string, paidBy: FeePayer, sent: SentFee[]) {
  const order = ownOrder(world, engineer, orderNo);
  const whyNot = whyFeesAreClosed(order);
  if (whyNot) refuse(whyNot);
  if (!sent.length) refuse("请先添加附加费");
  return { order, fees: sent.map((fee) => readFee(world, order, engineer, paidBy, fee)) };
}

const isSame = (one: ExtraFee, other: ExtraFee) =>
  one.paidBy === other.paidBy && one.reason === other.reason && one.subReason === other.subReason;

export function record(world: World, fees: ExtraFee[]) {
  const known = extraFees(world);
  for (const fee of fees) known.unshift({ ...fee, id: 7000 + known.length + 1 });
}

/** Books another visit after one on which no work was possible. Another engineer can make it. */
function agreeSecondVisit(
  world: World,
  engineer: Engineer,
  order: OwnOrder,
  visit: SentFee["appointParams"],
) {
  if (!visit) return;
  const { job } = order;
  const visitor = engineerByMobile(world, visit.engineerMobile);
  if (visitor) giveTo(world, engineer, order, visitor);
  job.visit = { day: visit.date, period: Number(visit.time) };
  const dueAt = momentOf(daysAfter(visit.date, 1));
  moveOn(world, order, "appointed", `空跑，再次预约上门时间：${visitText(job.visit)}`, dueAt);
}

/** Submits fees to the platform. Each reason can be used once for an order, and again only after a refusal. */
export function applyForFees(world: World, engineer: Engineer, orderNo: string, sent: SentFee[]) {
  const { order, fees } = readFees(world, engineer, orderNo, "platform", sent);
  const before = extraFeesOf(world, orderNo).filter(({ status }) => status !== "refused");
  fees.forEach((fee, index) => {
    const isRepeated = [...before, ...fees.slice(0, index)].some((other) => isSame(fee, other));
    if (isRepeated) refuse(`${fee.reasonName}${fee.subReason}已经申请过，相同附加费原因只可申请一次`);
  });
  record(world, fees);
  agreeSecondVisit(world, engineer, order, sent.find(({ appointParams }) => appointParams)?.appointParams);
}

/** The payment code that was last shown to the customer. */
const charges = slice<Order, { last?: Payment }>(() => ({}));

/** Starts a payment by the customer. It replaces an unpaid one, so that nobody pays twice. */
export function chargeFees(world: World, engineer: Engineer, orderNo: string, sent: SentFee[]) {
  const { order, fees } = readFees(world, engineer, orderNo, "customer", sent);
  const { last } = charges(order);
  if (last && !last.paidAt) payments(world).splice(payments(world).indexOf(last), 1);
  const payment = askForPayment(world, {
    amount: sumOf(fees),
    purpose: `附加费 ${orderNo}`,
    onPaid: () =>
      record(
        world,
        fees.map((fee) => ({ ...fee, status: "passed", reviewedAt: world.now() })),
      ),
  });
  charges(order).last = payment;
  return { payment, fees };
}

/** The back office approves a fee, or refuses it if a reason is given. */
export function reviewFee(world: World, id: number, refusal = "") {
  const fee = extraFees(world).find((one) => one.id === id) ?? refuse("没有找到该申请");
  if (fee.status !== "underReview") refuse("该申请已审核");
  Object.assign(fee, { status: refusal ? "refused" : "passed", refusal, reviewedAt: world.now() });
}
