// Engineers' orders: actions of merchant and customer, and new orders at any stage.
import { html } from "hono/html";
import type { WriteOffEntry } from "@/apis/catalogue";
import type { OrderDetail } from "@/apis/records/order";
import { engineerById } from "../world/engineers";
import { orderOf } from "../world/orders";
import { factsOf } from "../world/ownOrders/facts";
import { STAGES, stageOf } from "../world/ownOrders/job";
import { ordersOf } from "../world/ownOrders/lists";
import { approve, isTaken, may, pay, signIn, urge, type OwnOrder } from "../world/ownOrders/moves";
import { writeOffEntryOf } from "../world/ownOrders/writeOffEntry";
import { button, choice, chosen, engineerChoice, namesOf, orderCell } from "./fields";
import { give, type Given } from "./giving";
import { control, type Section } from "./section";

interface Named {
  orderNo: string;
}

const row = (order: OwnOrder) => {
  const { orderNo, job } = order;
  return html`<tr>
    ${orderCell(order)}
    <td>${stageOf(job).name}</td>
    <td class="actions">
      ${may(order, "call") ? button("补通话记录", "recordCall", { orderNo }) : ""}
      ${may(order, "urge") ? button("催单", "urgeOrder", { orderNo }) : ""}
      ${may(order, "close") ? button("关闭订单", "closeOrder", { orderNo }) : ""}
      ${may(order, "approve") ? button("验收通过", "approveWork", { orderNo }) : ""}
      ${may(order, "pay") ? button("结款", "payOrder", { orderNo }) : ""}
    </td>
  </tr>`;
};

export default {
  title: "师傅的订单",
  view: (world) =>
    html` <form data-do="giveOrder">
        ${engineerChoice(world)} ${choice("进度", "stage", "dispatched", namesOf(STAGES))}
        <button>给他一个订单</button>
      </form>
      <div id="own-orders" data-live>
        ${world.engineers.map((engineer) => {
          const orders = ordersOf(world, engineer);
          return orders.length
            ? html`<h3>${engineer.info.name}</h3>
                <table>
                  ${orders.map(row)}
                </table>`
            : "";
        })}
      </div>`,
  controls: {
    /**
     * Gives an order at any stage. The body can contain all fields of `Order`, and `facts` all fields of its record.
     */
    giveOrder: control<Given>(({ world, body }) => {
      const { stage = "dispatched", ...fields } = body;
      chosen(STAGES, stage);
      return { orderNo: give(world, { stage, ...fields }).orderNo };
    }),
    /** Changes fields of an order's record, such as `{ baseFee: 2 }`. */
    changeOrder: control<Named & { facts: Partial<OrderDetail> }>(({ world, body }) => {
      Object.assign(factsOf(orderOf(world, body.orderNo)), body.facts);
    }),
    /** Adds a call that the platform had not recorded. */
    recordCall: control<Named & { answered: boolean }>(({ world, body: { orderNo, answered = true } }) => {
      const order = orderOf(world, orderNo);
      if (isTaken(order)) order.job.calls.push({ at: world.now(), answered });
    }),
    /** Sets what the engineer must do before the completion form, such as `{ needUploadRepairVideo: true }`. */
    writeOffEntry: control<Named & { entry: WriteOffEntry }>(({ world, body }) => {
      const before = { normalOrder: false, needUploadRepairVideo: false };
      Object.assign(writeOffEntryOf(orderOf(world, body.orderNo)), before, body.entry);
    }),
    /** Signs the engineer in at the door, as if they had used another phone. */
    signInAtDoor: control<Named>(({ world, body }) => {
      const order = orderOf(world, body.orderNo);
      const engineer = engineerById(world, order.job?.engineerId);
      if (engineer) signIn(world, engineer, order.orderNo);
    }),
    urgeOrder: control<Named>(({ world, body }) => urge(world, body.orderNo ?? "")),
    approveWork: control<Named>(({ world, body }) => approve(world, body.orderNo ?? "")),
    payOrder: control<Named>(({ world, body }) => pay(world, body.orderNo ?? "")),
  },
} satisfies Section;
