// Shipping and delivering purchases from the parts shop.
import { html } from "hono/html";
import type { NumberLike } from "@/apis/types";
import { changePrice, deliverPurchase, purchaseNamed, purchasesOf, sendPurchase } from "../world/partsShop";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

/**
 * Names a purchase by its engineer and its id, because purchases are looked up within one
 * engineer's list.
 */
interface Bought {
  mobile: string;
  id: NumberLike;
}

export default {
  title: "配件商城",
  live: true,
  view: (world) => {
    // Flattens all engineers' purchases into one list and drops those that have arrived. Each
    // purchase stays paired with its engineer, whose mobile number the buttons must send along
    // with the id.
    const open = world.engineers.flatMap((engineer) =>
      purchasesOf(engineer)
        .filter(({ express }) => express !== "arrived")
        .map((purchase) => ({ engineer, purchase })),
    );
    if (!open.length) return html`<p>没有待送达的配件。</p>`;
    // A purchase in state "ordered" gets both buttons, so it can be delivered without being sent
    // first. In any other state before arrival only delivery is offered.
    return html`<table>
      ${open.map(({ engineer: { mobile, info }, purchase: { id, parts, express } }) => {
        const purchase = { mobile, id };
        return html`<tr>
          <td>
            <b>${parts.map(({ good, count }) => `${good.name} ×${count}`).join("、")}</b><br />
            <small>${info.name}</small>
          </td>
          <td class="actions">
            ${express === "ordered" ? button("发货", "sendParts", purchase) : ""}
            ${button("送达", "deliverParts", purchase)}
          </td>
        </tr>`;
      })}
    </table>`;
  },
  controls: {
    /** Changes the price of a part for future purchases. */
    changePartPrice: control<{ id: NumberLike; price: NumberLike }>(({ world, body }) =>
      changePrice(world, body.id ?? 0, body.price ?? 0),
    ),
    sendParts: control<Bought>(({ world, body }) =>
      sendPurchase(purchaseNamed(named(world, body.mobile), body.id)),
    ),
    deliverParts: control<Bought>(({ world, body }) => {
      // The engineer is kept in a variable because `deliverPurchase` needs it besides the
      // purchase, unlike `sendPurchase`.
      const engineer = named(world, body.mobile);
      deliverPurchase(engineer, purchaseNamed(engineer, body.id));
    }),
  },
  reads: {
    // Contains all purchases of each engineer, including the arrived ones that the table leaves
    // out.
    partsPurchases: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, purchasesOf(engineer)])),
  },
} satisfies Section;
