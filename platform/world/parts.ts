// Parts that engineers own: bought in the parts shop, used on orders, and paid for after the back office's review.
import type { PartsStock, PartsUse as PartsUseRecord, UsedParts } from "@/apis/catalogue";
import { addMoney, multiplyMoney } from "@/common/money";
import { refuse } from "../refusal";
import { engineerById, type Engineer } from "./engineers";
import type { Order } from "./orders";
import { EXAMPLE_PICTURE } from "./pictures";
import { slice } from "./slice";
import { timeText } from "./times";
import type { World } from "./world";

export interface OwnPart {
  kind: string;
  name: string;
  /** Price of one piece, in yuan. */
  price: string;
  count: number;
}

const SAMPLES: Record<string, OwnPart[]> = {
  13800000001: [
    { kind: "锁体", name: "6068 锁体", price: "45.00", count: 2 },
    { kind: "锁体", name: "5050 锁体", price: "38.00", count: 1 },
    { kind: "电池盒", name: "4 节电池盒", price: "12.50", count: 5 },
  ],
};

export const ownParts = slice<Engineer, OwnPart[]>(({ mobile }) => SAMPLES[mobile] ?? []);

const partOf = (engineer: Engineer, kind: string, name: string) =>
  ownParts(engineer).find((part) => part.kind === kind && part.name === name);

/** Returns the engineer's parts by kind, without those that are used up. */
export function stockByKind(engineer: Engineer): PartsStock {
  const held = ownParts(engineer).filter(({ count }) => count > 0);
  return Object.fromEntries(held.map(({ kind }) => [kind, held.filter((part) => part.kind === kind)]));
}

/** Parts that an engineer used on an order, with the state of the review. */
interface PartsUse extends UsedParts {
  engineerId: number;
  usedAt: Date;
  fee: string;
  status: "underReview" | "passed" | "refused";
  refusal?: string;
}

export const repairsWithOwnParts = ({ type }: Order) => type === 0;

/** Parts used on completed orders of the sample engineer, by order number. */
const SAMPLE_USES: Record<string, Pick<PartsUse, "reason" | "parts" | "fee" | "status" | "refusal">> = {
  8600000008: {
    reason: "旧锁体尺寸不符",
    parts: [
      { type: "锁体", name: "6068 锁体", count: 1, pic: EXAMPLE_PICTURE },
      { type: "电池盒", name: "4 节电池盒", count: 2, pic: EXAMPLE_PICTURE },
    ],
    fee: "79.00",
    status: "underReview",
  },
  8600000009: {
    reason: "旧件损坏",
    parts: [{ type: "锁体", name: "5050 锁体", count: 1, pic: EXAMPLE_PICTURE }],
    fee: "41.00",
    status: "refused",
    refusal: "照片看不清配件型号，请补拍安装前后的对比照片",
  },
};

const usesOf = slice<Order, PartsUse[]>(({ orderNo, job }) => {
  const sample = SAMPLE_USES[orderNo];
  return sample && job
    ? [{ ...sample, engineerId: job.engineerId, usedAt: job.log.at(-1)?.at ?? job.takenAt }]
    : [];
});

export const lastUseOf = (order: Order): PartsUse | undefined => usesOf(order).at(-1);

/** Returns whether parts can be declared for the order: once, and again after a refusal. */
export const mayUseParts = (order: Order) => (lastUseOf(order)?.status ?? "refused") === "refused";

const STATUSES = { underReview: "审核中", passed: "审核通过", refused: "审核未通过" };

/** Returns the parts that the engineer has used, newest first. */
export const partsUsedBy = (
  world: World,
  { id }: Engineer,
  fileAddress: (key: string) => string,
): PartsUseRecord[] =>
  world.orders
    .flatMap((order) => {
      const use = lastUseOf(order);
      return use?.engineerId === id ? { ...use, order_no: order.orderNo } : [];
    })
    .sort((one, other) => Number(other.usedAt) - Number(one.usedAt))
    .map(({ order_no, status, refusal, reason, usedAt, fee, parts }) => ({
      order_no,
      status: STATUSES[status],
      refuseReason: refusal,
      reason,
      writeOffTime: timeText(usedAt),
      totalPrice: fee,
      detail: parts.map((part) => ({ ...part, pic: part.pic.split(",").map(fileAddress).join(",") })),
    }));

/** Returns the fees for used parts that the order earns in addition to its price. */
export const passedPartsFees = (order: Order) =>
  usesOf(order)
    .filter(({ status }) => status === "passed")
    .map(({ fee }) => ({ name: "配件费", amount: fee }));

const EXTRA_PER_PIECE = 3;

/** Reads and checks the declared parts without taking them from the stock. Returns undefined if no parts were used. */
export function readUse(world: World, engineer: Engineer, order: Order, text = "{}"): PartsUse | undefined {
  const { reason = "", parts = [] } = JSON.parse(text || "{}") as Partial<UsedParts>;
  if (!parts.length) return undefined;
  if (!mayUseParts(order)) refuse("该订单的配件使用已提交，不能重复申请");
  if (!reason) refuse("请输入配件使用原因");
  const fees = parts.map(({ type, name, count, pic }) => {
    const part = partOf(engineer, type, name) ?? refuse(`您没有配件：${name}`);
    const wanted = parts.filter((other) => other.type === type && other.name === name);
    const sum = wanted.reduce((all, other) => all + Number(other.count), 0);
    if (!(Number(count) > 0)) refuse(`${name}：请输入配件个数`);
    if (sum > part.count) refuse(`${name}库存不足,当前库存${part.count}`);
    if (!pic) refuse(`${name}：请上传证明照片`);
    return multiplyMoney(addMoney(part.price, EXTRA_PER_PIECE), count);
  });
  const fee = addMoney(...fees);
  return { reason, parts, engineerId: engineer.id, usedAt: world.now(), fee, status: "underReview" };
}

function move(engineer: Engineer | undefined, { parts }: UsedParts, direction: 1 | -1) {
  for (const { type, name, count } of parts) {
    const part = engineer && partOf(engineer, type, name);
    if (part) part.count += direction * Number(count);
  }
}

/** Takes the used parts out of the engineer's stock and submits them for review. */
export function takeParts(engineer: Engineer, order: Order, use: PartsUse | undefined) {
  if (!use) return;
  move(engineer, use, -1);
  usesOf(order).push(use);
}

/** Approves the used parts, or refuses them if a reason is given. Refused parts return to the engineer's stock. */
export function reviewUse(world: World, order: Order, refusal = "") {
  const use = lastUseOf(order);
  if (use?.status !== "underReview") return refuse("该订单没有待审核的配件");
  Object.assign(use, { status: refusal ? "refused" : "passed", refusal });
  const engineer = engineerById(world, use.engineerId);
  if (refusal) move(engineer, use, 1);
}
