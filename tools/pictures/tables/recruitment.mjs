// Backgrounds of the jobs that engineers can apply for. The pages show the text on them.
import { doorLock, house, phone, rays, shop, skyline, team, toolbox, worker } from "../blocks.mjs";
import { sofa } from "../household.mjs";
import { ellipse, picture, place, rect } from "../svg.mjs";

const W = 690;
const H = 300;

/** Two blocks, the second one in front of the first. */
const scene = (fill, [behind, x, size], [front, frontX, frontSize]) =>
  picture(W, H, [
    rect(0, 0, W, H, 0, fill),
    rays(W / 2, H, W, "white", 0.09, 14),
    skyline(W, H),
    [
      [behind, x, size],
      [front, frontX, frontSize],
    ].map(
      ([block, left, side]) =>
        ellipse(left + side / 2, H - 18, side * 0.42, 10, "text", { opacity: 0.16 }) +
        place(block, left, H - 16 - side, side),
    ),
  ]);

export default {
  recruitProjectPng: scene("~theme", [team({ suit: "~red" }), 190, 270], [toolbox(), 420, 130]),
  recruitCityPng: scene("~green", [shop(), 290, 240], [worker({ hand: "thumb" }), 140, 230]),
  recruitLockPng: scene(
    "~theme",
    [doorLock(), 350, 230],
    [worker({ suit: "~orange", hand: "wrench" }), 170, 230],
  ),
  recruitFurniturePng: scene(
    "~orange",
    [sofa({ back: "~theme", seat: "primaryLight", arms: "primary" }), 330, 230],
    [worker({ suit: "~green", hand: "wrench" }), 150, 230],
  ),
  recruitTelecomPng: scene("~theme", [house(), 330, 230], [phone(), 210, 190]),
};
