import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";

const BRAND_EXAMS = ["天猫规则考试", "京东京造考试"];

export default [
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
  answer(catalogue.violationExamInfoApi, () => ({
    ruleExamInfo: { name: "违规考试", title: "平台服务规则", duration: 20, questionNum: 10, passedScore: 80 },
  })),
  answer(catalogue.creditScoreExamInfoApi, () => ({
    ruleExamInfo: { name: "信用分考试", title: "信用分规则", duration: 20, questionNum: 10, passedScore: 80 },
  })),
];
