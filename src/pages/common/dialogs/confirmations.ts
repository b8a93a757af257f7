import { $apis } from "@/apis";
import type { ConfirmMask } from "@/apis/catalogue/checks";
import { listOf } from "@/apis/serverList";

/** Loads the texts that the back office wants confirmed on a screen. `type` is the key by which the servers know it. */
export const loadConfirmations = async (type: string, orderNo = ""): Promise<ConfirmMask[]> =>
  listOf((await $apis.queryFrontConfigMaskApi({ type, orderNo })).data);
