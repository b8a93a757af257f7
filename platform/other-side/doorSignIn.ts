// Signing in at the door: what the platform requires for an order.
import { html } from "hono/html";
import type { DoorSignInInfo } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { doorTermsOf } from "../world/ownOrders/doorSignIn";
import { isTaken, may } from "../world/ownOrders/moves";
import { choice } from "./fields";
import { control, type Section } from "./section";

const NO_YES = { 0: "不需要", 1: "需要" };

export default {
  title: "上门打卡",
  view: (world) => {
    const waiting = world.orders.filter((order) => isTaken(order) && may(order, "signIn"));
    if (!waiting.length) return html`<p>没有待上门的订单。</p>`;
    return html`<form data-do="doorTerms">
      ${choice(
        "订单",
        "orderNo",
        "",
        Object.fromEntries(
          waiting.map(({ orderNo, products }) => [orderNo, `${orderNo} ${products[0]?.productTypeName}`]),
        ),
      )}
      ${choice("人脸认证", "needAlipayEbppVerify", 0, NO_YES)}
      <button>保存</button>
    </form>`;
  },
  controls: {
    /** Changes an order's sign-in settings. `reasons` lists why the partner platform rejects the sign-in. */
    doorTerms: control<DoorSignInInfo & { orderNo: string; reasons: string[] }>(({ world, body }) => {
      const { orderNo, reasons, ...info } = body;
      const terms = doorTermsOf(orderOf(world, orderNo));
      // Convert the text "0" to a number: `/other-side` sends only texts, and the app would read "0" as true.
      const numbers = Object.entries(info).map(([field, value]) => [field, value === "0" ? 0 : value]);
      Object.assign(terms.info, Object.fromEntries(numbers));
      terms.reasons = reasons ?? terms.reasons;
    }),
  },
} satisfies Section;
