import type { CustomerVideo } from "@/apis/records/order";
import type { Order } from "./orders";
import { suppliedFile, VIDEO_COVER_QUERY } from "./storage";
import type { World } from "./world";

const clip = new URL("../../tools/gallery/clip.mp4", import.meta.url);

/** Returns the customer's video of the fault; only repairs have one. */
export function customerVideos(world: World, { type }: Order, origin: string): CustomerVideo[] {
  if (type !== 0) return [];
  const url = suppliedFile(world, origin, "customerVideo/fault.mp4", clip);
  return [{ url, cover: `${url}?${VIDEO_COVER_QUERY}` }];
}
