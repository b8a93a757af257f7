// Orders with additional requirements of a brand, and completed orders that the platform's review has rejected.
import { html } from "hono/html";
import { LOCK_BODIES, locksOf, PANELS } from "../world/locks";
import { finishReviewOf, rejectFinish } from "../world/ownOrders/finishReview";
import { askForGongniuReport, gongniuRepairOf } from "../world/ownOrders/gongniuRepairs";
import { askForNotice, noticeOf } from "../world/ownOrders/serviceNotice";
import { button } from "./fields";
import { give, type Given } from "./giving";
import { byOrder, control, type Section } from "./section";

const mobile = "13800000001";

const serials = (models: Record<string, { name: string; about?: string }>) =>
  Object.entries(models).map(
    ([start, { name, about }]) =>
      html`<li><code>${start}00001</code> 至 <code>${start}99999</code> ${name} ${about ?? ""}</li>`,
  );

export default {
  title: "品牌要求与完工审核",
  view: () =>
    html`<p>给师傅 ${mobile} 一个已上门的订单：</p>
      ${button("装一把萤石锁", "giveLocks", { mobile, locks: 1 })}
      ${button("装两把萤石锁", "giveLocks", { mobile, locks: 2 })}
      ${button("装三把萤石锁，客户签告知书", "giveLocks", { mobile, locks: 3, notice: true })}
      ${button("公牛维修单", "giveGongniuRepair", { mobile })}
      ${button("完工审核不通过", "giveRejectedFinish", { mobile })}
      <p>萤石面板序列号：</p>
      <ul>
        ${serials(PANELS)}
      </ul>
      <p>萤石锁体序列号：</p>
      <ul>
        ${serials(LOCK_BODIES)}
      </ul>`,
  controls: {
    /** Gives an order for installing `locks` locks. With `notice`, the customer must sign the service notice. */
    giveLocks: control<Given & { locks: number; notice: boolean }>(({ world, body }) => {
      const { locks = 1, notice, ...fields } = body;
      const order = give(world, { category: 1, type: 1, ...fields });
      locksOf(order).count = locks;
      if (notice) askForNotice(order);
      return { orderNo: order.orderNo };
    }),
    giveGongniuRepair: control<Given>(({ world, body }) => {
      const order = give(world, { category: 7, type: 0, ...body });
      askForGongniuReport(order);
      return { orderNo: order.orderNo };
    }),
    giveRejectedFinish: control<Given & { reason: string; sn: string }>(({ world, body }) => {
      const { reason = "照片上的序列号与填写的不一致", sn = "K20P2600318", ...fields } = body;
      const order = give(world, { stage: "writtenOff", category: 1, type: 1, ...fields });
      rejectFinish(order, reason, sn);
      return { orderNo: order.orderNo };
    }),
  },
  reads: {
    brandRecords: (world) =>
      byOrder(world, (order) => ({
        locks: locksOf(order).recorded,
        notice: noticeOf(order).signed,
        gongniu: gongniuRepairOf(order).report,
        finishReview: finishReviewOf(order),
      })),
  },
} satisfies Section;
