import type { CampaignPopup } from "@/apis/catalogue/announcements";
import { CATEGORIES } from "./configuration";
import { serves, type Engineer } from "./engineers";
import { slice } from "./slice";

/** What the platform has to tell an engineer when he opens the app. */
export const announcementsFor = slice((_: Engineer) => ({
  /** Each is shown to him once; the picture is one of the app's own, by its file name. */
  popups: [] as CampaignPopup[],
  /** Id of a category that has just opened. */
  newCategory: "",
}));

/** Nothing any more once he serves it. */
export function newCategoryFor(engineer: Engineer): string {
  const { newCategory } = announcementsFor(engineer);
  return serves(engineer, newCategory) ? "" : (CATEGORIES[newCategory] ?? "");
}
