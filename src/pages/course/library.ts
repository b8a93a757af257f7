import { ref } from "vue";
import { $apis } from "@/apis";
import type { LessonCategory } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { tellFailure } from "@/common/tellFailure";
import { goOtherPage, toast } from "@/common/utils";
import { maskWhile, reportProgramError, useBusy } from "@/kit";
import { openingOfCategory, type Opening } from "./openings";
import { SUBJECTS } from "./subjects";

/** Nobody waits for it. */
export const countReading = (courseId: NumberLike) =>
  void $apis.setAsRead({ courseId }).catch(reportProgramError);

export function follow({ request, reads }: Opening) {
  if (reads !== undefined) countReading(reads);
  if (request) goOtherPage(request);
  else toast("暂无教程内容");
}

export const lessonsIn = async (categoryId: NumberLike) =>
  listOf((await $apis.getThreeLevelCourseInfo({ categoryId })).data.list);

export interface SubjectLessons {
  id: string;
  title: string;
  icon: string;
  categories: LessonCategory[];
}

/** All subjects with their categories: of one product line, or the servers' own choice on the index. */
export function useLibrary(from: "line" | "index") {
  const productCategory = ref(1);
  const subjects = useRecord(async () => {
    const { data } = await $apis.categoryList(
      from === "line" ? { productCategory: productCategory.value } : {},
    );
    const answered = listOf(data);
    return SUBJECTS.map(({ id, title, icon }): SubjectLessons => {
      const found = answered.find((subject) => String(subject.id) === id);
      return { id, title, icon, categories: listOf(found?.secondLevelInfo) };
    });
  });

  function handleChangeProductCategory(chosen: number) {
    productCategory.value = chosen;
    subjects.record.value = undefined;
    void subjects.reload();
  }

  const { run: openThree } = useBusy(async ({ id, categories }: SubjectLessons, category: LessonCategory) => {
    const tap = { from, subject: id, category, siblings: categories };
    const load = (categoryId: NumberLike) => maskWhile("加载中", () => lessonsIn(categoryId));
    await openingOfCategory(tap, load).then(follow, tellFailure);
  });
  return { subjects, productCategory, handleChangeProductCategory, openThree };
}
