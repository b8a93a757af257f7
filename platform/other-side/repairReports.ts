/** The lock brand: repairs that it orders, and the reports that it gets. */
import { html } from "hono/html";
import { LOCK_BODIES, PANELS } from "../world/locks";
import { addOwnOrder } from "../world/ownOrders/seed";
import { writeOffEntryOf } from "../world/ownOrders/writeOffEntry";
import { storedReport } from "../world/repairReports";
import { named } from "./accounts";
import { choice } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "门锁维修报告",
  view: (world) =>
    html`<form data-do="giveLockRepair">
        ${choice(
          "师傅",
          "mobile",
          "",
          Object.fromEntries(world.engineers.map(({ mobile, info }) => [mobile, info.name ?? mobile])),
        )}
        <button>给他一个已上门的门锁维修单</button>
      </form>
      <p>
        面板序列号：${Object.entries(PANELS).map(([start, { about }]) => html`${start}00001（${about}） `)}<br />
        锁体序列号：${Object.entries(LOCK_BODIES).map(([start, { name }]) => html`${start}00001（${name}） `)}
      </p>
      <div id="repair-reports" data-live>
        ${world.orders.filter(storedReport).map(
          (order) =>
            html`<details>
              <summary>${order.orderNo}</summary>
              <pre>${JSON.stringify(storedReport(order), null, 2)}</pre>
            </details>`,
        )}
      </div>`,
  controls: {
    giveLockRepair: control<{ mobile: string; orderNo: string }>(({ world, body: { mobile, orderNo } }) => {
      const order = addOwnOrder(world, named(world, mobile), {
        stage: "signedIn",
        category: 1,
        type: 0,
        ...(orderNo && { orderNo }),
      });
      Object.assign(writeOffEntryOf(order), { needUploadRepairVideo: false, isYsRepair: true });
      return { orderNo: order.orderNo };
    }),
  },
  reads: {
    repairReports: (world) =>
      Object.fromEntries(
        world.orders.flatMap((order) => (storedReport(order) ? [[order.orderNo, storedReport(order)]] : [])),
      ),
  },
} satisfies Section;
