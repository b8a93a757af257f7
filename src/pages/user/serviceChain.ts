/** The pages on which an engineer enters what he serves follow each other in chains. */
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { $mRouter } from "@/common/router";
import { getCurrentPages, pause, reportProgramError } from "@/kit";
import { $store } from "@/store";

/** How many pages lie on the way back to the one that opened the chain; its steps may lie right below the last. */
export function pagesBack(open: string[], steps: string[]): number {
  const below = open.slice(0, -1).reverse();
  return 1 + below.findIndex((page) => !steps.includes(page));
}

/** Leaves the chain together with these earlier steps. False where no other page lies below. */
export function backPast(...steps: string[]): boolean {
  const open = getCurrentPages().map(({ route }) => route.split("/").at(-1) ?? "");
  const pages = pagesBack(open, steps);
  if (pages) $mRouter.back(pages);
  return pages > 0;
}

/** Brings the categories and skills to choose from up to date; those known from last time will do as well. */
export async function loadCategories() {
  try {
    const { data } = await $apis.getOrderCategoryConfigApi();
    $store.commit("SET_ORDERCATEGORYCONFIG", data);
  } catch (failure) {
    reportProgramError(failure);
    if (!listOf($store.state.orderCategoryConfig.categoryList).length) throw failure;
  }
}

/** Pages catch up by themselves when the line is slow. */
const PATIENCE_MS = 1000;

/** Saves a step, and has what other pages show of it up to date before the engineer gets there. */
export async function saveStep<Answer>(save: Promise<Answer>): Promise<Answer> {
  const answer = await save;
  const fresh = [$store.dispatch("getServiceBaseInfo"), $store.dispatch("getAppCommonConfig")];
  await Promise.race([Promise.allSettled(fresh), pause(PATIENCE_MS)]);
  return answer;
}
