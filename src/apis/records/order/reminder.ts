/** A reminder that is not about a deadline. */
export interface Reminder {
  /** What the engineer has to do. */
  remindType: "editSn" | "changeAddress" | "offerOrder" | "order";
  title: string;
  wmxOrderNo: string;
  createTime?: string;
  content?: string;
}
