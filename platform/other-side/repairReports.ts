// Repairs for a lock brand, and the reports about them.
import { html } from "hono/html";
import { LOCK_BODIES, PANELS } from "../world/locks";
import { writeOffEntryOf } from "../world/ownOrders/writeOffEntry";
import { storedReport } from "../world/repairReports";
import { engineerChoice, folded } from "./fields";
import { give, type Given } from "./giving";
import { byOrder, control, type Section } from "./section";

export default {
  title: "门锁维修报告",
  view: (world) =>
    html`<form data-do="giveLockRepair">
        ${engineerChoice(world)}
        <button>给他一个已上门的门锁维修单</button>
      </form>
      <p>
        面板序列号：${Object.entries(PANELS).map(([start, { about }]) => html`${start}00001（${about}） `)}<br />
        锁体序列号：${Object.entries(LOCK_BODIES).map(([start, { name }]) => html`${start}00001（${name}） `)}
      </p>
      <div id="repair-reports" data-live>
        ${world.orders
          .filter(storedReport)
          .map((order) => folded(`repair-${order.orderNo}`, order.orderNo, storedReport(order)))}
      </div>`,
  controls: {
    giveLockRepair: control<Given>(({ world, body }) => {
      const order = give(world, { category: 1, type: 0, ...body });
      Object.assign(writeOffEntryOf(order), { needUploadRepairVideo: false, isYsRepair: true });
      return { orderNo: order.orderNo };
    }),
  },
  reads: {
    repairReports: (world) => byOrder(world, (order) => storedReport(order) ?? undefined),
  },
} satisfies Section;
