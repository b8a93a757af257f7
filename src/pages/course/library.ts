import { ref } from "vue";
import { $apis } from "@/apis";
import type { LessonCategory } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { showFailure } from "@/common/showFailure";
import { goOtherPage, toast } from "@/common/utils";
import { reportProgramError, useBusy, useIsCurrentPage } from "@/kit";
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

  async function handleChangeProductCategory(chosen: number) {
    const before = productCategory.value;
    productCategory.value = chosen;
    // Where the old list stays in sight for want of an answer, its tab does too.
    if (!(await subjects.reload()) && subjects.record.value) productCategory.value = before;
  }

  const isOnTop = useIsCurrentPage();
  const { run: openThree } = useBusy(async ({ id, categories }: SubjectLessons, category: LessonCategory) => {
    const tap = { from, subject: id, category, siblings: categories };
    const opening = await openingOfCategory(tap, lessonsIn).catch(showFailure);
    // The engineer may have opened another page meanwhile.
    if (opening && isOnTop()) follow(opening);
  });
  return { subjects, productCategory, handleChangeProductCategory, openThree };
}
