import type { NumberLike } from "../../types";

/** How the engineer reaches the people behind an order. */
export interface OrderContact {
  /** A number, or a virtual number and its extension with "转分机" between them. */
  customerPhone?: string;
  customerRealPhone?: string;
  /** The words of a message to the customer. */
  engineerToCustomerSms?: string;
  contactMobile?: string;
  platformUnreadOrderCount?: NumberLike;
  merchantUnreadOrderCount?: NumberLike;
}
