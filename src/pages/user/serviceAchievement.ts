import type { NumberLike } from "@/apis/types";
import { $mAssetsPath, type AssetName } from "@/config/assets.config";
import { medalWallLanguage } from "@/config/map";

/** Returns the medals in the servers' order. Medals that this app does not know are left out. */
export function medalsIn(states: Record<string, NumberLike | boolean | null>) {
  return Object.entries(states).flatMap(([key, state]) => {
    const medal = medalWallLanguage[key];
    if (!medal) return [];
    const isEarned = Boolean(state) && state !== "0";
    const image =
      $mAssetsPath[`${key}${state}Png` as AssetName] ?? $mAssetsPath[`${key}${isEarned}Png` as AssetName];
    return { ...medal, image, isEarned };
  });
}
