import { $apis } from "@/apis";
import { $store } from "@/store";

/** Loads the names of exams and brands into the store. */
export async function loadExamConfig() {
  const { data } = await $apis.getExamConfigApi();
  $store.commit("SET_EXAMCONFIG", data);
}
