import { $apis } from "@/apis";
import { $store } from "@/store";

/** Names of exams and brands; the pages read them from the store. */
export async function loadExamConfig() {
  const { data } = await $apis.getExamConfigApi();
  $store.commit("SET_EXAMCONFIG", data);
}
