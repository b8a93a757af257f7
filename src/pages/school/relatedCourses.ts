import { $apis } from "@/apis";
import type { SchoolCard } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

/** Loads the courses that prepare for an exam, with the field names that cards use. */
export async function relatedCourses(type?: NumberLike, brand = ""): Promise<SchoolCard[]> {
  const { data } = await $apis.getExamRelatedCoursedApi({ type, brand, showAll: 1 });
  return listOf(data).map((course) => ({
    ...course,
    createTime: course.create_time,
    readCount: course.read_count,
  }));
}
