import { ref } from "vue";
import { $apis } from "@/apis";
import type { LessonCategory } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { showFailure } from "@/common/showFailure";
import { goOtherPage, toast } from "@/common/utils";
import { reportProgramError, useBusy, useIsCurrentPage } from "@/kit";
import { targetOfCategory, type LessonTarget } from "./lessonTargets";
import { SUBJECTS } from "./subjects";

/** Reports a lesson as read, without waiting for the answer. */
export const countReading = (courseId: NumberLike) =>
  void $apis.setAsRead({ courseId }).catch(reportProgramError);

/** Opens the target of a tap, or shows that there is no lesson. */
export function openLessonTarget({ request, reads }: LessonTarget) {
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

/**
 * Loads all subjects with their categories: those of a product line, or for the start page the servers' selection.
 */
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

  /** The product line whose categories are on the screen. */
  let shown = productCategory.value;

  async function handleChangeProductCategory(chosen: number) {
    productCategory.value = chosen;
    if (await subjects.reload()) shown = productCategory.value;
    else if (subjects.record.value) productCategory.value = shown;
  }

  const isCurrentPage = useIsCurrentPage();
  const { run: openThree } = useBusy(async ({ id, categories }: SubjectLessons, category: LessonCategory) => {
    const tap = { from, subject: id, category, siblings: categories };
    const target = await targetOfCategory(tap, lessonsIn).catch(showFailure);
    // Don't open the lesson if the engineer has opened another page meanwhile.
    if (target && isCurrentPage()) openLessonTarget(target);
  });
  return { subjects, productCategory, handleChangeProductCategory, openThree };
}
