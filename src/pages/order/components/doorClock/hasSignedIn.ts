import { ORDERSTATUS } from "@/config/map";
import { NOT_ALLOWED } from "../../doorClock";
import { orderNow } from "../../operates/orderNow";

/** Returns whether the engineer has signed in at the door. Appointed orders offer the operation `signIn` until then. */
export async function hasSignedIn(orderNo: string): Promise<boolean> {
  const { status, operates } = await orderNow(orderNo);
  return status === ORDERSTATUS.APPOINTED && !operates.signIn;
}

/**
 * Returns whether the engineer can't sign in because that has already worked, for example right before the app was closed.
 * `refusal` is the result of `whyNotNow`.
 */
export const isRefusedAsDone = async (refusal: string, orderNo: string): Promise<boolean> =>
  refusal === NOT_ALLOWED && hasSignedIn(orderNo);
