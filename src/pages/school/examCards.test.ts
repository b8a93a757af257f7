import { expect, test } from "vitest";
import { cardState, type CardPlace } from "./examCards";

const CLOSED = { hasTmpl: false };
const ofBrands = "多个品牌考试，请选择好您准备考的品牌进行答题。";

test.each<[string, CardPlace, object, object]>([
  ["never taken", "testCenter", {}, { action: "开始考试", lastScore: undefined }],
  ["failed with 0 points", "testCenter", { lastScore: 0 }, { action: "开始考试", lastScore: 0 }],
  ["passed", "testCenter", { hasPassed: true, lastScore: 90 }, { action: "已通过", lastScore: 90 }],
  ["closed", "testCenter", { ...CLOSED, lastScore: 60 }, { action: "暂不支持考试", lastScore: 60 }],
  [
    "all brands together",
    "testCenter",
    { type: "3", lastScore: 60 },
    { description: ofBrands, action: "开始考试", lastScore: undefined },
  ],
  [
    "of a single brand",
    "brandCenter",
    { type: 3, questionNum: 10, duration: 20, passedScore: 80 },
    { description: "80分及格，共10题，限时20分钟", action: "开始考试" },
  ],
  [
    "without a time limit",
    "brandCenter",
    { type: 3, questionNum: "10", duration: "0", passedScore: "80" },
    { description: "80分及格，共10题" },
  ],
  [
    "passed and closed since",
    "brandCenter",
    { ...CLOSED, hasPassed: true },
    { description: "该品牌暂无试卷，暂不支持考试。", action: "暂不支持考试" },
  ],
  [
    "in the list of passed exams",
    "passedBrand",
    { hasPassed: true, lastScore: 90 },
    { action: "已通过", lastScore: undefined },
  ],
])("shows the state of an exam: %s", (_, place, exam, expected) => {
  const { description, action, lastScore } = cardState(exam, place);
  expect({ description, action, lastScore }).toMatchObject(expected);
});
