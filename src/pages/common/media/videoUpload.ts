import { computed } from "vue";
import { uploadOss } from "@/apis/oss";
import { sendError } from "@/common/errorHandler";
import { showFailure } from "@/common/showFailure";
import { getVideoCover, toast } from "@/common/utils";
import { isCancelled, phone, createThrottle, useDialogs, type MediaSource, type PickedVideo } from "@/kit";
import ImageSelectTypePopup from "./ImageSelectTypePopup.vue";
import { useUploads } from "./uploads";

interface VideoLimits {
  /** In megabytes; 0 or undefined allows any size. */
  maxSize?: number | string;
  /** In seconds, like `maxDuration`. */
  minDuration: number | string;
  maxDuration: number | string;
}

interface VideoOptions extends VideoLimits {
  subDir?: string;
  inputName?: string;
}

/**
 * Returns why a video is refused, or an empty text. A video of unknown length is accepted, because only the servers
 * can read it. `isUncompressed`: the phone has left the video as large as the camera made it.
 */
export function videoRefusal(
  { size, duration }: Pick<PickedVideo, "size" | "duration">,
  { maxSize, minDuration, maxDuration }: VideoLimits,
  isUncompressed = false,
): string {
  if (maxSize && size / 1024 / 1024 > Number(maxSize)) {
    const advice = isUncompressed ? "，或在相机设置中调低视频分辨率" : "";
    return `视频大小超过${maxSize}M,请减少视频时长再试${advice}`;
  }
  if (duration < Number(minDuration)) return `视频时长小于${minDuration}秒,请增加视频时长再试`;
  if (duration > Number(maxDuration)) return `视频时长超过${maxDuration}秒,请缩短视频时长再试`;
  return "";
}

/**
 * Picks or records a video, checks and uploads it. `done` gets the address of its cover, which contains the video's
 * key.
 */
export function useVideoUpload(options: Readonly<VideoOptions>, done: (coverAddress: string) => void) {
  const throttle = createThrottle();
  const { choose } = useDialogs();
  /** Addresses by path: if only loading the cover fails, a retry does not upload the video again. */
  const stored = new Map<string, string>();

  const { uploads, isSending, add, retry, drop } = useUploads({
    async store(path, onProgress) {
      const { subDir, inputName } = options;
      const address =
        stored.get(path) ?? (await uploadOss({ file: { path }, subDir, inputName, onProgress })).url;
      stored.set(path, address);
      try {
        return await getVideoCover(address);
      } catch (failure) {
        showFailure(failure);
        throw failure;
      }
    },
    done: ([{ url, path }]) => {
      phone.files.release(path);
      done(url);
    },
  });

  /** Asks whether to record or choose a video. Resolves with undefined if the engineer does neither. */
  async function askForSource(): Promise<MediaSource[] | undefined> {
    const source = await choose(ImageSelectTypePopup, { label: "选择视频来源" });
    if (source?.key !== "camera" || (await phone.permissions.request("CAMERA")))
      return source && [source.key];
    toast("请在手机设置中允许使用相机权限后，再重试");
    return undefined;
  }

  async function pick() {
    // Unlike iPhones and browsers, the Android app only offers the album by itself. It doesn't compress videos either.
    const isAndroidApp = phone.system.info().platform === "android";
    const source = isAndroidApp ? await askForSource() : [];
    if (!source) return;
    let video: PickedVideo;
    try {
      const maxDuration = Number(options.maxDuration);
      video = await phone.media.chooseVideo({ source, maxDuration, compressed: true });
    } catch (failure) {
      sendError({ msg: "chooseVideo获取视频失败", platformType: failure });
      if (!isCancelled(failure)) toast("无法读取该视频，请重新拍摄或选择其他视频");
      return;
    }
    const refusal = videoRefusal(video, options, isAndroidApp);
    if (refusal) toast(refusal);
    else await add([video]);
  }

  return {
    /** The video that is uploading or has failed. */
    upload: computed(() => uploads.value[0]),
    isSending,
    pick: () => throttle(pick),
    retry,
    drop,
  };
}
