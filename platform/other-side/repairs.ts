// Repairs for brands that ask for more information, and the engineers' reports.
import { html } from "hono/html";
import { BRANDS, repairOf } from "../world/ownOrders/repairs";
import { choice, chosen, engineerChoice } from "./fields";
import { give, type Given } from "./giving";
import { byOrder, control, type Section } from "./section";

export default {
  title: "维修",
  view: (world) =>
    html`<form data-do="giveRepair">
      ${engineerChoice(world)}
      ${choice("品牌", "brand", "", Object.fromEntries(Object.keys(BRANDS).map((name) => [name, name])))}
      <button>给他一个待核销的维修单</button>
    </form>`,
  controls: {
    /** Gives a repair order for which the engineer has signed in at the door. */
    giveRepair: control<Given & { brand: string }>(({ world, body }) => {
      const { brand, ...fields } = body;
      const asked = chosen(BRANDS, brand);
      const order = give(world, { type: 0, category: 3, ...fields });
      Object.assign(repairOf(order).brand, asked);
      return { orderNo: order.orderNo };
    }),
  },
  reads: {
    repairs: (world) =>
      byOrder(world, (order) => {
        const { told } = repairOf(order);
        return Object.keys(told).length ? told : undefined;
      }),
  },
} satisfies Section;
