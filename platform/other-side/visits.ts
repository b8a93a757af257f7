// Booking visits: unread notices, and special requirements for an order.
import { html } from "hono/html";
import type { AppointInfo, AppointOperates } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { readNoticesOf, visitTermsOf } from "../world/ownOrders/visiting";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

type Terms = Partial<AppointInfo & AppointOperates>;

export default {
  title: "上门预约",
  view: (world) =>
    html`${world.engineers.map(({ mobile, info }) =>
      button(`${info.name}：预约规范改为未读`, "unreadVisitNotices", { mobile }),
    )}`,
  controls: {
    unreadVisitNotices: control<{ mobile: string }>(({ world, body }) => {
      Object.assign(readNoticesOf(named(world, body.mobile)), { appoint: false, changeAppoint: false });
    }),
    /** Sets fields of the answer that the booking page loads, such as `{ requireAppointRecordPic: 1 }`. */
    visitTerms: control<{ orderNo: string; terms: Terms }>(({ world, body }) => {
      Object.assign(visitTermsOf(orderOf(world, body.orderNo)), body.terms);
    }),
  },
} satisfies Section;
