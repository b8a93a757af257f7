import { uploadOss } from "@/apis/oss";
import type { PickedFile } from "@/kit";
import { useUploads, type Upload } from "@/pages/common/media/uploads";
import { $store } from "@/store";

/** Uploads a portrait of the engineer and calls `done` with it. */
export function usePortraitUpload(done: (portrait: Upload) => unknown) {
  const { uploads, isSending, add, retry, drop } = useUploads({
    async store(path, onProgress) {
      const inputName = `file/${$store.state.appCommonConfig.userInfo?.id}`;
      return (await uploadOss({ file: { path }, inputName, onProgress })).url;
    },
    done: ([portrait]) => done(portrait),
  });

  /** Uploads a new picture and drops earlier ones that could not be sent. */
  function take(pictures: PickedFile[]) {
    uploads.value.forEach(drop);
    void add(pictures);
  }
  return { uploads, isSending, take, retry, drop };
}
