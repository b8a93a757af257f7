import { uploadOss } from "@/apis/oss";
import { useUploads, type Upload } from "@/pages/common/media/uploads";
import { $store } from "@/store";

/** Brings a portrait of the engineer into the storage. */
export const usePortraitUpload = (done: (portrait: Upload) => unknown) =>
  useUploads({
    async store(path, onProgress) {
      const inputName = `file/${$store.state.appCommonConfig.userInfo?.id}`;
      return (await uploadOss({ file: { path }, inputName, onProgress })).url;
    },
    done: ([portrait]) => done(portrait),
  });
