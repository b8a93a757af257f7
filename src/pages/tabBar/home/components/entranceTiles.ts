import exclusive from "../../../../../static/imgs/index_exclusive3.svg?raw";
import grab from "../../../../../static/imgs/index_grab3.svg?raw";
import normal from "../../../../../static/imgs/index_normal3.svg?raw";
import offer from "../../../../../static/imgs/index_offer3.svg?raw";

/** Tiles on the home tab that open the lists of orders. Their titles are part of the pictures. */
export const entranceTiles = [
  { key: "offerOrdersCount", type: "offer", picture: offer, color: "#2682E4" },
  { key: "grabOrdersCount", type: "grab", picture: grab, color: "#6A81D2" },
  { key: "exclusiveBargainCount", type: "exclusive", picture: exclusive, color: "#4C67F4" },
  { key: "taskListCount", type: "normal", picture: normal, color: "#9B79F4" },
] as const;
