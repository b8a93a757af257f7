import type { RestoredListenerEvent } from "@capacitor/app";
import { Camera, CameraResultType, CameraSource, type GalleryPhoto } from "@capacitor/camera";
import { Capacitor } from "@capacitor/core";
import { Filesystem } from "@capacitor/filesystem";
import { events, type AppEvents } from "../events";
import { extensionOf, fileOf, keepFile, uniqueFileName } from "../files";
import { fileStore } from "../fileStore";
import { topEntry } from "../pages/stack";
import { storage } from "../storage";
import { extras, callPlugin } from "./native";
import type { MediaGroup } from "./types";

const FULL = { quality: 95 };
const SMALLER = { quality: 80, width: 1920, height: 1920 };

/** Storage key of `AwaitedPicture`. */
const AWAITED_KEY = "awaitedPicture";

/** What the engineer is taking a picture for. Stored until the camera answers. */
interface AwaitedPicture {
  /** The option of `chooseImage`. */
  keepAt?: string;
  page?: AppEvents["closedByCamera"][0];
}

/** Deletes the plug-in's copy of a picture, which would stay on the phone although it may show a customer's home. */
function deleteCopy({ path = "" }: GalleryPhoto) {
  const isAndroid = Capacitor.getPlatform() === "android";
  (isAndroid ? extras.deletePicture({ path }) : Filesystem.deleteFile({ path })).catch(reportError);
}

/**
 * Reads a picture into memory, so that it can be shown and uploaded like one from a browser, and deletes the plug-in's
 * copy.
 */
async function read(photo: GalleryPhoto): Promise<Blob> {
  const content = await fileOf(photo.webPath);
  deleteCopy(photo);
  return content.type ? content : new Blob([content], { type: `image/${photo.format}` });
}

export const chooseImage: MediaGroup["chooseImage"] = async (options = {}) => {
  const { count = 9, source = [], compressed = true, keepAt } = options;
  const size = compressed ? SMALLER : FULL;
  if (source.length === 1 && source[0] === "album") {
    const { photos } = await callPlugin("chooseImage", Camera.pickImages({ ...size, limit: count }));
    // Some phones let the engineer choose more than `count` pictures, so drop the surplus.
    photos.slice(count).forEach(deleteCopy);
    return Promise.all(photos.slice(0, count).map(async (photo) => keepFile(await read(photo))));
  }
  const { route = "", options: query = {} } = topEntry() ?? {};
  storage.set(AWAITED_KEY, { keepAt, page: { route, options: query } } satisfies AwaitedPicture);
  const photo = await callPlugin(
    "chooseImage",
    Camera.getPhoto({
      ...size,
      correctOrientation: true,
      resultType: CameraResultType.Uri,
      source: source.length === 1 ? CameraSource.Camera : CameraSource.Prompt,
      promptLabelHeader: "选择图片",
      promptLabelPhoto: "从相册选择",
      promptLabelPicture: "拍照",
      promptLabelCancel: "取消",
    }),
  ).finally(() => storage.remove(AWAITED_KEY));
  return [keepFile(await read(photo as GalleryPhoto))];
};

/**
 * Stores a picture that Android returns only after a restart, because it closed the app while the camera was open. If
 * the picture was not taken for a form field (`keepAt`), deletes it.
 */
export async function keepRestoredPicture({ pluginId, success, data }: RestoredListenerEvent) {
  if (pluginId !== "Camera") return;
  const { keepAt, page }: AwaitedPicture = storage.get<AwaitedPicture>(AWAITED_KEY) || {};
  storage.remove(AWAITED_KEY);
  try {
    if (!success) return;
    if (!keepAt) return deleteCopy(data as GalleryPhoto);
    const picture = await read(data as GalleryPhoto);
    await fileStore.put(`${keepAt}${uniqueFileName(extensionOf(picture))}`, picture);
  } finally {
    // Do this last, or the form would open without the picture.
    if (page) events.emit("closedByCamera", page);
  }
}
