// Visits that customers move to another day.
import { html } from "hono/html";
import { engineerById } from "../world/engineers";
import { orderOf } from "../world/orders";
import { visitText } from "../world/ownOrders/job";
import { appoint, isTaken, may } from "../world/ownOrders/moves";
import { dayText, daysAfter } from "../world/times";
import { button } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "上门日期",
  live: true,
  view: (world) =>
    html`${world.orders
      .filter(isTaken)
      .filter(({ job }) => job.stage === "appointed" && job.visit)
      .map(
        ({ orderNo, customer, job }) =>
          html`<p>
            ${customer.name} ${job.visit && visitText(job.visit)}
            ${button("改到明天", "moveVisit", { orderNo, days: 1 })}
          </p>`,
      )}`,
  controls: {
    /** Moves the visit to `days` days from today. `period` is an index of `VISIT_PERIODS`. */
    moveVisit: control<{ orderNo: string; days: number; period: number }>(
      ({ world, body: { orderNo, days = 1, period = 1 } }) => {
        const order = orderOf(world, orderNo);
        const engineer = engineerById(world, order.job?.engineerId);
        if (!engineer || !isTaken(order) || !may(order, "appoint")) return;
        appoint(world, engineer, order.orderNo, { day: daysAfter(dayText(world.now()), days), period });
      },
    ),
  },
} satisfies Section;
