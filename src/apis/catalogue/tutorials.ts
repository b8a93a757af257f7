import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface Tutorial {
  id: NumberLike;
  title: string;
  format: string;
  isPdf?: Flag;
  content: string;
  isRead?: Flag;
}

export const getSchoolTutorialTabConfigApi = postWithoutArgs<{
  config: ServerList<{
    val: NumberLike;
    name: string;
    subList: ServerList<{ val: NumberLike; name: string }>;
  }>;
}>("/tvd/appcourse/getSchoolTutorialTabConfig");

/** Returns the tutorials for a keyword or a category. */
export const getSchoolTutorialListApi = post<
  { keyword?: string; category?: NumberLike; subCategory?: NumberLike; page: number; pageSize: number },
  { list: ServerList<Tutorial>; count: number }
>("/tvd/appcourse/getSchoolTutorialList", { loading: true, loadingTitle: "数据获取中" });
export const getRecommendTutorialApi = post<void, ServerList<Tutorial>>(
  "/tvd/appcourse/getRecommendTutorial",
  { loading: true, loadingTitle: "数据获取中" },
);

/** A lesson of the tutorial centre. */
export interface Lesson {
  id: NumberLike;
  title: string;
  url: string;
  /** When the lesson was published: date and time, separated by a space. */
  create_time: string;
  hits: NumberLike;
  extra?: { cover?: string; duration?: NumberLike; content?: string };
  /** Only in search results. `category_parents_id` holds the ids of the categories above, joined by "-". */
  category_id?: NumberLike;
  category_parents_id?: string;
}

export interface LessonCategory {
  id: NumberLike;
  title: string;
  create_time?: string;
  hits?: NumberLike;
  childCategory?: ServerList<LessonCategory>;
}

/** Returns the categories of lessons for a product category. Without one, the server chooses it. */
export const categoryList = post<
  { productCategory?: number },
  ServerList<{ id: string; secondLevelInfo: ServerList<LessonCategory> }>
>("/tvd/appcourse/categoryList", { loading: true, loadingTitle: "加载中" });
export const getThreeLevelCourseInfo = post<
  { categoryId: NumberLike },
  { category: { title: string; parent_id: NumberLike }; list: ServerList<Lesson> }
>("/tvd/appcourse/getThreeLevelCourseInfo", { loading: true, loadingTitle: "加载中" });
export const courseSearch = post<{ keyword: string }, ServerList<Lesson>>("/tvd/appcourse/courseSearch", {
  loading: true,
  loadingTitle: "加载中",
});

/** Counts a view of the lesson. */
export const setAsRead = post<{ courseId: NumberLike }>("/tvd/appcourse/setAsRead");
export const redirect = post<ServerRecord>("/tvd/appcourse/redirect");
