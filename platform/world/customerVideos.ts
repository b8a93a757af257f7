import { readFileSync } from "node:fs";
import type { CustomerVideo } from "@/apis/records/order";
import type { Order } from "./orders";
import { files, fileUrl, storeFile, VIDEO_COVER_QUERY } from "./storage";
import type { World } from "./world";

const KEY = "customerVideo/fault.mp4";
const clip = new URL("../../tools/gallery/clip.mp4", import.meta.url);

/** Who wants something repaired shows what is wrong with it. */
export function customerVideos(world: World, { type }: Order, origin: string): CustomerVideo[] {
  if (type !== 0) return [];
  if (!files(world).has(KEY)) storeFile(world, KEY, readFileSync(clip));
  const url = fileUrl(origin, KEY);
  return [{ url, cover: `${url}?${VIDEO_COVER_QUERY}` }];
}
