import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import type { Person } from "./people";

/** Returns the members of the team who are in no group. */
export async function freeEngineers(): Promise<Person[]> {
  const { data } = await $apis.getNotInGroupEngineers();
  return listOf(data).map(({ wx_image: wxImageUrl, ...person }) => ({ ...person, wxImageUrl }));
}
