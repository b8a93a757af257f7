import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { SchoolCard } from "./notices";

export interface ClassroomSection {
  name: string;
  value: { list: Record<string, { name: string; hasChild: Flag }> };
}

export const getClassroomConfig = postWithoutArgs<ServerList<ClassroomSection>>(
  "/jtvd/m/school/courseCenter/index",
);

/**
 * Returns how the courses of the section `subType` are divided: the names of their categories by id, or their brands as
 * `brandList`.
 */
export const getChildTagList = post<{ subType: number }, ServerRecord>(
  "/jtvd/m/school/courseCenter/getChildTagList",
);
export const getCourseList = post<
  { subType: NumberLike; category: NumberLike; brand: string },
  ServerList<SchoolCard>
>("/jtvd/m/school/courseCenter/courseList", { loading: true, loadingTitle: "获取课程中" });

export interface Course {
  format: string;
  title: string;
  cover: string;
  content: string;
  author?: string;
  updateTime?: string;
  likeCount?: NumberLike;
  hasLiked?: Flag;
}

export const getCourseDetailApi = post<{ id: NumberLike }, Course>(
  "/jtvd/m/school/courseCenter/getCourseDetail",
  { loading: true, loadingTitle: "获取课程详情中", needs: true },
);
export const courseLikeApi = post<{ id: NumberLike }>("/jtvd/m/school/courseCenter/courseLike");
export const courseCancelLikeApi = post<{ id: NumberLike }>("/jtvd/m/school/courseCenter/courseCancelLike");

/** Marks a course or an installation tutorial as read. */
export const courseReadApi = post<{ id: NumberLike }>("/tvd/appschool/courseRead", { hideNetError: true });
export const beginnerCourseListApi = postWithoutArgs<
  ServerList<{ name: string; list: ServerList<SchoolCard & { isNew?: Flag; hasRead?: Flag }> }>
>("/jtvd/m/school/courseCenter/beginnerCourseList");
