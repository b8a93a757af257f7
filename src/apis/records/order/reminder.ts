/** Something besides a deadline that an engineer should see to. */
export interface Reminder {
  /** What he is asked to do. */
  remindType: "editSn" | "changeAddress" | "offerOrder" | "order";
  title: string;
  wmxOrderNo: string;
  createTime?: string;
  content?: string;
}
