import { $mAssetsPath } from "@/config/assets.config";

/** Tiles on the home tab that open the lists of orders. Their titles are part of the pictures. */
export const entranceTiles = [
  { key: "offerOrdersCount", type: "offer", bg: $mAssetsPath.index_offer3Png, color: "#2682E4" },
  { key: "grabOrdersCount", type: "grab", bg: $mAssetsPath.index_grab3Png, color: "#6A81D2" },
  { key: "exclusiveBargainCount", type: "exclusive", bg: $mAssetsPath.index_exclusive3Png, color: "#4C67F4" },
  { key: "taskListCount", type: "normal", bg: $mAssetsPath.index_normal3Png, color: "#9B79F4" },
] as const;
