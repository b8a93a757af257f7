import type { ServerList } from "../../serverList";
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

/** Somebody who helps the engineer with an order. */
export interface SupportContact {
  name: string;
  /** What he is there for, on a second line. */
  note?: string;
  mobile: string;
}

export interface SupportContacts {
  techSupports?: ServerList<SupportContact>;
  customerServices?: ServerList<SupportContact>;
}
