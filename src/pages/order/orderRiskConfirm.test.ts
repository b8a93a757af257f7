import { expect, test } from "vitest";
import type { RiskQuestion } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import { answersToSend, riskQuestions, visibleQuestions, withAnswer, type Answers } from "./orderRiskConfirm";

const choice = (question: string, yes?: RiskQuestion[], no?: RiskQuestion[]): RiskQuestion => ({
  question,
  options: [
    { label: "是", subQuestions: yes },
    { label: "否", subQuestions: no },
  ],
});
const list = [
  choice("管线", [choice("图纸", [choice("准确")]), choice("移位")], [choice("承重墙")]),
  choice("家具"),
];

const answer = (answers: Answers, question: string, label: string) => {
  const asked = visibleQuestions(list, answers).find((one) => one.question === question);
  return asked ? withAnswer(answers, asked, label) : answers;
};
const answerAll = (answers: [question: string, label: string][]) =>
  answers.reduce((before, [question, label]) => answer(before, question, label), {} as Answers);

test("shows the questions that follow from an answer right below it", () => {
  const answers = answerAll([
    ["管线", "是"],
    ["图纸", "是"],
    ["承重墙", "是"],
  ]);
  expect(answers).toEqual({ 管线: "是", 图纸: "是" });
  expect(visibleQuestions(list, answers).map(({ question, level }) => [question, level])).toEqual([
    ["管线", 0],
    ["图纸", 1],
    ["准确", 2],
    ["移位", 1],
    ["家具", 0],
  ]);
});

test("deletes the answers below a question when its answer changes, but not when it is repeated", () => {
  const given = answerAll([
    ["管线", "是"],
    ["图纸", "是"],
    ["准确", "否"],
    ["家具", "否"],
  ]);
  expect(answer(given, "管线", "是")).toEqual(given);
  expect(Object.entries(answer(given, "管线", "否"))).toEqual([
    ["管线", "否"],
    ["家具", "否"],
  ]);
});

test("sends no answers to questions that were withdrawn", () => {
  expect(answersToSend(list, { 管线: "否", 承重墙: "是", 准确: "是", 燃气: "是" })).toEqual({
    管线: "否",
    承重墙: "是",
  });
});

test.each<[string | undefined, [string, string][], string?]>([
  ["请选择管线", []],
  ["请选择管线", [["管线", "不再提供的选项"]]],
  ["请选择家具", [["管线", "是"]]],
  [
    "请选择图纸",
    [
      ["管线", "是"],
      ["家具", "是"],
    ],
  ],
  [
    "请进行客户签名",
    [
      ["管线", "是"],
      ["家具", "是"],
      ["图纸", "否"],
      ["移位", "否"],
    ],
  ],
  [
    undefined,
    [
      ["管线", "是"],
      ["家具", "是"],
      ["图纸", "否"],
      ["移位", "否"],
    ],
    "signed.png",
  ],
  [
    undefined,
    [
      ["管线", "否"],
      ["家具", "是"],
      ["承重墙", "是"],
    ],
  ],
])("reports the first missing answer of the risk form: %s", (message, answers, signature = "") => {
  expect(firstProblem(riskQuestions(list, answerAll(answers), signature))?.message).toBe(message);
});
