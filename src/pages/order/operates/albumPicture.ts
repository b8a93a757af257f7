import { uploadOss } from "@/apis/oss";
import { toast } from "@/common/utils";
import { hideLoading, isRefused, phone, reportProgramError, showLoading, type PickedFile } from "@/kit";

async function pick(): Promise<PickedFile | undefined> {
  try {
    return (await phone.media.chooseImage({ count: 1, source: ["album"], compressed: false }))[0];
  } catch (failure) {
    if (isRefused(failure)) toast("请打开访问相册权限后，再重试");
    return undefined;
  }
}

/** Stores a picture of the engineer's choice with the order, under a mask with these words; its address there. */
export async function sendFromAlbum(orderNo: string, words: string): Promise<string | undefined> {
  const picture = await pick();
  if (!picture) return undefined;
  showLoading(words);
  try {
    return (await uploadOss({ file: { path: picture.path }, inputName: `file/${orderNo}` })).url;
  } catch (failure) {
    // The upload has told the engineer itself.
    reportProgramError(failure);
    return undefined;
  } finally {
    hideLoading();
    phone.files.release(picture.path);
  }
}
