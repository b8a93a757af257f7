import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { countOpening, lessonsAbout, lessonsIn, subjectsOf } from "../world/library";

export default [
  answer(catalogue.categoryList, ({ world, body }) => subjectsOf(world, body.productCategory)),
  answer(catalogue.getThreeLevelCourseInfo, ({ world, origin, body }) =>
    lessonsIn(world, origin, body.categoryId),
  ),
  answer(catalogue.courseSearch, ({ world, origin, body }) => lessonsAbout(world, origin, body.keyword)),
  answer(catalogue.setAsRead, ({ world, body }) => countOpening(world, body.courseId)),
];
