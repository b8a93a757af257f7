/** What comes up over the home tab: announcements, and the exams and areas that an engineer still owes. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { announcementsFor, newCategoryFor, serviceAreasOf } from "../world/announcements";
import { frontPage } from "../world/frontPage";
import { appPicture } from "../world/pictures";
import { termsOf } from "../world/terms";

const BRAND_EXAMS = ["天猫规则考试", "京东京造考试"];

export default [
  answer(catalogue.getIndexMaskApi, ({ engineer, origin }) =>
    announcementsFor(engineer)
      .popups.splice(0)
      .map((popup) => ({ ...popup, imgUrl: appPicture(popup.imgUrl, origin) })),
  ),
  answer(catalogue.getAccountTipConfigs, ({ engineer }) => ({
    agree: termsOf(engineer).agreed ? "1" : "0",
    showNewCategory: newCategoryFor(engineer),
  })),
  answer(catalogue.seeMarchActivityMaskApi, ({ world }) => {
    frontPage(world).running.marchInviteHint = 0;
  }),
  answer(catalogue.getServiceCityInfoApi, ({ engineer }) => serviceAreasOf(engineer)),

  answer(catalogue.getExamConfigApi, () => ({
    questionTypeConfig: { 1: "单选题", 2: "多选题", 3: "判断题" },
    paperTypeConfig: { 3: "品牌考试" },
    brandList: ["天猫", "京东京造"],
  })),
  answer(catalogue.brandExamDetailApi, ({ body: { title } }) =>
    BRAND_EXAMS.includes(title)
      ? { title, brand: title.slice(0, -4), duration: 20, questionNum: 10, passedScore: 80 }
      : refuse("没有这场考试"),
  ),
];
