import { $apis } from "@/apis";
import { $mConfig } from "@/config/index.config";

export const praisePicture = `${$mConfig.staticUrlPath}/image/praiseGuide.jpg`;

/** Shows how to ask the customer for a good review; some orders have a picture of their own. */
export async function praisePictureOf(orderNo: string): Promise<string> {
  const { data } = await $apis.queryOrderFiveStarPicApi({ orderNo });
  return data?.pic || praisePicture;
}
