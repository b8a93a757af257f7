import type { CampaignPopup } from "@/apis/catalogue/announcements";
import { CATEGORIES } from "./configuration";
import { serves, type Engineer } from "./engineers";
import { slice } from "./slice";

/** Dialogs that an engineer sees when opening the app. */
export const announcementsFor = slice((_: Engineer) => ({
  /** Pictures, each shown once. A picture is the file name of one of the app's own. */
  popups: [] as CampaignPopup[],
  /** Id of a service category that has just opened; empty if there is none. */
  newCategory: "",
}));

/** Returns the name of the newly opened category, or "" if there is none or the engineer already serves it. */
export function newCategoryFor(engineer: Engineer): string {
  const { newCategory } = announcementsFor(engineer);
  return serves(engineer, newCategory) ? "" : (CATEGORIES[newCategory] ?? "");
}
