// Helpers for the pages of the service profile, which open each other as the steps of a chain.
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { pause, reportProgramError } from "@/kit";
import { $store } from "@/store";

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
