import { reactive } from "vue";
import { Failure } from "../failure";
import type { MediaGroup } from "./types";

/** State of the picture preview, which `PreviewLayer` shows. */
export const preview = reactive({ show: false, urls: [] as string[], start: 0 });

function loaded(url: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const picture = new Image();
    picture.onload = () => resolve();
    picture.onerror = () => reject(new Failure("previewImage:fail the picture cannot be loaded"));
    picture.src = url;
  });
}

export const previewImage: MediaGroup["previewImage"] = async ({ urls, current = 0 }) => {
  const pictures = urls.filter(Boolean);
  if (pictures.length === 0) throw new Failure("previewImage:fail no pictures");
  const start = typeof current === "number" ? current : pictures.indexOf(current);
  Object.assign(preview, {
    urls: pictures,
    start: Math.min(Math.max(0, start), pictures.length - 1),
    show: true,
  });
  try {
    await loaded(pictures[preview.start]);
  } catch (failure) {
    // If there are more pictures, keep the preview open. It shows an error in place of the missing one.
    if (pictures.length === 1) preview.show = false;
    throw failure;
  }
};
