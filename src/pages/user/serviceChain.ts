// Helpers for the pages of the service profile, which open each other as the steps of a chain.
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { $mRouter } from "@/common/router";
import { getCurrentPages, pause, reportProgramError } from "@/kit";
import { $store } from "@/store";

/** Returns how many pages to go back from the last step to the page that opened the chain; 0 if there is none. */
export function pagesBack(open: string[], steps: string[]): number {
  const below = open.slice(0, -1).reverse();
  return 1 + below.findIndex((page) => !steps.includes(page));
}

/** Goes back past this page and the earlier `steps`. Returns false if there is no other page below. */
export function backPast(...steps: string[]): boolean {
  const open = getCurrentPages().map(({ route }) => route.split("/").at(-1) ?? "");
  const pages = pagesBack(open, steps);
  if (pages) $mRouter.back(pages);
  return pages > 0;
}

/** Loads the categories and skills to choose from. If that fails, those loaded last time are used. */
export async function loadCategories() {
  try {
    const { data } = await $apis.getOrderCategoryConfigApi();
    $store.commit("SET_ORDERCATEGORYCONFIG", data);
  } catch (failure) {
    reportProgramError(failure);
    if (!listOf($store.state.orderCategoryConfig.categoryList).length) throw failure;
  }
}

/** Longest wait for the store's update. After that, pages update when it arrives. */
const LONGEST_WAIT_MS = 1000;

/** Saves a step and updates the store, so that the next page shows the new values. */
export async function saveStep<Answer>(save: Promise<Answer>): Promise<Answer> {
  const answer = await save;
  const fresh = [$store.dispatch("getServiceBaseInfo"), $store.dispatch("getAppCommonConfig")];
  await Promise.race([Promise.allSettled(fresh), pause(LONGEST_WAIT_MS)]);
  return answer;
}
