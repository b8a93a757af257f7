import { $apis } from "@/apis";
import type { ConfirmMask } from "@/apis/catalogue/checks";
import { listOf } from "@/apis/serverList";

/**
 * Loads the texts that the back office wants confirmed on a screen. `type` is the key by which the servers know it.
 * Throws an error if the answer holds no list, so that the caller does not continue without them.
 */
export async function loadConfirmations(type: string, orderNo = ""): Promise<ConfirmMask[]> {
  const { data } = await $apis.queryFrontConfigMaskApi({ type, orderNo });
  if (!data) throw new Error("The answer holds no list of confirmations.");
  return listOf(data);
}
