import { $apis } from "@/apis";
import { $mConfig } from "@/config/index.config";

export const praisePicture = `${$mConfig.staticUrlPath}/image/praiseGuide.jpg`;

/** Returns the picture that explains how to ask the customer for a good review. Some orders have their own. */
export async function praisePictureOf(orderNo: string): Promise<string> {
  const { data } = await $apis.queryOrderFiveStarPicApi({ orderNo });
  return data?.pic || praisePicture;
}
