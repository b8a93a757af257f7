import { ORDERSTATUS } from "@/config/map";
import { orderNow } from "../../operates/orderNow";

/** Asked when the answer to a sign-in at the door was lost: an appointed order offers it until it is done. */
export async function hasSignedIn(orderNo: string): Promise<boolean> {
  const { status, operates } = await orderNow(orderNo);
  return status === ORDERSTATUS.APPOINTED && !operates.signIn;
}
