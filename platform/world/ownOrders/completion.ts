// The completion form (write-off) of an order: its questions, saved answers, and submitting it.
import type { AnotherVisit, CompletionField, SavedAnswers, WriteOffInfo } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { mayUseParts, readUse, repairsWithOwnParts, takeParts } from "../parts";
import { EXAMPLE_PICTURE } from "../pictures";
import { slice } from "../slice";
import type { World } from "../world";
import { refuseUnlessAccepted } from "./acceptance";
import { hasCustomerPaid } from "./extraFees";
import { factsOf, isPartners } from "./facts";
import { comeAgain, complete, ownOrder } from "./moves";

interface Completion {
  /** Fields set by the back office. They replace those that follow from the order. */
  info: Partial<WriteOffInfo>;
  saved: SavedAnswers;
  /** The completion form as the engineer last submitted it. */
  handedIn?: Record<string, string>;
}

export const completionOf = slice<Order, Completion>(() => ({ info: {}, saved: {} }));

const byName = (fields: CompletionField[]) => Object.fromEntries(fields.map((field) => [field.name, field]));

const photo = (name: string, title: string, more: Partial<CompletionField> = {}): CompletionField => ({
  name,
  title,
  type: "pic",
  required: 1,
  ...more,
});

const FORM: WriteOffInfo["installFields"] = {
  pic: byName([
    photo("before", "施工前照片", { hint: "拍到整体环境" }),
    photo("after", "完工照片", { examplePic: EXAMPLE_PICTURE }),
    photo("nameplate", "产品铭牌", { required: 0 }),
  ]),
  text: byName([
    { name: "sn", title: "产品序列号", type: "barcode", required: 1, qrcode: "1" },
    { name: "remark", title: "备注", type: "text", required: 0 },
  ]),
};

export const formOf = (order: Order) => completionOf(order).info.installFields ?? FORM;

const isMeasuring = ({ type }: Order) => type === 2;

/** Returns the saved answers with addresses of pictures instead of their storage keys. */
export function withAddresses(saved: SavedAnswers, fileAddress: (key: string) => string): SavedAnswers {
  const addressOf = (value: string) => (/^[\w-]+\/.+\.\w+/.test(value) ? fileAddress(value) : value);
  const { reInstall, ...answers } = saved;
  const pictures = reInstall?.default?.reInstallPics?.split(",").filter(Boolean).map(addressOf).join(",");
  return {
    ...Object.fromEntries(
      Object.entries(answers).map(([name, values]) => [name, listOf(values).map(addressOf)]),
    ),
    ...(reInstall && { reInstall: { default: { ...reInstall.default, reInstallPics: pictures } } }),
  } as SavedAnswers;
}

export function writeOffInfo(
  world: World,
  engineer: Engineer,
  orderNo: string,
  fileAddress: (key: string) => string,
): WriteOffInfo {
  const order = ownOrder(world, engineer, orderNo);
  const { info, saved } = completionOf(order);
  return {
    productInfo: order.products,
    installFields: FORM,
    installPics: withAddresses(saved, fileAddress),
    multipleProductWriteOff: order.products.length > 1 ? "1" : "0",
    customerName: order.customer.name,
    finishSelfCheck: isMeasuring(order) ? [] : { clean: "已清理现场垃圾", taught: "已教会客户使用" },
    customerSignatureFlag: isMeasuring(order) ? 0 : 1,
    isTmallOrder: isPartners(order) ? 1 : 0,
    shopFiveStarReward: factsOf(order).shopFiveStarReward,
    // Say that these fees are recorded: only customers of two marketplaces pay them, but the app would always ask.
    pddHasAddAdditionalFee: 1,
    dyHasAddAdditionalFee: 1,
    customerFeePaidFlag: hasCustomerPaid(world, orderNo) ? 1 : 0,
    partsMallHint: repairsWithOwnParts(order) && mayUseParts(order) ? 1 : 0,
    ...info,
  };
}

/** Saves the answers of an unfinished form. Ignored once the form was submitted. */
export function saveForm(world: World, engineer: Engineer, orderNo: string, answers: string) {
  const order = ownOrder(world, engineer, orderNo);
  if (order.job.stage === "signedIn") completionOf(order).saved = JSON.parse(answers || "{}") as SavedAnswers;
}

type ByProduct = Record<string, Partial<AnotherVisit> & { serviceStatus?: string }>;

/** Submits the form: either the work is finished, or another visit is needed. */
export function submitCompletion(world: World, engineer: Engineer, sent: Record<string, string>) {
  const { orderNo = "", reInstall, servicePics } = sent;
  const order = ownOrder(world, engineer, orderNo);
  let saved: SavedAnswers = {};
  const unfinished = Object.values(JSON.parse(reInstall || "{}") as ByProduct).find(
    ({ serviceStatus }) => serviceStatus !== "1",
  );
  if (unfinished) {
    comeAgain(world, engineer, orderNo, unfinished.reInstallReason || refuse("请选择再次上门原因"));
    // Keep the answers for the next visit, but not the reasons why it is needed.
    const { reInstall: _, ...answers } = completionOf(order).saved;
    saved = { ...answers, ...JSON.parse(servicePics || "{}") } as SavedAnswers;
  } else if (servicePics) {
    const parts = readUse(world, engineer, order, sent.useParts);
    refuseUnlessAccepted(world, engineer, orderNo, sent);
    complete(world, engineer, orderNo);
    takeParts(engineer, order, parts);
  } else refuse("核销信息不完整");
  Object.assign(completionOf(order), { handedIn: sent, saved });
}

/** Adds places to measure, such as rooms and windows. */
export function addPlaces(world: World, engineer: Engineer, orderNo: string, names: string[]) {
  const { products } = ownOrder(world, engineer, orderNo);
  for (const name of names.filter(Boolean)) {
    const isKnown = products.some(({ productCode }) => productCode === name);
    if (!isKnown) products.push({ ...products[0], productCode: name, 安装位置: name });
  }
}

export function removePlace(world: World, engineer: Engineer, orderNo: string, code: string) {
  const order = ownOrder(world, engineer, orderNo);
  if (order.products.length === 1) refuse("至少保留一个位置");
  order.products = order.products.filter(({ productCode }) => productCode !== code);
}

/**
 * Saves that the engineer has answered the question about fees collected from the customer, so that the app no longer
 * asks.
 */
export function recordFees(world: World, engineer: Engineer, orderNo: string, market: "pdd" | "dy") {
  const { info } = completionOf(ownOrder(world, engineer, orderNo));
  info[`${market}HasAddAdditionalFee`] = 1;
  info.needCustomerExtraFeeInfo = 0;
}
