// The merchant: hires engineers and negotiates the price.
import { html } from "hono/html";
import { refuse } from "../refusal";
import { askForAnotherOffer, hire, offersFor, proposePrice, type Offer } from "../world/bidding";
import { engineerById } from "../world/engineers";
import { isFree, orderOf, type Order } from "../world/orders";
import { closeOrder, startJob } from "../world/ownOrders/moves";
import type { World } from "../world/world";
import { named } from "./accounts";
import { button, orderCell } from "./fields";
import { control, type Section } from "./section";

/** Id of an engineer without an account, who takes orders away from the others. */
const SOMEBODY_ELSE = 1;

interface Choice {
  orderNo: string;
  /** The engineer whose offer is meant; the first offer if undefined. */
  mobile: string;
  amount: number;
}

/** Returns a control that calls `act` for one engineer's offer. */
const choose = (act: (world: World, orderNo: string, engineerId: number, amount: number) => void) =>
  control<Choice>(({ world, body: { orderNo = "", mobile, amount } }) => {
    const [first] = offersFor(orderOf(world, orderNo));
    const engineerId = mobile ? named(world, mobile).id : first?.engineerId;
    act(world, orderNo, engineerId ?? refuse("该订单还没有报价"), Number(amount));
  });

function offerRow(world: World, { orderNo }: Order, offer: Offer) {
  const engineer = engineerById(world, offer.engineerId);
  const { mobile } = engineer ?? {};
  return html`<p>
    ${engineer?.info.name} ¥${offer.amount} ${offer.counterPrice ? `，还价 ¥${offer.counterPrice}` : ""}
    ${button("雇佣", "hire", { orderNo, mobile })}
    ${button("还价九折", "proposePrice", { orderNo, mobile, amount: Math.round(offer.amount * 0.9) })}
    ${button("请他重新报价", "askForAnotherOffer", { orderNo, mobile })}
  </p>`;
}

export default {
  title: "商家",
  live: true,
  view: (world) => {
    const bidden = world.orders.filter((order) => isFree(order) && offersFor(order).length > 0);
    return html` <table>
        ${bidden.map(
          (order) =>
            html`<tr>
              ${orderCell(order)}
              <td class="actions">
                ${offersFor(order).map((offer) => offerRow(world, order, offer))}
                ${button("雇佣其他师傅", "takeAway", { orderNo: order.orderNo })}
                ${button("关闭订单", "closeOrder", { orderNo: order.orderNo })}
              </td>
            </tr>`,
        )}
      </table>
      ${bidden.length ? "" : html`<p>师傅报价后，可以在这里雇佣、还价或关闭订单。</p>`}`;
  },
  reads: {
    orders: ({ orders }) =>
      orders.map((order) => ({ ...order, engineerId: order.job?.engineerId, offers: offersFor(order) })),
  },
  controls: {
    hire: choose(hire),
    proposePrice: choose(proposePrice),
    askForAnotherOffer: choose(askForAnotherOffer),
    closeOrder: control<Choice>(({ world, body }) => closeOrder(world, body.orderNo ?? "")),
    /** Gives the order to an engineer without an account, as if they had been faster. */
    takeAway: control<Choice>(({ world, body }) =>
      startJob(world, orderOf(world, body.orderNo), SOMEBODY_ELSE),
    ),
  },
} satisfies Section;
