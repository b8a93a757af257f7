import { cancelled, Failure } from "../failure";
import { keepFile } from "../files";
import { showToast } from "../messages";
import type { MediaGroup, MediaSource, PickedVideo } from "./types";

const LONGEST_SIDE = 1920;
const QUALITY = 0.8;

interface Choice {
  call: string;
  accept: string;
  multiple?: boolean;
  source?: MediaSource[];
}

/** Lets the engineer choose files by the browser's file input, which also works in the phone app's web view. */
export function chooseFiles({ call, accept, multiple = false, source = [] }: Choice): Promise<File[]> {
  return new Promise((resolve, reject) => {
    const input = document.createElement("input");
    Object.assign(input, { type: "file", accept, multiple });
    if (source.length === 1 && source[0] === "camera") input.setAttribute("capture", "environment");
    input.style.display = "none";
    const end = (files: File[]) => {
      input.remove();
      if (files.length > 0) resolve(files);
      else reject(cancelled(call));
    };
    input.addEventListener("change", () => end([...(input.files ?? [])]));
    input.addEventListener("cancel", () => end([]));
    // Some browsers lose the input while the camera is open, unless it is part of the document.
    document.body.append(input);
    input.click();
  });
}

/** Reduces a photo to about a tenth of its size. It stays sharp enough to check the engineer's work. */
async function compressPicture(picture: Blob): Promise<Blob> {
  // Drawing drops the information how the camera was held, so only use browsers that rotate photos when drawing.
  if (/gif|svg/.test(picture.type) || !CSS.supports("image-orientation", "from-image")) return picture;
  const image = new Image();
  image.src = URL.createObjectURL(picture);
  try {
    await image.decode();
    const smaller = await drawSmaller(image);
    return smaller && smaller.size < picture.size ? smaller : picture;
  } catch {
    // This browser cannot read the picture's format. The servers may, so upload it uncompressed.
    return picture;
  } finally {
    URL.revokeObjectURL(image.src);
  }
}

function drawSmaller(image: HTMLImageElement): Promise<Blob | null> {
  const { naturalWidth, naturalHeight } = image;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(naturalWidth, naturalHeight));
  const canvas = document.createElement("canvas");
  canvas.width = Math.round(naturalWidth * scale);
  canvas.height = Math.round(naturalHeight * scale);
  const context = canvas.getContext("2d");
  if (!context) return Promise.resolve(null);
  context.fillStyle = "#fff";
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  return new Promise((done) => canvas.toBlob(done, "image/jpeg", QUALITY));
}

export const chooseImage: MediaGroup["chooseImage"] = async ({
  count = 9,
  source,
  compressed = true,
} = {}) => {
  const files = await chooseFiles({ call: "chooseImage", accept: "image/*", multiple: count > 1, source });
  if (files.length > count) showToast(`最多选择${count}张图片`);
  const pictures = [];
  // Compress one photo after the other: all at once would need too much memory on small phones.
  for (const file of files.slice(0, count))
    pictures.push(keepFile(compressed ? await compressPicture(file) : file));
  return pictures;
};

export const chooseVideo: MediaGroup["chooseVideo"] = async ({ source } = {}) => {
  const [file] = await chooseFiles({ call: "chooseVideo", accept: "video/*", source });
  return describeVideo(file);
};

function describeVideo(file: Blob): Promise<PickedVideo> {
  const kept = keepFile(file);
  return new Promise((resolve, reject) => {
    const video = document.createElement("video");
    const readLength = () => {
      const { duration, videoWidth: width, videoHeight: height } = video;
      if (Number.isFinite(duration)) resolve({ ...kept, duration, width, height });
      // Some recorded videos do not state their length. Jumping to the end makes the browser find it out.
      else video.currentTime = Number.MAX_SAFE_INTEGER;
    };
    video.preload = "metadata";
    video.muted = true;
    video.onloadedmetadata = video.ondurationchange = readLength;
    video.onerror = () => {
      // This web view may not be able to play the camera's format, but the servers are: accept the video without its
      // length.
      if (file.type.startsWith("video/")) resolve({ ...kept, duration: NaN, width: 0, height: 0 });
      else reject(new Failure("chooseVideo:fail the video cannot be read"));
    };
    video.src = kept.path;
  });
}
