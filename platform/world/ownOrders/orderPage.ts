// Additional parts of an order's page: its campaign, tutorials, and the engineer's history.
import type { OrderCampaignSteps, OrderCourse } from "@/apis/catalogue";
import type { OrderDetail } from "@/apis/records/order";
import { offerOf } from "../bidding";
import { courseDetail, type Reader } from "../courses";
import { TUTORIALS } from "../courseTexts";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { secondsUntil } from "../times";
import type { World } from "../world";
import { factsOf } from "./facts";
import type { Job } from "./job";
import { ordersOf } from "./lists";
import type { OwnOrder } from "./moves";

const writtenOffAt = ({ job }: OwnOrder) => job.log.find(({ what }) => what === "核销订单")?.at;

/** Returns how many orders the engineer had completed with this one, so that the app can offer to share it. */
export function shareOf(world: World, engineer: Engineer, order: OwnOrder): Partial<OrderDetail> {
  const at = writtenOffAt(order);
  if (!at) return {};
  const before = ordersOf(world, engineer).filter((one) => (writtenOffAt(one) ?? at) < at);
  return { hasWriteOffCount: before.length + 1, firstInstallShare: true };
}

export function historyOf(world: World, engineer: Engineer) {
  const done = ordersOf(world, engineer).filter(writtenOffAt);
  const praised = done.filter(({ job }) => job.stage === "paid");
  return { registerDays: 365, finishedCount: done.length, goodReviewCount: praised.length };
}

/** Hides a notice on all orders after the engineer has read it. */
export function endNotice(world: World, engineer: Engineer, notice: "showFiveStarMask" | "showEmptyRunMask") {
  for (const order of ordersOf(world, engineer)) factsOf(order)[notice] = false;
}

function stepState(job: Job | undefined, what: string) {
  const step = job?.log.find((entry) => entry.what.startsWith(what));
  if (!step) return 0;
  return step.late ? 2 : 1;
}

/** Returns the engineer's progress in an order's campaign, which rewards a quick offer and a quick visit. */
export function campaignSteps(world: World, engineer: Engineer, order: Order): OrderCampaignSteps {
  const { activityTips, campaignUntil, job } = order;
  const takesPart = activityTips.includes("offer");
  const hasOffered = Boolean(job ?? offerOf(order, engineer));
  return {
    offer: takesPart && hasOffered ? 1 : 0,
    appointFlag: stepState(job, "预约上门"),
    signInFlag: stepState(job, "上门打卡"),
    activityofferLeftTime: takesPart ? secondsUntil(campaignUntil, world.now()) : 0,
  };
}

/** Returns the tutorials and manuals for an order's product. Orders for measuring have none. */
export function coursesFor(reader: Reader, { type, category }: Order): OrderCourse[] {
  if (type === 2) return [];
  const kinds = [type === 1 ? 1 : 2, 3];
  const fitting = TUTORIALS.filter(
    (tutorial) => tutorial.category === category && kinds.includes(tutorial.subCategory),
  );
  return fitting.map(({ id, manual }) => {
    const { title, cover, content, format } = courseDetail(reader, id);
    const formatDesc = manual ? "PDF" : format === "video" ? "视频" : "图文";
    return { id, title, cover, content, formatDesc, isPdf: Boolean(manual) };
  });
}
