import type { ServerList } from "../../serverList";
import type { NumberLike } from "../../types";

/** Phone numbers for an order, and its unread chat messages. */
export interface OrderContact {
  /** A phone number, or a virtual number and its extension with "转分机" between them. */
  customerPhone?: string;
  customerRealPhone?: string;
  /** Prepared text for an SMS to the customer. */
  engineerToCustomerSms?: string;
  contactMobile?: string;
  platformUnreadOrderCount?: NumberLike;
  merchantUnreadOrderCount?: NumberLike;
}

/** A person who helps the engineer with an order. */
export interface SupportContact {
  name: string;
  /** What this person helps with. */
  note?: string;
  mobile: string;
}

export interface SupportContacts {
  techSupports?: ServerList<SupportContact>;
  customerServices?: ServerList<SupportContact>;
}
