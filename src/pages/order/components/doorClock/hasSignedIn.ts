import { ORDERSTATUS } from "@/config/map";
import { orderNow } from "../../operates/orderNow";

/** Returns whether the engineer has signed in at the door. Appointed orders offer the operation `signIn` until then. */
export async function hasSignedIn(orderNo: string): Promise<boolean> {
  const { status, operates } = await orderNow(orderNo);
  return status === ORDERSTATUS.APPOINTED && !operates.signIn;
}
