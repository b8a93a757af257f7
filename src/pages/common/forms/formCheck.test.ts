import { expect, test } from "vitest";
import { firstProblem, type Question } from "./formCheck";

const name = { name: "name", missing: "请输入姓名" };
const mobile = { name: "mobile", missing: "请输入手机号", wrong: "手机号格式不正确" };

test.each<[string, Question[], string | undefined]>([
  [
    "the first one that is not in order",
    [
      { ...name, answer: "" },
      { ...mobile, answer: "" },
    ],
    "请输入姓名",
  ],
  [
    "a wrong answer before a later missing one",
    [
      { ...mobile, answer: "1" },
      { ...name, answer: "" },
    ],
    "手机号格式不正确",
  ],
  ["an empty list", [{ ...name, answer: [] }], "请输入姓名"],
  ["a text of blanks", [{ ...name, answer: " \u3000\u00a0\n" }], "请输入姓名"],
  ["what a cleared number field holds", [{ ...name, answer: NaN }], "请输入姓名"],
  [
    "nothing of 0 and false",
    [
      { ...name, answer: 0 },
      { ...name, answer: false },
    ],
    undefined,
  ],
  ["nothing of what may be left out", [{ ...mobile, missing: false, answer: undefined }], undefined],
  [
    "a wrong answer to what may be left out",
    [{ ...mobile, missing: false, answer: "1" }],
    "手机号格式不正确",
  ],
])("tells %s", (_, questions, message) => expect(firstProblem(questions)?.message).toBe(message));
