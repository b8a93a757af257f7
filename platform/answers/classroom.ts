// Courses of the school, and tutorials for installations and repairs.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { CATEGORIES } from "../world/configuration";
import { courseCards, courseDetail, like, read, tutorialRow } from "../world/courses";
import { COURSES, FIRST_COURSES, SECTIONS, TUTORIAL_KINDS, TUTORIALS } from "../world/courseTexts";
import { pageOf } from "../world/lists";

/**
 * A section may arrive as text, so "5" finds the courses of section 5. A missing section becomes
 * NaN, which equals nothing, and gives an empty list.
 */
const inSection = (section: unknown) => COURSES.filter((course) => course.section === Number(section));

/**
 * `Object.entries` makes the tab values texts, which is why the tutorial list converts them back
 * with `Number` before comparing. Liking and unliking share one function and differ only in its
 * last argument.
 */
export default [
  answer(catalogue.getClassroomConfig, () => SECTIONS),
  answer(catalogue.getChildTagList, ({ body }) => {
    const courses = inSection(body.subType);
    // Section 5 is divided by brand, the others by category. The set drops repeated brands and
    // keeps the order of first appearance: A, B, A gives A, B. In the other branch, courses of the
    // same category fall together, because they write the same key.
    return Number(body.subType) === 5
      ? { brandList: [...new Set(courses.map(({ brand }) => brand))] }
      : Object.fromEntries(courses.map(({ category }) => [category, CATEGORIES[Number(category)]]));
  }),
  answer(catalogue.getCourseList, (call) => {
    const { subType, category, brand } = call.body;
    // Both filters are optional: a missing or empty one lets every course of the section through,
    // and if both are given, a course must match both.
    const found = inSection(subType).filter(
      (course) => (!category || course.category === Number(category)) && (!brand || course.brand === brand),
    );
    // `courseCards` takes ids rather than courses, as it does for the beginners' lists.
    return courseCards(
      call,
      found.map(({ id }) => id),
    );
  }),
  answer(catalogue.beginnerCourseListApi, (call) =>
    FIRST_COURSES.map(({ name, ids, newest }) => ({
      name,
      list: courseCards(call, ids).map((card) => ({ ...card, isNew: card.id === newest })),
    })),
  ),

  answer(catalogue.getCourseDetailApi, (call) => courseDetail(call, call.body.id)),
  answer(catalogue.courseReadApi, (call) => read(call, call.body.id)),
  answer(catalogue.courseLikeApi, (call) => like(call, call.body.id, true)),
  answer(catalogue.courseCancelLikeApi, (call) => like(call, call.body.id, false)),

  answer(catalogue.getSchoolTutorialTabConfigApi, () => ({
    config: Object.entries(CATEGORIES).map(([val, name]) => ({
      val,
      name,
      subList: Object.entries(TUTORIAL_KINDS).map(([kind, title]) => ({ val: kind, name: title })),
    })),
  })),
  answer(catalogue.getSchoolTutorialListApi, (call) => {
    // Without a keyword the default "" matches every title, since each text includes the empty
    // text.
    const { keyword = "", category, subCategory } = call.body;
    const found = TUTORIALS.filter(
      (tutorial) =>
        tutorial.title.includes(keyword) &&
        (!category || tutorial.category === Number(category)) &&
        (!subCategory || tutorial.subCategory === Number(subCategory)),
    );
    // Only the rows of the requested page are built, but `count` covers all matches: with 23 found
    // it is 23 on each page.
    return {
      list: pageOf(found, call.body).map((tutorial) => tutorialRow(call, tutorial)),
      count: found.length,
    };
  }),
  answer(catalogue.getRecommendTutorialApi, (call) =>
    TUTORIALS.filter(({ film }) => film).map((tutorial) => tutorialRow(call, tutorial)),
  ),
];
