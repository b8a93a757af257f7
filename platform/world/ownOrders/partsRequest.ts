// Parts from the manufacturer: the engineer requests them for an order, and the manufacturer ships them.
import type { PartsRequest, PartsRequestBody } from "@/apis/catalogue";
import type { OrderConfig } from "@/apis/records/user";
import { listOf } from "@/apis/serverList";
import { refuse } from "../../refusal";
import type { Order } from "../orders";
import { slice } from "../slice";
import { timeText } from "../times";
import type { World } from "../world";

/** Part type for which the engineer enters a description. The app expects exactly this name. */
const OTHER = "other";

export const REQUESTED_PARTS = {
  titleList: { 1: "锁体", 2: "面板", 3: "锁芯", 4: "电池盖", 5: OTHER },
  holderList: {
    锁体: "请选择锁体规格",
    面板: "请选择面板位置",
    锁芯: "请选择锁芯长度",
    [OTHER]: "请描述需要的配件",
  },
  锁体: ["6068", "5050", "霸王锁体"],
  面板: ["前面板", "后面板"],
  锁芯: ["70mm", "80mm", "90mm", "100mm"],
} satisfies OrderConfig["applyPartsList"];

const STATUSES = { 1: "申请已提交，等待厂家审核", 2: "申请已通过，配件将寄给您", 3: "申请未通过" };

interface Request {
  status: keyof typeof STATUSES;
  sent: { partType: string; partSize?: string; detail?: string; remark: string; createTime: string };
  /** Storage keys of the photos that the engineer has added to the request. */
  pictures: string[];
  deal?: { dealTime: string; remark: string };
}

interface Parcel {
  logisticsNo: string;
  name: string;
  createTime: string;
}

interface PartsByMail {
  request?: Request;
  parcel?: Parcel;
}

const partsByMail = slice<Order, PartsByMail>(() => ({}));

export const partsRequestOf = (order: Order) => partsByMail(order).request;

export function requestParts(
  world: World,
  order: Order,
  { partType, partSize, detail, remark, pics }: Omit<PartsRequestBody, "orderNo">,
) {
  const mail = partsByMail(order);
  if (mail.request) refuse("该订单已申请过配件，请勿重复提交");
  const names: Record<string, string> = REQUESTED_PARTS.titleList;
  const name = names[partType] ?? refuse("请选择配件类型");
  const sizes = (REQUESTED_PARTS as Record<string, unknown>)[name];
  if (Array.isArray(sizes) && !sizes.includes(partSize)) refuse("请选择配件规格");
  if (name === OTHER && !detail) refuse("请描述需要的配件");
  const pictures = JSON.parse(pics) as string[];
  if (!pictures.length) refuse("请上传反馈图片");
  const createTime = timeText(world.now());
  mail.request = {
    status: 1,
    sent: { partType: name === OTHER ? "其他" : name, partSize, detail, remark, createTime },
    pictures,
  };
}

export function partsRequestDetail(order: Order, fileAddress: (key: string) => string): PartsRequest {
  const { request } = partsByMail(order);
  if (!request) return { applyPartsStatus: "0" };
  return {
    applyPartsStatus: String(request.status),
    statusConfig: STATUSES,
    partsDetail: { ...request.sent, pics: request.pictures.map(fileAddress) },
    applyDealDetail: request.deal,
    contactInfo: "400-800-1234",
  };
}

/** The manufacturer answers a request for parts: refuses it if a reason is given, otherwise ships the parts. */
export function answerPartsRequest(world: World, order: Order, refusal = "") {
  const mail = partsByMail(order);
  if (mail.request?.status !== 1) return refuse("该订单没有待审核的配件申请");
  const { sent } = mail.request;
  const now = timeText(world.now());
  mail.request.status = refusal ? 3 : 2;
  mail.request.deal = { dealTime: now, remark: refusal || "已安排补发" };
  if (refusal) return;
  const name = [sent.partType, sent.partSize ?? sent.detail].filter(Boolean).join(" ");
  mail.parcel = { logisticsNo: `SF${order.orderNo}`, name, createTime: now };
}

export function reshipment(order: Order) {
  const { parcel } = partsByMail(order);
  if (!parcel) return {};
  const { logisticsNo, name, createTime } = parcel;
  return { logisticsNo, detail: [{ name, count: 1 }], createTime };
}

const WAY = [
  "商家已发货",
  "快递已揽收",
  "已到达【杭州转运中心】",
  "派送中，请保持电话畅通",
  "已签收，签收人：本人",
];

/** Returns whether a parcel is on its way. For repairs there is one only if parts were requested. */
const hasParcel = (order: Order) => order.type !== 0 || Boolean(partsByMail(order).parcel);

/** Returns the parcel's tracking messages, newest first. Each call adds the next one. */
export function refreshTrace(world: World, order: Order): string[] {
  const [product] = order.products;
  const trace = listOf(product?.kuaidiTrack);
  const next = WAY[trace.length];
  if (!product || !next || !hasParcel(order)) return trace;
  product.kuaidiTrack = [`${timeText(world.now())}: ${next}`, ...trace];
  return product.kuaidiTrack as string[];
}
