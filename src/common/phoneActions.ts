// Functions of the phone that show their own failures, so callers need not wait for them.
import { phone } from "@/kit";
import { toast } from "./utils/messages";

export const dial = (number: string) => void phone.call(number).catch(() => toast("无法拨打电话"));

export const previewPictures = (...urls: string[]) =>
  void phone.media.previewImage({ urls }).catch(() => toast("预览图片失败"));
