/** Repairs whose brand wants to know more, and what engineers have told of theirs. */
import { html } from "hono/html";
import { refuse } from "../refusal";
import { BRANDS, repairOf } from "../world/ownOrders/repairs";
import { addOwnOrder } from "../world/ownOrders/seed";
import { named } from "./accounts";
import { choice } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "维修",
  view: (world) =>
    html`<form data-do="giveRepair">
      ${choice(
        "师傅",
        "mobile",
        "",
        Object.fromEntries(world.engineers.map(({ mobile, info }) => [mobile, info.name ?? mobile])),
      )}
      ${choice("品牌", "brand", "", Object.fromEntries(Object.keys(BRANDS).map((name) => [name, name])))}
      <button>给他一个待核销的维修单</button>
    </form>`,
  controls: {
    /** An order at whose door the engineer stands. */
    giveRepair: control<{ mobile: string; brand: string; orderNo?: string }>(({ world, body }) => {
      const { mobile, brand = "", ...fields } = body;
      const asked = BRANDS[brand] ?? refuse(`可选：${Object.keys(BRANDS).join("、")}`);
      const order = addOwnOrder(world, named(world, mobile), {
        stage: "signedIn",
        type: 0,
        category: 3,
        ...fields,
      });
      Object.assign(repairOf(order).brand, asked);
      return { orderNo: order.orderNo };
    }),
  },
  reads: {
    repairs: (world) =>
      Object.fromEntries(
        world.orders
          .map((order) => [order.orderNo, repairOf(order).told] as const)
          .filter(([, told]) => Object.keys(told).length),
      ),
  },
} satisfies Section;
